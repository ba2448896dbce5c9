#include "practice/server/Player.h"

#include "practice/server/Content.h"

namespace practice {

Player::Player(int id, std::string name, int race, int head) : Person(id, std::move(name), race, head) {
    constexpr int shirts = 0, trousers = 3, beans = 21;  // kinds of items; one of each for every race
    worn[0] = {.kind = shirts + race, .options = {{1, 2}}};
    worn[1] = {.kind = trousers + race, .options = {{2, 20}}};
    bag[0] = {.kind = beans, .quantity = 10};
    for (const SkillKind &skill : SkillsOf(race).first(2)) {
        skills.push_back(skill.firstLevel);
        skillBar.push_back(skill.id);
    }
    skillBar.resize(10, -1);

    const land::Place &village = *land::FindPlace(place);
    at = village.GroundBelow({village.Width() * 3 / 8, 0});
}

}  // namespace practice
