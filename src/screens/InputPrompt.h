#pragma once

#include <functional>
#include <string>

#include "ui/ActionListener.h"

class Command;
class GraphicsContext;
class TextField;

// A line to type over the running game: chat, names, amounts, thresholds. One is shared; panels have their
// own.
class InputPrompt : public ActionListener {
public:
    struct Question {
        std::string title = "Chat", placeholder = "chat";
        bool isNumber = false;
        int maxLength = 500;
        bool isSecret = false;       // shown as stars
        std::string whenEmpty = {};  // said to who sends nothing: the question stays
        bool mayBeEmpty = false;     // nothing is an answer, too, also over a panel
        bool isRequest = false;  // that isn't sent into a silence: the line stays until the server is back
    };
    using Answer = std::function<void(const std::string &text)>;

    static Ref<InputPrompt> Instance();
    static Ref<InputPrompt> Asking();      // that or another, whichever asked last and is still open
    static inline int questionsAsked = 0;  // by all: the same prompt may ask for the next

    // One that lies over a panel, which steps and paints it. Mostly only a text is an answer.
    static Ref<InputPrompt> OverPanel(const Question &question, Answer answer);

    InputPrompt();
    void LayoutCommands();  // once its field has got its place

    // Nothing opens under a dialog. The prompt has closed when the answer comes, which may be empty and may
    // ask for the next; who closes it gives none.
    void Ask(const Question &question, Answer newAnswer);
    void Close();

    bool IsListening() const;  // shown, and nothing lies over it

    void Update();
    void TakeButtons();  // each step, for panels that have one of their own: no key goes further
    void Paint(GraphicsContext &g) const;
    void PerformAction(int action, const Parameter &parameter) override;

    Ref<TextField> field;
    bool isShown = false;
    std::string title;  // one that is too long scrolls
    Ref<Command> sendCommand, closeCommand;

private:
    void Send();

    static inline WeakRef<InputPrompt> lastAsking;

    Answer answer;
    std::string whenEmpty;
    bool mayBeEmpty = false, isRequest = false;
    int boxX = 0, boxY = 0, boxWidth = 0, boxHeight = 0;
};
