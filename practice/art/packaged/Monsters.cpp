#include "practice/art/monsters/Monsters.h"

#include <future>
#include <string>
#include <vector>

#include "practice/art/packaged/Family.h"

namespace art {

void DrawFamily(const Folder &folder) {
    std::vector<std::future<void>> running;
    for (int id : MonsterIds())
        running.push_back(std::async(std::launch::async, [id, &folder] {
            DrawMonster(id).Save(folder, "/Mob/" + std::to_string(id), "res");
        }));
    for (int effect : BossIds())
        running.push_back(std::async(std::launch::async, [effect, &folder] {
            DrawBoss(effect).Save(folder, "/effectdata/" + std::to_string(effect), "res/x4");
        }));
    for (auto &one : running) one.get();
}

}  // namespace art
