#pragma once

// How many lists a window has asked for that haven't come yet. A list that the server sends by itself opens
// the window; one that was asked for doesn't, since the player may have left meanwhile.
class AnswersDue {
public:
    void Expect() { ++count; }
    bool Take() {  // a list has come; true: it was asked for
        const bool wasAsked = count > 0;
        if (wasAsked) --count;
        return wasAsked;
    }
    bool Any() const { return count > 0; }
    void Forget() { count = 0; }  // the connection is lost

private:
    int count = 0;
};
