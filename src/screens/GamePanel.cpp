#include "screens/GamePanel.h"

#include "actors/items/Item.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/ListEntryRecord.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"

void GamePanel::AddRecentLine(const Ref<BubbleText> &line) {
    constexpr int most = 20;
    recentLines.InsertElementAt(line, 0);
    recentLines.RemoveElementAt(most);
}

void GamePanel::LoadImages() {
    handImage = PackagedImages::Load("/mainImage/myTexture2dbantay.png");
    closeImage = PackagedImages::Load("/mainImage/myTexture2dbtX.png");
    starImage = PackagedImages::Load("/mainImage/star.png");
    starEImage = PackagedImages::Load("/mainImage/starE.png");
    star8Image = PackagedImages::Load("/mainImage/star8.png");
}
