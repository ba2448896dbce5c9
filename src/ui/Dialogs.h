#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/Parameter.h"

class ActionListener;
class Command;
class DialogBase;
class InfoDialog;
class TextInputDialog;

// The modal dialogs. While one is open, all keys and taps are its own. CanvasAction has the numbers of what
// the buttons of the standard ones do.
//
// What is said and asked stays until the player has read it, whatever comes meanwhile: that waits its turn.
// Only what is under way gives way at once. After the word that the game has to be started again there is
// nothing more.
class Dialogs {
public:
    static inline Ref<DialogBase> current;  // none is open when empty
    static bool IsAnswerAwaited();          // one is open, and not merely to say what is under way
    static bool HasGameEnded();

    // The text and a button that closes it.
    static void ShowOk(const std::string &text);

    // That the server is gone, which is true until it is there again. Then there is a moment left to read it.
    static void ShowServerOff();
    static void HearServer();

    // What is under way, with "Hủy".
    static void ShowNotice(const std::string &text);
    static void EndNotice();

    // "Xin chờ": the game can't go on without the server. For a few seconds, or until the player gives up.
    static void ShowWaiting();
    static void ShowWaitingWithCancel();
    static bool IsWaiting();

    // A question with its two answers. The dialog has closed when one of them acts.
    static void Ask(const std::string &question, const std::string &yes, std::function<void()> whenAgreed,
                    const std::string &no, std::function<void()> whenRefused = {});
    static void Ask(const std::string &question, std::function<void()> whenAgreed);  // "Có" and "Không"

    static void ShowAction(const std::string &text, int action, const Parameter &parameter);
    static void ShowYesNo(const std::string &text, Ref<Command> left, Ref<Command> right);
    static void ShowConfirm(const std::string &text, int yesAction, const Parameter &yesParameter,
                            int noAction, const Parameter &noParameter);
    static void Open(const Ref<DialogBase> &dialog);
    static void Answer(const Ref<Command> &button);    // what it opens takes the place of the question
    static void End();                                 // the next one comes up
    static void EndQuestions();                        // the player has gone on to another place
    static void TakeBack(const Ref<Command> &button);  // and its question, which means nothing any more
    static void ForgetAll();                           // the server is gone: only what it has said stays

    // A button with one of those actions, for dialogs and menus.
    static Ref<Command> Button(const std::string &caption, int action, const Parameter &parameter = {});
    static void Perform(int action);  // as if such a button had been pressed

    static inline Ref<InfoDialog> info;            // the last message
    static inline std::int64_t toldAt = 0;         // and when it came
    static inline Ref<TextInputDialog> textInput;  // the last line that was asked for

    // At start: who performs those actions.
    static void Create(WeakRef<ActionListener> performer);

    // Lent by the game: the player writes a line somewhere else.
    static inline bool (*isWritingElsewhere)() = [] { return false; };

private:
    static void Show(const Ref<InfoDialog> &dialog);
    static void BringUp(const Ref<DialogBase> &dialog);
    static bool IsPlayerWriting();

    static inline Array<Ref<DialogBase>> waiting;  // lines to be typed lie below all the others
    static inline WeakRef<InfoDialog> serverOff;
    static inline Ref<DialogBase> answered;  // and not closed yet
    static inline WeakRef<ActionListener> performer;
};
