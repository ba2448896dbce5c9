#include "app/MainCanvas.h"

bool MainCanvas::IsPointerInRect(int x, int y, int width, int height) {
    return (pointerDown || pointerUp) && pointerX >= x && pointerX <= x + width && pointerY >= y &&
           pointerY <= y + height;
}

bool MainCanvas::IsHoverInRect(int x, int y, int width, int height) {
    return hoverX >= x && hoverX <= x + width && hoverY >= y && hoverY <= y + height;
}

void MainCanvas::ClearPressedKeys() {
    keyPressed = {};
    pointerUp = false;
}

void MainCanvas::ClearHeldKeys() {
    keyHeld = {};
}
