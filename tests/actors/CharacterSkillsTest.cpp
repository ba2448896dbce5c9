/*
 * Checks what a skill costs the player, what it tells the server and how often. The fixture
 * readies a skill of 10 mana, a player with 100 and a standing monster in his focus. The tests use
 * the skill, then fire it or step the player, and read what was sent; reading also empties the
 * record, so the next look shows only what is new.
 */
#include <gtest/gtest.h>

#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/skills/SkillAnimation.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"

namespace {

struct CharacterSkillsTest : CanvasTest {
    CharacterSkillsTest() {
        skill->skillTemplate = Make<SkillTemplate>();
        skill->manaCost = 10;
        skill->cooldown = 1000;
        // Exactly one pause ago, so the first use is allowed.
        skill->lastUseTime = GameTime::now - 1000;
        player->currentSkill = skill;
        player->hp = player->maxHp = player->mp = player->maxMp = 100;
        monster->state = Monster::Standing;
        player->focusMonster = monster;
        animation->id = 200;  // has no variants
        // Drops whatever was sent before the test begins.
        sent.Take();
    }

    Ref<Player> player = Player::Me();
    Ref<Monster> monster = Make<Monster>();
    Ref<SkillLevel> skill = Make<SkillLevel>();
    Ref<SkillAnimation> animation = Make<SkillAnimation>();
};

TEST_F(CharacterSkillsTest, CostsNothingWithinItsPause) {
    skill->skillTemplate->id = 6;  // tells the server when it is used
    player->UseSkill(animation, false);
    EXPECT_EQ(player->mp, 90);
    EXPECT_NE(sent.Take(), "");
    // The clock hasn't moved, so this use is refused: mana stays at 90, nothing is sent, and only
    // the blink tells of it.
    player->UseSkill(animation, false);
    EXPECT_EQ(player->mp, 90);
    EXPECT_EQ(sent.Take(), "");
    EXPECT_TRUE(skill->cooldownBlink);
}

TEST_F(CharacterSkillsTest, ARestIsToldWhenItBegins) {
    constexpr int rests = 8;
    skill->skillTemplate->id = rests;
    player->UseSkill(animation, false);
    EXPECT_EQ(sent.Take(), "-45: 01");  // 03 would be its end
}

TEST_F(CharacterSkillsTest, AllManaLeavesOne) {
    // The cost of 10 no longer counts: 100 falls to 1.
    skill->skillTemplate->manaUseKind = SkillTemplate::AllMana;
    player->UseSkill(animation, false);
    EXPECT_EQ(player->mp, 1);
}

TEST_F(CharacterSkillsTest, AsksOnceForEachAttack) {
    for (int attack = 0; attack < 2; ++attack) {
        // Puts the last use a full pause back, or the second round would be refused.
        skill->lastUseTime = GameTime::now - skill->cooldown;
        player->UseSkill(animation, false);
        player->FireSkillAtTargets();
        EXPECT_NE(sent.Take(), "");
        player->FireSkillAtTargets();
        EXPECT_EQ(sent.Take(), "");
    }
}

TEST_F(CharacterSkillsTest, StrikesOnceHoweverOftenItIsPainted) {
    // Set for ground and air alike, so it doesn't matter where the player is. Ten steps outlast
    // the five frames.
    animation->groundFrames = animation->airFrames = Array<SkillFrame>(5);
    // Pictures painted per step. The strike must hang on Update alone, so no picture and three
    // must give the same single request.
    for (int pictures : {0, 1, 3}) {
        skill->lastUseTime = GameTime::now - skill->cooldown;
        player->UseSkill(animation, false);
        int requests = 0;
        for (int step = 0; step < 10; ++step) {
            player->Update();
            if (sent.Take().find("54: ") != std::string::npos) ++requests;
            for (int i = 0; i < pictures; ++i)
                Painted(100, 100, [this](GraphicsContext &g) { player->PaintSkillFrame(g); });
        }
        EXPECT_EQ(requests, 1) << pictures;
        EXPECT_FALSE(player->attack->skillAnim) << pictures;
    }
}

}  // namespace
