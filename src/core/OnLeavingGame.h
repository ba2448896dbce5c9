#pragma once

// What a class forgets when the player goes back to the login, wherever they were and whatever was open. It
// is said in the class's own source:
//
//     const OnLeavingGame leaving(Marquee::Clear);
//
// They are performed in no particular order. One that fails keeps no other from it.
class OnLeavingGame {
public:
    using Action = void (*)();
    explicit OnLeavingGame(Action forget);

    static void ForgetAll();
};
