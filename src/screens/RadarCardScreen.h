#pragma once

#include "core/Array.h"
#include "core/ObjectList.h"
#include "net/AnswersDue.h"
#include "ui/ScreenBase.h"

class FrameStrip;
class Image;
class RadarCard;

// The player's collection of radar cards, before the game: five at a time, and what the chosen one does. The
// server decides what becomes of a card.
class RadarCardScreen : public ScreenBase {
public:
    static Ref<RadarCardScreen> Instance();
    RadarCardScreen();

    static void Open();  // the server is asked for the cards as long as none are known

    using Cards = ObjectList<Ref<RadarCard>>;
    static inline Cards allCards;                     // in the server's order
    static void ReceiveCards(const Cards &newCards);  // shows them, unless they were asked for
    static void Forget();                             // the connection is lost

    void Update() override;
    void UpdateSoftKeys() override;
    void Paint(GraphicsContext &g) const override;

    static constexpr int infoWidth = 120, infoHeight = 80;  // of the box that tells what a card does

private:
    static void BuildFilteredCardList();

    enum Button { Filter, Improve, Leave, ButtonCount };
    enum Arrow { Back, Forward };
    static constexpr int slotCount = 5;
    struct Place {
        int x, y;
    };
    static const Table<Place, slotCount> slots;  // on the panel
    static const Table<Place, 2> arrows;
    static constexpr int ButtonX(int button) { return 12 + 80 * button; }
    static constexpr int buttonY = 197;

    const Cards &Shown() const { return showsAll ? allCards : activeCards; }
    int PageCount() const;
    Ref<RadarCard> CardIn(int slot) const;
    Ref<RadarCard> Selected() const { return CardIn(slot); }

    void Press(int button);
    void Step(int by);  // to the next card, maybe on the next page
    void TurnPage(int by);
    void ShowCards(bool all, int newSlot);  // or only those that are active now
    void ShowPage(int newPage, int newSlot);
    void Select(int newSlot);
    bool Find(int cardId);  // and goes there, as it was left
    void ScrollInfo(int pixels);
    void TakeTaps();
    void DragInfo();

    void PaintCollection(GraphicsContext &g) const;
    void PaintButtons(GraphicsContext &g) const;
    void PaintCard(GraphicsContext &g, const RadarCard &card) const;
    void PaintInfo(GraphicsContext &g, const RadarCard &card) const;
    void PaintSlot(GraphicsContext &g, int index) const;

    // Those that are switched off while they are shown keep their places.
    static inline Cards activeCards;
    static inline AnswersDue due;      // the player may have left before the cards come
    static inline Transaction change;  // of a card
    bool showsAll = true;
    int page = 0, slot = 0;

    const int x, y, infoX, infoY;  // of the panel, and of that box
    int openHeight = 0;            // it opens slowly
    int scroll = 0, dragY = 0;
    int heldButton = -1, heldArrow = -1;

    Ref<Image> panelImage, arrowImages[2], markerImage, veilImage, buttonImages[ButtonCount], filterImage;
    Ref<Image> infoImage, levelImage, levelFillImage, collectionImage, collectionFillImage, gradeImages[7];
    Ref<FrameStrip> cardFrames, emptyFrames, sparkle;
};
