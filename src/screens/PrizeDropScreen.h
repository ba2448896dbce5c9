#pragma once

#include <cstdint>

#include "core/Array.h"
#include "net/AnswersDue.h"
#include "ui/ScreenBase.h"

class FrameStrip;
class Image;

// A game of luck over the world: prizes circle, the player picks some, which fall to the ground, and a spell
// opens them. It can play by itself.
class PrizeDropScreen : public ScreenBase {
public:
    static Ref<PrizeDropScreen> Instance();
    static inline Ref<PrizeDropScreen> instance;
    PrizeDropScreen();
    Kind GetKind() const override { return instance.Get() == this ? Kind::GameOfLuck : Kind::Any; }

    struct Turn {
        Array<int> icons;  // small images
        int currency = 0;  // 0 is gold, all others are gems; the next turn is asked for with the same
        bool CostsGems() const { return currency != 0; }
        int pickPrice = 0;  // beyond the tickets
        int ticketItemId = 0;
    };
    void StartDrop(const Turn &newTurn);
    void SetPrizeIds(const Array<int> &ids);  // one for each picked icon

    void Update() override;
    void UpdateSoftKeys() override;
    void Paint(GraphicsContext &g) const override;

private:
    struct Icon {
        int id = 0, x = 0, y = 0, point = 0;  // of the circle
        bool isFalling = false, isPicked = false, isVisible = true, isRevealed = false;
        int groundY = 0;
        int speed = 0, sideSpeed = 0, side = 0;
    };
    enum State { Spinning, Picking, Casting, Revealing, Result };
    enum Button { NoButton = -1, Start, Exit, Automatic };

    static void LookAtPrizes();
    static void Approach(int &position, int target, int &speed);
    void Spin();
    void Fall(Icon &icon);
    void FlyOff(Icon &icon);
    void UpdateCast();
    void Reveal();
    void UpdateResult();
    void PlayAlone();
    int TappedIcon() const;  // -1: none
    void Pick(int index);
    void Press(Button button);
    void PressStart();
    int Picks() const;
    int TicketPicks() const;
    int BoxEnd() const;
    int ButtonX(int button) const;
    void PaintIcons(GraphicsContext &g) const;
    void PaintSpell(GraphicsContext &g) const;
    void PaintMoney(GraphicsContext &g) const;
    void PaintButtons(GraphicsContext &g) const;
    void PaintResult(GraphicsContext &g) const;

    Turn turn;
    Array<Icon> icons;
    Array<int> prizes;
    int state = Spinning, ticks = 0;  // in this state
    std::int64_t spinEnd = 0, requestTime = 0;
    std::int64_t tickets = 0;
    int boxY = 0, boxSpeed = 0;
    bool resultRequested = false;
    AnswersDue turnsDue;

    bool playsAlone = false;
    int nextPick = 0;
    std::int64_t nextMove = 0;

    Ref<FrameStrip> beam, glow;
    Ref<Image> slotImage, selectedSlotImage, againImage, exitImage;
    Ref<Image> goldImage, gemImage, rubyImage, ticketImage;
};
