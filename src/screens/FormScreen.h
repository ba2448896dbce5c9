#pragma once

#include <string>

#include "core/Array.h"
#include "ui/ScreenBase.h"

class TextField;

// Fields to fill in, over the screen that it came from: a text, the fields below each other and two buttons.
// The game goes on behind them.
class FormScreen : public ScreenBase {
public:
    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void OnLeave() override { behind = nullptr; }
    void PerformAction(int action, const Parameter &parameter) override;

    Array<Ref<TextField>> fields;

protected:
    void MakeFields(const std::string &text, int fieldCount, const std::string &sendCaption);

    virtual std::string TextForEmpty(int field) const = 0;  // what the player is told then
    virtual void Send() = 0;                                // once all fields are filled in
    virtual void Close() = 0;

private:
    void MoveFocus(int by);
    void GoBack();

    Ref<ScreenBase> behind;

    Array<std::string> lines;
    int boxX = 0, boxY = 0, boxWidth = 0, boxHeight = 0;
};
