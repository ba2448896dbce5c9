/*
 * Paints one frame from back to front: what is painted later covers what came before. Paint
 * chooses between the wait screen and the whole game, then adds effects and the marquee over
 * either. PaintGame fixes the order of the layers in between, so moving a call there changes what
 * hides what.
 */
#include "actors/effects/EffectList.h"
#include "actors/effects/SpriteEffectBase.h"
#include "app/MainCanvas.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Screen.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerRequests.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/ChatHistory.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TaskGuidePointer.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"

namespace {

// The dialog goes first: a menu that is open at the same time isn't painted until the dialog has
// gone.
void PaintDialog(GraphicsContext &g) {
    if (const Ref<DialogBase> dialog = Dialogs::current)
        dialog->Paint(g);
    else if (CommandMenu::instance->isOpen)
        CommandMenu::instance->Paint(g);
}

// A notice hides what others say beneath it: one through the other couldn't be read.
void PaintNotices(GraphicsContext &g) {
    // The notice bubble is painted after the chat bubble and so lies over it; the confirm box lies
    // over both.
    for (const Ref<NoticeBubble> &bubble : {NoticeBubble::chatBubble, NoticeBubble::noticeBubble})
        if (bubble) bubble->Paint(g);
    if (PlayerRequests::confirmBox) PlayerRequests::confirmBox->Paint(g);
}

void PaintPopups(GraphicsContext &g) {
    const Ref<InfoPopup> paged = InfoPopup::pagedPopup, scrolling = InfoPopup::scrollingPopup;
    if (paged) paged->Paint(g);
    TaskGuidePointer::Paint(g);
    if (scrolling) scrolling->Paint(g);

    if (Dialogs::current) return;  // over the menu that these words belong to
    const SpriteEffectBase::List &others = SpriteEffectBase::popups;
    // The list may also hold the two popups painted above, and these are skipped so as not to be
    // painted twice. Entries of other kinds give null. The size is read anew in each round.
    for (int i = 0; i < others.Size(); ++i) {
        const Ref<InfoPopup> popup = others.ElementAt(i).As<InfoPopup>();
        if (popup && popup != paged && popup != scrolling) popup->Paint(g);
    }
}

void PaintStatus(GraphicsContext &g) {
    using Over = StatusNotice::Over;
    if (ChatHistory::chatHistoryShown) return;
    // The window is asked about first: with both a window and the panel open, the notice is placed
    // for the window.
    StatusNotice::Paint(g, GameWindows::IsAnyWindowOpen() ? Over::Window
                           : GamePanel::instance->isShown ? Over::Panel
                                                          : Over::Game);
}

void PaintGame(GraphicsContext &g) {
    // Holding the reference keeps the screen alive until its Paint returns, even if another one
    // becomes current meanwhile.
    const Ref<ScreenBase> screen = ScreenBase::current;
    screen->Paint(g);
    // The screen may leave a narrowed clip behind, which would cut off the panels.
    Screen::ResetClip(g);
    GamePanel::PaintPanels(g);
    PaintStatus(g);
    PaintDialog(g);
    PaintNotices(g);
    PaintPopups(g);
}

}  // namespace

void MainCanvas::Paint(GraphicsContext &g) const {
    GuardedPaint(g, "paint", [&] {
        if (WaitScreen::IsShown()) {
            WaitScreen::Paint(g);
            // Without this a question that needs an answer would be hidden by the wait screen.
            if (Dialogs::IsAnswerAwaited()) PaintDialog(g);
        } else {
            PaintGame(g);
        }
        // Reset before the effects and again before the marquee, since whatever painted last may
        // have left its own clip.
        Screen::ResetClip(g);
        EffectList::PaintLayer4(g);
        Screen::ResetClip(g);
        Marquee::Paint(g);
    });
}
