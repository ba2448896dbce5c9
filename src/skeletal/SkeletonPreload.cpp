/*
 * Feeds a list of paths to SkeletonData::LoadInBackground with pauses in between, as long as
 * Update is called each step.
 */
#include "skeletal/SkeletonPreload.h"

#include "skeletal/SkeletonData.h"

void SkeletonPreload::Add(const std::vector<std::string> &paths, const std::string &who) {
    // Has to be asked before the paths go in: an empty list means that no script is at work.
    // Otherwise the running one comes to the new paths by itself.
    if (wanted.empty()) reading = ReadAll();
    for (const std::string &path : paths) wanted.push_back({path, who});
}

void SkeletonPreload::Update() {
    reading.Step();
}

Script SkeletonPreload::ReadAll() {
    constexpr int atFirst = 4000, between = 250;
    co_await Pause(atFirst);  // the first map has enough to load
    // Counts by index and asks for the size each time, since Add may lengthen the list during a
    // pause and move its elements.
    for (std::size_t i = 0; i < wanted.size(); ++i) {
        SkeletonData::LoadInBackground(wanted[i].path, wanted[i].who);
        co_await Pause(between);
    }
    wanted.clear();
}
