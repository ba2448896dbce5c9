#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;

// Gifts of all kinds, a tab for each. What a tab shows and does is a class of its own: see WelfareTab.
class WelfarePanel {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close();
    static int Part();
    static void Forget();  // another player may come

    // Asks for the first tab; the answer opens the window.
    static void Open();
    static void AskQuietly();  // for what the icon and an open tab tell of today
    // By the numbers that servers know them by.
    enum Tab { CheckIn, PowerMilestones, OnlineGifts, GiftCodes, OfferPacks, DailyPacks, TopUpMilestones };
    static inline Table<AnswersDue, 7> due{};             // by tab
    static void Show(Tab tab);                            // what it shows has come
    static void HearRefusal(Tab tab, const char *words);  // of what it offers: that may be of yesterday

    static constexpr Sheet::Box window{223, 122, 1475, 837};

private:
    static void Ask(Tab tab);

    static inline Tab currentTab = CheckIn;
    static inline Wait opening;  // with the first tab
    static inline Ref<Image> background;
};
