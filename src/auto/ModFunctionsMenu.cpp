// The automation's menu. Its entries turn switches, open a menu below or do something at once.

#include <algorithm>
#include <string>

#include "actors/Monster.h"
#include "auto/AutoPlaySettings.h"
#include "auto/DiscipleBeans.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "auto/TravelController.h"
#include "core/GameUtil.h"
#include "screens/CommandMenu.h"
#include "screens/InputPrompt.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "ui/AudioPlayer.h"
#include "ui/Command.h"
#include "ui/MusicFiles.h"
#include "world/World.h"

namespace {

using Commands = ObjectList<Ref<Command>>;

void Add(Commands &commands, Switches::Group group) {
    // The switch is copied into the command, which is run long after this loop is over.
    for (const Switch &turned : Switches::In(group))
        commands.AddElement(Make<Command>(turned.Button(), [turned] { turned.TurnAloud(); }));
}

// The group is a template argument so that each menu is a plain function without parameters, which
// a Command can take as its action.
template <Switches::Group group>
void Open() {
    Commands commands;
    Add(commands, group);
    CommandMenu::instance->Open(commands);
}

// ---- Training.

void HuntAlso(int kind, const std::string &name) {
    Array<int> &prey = AutoPlaySettings::killTemplateList;
    // A kind stands in the list once, however often it is chosen.
    if (std::ranges::count(prey, kind) == 0) prey.push_back(kind);
    NoticeBubble::ShowNotice("Tàn sát " + name);
    // Asked first, because turning a switch that is already on would turn it off.
    if (!AutoPlaySettings::killMonsters) Switches::Of(Switches::KillMonsters).TurnAloud();
}

void ForgetPrey() {
    // The switch for hunting monsters stays as it is; only the kinds are forgotten.
    AutoPlaySettings::killTemplateList.clear();
    NoticeBubble::ShowNotice("Đã xoá danh sách quái tàn sát!");
}

// First come the kinds of monsters that are here and aren't hunted yet.
void OpenTraining() {
    Commands commands;
    // A copy, which also collects the kinds offered below: five monsters of one kind make one
    // entry, and the real list of prey changes only when an entry is chosen.
    Array<int> listed = AutoPlaySettings::killTemplateList;
    for (const Ref<Monster> &monster : World::monsters) {
        const Ref<MonsterTemplate> kind = monster->GetTemplate();
        // A monster whose template isn't there has no name to show, so it is left out, like those
        // the player can't attack.
        if (!kind || std::ranges::count(listed, monster->templateId) > 0 || !World::CanAttackMonster(monster))
            continue;
        listed.push_back(monster->templateId);
        // Id and name are held by value, so the entry still works when the monster it came from is
        // gone.
        commands.AddElement(Make<Command>(
            "Tàn sát\n" + kind->name, [id = monster->templateId, name = kind->name] { HuntAlso(id, name); }));
    }
    Add(commands, Switches::Training);
    commands.AddElement(Make<Command>("Xoá danh sách tàn sát", ForgetPrey));
    CommandMenu::instance->Open(commands);
}

void OpenDisciple() {
    Commands commands;
    Add(commands, Switches::Disciple);
    commands.AddElement(Make<Command>("Cài đặt chỉ số Buff đậu", DiscipleBeans::AskWhenWeak));
    CommandMenu::instance->Open(commands);
}

// ---- Others.

void AskForGameSpeed() {
    InputPrompt::Instance()->Ask(
        {.title = "Nhập tốc độ game", .placeholder = "1 đến 10", .isNumber = true, .maxLength = 10},
        [](const std::string &text) {
            // An empty answer is dropped without a notice; anything else is checked by
            // SetGameSpeed.
            if (!text.empty()) ModFunctions::SetGameSpeed(text);
        });
}

void PlayOrStopMusic() {
    constexpr int favourites = 3;
    // Find falls back on the first track that is loaded, so it finds nothing only if no track is
    // loaded at all.
    if (!MusicFiles::Find(0)) return NoticeBubble::ShowNotice("Chưa có bản nhạc nào");
    AudioPlayer::ToggleMusicTrack(GameUtil::RandomBelow(favourites));
    // Asked after the toggle, so the notice tells the new state.
    NoticeBubble::ShowNotice(AudioPlayer::IsMusicTrackPlaying() ? "Đã bật trình phát nhạc"
                                                                : "Đã tắt trình phát nhạc");
}

void OpenOthers() {
    Commands commands{Make<Command>("Tốc độ\nGame", AskForGameSpeed)};
    Add(commands, Switches::Others);
    commands.AddElement(Make<Command>("Load ô\nskill\nmặc định", ModFunctions::ReloadSkillSlots));
    // The label is chosen when the menu opens, from whether music plays at that moment.
    commands.AddElement(
        Make<Command>(AudioPlayer::IsMusicTrackPlaying() ? "Tắt nhạc" : "Bật nhạc", PlayOrStopMusic));
    CommandMenu::instance->Open(commands);
}

void StopTravelling() {
    TravelController::Stop();
    NoticeBubble::ShowNotice("Đã huỷ di chuyển");
}

}  // namespace

void ModFunctions::OpenModMenu() {
    // The first entry depends on the moment: during a journey it cancels it, otherwise it leads to
    // the destinations.
    const Ref<Command> map = TravelController::IsTravelling()
                                 ? Make<Command>("Huỷ\ndi chuyển", StopTravelling)
                                 : Make<Command>("Bản đồ", TravelController::OpenDestinationMenu);
    CommandMenu::instance->Open(
        {map, Make<Command>("Luyện tập", OpenTraining), Make<Command>("Nhặt đồ", Open<Switches::PickingUp>),
         Make<Command>("Đệ tử", OpenDisciple), Make<Command>("BOSS", Open<Switches::Bosses>),
         Make<Command>("Khác", OpenOthers)});
}

// Each in the order in which it was learned.
void ModFunctions::ReloadSkillSlots() {
    SkillBar::SetKeySkills(std::nullopt);
    SkillBar::SetOnScreenSkills(std::nullopt);
    NoticeBubble::ShowNotice("Đã load ô skill");
}
