#include "ui/ClientOptions.h"

#include <array>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "app/CanvasAction.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "auto/AutoItemUse.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/Screen.h"
#include "screens/AccountLoginScreen.h"
#include "screens/TouchControls.h"
#include "screens/UiTexts.h"
#include "screens/gamepanel/SwitchPages.h"
#include "ui/AudioPlayer.h"
#include "ui/Dialogs.h"

namespace {

const OnLeavingGame leaving([] { ClientOptions::Instance()->StopAllSounds(); });

constexpr int musicCount = 3, soundCount = 39;

// Turns a switch round and records its new value.
void Toggle(bool &isOn, const char *record) {
    isOn = !isOn;
    RecordStore::SaveInt(record, isOn);
}

}  // namespace

Ref<ClientOptions> ClientOptions::Instance() {
    static Ref<ClientOptions> instance = Make<ClientOptions>();
    return instance;
}

void ClientOptions::ToggleSound() {
    Toggle(ClientOptions::soundEnabled, "isPlaySound");
    if (ClientOptions::soundEnabled) {
        LoadSounds();
    } else {
        StopAllSounds();
    }
    BuildOptionList();
}

void ClientOptions::TogglePaintAura() {
    Toggle(Character::showOwnAura, "isPaintAura");
    BuildOptionList();
}

void ClientOptions::TogglePaintAura2() {
    Toggle(Character::showAuraLayers, "isPaintAura2");
    BuildOptionList();
}

void ClientOptions::ToggleLowGraphics() {
    constexpr int restartText = 247;
    RecordStore::SaveInt("lowGraphic", !ClientOptions::lowGraphics);
    Dialogs::ShowAction(UiTexts::Text(restartText), CanvasAction::Quit, nullptr);
    BuildOptionList();
}

void ClientOptions::ToggleAnalog() {
    TouchControls::joystickMode = !TouchControls::joystickMode;
    RecordStore::SaveInt("analog", TouchControls::joystickMode);
    TouchControls::LayoutTouchControls();
    BuildOptionList();
}

void ClientOptions::ToggleInputOption() {
    if (Main::isIPhone && Screen::isTouch) ToggleAnalog();
}

void ClientOptions::Logout() {
    const Ref<AccountLoginScreen> login = AccountLoginScreen::Instance();
    MainCanvas::ResetToLoginScreen(login);
    login->FocusAccountField();
}

std::string ClientOptions::Line(bool isOn, const std::string &caption) {
    return (isOn ? "[x]   " : "[  ]   ") + caption;
}

void ClientOptions::BuildOptionList() {
    constexpr int ownAura = 197, auraLayers = 199, sound = 39, lowGraphics = 27;
    Array<std::string> lines{Line(Character::showOwnAura, UiTexts::Text(ownAura)),
                             Line(Character::showAuraLayers, UiTexts::Text(auraLayers)),
                             Line(ClientOptions::soundEnabled, UiTexts::Text(sound))};
    if (Main::isIPhone) lines.push_back(Line(ClientOptions::lowGraphics, UiTexts::Text(lowGraphics)));
    SettingsPage::captions = std::move(lines);
}

