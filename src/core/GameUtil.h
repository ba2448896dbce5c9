#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "core/Array.h"

// Small services that everybody calls: random numbers, whole-number geometry, and texts.
class GameUtil {
public:
    static int RandomBelow(int limit);               // 0 to limit - 1
    static int RandomBetween(int first, int end);    // first to end - 1; end when they are equal
    static int RandomSigned(int smallest, int end);  // smallest to end - 1, or the same below zero

    // Angles are whole degrees, clockwise from the right, because y points down; sine, cosine and tangent are
    // scaled by 1024.
    static int NormalizeAngle(int angle);  // into 0 to 359
    static int Sin(int angle);
    static int Cos(int angle);
    static int ArcTan(std::int64_t tangent);  // 0 to 90
    static int Angle(int dx, int dy);         // 0 to 359; 270 when both are 0

    static int Sqrt(std::int64_t value);  // may be one beside the true root: 0 for 1, 3 for 8
    static int Distance(int x1, int y1, int x2, int y2);
    static int Length(int dx, int dy);

    static double ShareOf(double now, double most);  // 0 to 1; 0 while nobody knows the most

    // One step on the way to the target: a quarter of it, or half with `shift` 3. Positions are whole pixels;
    // `remainder` keeps the sixteenths that are left over for the next step.
    static void Ease(int &position, int target, int &remainder, int shift = 4);

    static bool InRect(int x, int y, int width, int height, int pointX,
                       int pointY);  // all edges belong to it

    // The pieces between separators, empty ones included, after `first` empty places.
    static Array<std::string> Split(std::string_view text, std::string_view separator, int first = 0);
    static std::string ReplaceText(std::string_view text, std::string_view old, std::string_view with);

    static std::string_view Trimmed(std::string_view text);  // without the white space at its ends

    // Nothing unless all of the text is one 32-bit number; a sign and white space around it are fine.
    static std::optional<int> ParseInt(std::string_view text);
};
