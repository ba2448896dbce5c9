#include "screens/GamePanel.h"

#include "actors/items/Item.h"
#include "app/MainCanvas.h"
#include "gfx/Image.h"
#include "screens/ListEntryRecord.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"

void GamePanel::LoadImages() {
    closeImage = MainCanvas::LoadImage("/mainImage/myTexture2dbtX.png");
    starImage = MainCanvas::LoadImage("/mainImage/star.png");
    starEImage = MainCanvas::LoadImage("/mainImage/starE.png");
    star8Image = MainCanvas::LoadImage("/mainImage/star8.png");
}
