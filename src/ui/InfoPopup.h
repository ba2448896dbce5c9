#pragma once

#include <cstdint>
#include <string>

#include "app/SpriteEffectBase.h"
#include "core/Array.h"
#include "ui/ActionListener.h"

class AuraCharacter;
class Command;
class ScrollList;

// A box of text that the game says something with: a server's text, somebody's speech, an item's details. Its
// lines carry a small mark-up for fonts, alignment, separators and countdowns.
class InfoPopup : public SpriteEffectBase, public ActionListener {
public:
    static Ref<InfoPopup> CreateForText(const std::string &text, int lifetime,
                                        WeakRef<AuraCharacter> character);
    static Ref<InfoPopup> CreateForTextWithKind(const std::string &text, int lifetime,
                                                WeakRef<AuraCharacter> character, int iconId);
    static void ShowPagedText(const std::string &text, int lifetime, WeakRef<AuraCharacter> character);
    static void ShowPagedTextIfFree(const std::string &text, WeakRef<AuraCharacter> character);
    static void ShowScrollingText(const std::string &text, int lifetime, WeakRef<AuraCharacter> character);

    void Update() override;
    void UpdateInput();
    void Paint(GraphicsContext &g) override;
    void PaintText(GraphicsContext &g, int lift);
    void PaintCommands(GraphicsContext &g);
    void ScrollBy(int steps);
    void PerformAction(int action, const Parameter &parameter) override;

    // The two popups that take the input before everything else.
    static inline Ref<InfoPopup> pagedPopup, scrollingPopup;

    int x = 0, y = 0, width = 100, height = 0;
    int lifetime = 0;
    Array<std::string> lines;
    int textOffset = 0, textLift = 0, maxScroll = 0;
    bool scrollable = false;
    WeakRef<AuraCharacter> character;
    Ref<Command> centreCommand, leftCommand, rightCommand;
    int filledStars = 0, totalStars = 0;
    int iconId = 0;
};
