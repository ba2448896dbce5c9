#pragma once

#include <functional>
#include <string>

#include "core/Ref.h"
#include "ui/Parameter.h"

class Command;
class DialogBase;
class InfoDialog;
class TextInputDialog;

// The modal dialogs. While one is open, all keys and taps are its own. The buttons of the standard ones come
// back to MainCanvas::PerformAction; CanvasAction has their numbers.
class Dialogs {
public:
    static inline Ref<DialogBase> current;  // none is open when empty
    static bool IsAnswerAwaited();          // one is open, and not merely to say what is under way

    // The text and a button that closes it: "OK" and "Hủy".
    static void ShowOk(const std::string &text);
    static void ShowNotice(const std::string &text);

    // A question with its two answers. The dialog has closed when one of them acts.
    static void Ask(const std::string &question, const std::string &yes, std::function<void()> whenAgreed,
                    const std::string &no, std::function<void()> whenRefused = {});
    static void Ask(const std::string &question, std::function<void()> whenAgreed);  // "Có" and "Không"

    static void ShowAction(const std::string &text, int action, const Parameter &parameter);
    static void ShowYesNo(const std::string &text, Ref<Command> left, Ref<Command> right);
    static void ShowConfirm(const std::string &text, int yesAction, const Parameter &yesParameter,
                            int noAction, const Parameter &noParameter);
    static void Open(const Ref<DialogBase> &dialog);
    static void End();
    static void EndMessage();  // not a text that is being typed
    static void ForgetText();  // it was asked for by a server that is gone

    // A button whose action MainCanvas performs, for dialogs and menus.
    static Ref<Command> Button(const std::string &caption, int action, const Parameter &parameter = {});

    // There is one of each kind; the operations above use the first.
    static inline Ref<InfoDialog> info;
    static inline Ref<TextInputDialog> textInput;
    static void Create();

private:
    static inline bool isTextCovered = false;  // it is there again after what is said meanwhile
};
