#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "windows/RewardItem.h"

class GraphicsContext;
class Image;
class Message;
class MessageReader;

// The wheel of luck: prizes in a ring, and a light that runs around it until the server has said where it
// stops. Each kind of ticket has prizes of its own.
class LuckyWheelTab {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Open();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close();  // what was won is shown at once
    static int Part() { return isSpinning; }
    static bool IsSpinning() { return isSpinning; }
    static void ReadMessage(Message &message);
    static void Forget();  // the connection is lost

private:
    static void ReadPrizes(MessageReader &reader);
    static void HearOfSpin(MessageReader &reader);
    static void Select(int kind);
    static void Spin(int count);
    static void MoveLight();
    static void Stop();
    static void PaintBackdrop(GraphicsContext &g);
    static void PaintKinds(GraphicsContext &g);

    static constexpr int slotCount = 16, unknown = -1;

    static inline int ticketKind = 0, ticketCount = unknown;
    static inline Array<RewardItem> prizes;
    static inline AnswersDue due{"Đang xử lý..."};

    // As long as the light runs, nothing can be tapped. It goes on behind a closed window until the server
    // has answered.
    static inline bool isSpinning = false;
    static inline int spunKind = 0;  // of ticket; the player may look at another by the time of the answer
    static inline int litSlot = 0, stepsDone = 0;
    static inline int untilStep = 0;         // milliseconds of the game
    static inline int targetSlot = unknown;  // until the server has answered
    static inline Array<RewardItem> won;

    static inline Ref<Image> panel, banner, frameRight, frameLeft, card, glow, wheel, spark, line, slot,
        litSlotImage, button, pressedButton, tab, selectedTab;
};
