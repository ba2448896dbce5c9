#include "actors/Character.h"

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/ServerValues.h"

Character::Character()
    : motion(std::make_unique<CharacterMotion>()),
      attack(std::make_unique<CharacterAttack>()),
      conditions(std::make_unique<CharacterConditions>()),
      looks(std::make_unique<CharacterLooks>()),
      server(std::make_unique<ServerValues>()) {}

Character::~Character() = default;

Ref<Character> Character::MyCharacter() {
    if (!myCharacter) {
        myCharacter = Make<Character>();
        myCharacter->isMe = myCharacter->isMeFlag2 = true;
    }
    return myCharacter;
}

void Character::ResetMyCharacter() {
    myCharacter = nullptr;
}

Ref<Character> Character::MyDisciple() {
    if (!myDisciple) myDisciple = Make<Character>();
    return myDisciple;
}

Ref<Character> Character::SecondDisciple() {
    if (!secondDisciple) secondDisciple = Make<Character>();
    return secondDisciple;
}

// Not built yet.
Ref<Character> Character::CloneWithItems() const {
    return {};
}

// Not built yet.
void Character::Paint(GraphicsContext &g) {}

// Not built yet.
void Character::Update() {}

// Not built yet.
void Character::TakeDamage(double hpDamage, double mpDamage, bool isCrit, bool forceText) {}

// Not built yet.
void Character::StartHurt() {}

// Not built yet.
void Character::SetDead(int x, int y) {}

// Not built yet.
void Character::SetDeathPosition(int x, int y) {}

// Not built yet.
void Character::Revive() {}

// Not built yet.
void Character::StartFormChange(int kind) {}

// Not built yet.
void Character::EndFormChange() {}

// Not built yet.
void Character::AppearWithEffect() {}

// Not built yet.
void Character::DisappearWithEffect() {}

// Not built yet.
void Character::ComputeLevelProgress() {}

// Not built yet.
std::string Character::GetLevelProgressText() const {
    return {};
}

// Not built yet.
bool Character::IsKnownFlag(int flagId) const {
    return {};
}

// Not built yet.
void Character::ShowChatBubble(const std::string &text) {}

// Not built yet.
void Character::SetCountdownNotice(const std::string &text, int a, int b, int seconds) {}

// Not built yet.
void Character::LoadImages() {}
