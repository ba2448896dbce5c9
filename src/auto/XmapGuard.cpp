/*
 * Opens the panel's text page for travel places and sends a chosen index to the server.
 */
#include "auto/XmapGuard.h"

#include "net/RequestService.h"
#include "screens/gamepanel/GamePanel.h"

void XmapGuard::ShowTransportList() {
    GamePanel::Open(GamePanel::Page::Texts);
}

void XmapGuard::ChooseTransportEntry(int index) {
    RequestService::SendChooseTransportMap(index);
}
