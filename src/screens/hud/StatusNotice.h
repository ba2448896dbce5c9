#pragma once

#include <cstdint>
#include <string>

#include "net/Wait.h"

class GraphicsContext;

// The small box at the top of the screen: a request that is under way, a short word from the server.
class StatusNotice {
public:
    // Stays for so many steps, or until it is hidden when that is 0.
    static void Show(const std::string &text, const std::string &secondText, int steps);

    // The game takes no input until the answer comes, the server opens something before the player or says a
    // word to nobody else. What others say and do doesn't end it, nor do message handlers.
    static void ShowWaiting(Answers::Set answers = Answers::None);
    static bool IsWaiting() { return hasWaitingIcon; }
    static void Hear(Answers::Set answers);  // of each message, before it is handled

    // Of a blow, which nothing shows for. Where several aren't answered and nothing else is heard for a
    // while, the player reads that the server is gone.
    static void ExpectAnswer();

    // Of what the player has asked for while the game goes on: when nothing at all is heard for a moment they
    // read "Xin chờ", and after a while that the server is gone.
    static void ExpectWord();

    // Whether that is still under way, or nothing at all has been heard for a moment. It must not be asked
    // for now, or it is paid twice: the player reads so.
    static bool IsBusy(const Wait &request);

    static bool IsShown() { return isVisible; }
    static int Bottom();
    static void Hide();
    static void Tick();
    static void Paint(GraphicsContext &g);

private:
    static std::int64_t Silence();  // milliseconds
    static bool IsServerSilent();

    static inline bool isVisible = false, hasWaitingIcon = false;
    static inline std::string firstLine, secondLine;
    static inline int countdown = 0;
    static inline Answers::Set awaited = Answers::None;
    static inline int heardAt = 0;  // how far it had counted when the server last said anything

    static inline int unanswered = 0;          // since anything was heard
    static inline std::int64_t severalAt = 0;  // when they had become several
    static inline bool isWordDue = false, tellsOfSilence = false;
};