void ClientOptions::BuildAutoOptionPage() {
    if (!UiTexts::isFilled) return;
    auto mod = ModFunctions::Instance();
    const std::string lines[] = {
        Line(AutoItemUse::isOn, "Auto Dùng Item (Bùa/Buff)"),
        Line(mod->highFpsOn, "FPS Cao"),
        Line(mod->autoZoneRefreshOn, "Cập Nhật Khu"),
        Line(mod->zoneCharactersOn, "Nhân Vật Trong Khu"),
        Line(mod->selfInfoOn, "Thông Tin Bản Thân"),
        Line(mod->autoCrystallizeOn, "Tự Động Pha Lê Hóa"),
        Line(mod->autoWheelOn, "Tự Động VQMM"),
        Line(mod->autoReviveOn, "Tự Động Hồi Sinh"),
        Line(ModFunctions::autoLoginOn, "Tự Động Đăng Nhập"),
        Line(mod->quickButtonsOn || Main::isIPhone, "Hiện Nút Trợ Năng"),
        Line(ModFunctions::IsShowItemIds(), "Hiện ID vật phẩm"),
        Line(mod->lowGraphicsMode, "Chế độ treo (cấu hình thấp)"),
        Line(ModFunctions::IsHideIcons(), "Ẩn nút icon (chỉ giữ Chat)"),
    };
    using Page = ModFunctionsPage;
    static const Array<Array<Page::Option>> tabs{
        {Page::AutoItems, Page::ZoneRefresh},
        {Page::Crystallize, Page::Wheel, Page::Revive, Page::Login},
        {Page::ZoneCharacters, Page::SelfInfo, Page::QuickButtons, Page::ItemIds, Page::HideIcons},
        {Page::HighFps, Page::LowGraphics}};

    Page::options = tabs[Page::tab];
    Page::captions.clear();
    for (Page::Option option : Page::options) Page::captions.push_back(lines[option]);
}

void ClientOptions::BuildMenuEntries() {
    const Ref<Character> player = Character::MyCharacter();
    const bool canRegister = AccountLoginScreen::quickPlay && player->task && player->task->taskId > 1;
    const struct {
        FunctionMenu::Row row;
        bool isShown = true;
    } rows[] = {
        {{FunctionMenu::Row::Notices, "Thông báo"}},
        {{FunctionMenu::Row::ModFunctions, "Chức Năng MOD"}},
        {{FunctionMenu::Row::BossNotices, "Thông báo Boss"}},
        {{FunctionMenu::Row::RadarCards, "Sổ sưu tầm"}},
        {{FunctionMenu::Row::Disciple, "Đệ tử"}, player->server->hasDisciple},
        {{FunctionMenu::Row::Companion, "Người iuu"}, player->server->hasPartner},
        {{FunctionMenu::Row::Flag, "Đổi cờ"}},
        {{FunctionMenu::Row::Zone, "Đổi khu vực"}},
        {{FunctionMenu::Row::WorldChat, "Chat thế giới"}},
        {{FunctionMenu::Row::Account, "Tài khoản"}},
        {{FunctionMenu::Row::Settings, "Cấu hình"}},
        {{FunctionMenu::Row::SwitchAccount, "Đổi tài khoản"}},
        {{FunctionMenu::Row::Register, "Đăng kí để bảo vệ tài khoản"}, canRegister},
        {{FunctionMenu::Row::DeleteAccount, "Xóa tài khoản"}, accountDeletionOn},
    };
    FunctionMenu::rows.clear();
    for (const auto &[row, isShown] : rows)
        if (isShown) FunctionMenu::rows.push_back(row);
}

void ClientOptions::LoadSounds() {
    AudioPlayer::Init(musicCount, soundCount);
}

void ClientOptions::StopAllSounds() {
    AudioPlayer::StopAll();
}

void ClientOptions::Play(int sound, float volume) {
    ++playCount;
    Sound(sound, volume);
}

void ClientOptions::Sound(int sound, float volume) {
    AudioPlayer::PlaySoundEffect(sound, volume);
}

void ClientOptions::PlaySound1AtVolume(float volume) {
    if (GameTime::Every(8)) Play(1, volume);
}

void ClientOptions::PlaySound24() {
    if (GameTime::Every(8)) Play(24, 0.2f);
}

void ClientOptions::PlayActorSound(bool isHeavy) {
    bool isRare = GameUtil::RandomBetween(0, 3) == 0;
    Play(isHeavy ? (isRare ? 3 : 10) : (isRare ? 2 : 9), 0.1f);
}

void ClientOptions::TickPrizeDropSound() {
    if (++playCount % 15 == 0) Sound(19, 0.5f);
}

void ClientOptions::PlayMapMusic() {
    AudioPlayer::PlayBackground(1, 0.3f);
}

void ClientOptions::PlayArrivalMusic() {
    if (arrivals++ % 2 == 0) AudioPlayer::PlayBackground(0, 0.3f);
}
