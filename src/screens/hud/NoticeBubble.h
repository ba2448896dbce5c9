#pragma once

#include <string>

#include "actors/SpeechBubble.h"
#include "core/Array.h"
#include "core/Ref.h"

class Command;

// What is said to the player, in a bubble that follows their character. There are two.
class NoticeBubble : public virtual Object {
public:
    static const Ref<NoticeBubble> noticeBubble, chatBubble;  // of the server and windows, of other players

    static void ShowNotice(const std::string &text);        // in the first one
    static void TakeBack(const std::string &beginning);     // what begins so isn't true any more
    static void ShowServerNotice(const std::string &text);  // and the automation hears it, too
    void AddNotice(const std::string &text, int kind);

    // What somebody says to everybody. The button beside it answers them alone.
    void ShowTextFor(const std::string &text, const Ref<Character> &character, bool isServerChat);
    void TakePlace() const;

    void StepFrame();
    void Paint(GraphicsContext &g) const;
    void Clear();

    SpeechBubble speech;
    bool isShown = true;

    // Who speaks to players of this race: small images, told by the server. Two frames of the one who brings
    // the notices, and a face for popups.
    static inline Array<Array<int>> faces;
    static int FaceOf(int race) { return faces.Has(race) && faces[race].Has(2) ? faces[race][2] : 0; }

private:
    bool IsChat() const { return this == chatBubble.Get(); }
    bool IsHidden() const;
    void DropIn();
    void WaitForWheel();
    void FindPlace();
    void FindPlaceOverWindow();
    void FindPlaceBesidePlayer();
    void FindPlaceAtTop();
    void OfferAnswer();
    void OpenMessagesWhenTapped() const;
    void AdvanceTexts();
    void PaintGuide(GraphicsContext &g) const;

    static constexpr int hiddenY = -40;
    int x = 0, y = hiddenY, targetX = 0, targetY = hiddenY;
    int remainderX = 0, remainderY = 0;  // sixteenths of a pixel
    int side = 1;                        // of its guide; 0: alone
    int leavingSteps = 0;                // since the last text's time was over
    Ref<BubbleText> lastBeforeWheel;     // the last text that came before the wheel turned
    Ref<Command> answerCommand;
};
