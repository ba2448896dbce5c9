#pragma once

#include <optional>
#include <string>

#include "actors/AuraCharacter.h"
#include "ui/ActionListener.h"

class MapLabel;

// The tree of magic beans that the player tends. It asks the server when something has grown.
class MagicTree : public AuraCharacter, public ActionListener {
public:
    MagicTree(int npcId, int state, int x, int y, int templateId, int avatarImageId);
    void Paint(GraphicsContext &g) const override;
    void Update() override;
    void PerformAction(int action, const Parameter &parameter) override;  // its label was tapped

    // As the server tells it.
    struct Growth {
        int imageId = 0;
        std::string name;
        int beans = 0, maxBeans = 0;
        Array<int> beanXs, beanYs;  // from the tree's foot
        bool isGrowing = false;
        int seconds = 0;
    };
    void Show(const Growth &newGrowth);
    void Harvest(int beansLeft, int seconds);  // picks them one by one
    bool IsRipe() const { return growth.beans > 0 && !growth.isGrowing; }

private:
    struct Place {
        int x, y;
    };
    std::optional<Place> BeanPlace(int bean) const;
    void AskWhatHasGrown();
    void PickBean();
    void UpdatePopup();

    Growth growth;
    int harvestTarget = 0;
    bool harvesting = false, popupRefresh = false, refreshPending = false;
    int refreshCounter = 0;
    std::int64_t lastTick = 0;
    const Ref<MapLabel> popup;
};
