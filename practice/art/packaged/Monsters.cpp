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
    for (auto &one : running) one.get();
}

}  // namespace art
