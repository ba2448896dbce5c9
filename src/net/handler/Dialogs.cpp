// What the server asks and tells the player.

#include "ui/Dialogs.h"

#include "actors/AuraCharacter.h"
#include "actors/NpcTemplate.h"
#include "actors/PartTemplate.h"
#include "auto/AutoLogin.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/StatRaising.h"
#include "core/Message.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "net/handler/CommandTable.h"
#include "screens/CommandMenu.h"
#include "screens/PlayerRequests.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/InfoDialog.h"
#include "ui/InfoPopup.h"
#include "ui/InputDialogScreen.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"
#include "world/World.h"

namespace {

constexpr int untilDismissed = 100000;  // a popup's lifetime
constexpr int systemSpeaker = 5;        // an NPC

// Reads a title and a list of questions, then lays out one field for each. The whole message is
// read before the screen is touched, so one without questions leaves the current screen as it is.
void OpenInputDialog(Message &message) {
    auto &reader = message.Reader();
    std::string title = reader.ReadUtf();
    host::Log::Information("titile= " + title);
    struct Question {
        std::string text;
        int mode;
    };
    Array<Question> questions;
    for (int count = reader.ReadByte(); count > 0; --count) {
        std::string text = reader.ReadUtf();
        questions.push_back({text, reader.ReadByte()});
    }
    if (questions.empty()) return;

    auto screen = InputDialogScreen::Instance();
    screen->Layout(title, questions.Size());
    screen->SwitchToMe();
    for (int i = 0; i < questions.Size(); ++i) {
        // Field i belongs to question i, which is why Layout is given the number of questions
        // before this loop runs.
        auto &field = screen->fields[i];
        field->placeholder = questions[i].text;
        // A mode other than 0, 1 or 2 leaves the field's input mode unchanged.
        switch (questions[i].mode) {
            case 0: field->SetInputMode(TextField::MODE_NUMERIC); break;
            case 1: field->SetInputMode(TextField::MODE_ANY); break;
            case 2: field->SetInputMode(TextField::MODE_PASSWORD); break;
        }
    }
}

void OpenTextPrompt(Message &message) {
    auto &reader = message.Reader();
    std::string prompt = reader.ReadUtf();
    // The number behind the prompt isn't shown; it travels with the button as the parameter of
    // Reply88.
    auto agree = Dialogs::Button("Đồng ý", CanvasAction::Reply88, int{reader.ReadShort()});
    Dialogs::textInput->Show(prompt, agree, TextField::MODE_ANY);
}

void OpenNumberedMenu(Message &message) {
    auto &reader = message.Reader();
    // Read only to move past it, so that the count of entries comes next.
    reader.ReadUtf();
    ObjectList<Ref<Command>> entries;
    for (int count = reader.ReadByte(); count > 0; --count) {
        std::string caption = reader.ReadUtf();
        // The caption is read in a statement of its own, because C++ doesn't fix the order in
        // which arguments are evaluated and the number has to come off the reader second.
        entries.AddElement(Dialogs::Button(caption, CanvasAction::Reply27, int{reader.ReadShort()}));
    }
    CommandMenu::instance->OpenFromServer(entries);
}

void AskQuestion(Message &message) {
    auto &reader = message.Reader();
    // An open menu goes away even when the byte that follows isn't 0 and no question is asked.
    CommandMenu::instance->Drop();
    if (reader.ReadByte() != 0) return;
    std::string question = reader.ReadUtf(), value = reader.ReadUtf();
    // The second string isn't shown. It goes back with the button that agrees, while the one that
    // refuses carries nothing.
    Dialogs::ShowYesNo(question, Dialogs::Button("Có", CanvasAction::AgreeToQuestion, value),
                       Dialogs::Button("Không", CanvasAction::Refuse));
}

// Somebody on the map; nobody when the server speaks for who isn't there.
template <class Condition>
Ref<AuraCharacter> FindNpc(int templateId, Condition isMeant) {
    for (auto &character : World::npcs) {
        auto npc = character.As<AuraCharacter>();
        // The list can hold characters of other types, for which the cast gives null. The first
        // one that matches wins.
        if (npc && npc->templateId == templateId && isMeant(npc)) return npc;
    }
    return nullptr;
}

// A speaker for words whose NPC wasn't found. It isn't put into World::npcs here, and whoever
// calls has to give it a face.
Ref<AuraCharacter> StandIn(int templateId) {
    auto npc = Make<AuraCharacter>();
    npc->npcId = npc->templateId = templateId;
    return npc;
}

// The face of the body, where the server sends none.
int FaceOf(int templateId) {
    constexpr int nobody = -1;
    const auto &people = AuraCharacter::npcTemplates;
    return people.Has(templateId) ? PartTemplate::FaceOf(people[templateId]->head) : nobody;
}

void TalkWithAnswers(Message &message) {
    auto &reader = message.Reader();
    int templateId = reader.ReadShort();
    std::string words = reader.ReadUtf();
    Array<std::string> answers;
    for (int count = reader.ReadByte(); count > 0; --count) answers.push_back(reader.ReadUtf());
    // A job that takes the offer answers in the player's place, so neither the menu nor the popup
    // opens.
    if (Jobs::TakeOffer({templateId, words, answers})) return;
    auto focused = Character::MyCharacter()->focusAura.Lock();
    auto npc = FindNpc(templateId, [&](auto &candidate) { return candidate == focused; });
    if (!npc) {
        npc = StandIn(templateId);
        npc->avatarImageId = reader.ReadShort();
    }
    CommandMenu::instance->Drop();  // the server expects an answer to what it asked last
    PlayerRequests::OpenActionMenuFor(answers, npc);
    // Whether the menu really opened decides how the words appear: beside the menu, or as paged
    // text when there was nothing to answer. Answers whose menu didn't open show no words.
    if (CommandMenu::instance->isOpen) {
        InfoPopup::CreateForText(words, untilDismissed, npc);
    } else if (answers.empty()) {
        InfoPopup::ShowPagedText(words, untilDismissed, npc);  // with a button of its own
    }
}

void Talk(Message &message) {
    auto &reader = message.Reader();
    int templateId = reader.ReadShort();
    std::string words = reader.ReadUtf();
    // Unlike TalkWithAnswers, this takes the first NPC with the template, in focus or not.
    auto npc = FindNpc(templateId, [](auto &) { return true; });
    if (!npc) {
        npc = StandIn(templateId);
        npc->avatarImageId = reader.ReadShort();
        if (templateId == systemSpeaker) npc->charId = systemSpeaker;
    }
    InfoPopup::ShowPagedText(words, untilDismissed, npc);
    GamePanel::instance->Close();
}

void TalkAtLength(Message &message) {
    // Comes before the check below, so the message dialog ends even when the talk itself is
    // skipped.
    Dialogs::EndMessage();
    if (ModFunctions::PlaysOn()) return;
    auto &reader = message.Reader();
    const int templateId = reader.ReadShort();
    auto npc = FindNpc(templateId, [](auto &) { return true; });
    if (!npc) {
        npc = StandIn(templateId);
        npc->avatarImageId = FaceOf(templateId);
    }
    std::string words = reader.ReadUtf();
    int kind = reader.ReadByte();
    // Only kind 1 brings these two strings. Declarators are evaluated from left to right, so the
    // link is read before the caption.
    std::string link = kind == 1 ? reader.ReadUtf() : "", caption = kind == 1 ? reader.ReadUtf() : "";

    InfoPopup::ShowScrollingText(words, untilDismissed, npc);
    auto popup = InfoPopup::scrollingPopup;
    // The command refers to the popup weakly because the popup holds the command; strong
    // references both ways would keep the two alive forever.
    auto button = [&](const std::string &text, int action, const Parameter &parameter, int x) {
        return Make<Command>(text, WeakRef<ActionListener>(popup), action, parameter, Screen::width / 2 + x,
                             Screen::height - 35);
    };
    if (kind == 1) {
        const int width = Command::WidthFor(caption);  // it grows away from the other one
        // The offset and the width add up to standardWidth - 75 for any caption, so the right edge
        // stays put. A caption 20 wider than the standard starts at -95 from the middle instead of
        // -75.
        popup->leftCommand = button(caption, InfoPopup::OpenTopUp, link, Command::standardWidth - 75 - width);
        popup->leftCommand->Widen(width);
        popup->rightCommand = button("Đóng", InfoPopup::CloseText, nullptr, 11);
    } else {
        popup->centreCommand = button("Đóng", InfoPopup::CloseText, nullptr, -35);
    }
}

void ShowError(Message &message) {
    std::string text = message.Reader().ReadUtf();
    LoginScreen::connectionState = LoginScreen::connected;
    // An empty text and this one both end the raising of stats and add a notice of their own; the
    // dialog below opens either way.
    if (text.empty() || text == "Vui lòng mở giới hạn sức mạnh") {
        StatRaising::Stop();
        NoticeBubble::ShowNotice("Chỉ số đã đạt tối đa");
    }
    Dialogs::ShowOk(text);
    Jobs::HearNotice(text);
    // Kept in a variable because the wait screen is left after any error, but only a refused login
    // goes back to the login screen and is passed on to AutoLogin.
    const bool wasLoggingIn = AccountLoginScreen::HearRefusal();
    WaitScreen::Leave();
    if (!wasLoggingIn) return;
    LoginScreen::instance->SwitchToMe();
    AutoLogin::HearRefusal(text);
}

void ShowNotice(Message &message) {
    NoticeBubble::ShowServerNotice(message.Reader().ReadUtf());
}

// Often the only answer to what the player waits for.
void ShowInformation(Message &message) {
    std::string text = message.Reader().ReadUtf();
    Dialogs::info->EndDefaultNotice();
    NoticeBubble::ShowServerNotice(text);
}

}  // namespace

// Only -125 runs in the early stage. The third value of a row tells what the message answers, and
// -26 is the one here that is marked as Ending too.
void CommandFamilies::AddDialogs(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {{-125, OpenInputDialog, Answers::ToPlayer}});
    table.Add(CommandTable::Stage::Main, {
                                             {-98, AskQuestion, Answers::ToPlayer},
                                             {-70, TalkAtLength, Answers::ToPlayer},
                                             {-26, ShowError, Answers::ToPlayer | Answers::Ending},
                                             {-25, ShowInformation, Answers::ToPlayer},
                                             {27, OpenNumberedMenu, Answers::ToPlayer},
                                             {32, TalkWithAnswers, Answers::ToPlayer},
                                             {38, Talk, Answers::ToPlayer},
                                             {88, OpenTextPrompt, Answers::ToPlayer},
                                             {94, ShowNotice, Answers::ToPlayer},
                                         });
}
