#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class GraphicsContext;
class Image;

// How to pay for gems by a transfer: a code to scan, to whom, and with which words.
class WalletTopUpWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages();  // opens it: the pictures are large, and go with it
    static void HandleInput();
    static void Paint(GraphicsContext &g);
    static void Close();

private:
    static std::string TransferText();
    static void PaintRow(GraphicsContext &g, int row, const char *label, const std::string &value);

    static inline std::string answer;  // to the last copy, for two seconds
    static inline std::int64_t answeredAt = 0;
    static inline Ref<Image> background, codeFrame, codeImage, rowImage, copyImage, closeMark, titlePlate;
};
