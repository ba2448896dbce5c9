/*
 * Declares the gift code page of the welfare panel. Its data is static because the server's
 * messages and the dialog reach it through static methods, without an object at hand.
 */
#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"
#include "windows/WelfareTab.h"

class Image;
class Message;

// Codes that bring gifts: the player types one, or takes one from the list.
class GiftCodeTab : public WelfareTab {
public:
    static void SetCodeText(const std::string &text);  // typed into the dialog
    static void ReadMessage(Message &message);

    const char *Title() const override { return "Giftcode"; }
    void LoadImages() override;
    void Ask() override;
    // What was typed stays until Ask or a successful redemption empties it.
    void Forget() override { codes.clear(); }
    bool Update() override;
    void Paint(GraphicsContext &g) const override;

private:
    // A code as the server tells it, with its place in the list worked out once while reading.
    struct Code {
        std::string code, title;
        int daysLeft = 0;  // below 0: for ever
        bool isUsed = false;
        Array<RewardItem> rewards;
        int y = 0, height = 0;  // in the list
    };
    static void ReadCodes(MessageReader &reader);
    static void HearOfGift(MessageReader &reader);
    static void AskForCode();
    static void Redeem();
    static void Copy(const Code &code);
    static Sheet::Box PlaceOf(const Code &code);
    static Sheet::Box ButtonOf(const Code &code);
    static void PaintCode(GraphicsContext &g, const Code &code);
    static int PaintTimeLeft(GraphicsContext &g, int days, int middleY);  // where it begins

    // Replaced as a whole by each list that is read.
    static inline Array<Code> codes;
    // The one code that Redeem sends, from the dialog or from Copy.
    static inline std::string typed;
    static inline ScrollList list;
    static inline Ref<Image> panel, field, divider, barImage, usedBarImage;
};
