#pragma once

namespace host {

// Says when the next frame is due and how many steps it runs. Frames fall on steps, and each holds as many as
// the last, so that what moves moves evenly. Times are seconds.
class Pace {
public:
    explicit Pace(double now) : lastStep(now), lastFrame(now) {}

    void SetRates(double stepsPerSecond, double framesPerSecond);

    double NextFrame() const;

    // Between these two there is time for a frame that only takes input.
    double RoomFrom() const { return lastFrame + frameLength; }
    double RoomUntil() const { return NextFrame() - frameLength; }

    // The steps that are due. After a stall some are left out: the game doesn't race to catch up.
    int TakeSteps(double now, int most);

private:
    double stepLength = 1, frameLength = 1;
    double lastStep, lastFrame;
};

}  // namespace host
