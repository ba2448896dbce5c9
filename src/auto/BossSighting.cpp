#include "auto/BossSighting.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"

namespace {

const OnLeavingGame leaving([] { BossSighting::sightings.clear(); });

}  // namespace

// "BOSS Vua cóc vừa xuất hiện tại Rừng Xương khu vực 3"
void BossSighting::Add(const std::string &notice) {
    constexpr std::string_view appears = " vừa xuất hiện tại", zone = " khu vực";
    constexpr int prefix = 5, most = 5;
    const std::string text = Utf8::Part(notice, prefix, Utf8::Length(notice));
    const auto middle = text.find(appears);
    if (middle == text.npos) return;
    const std::string place = text.substr(middle + appears.size());
    sightings.push_back({.bossName = std::string(GameUtil::Trimmed(text.substr(0, middle))),
                         .sightingMapName = std::string(GameUtil::Trimmed(place.substr(0, place.find(zone)))),
                         .seenAt = GameTime::now});
    if (sightings.Size() > most) sightings.erase(sightings.begin());
}

void BossSighting::Forget(const std::string &bossName) {
    std::erase_if(sightings, [&](const BossSighting &sighting) { return sighting.bossName == bossName; });
}
