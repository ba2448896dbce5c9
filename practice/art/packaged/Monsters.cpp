/*
 * Queues one painting job for each monster and one for each boss effect, then calls Finish; a job
 * copies its number but shares the caller's folder.
 */
#include "practice/art/monsters/Monsters.h"

#include <string>
#include <vector>

#include "practice/art/Together.h"
#include "practice/art/packaged/Family.h"

namespace art {

void DrawFamily(const Folder &folder) {
    Together painting;
    for (int id : MonsterIds())
        painting.Start([id, &folder] { DrawMonster(id).Save(folder, "/Mob/" + std::to_string(id), "res"); });
    for (int effect : BossIds())
        painting.Start([effect, &folder] {
            DrawBoss(effect).Save(folder, "/effectdata/" + std::to_string(effect), "res/x4");
        });
    painting.Finish();
}

}  // namespace art
