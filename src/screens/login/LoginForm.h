#pragma once

#include <string>

#include "core/Array.h"
#include "ui/ScreenBase.h"
#include "ui/TextField.h"

class Image;

// Fields in a box under the logo, to fill in before the game begins. Taps, arrows and Tab lead from one to
// the next.
class LoginForm : public ScreenBase {
public:
    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;

protected:
    // The place of the box, and how far its first field is below the middle of the logo.
    LoginForm(int x, int y, int width, int height, int logoGap);

    Ref<TextField> AddField(const std::string &placeholder, TextField::InputMode mode, int fieldX, int fieldY,
                            int fieldWidth);
    void Focus(const Ref<TextField> &focused) const;  // none: no field
    virtual void PaintForm(GraphicsContext &g) const;

private:
    void MoveFocus(int by) const;

    const int x, y, width, height, logoGap;
    Array<Ref<TextField>> fields;
    static inline Ref<Image> backdrop;
};
