// What the server asks and tells the player.

#include "actors/AuraCharacter.h"
#include "actors/NpcTemplate.h"
#include "actors/PartTemplate.h"
#include "auto/AutoLogin.h"
#include "auto/AutoUpgrade.h"
#include "auto/Job.h"
#include "auto/ModFunctions.h"
#include "auto/StatRaising.h"
#include "core/Message.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "messages/CommandTable.h"
#include "messages/MessageHandler.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/DragonSummon.h"
#include "screens/InfoPopup.h"
#include "screens/InputDialogScreen.h"
#include "screens/PlayerRequests.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"
#include "world/World.h"

namespace {

constexpr int systemSpeaker = 5;  // an NPC

// Reads the whole message at once and hands Conversation::Tell a closure that holds copies of the
// title and the questions, so that showing them doesn't depend on the reader.
void OpenInputDialog(Message &message) {
    auto &reader = message.Reader();
    std::string title = reader.ReadUtf();
    host::Log::Information("titile= " + title);
    struct Question {
        std::string text;
        int mode;
    };
    Array<Question> questions;
    for (int count = reader.ReadUnsignedByte(); count > 0; --count) {
        std::string text = reader.ReadUtf();
        // The text is read into a local first, then the mode, which is the order of the message.
        questions.push_back({text, reader.ReadByte()});
    }
    // Without questions no screen is opened, and the conversation isn't told anything.
    if (questions.empty()) return;

    Conversation::Tell([=] {
        auto screen = InputDialogScreen::Instance();
        // Layout is given the number of questions before the loop below indexes the fields, one
        // for each question.
        screen->Layout(title, questions.Size());
        screen->SwitchToMe();
        for (int i = 0; i < questions.Size(); ++i) {
            auto &field = screen->fields[i];
            field->placeholder = questions[i].text;
            // A mode other than 0, 1 or 2 leaves the field's input mode as Layout left it.
            switch (questions[i].mode) {
                case 0: field->SetInputMode(TextField::MODE_NUMERIC); break;
                case 1: field->SetInputMode(TextField::MODE_ANY); break;
                case 2: field->SetInputMode(TextField::MODE_PASSWORD); break;
            }
        }
    });
}

void OpenTextPrompt(Message &message) {
    auto &reader = message.Reader();
    std::string prompt = reader.ReadUtf();
    // The short that follows the prompt travels with the button as the parameter of Reply88, so it
    // must be read after the prompt.
    auto agree = Dialogs::Button("Đồng ý", CanvasAction::Reply88, int{reader.ReadShort()});
    Dialogs::Open(Make<TextInputDialog>(prompt, agree, TextField::MODE_ANY));
}

void OpenNumberedMenu(Message &message) {
    auto &reader = message.Reader();
    // This string isn't used, but it has to be read to bring the reader to the count.
    reader.ReadUtf();
    ObjectList<Ref<Command>> entries;
    for (int count = reader.ReadUnsignedByte(); count > 0; --count) {
        std::string caption = reader.ReadUtf();
        // Each caption is followed by its own number, which the button carries as the parameter of
        // Reply27. The number comes from the message, not from the place in the menu.
        entries.AddElement(Dialogs::Button(caption, CanvasAction::Reply27, int{reader.ReadShort()}));
    }
    // The entries are captured by value because the local list is gone when this function returns.
    Conversation::Ask([entries] {
        CommandMenu::instance->Open(entries);
        CommandMenu::instance->KeepOpen();
    });
}

void AskQuestion(Message &message) {
    auto &reader = message.Reader();
    // Any open menu is dropped in both cases, whether a question follows or not.
    CommandMenu::instance->Drop();
    // Anything but 0 means that no question follows: the texts aren't read, and a conversation
    // that insists is ended instead.
    if (reader.ReadByte() != 0) return Conversation::EndInsisting();
    std::string question = reader.ReadUtf(), value = reader.ReadUtf();
    // Only the yes button carries the value from the message; the refusal has no parameter.
    Dialogs::ShowYesNo(question, Dialogs::Button("Có", CanvasAction::AgreeToQuestion, value),
                       Dialogs::Button("Không", CanvasAction::Refuse));
}

// Makes a speaker who isn't looked up on the map. Both ids get the template id, and no npcTemplate
// is assigned here, which is what IsDragonAsking and Talk look at later.
Ref<AuraCharacter> StandIn(int templateId) {
    auto npc = Make<AuraCharacter>();
    npc->npcId = npc->templateId = templateId;
    return npc;
}

// The face of the body, where the server sends none.
int FaceOf(int templateId) {
    constexpr int nobody = -1;
    const auto &people = AuraCharacter::npcTemplates;
    // An unknown template gives -1 rather than an index into the table.
    return people.Has(templateId) ? PartTemplate::FaceOf(people[templateId]->head) : nobody;
}

// Somebody on the map, or the one with the face that the server sends for who isn't there.
Ref<AuraCharacter> Speaker(int templateId, MessageReader &reader) {
    // When the speaker is on the map, a face at the end of the message stays unread. Callers must
    // therefore have read everything else before they call this.
    if (const Ref<AuraCharacter> npc = World::FindNpcByTemplateId(templateId)) return npc;
    const Ref<AuraCharacter> npc = StandIn(templateId);
    // The face is optional. With nothing left in the message it is worked out from the template
    // instead.
    npc->avatarImageId = reader.Available() > 0 ? reader.ReadShort() : FaceOf(templateId);
    return npc;
}

void ShowPages(const std::string &words, const Ref<AuraCharacter> &npc) {
    InfoPopup::ShowPagedText(words, npc);
}

// A dragon lets nobody go who has called it.
bool IsDragonAsking(const AuraCharacter &npc) {
    // All three must hold: the summoning has the view, the speaker has no template, and it isn't
    // the system speaker, who may also lack one.
    return DragonSummon::HoldsView() && !npc.npcTemplate && npc.templateId != systemSpeaker;
}

// Jobs get the first look at the offer; what they don't take is shown to the player. Everything
// the menu needs is read or worked out now and copied into the closure, which Conversation runs.
void TalkWithAnswers(Message &message) {
    auto &reader = message.Reader();
    int templateId = reader.ReadShort();
    std::string words = reader.ReadUtf();
    Array<std::string> answers;
    for (int count = reader.ReadUnsignedByte(); count > 0; --count) answers.push_back(reader.ReadUtf());
    // The offer is built before the warning is added, so the jobs see the words just as the server
    // sent them.
    const Offer offer{templateId, words, answers};
    // A job that takes the offer ends the matter: no speaker is looked up and nothing is shown.
    if (Jobs::TakeOffer(offer)) return;
    words += AutoUpgrade::WarningOn(offer);
    const Ref<AuraCharacter> npc = Speaker(templateId, reader);
    const bool isDragon = IsDragonAsking(*npc);
    // Remembers which dragon was present when the message came, for comparison when the closure
    // runs.
    const auto open = [=, dragon = DragonSummon::present] {
        // This stands before the test for the dragon, so words without answers are shown even if
        // it has left by then.
        if (answers.empty()) return ShowPages(words, npc);
        if (isDragon && DragonSummon::present != dragon) return;  // it has left
        PlayerRequests::OpenActionMenuFor(answers, npc);
        // If the menu didn't open, the words are left out too, and the dragon's menu isn't held.
        if (!CommandMenu::instance->isOpen) return;
        if (isDragon) DragonSummon::HoldMenu();
        InfoPopup::CreateForText(words, npc);
    };
    // A dragon's question goes through Insist, anybody else's through Ask.
    isDragon ? Conversation::Insist(open) : Conversation::Ask(open);
}

void Talk(Message &message) {
    auto &reader = message.Reader();
    int templateId = reader.ReadShort();
    std::string words = reader.ReadUtf();
    const Ref<AuraCharacter> npc = Speaker(templateId, reader);
    if (templateId == systemSpeaker && !npc->npcTemplate) npc->charId = systemSpeaker;
    Conversation::Tell([=] {
        ShowPages(words, npc);
        // Inside the closure, so the panel closes together with the showing of the pages and not
        // already when the message is read.
        GamePanel::instance->Close();
    });
}

void ShowLongText(const std::string &words, const Ref<AuraCharacter> &npc, const std::string &caption,
                  const std::string &link) {
    InfoPopup::ShowScrollingText(words, npc);
    // Taken after ShowScrollingText, so that the buttons below go onto the popup that now shows
    // these words.
    auto popup = InfoPopup::scrollingPopup;
    auto button = [&](const std::string &text, int action, const Parameter &parameter, int x) {
        // The popup keeps its buttons, and they call back to it. A strong reference here would
        // close a cycle that keeps both alive. The x is an offset from the middle of the screen.
        return Make<Command>(text, WeakRef<ActionListener>(popup), action, parameter, Screen::width / 2 + x,
                             Screen::height - 35);
    };
    // No caption means no link: a single closing button is enough.
    if (caption.empty()) {
        popup->centreCommand = button("Đóng", InfoPopup::CloseText, nullptr, -35);
        return;
    }
    const int width = Command::WidthFor(caption);  // it grows away from the other one
    // At the standard width the offset is -75. Each pixel more moves the start one pixel to the
    // left, so start plus width stays at standardWidth - 75 and the gap to the right button
    // doesn't change.
    popup->leftCommand = button(caption, InfoPopup::OpenTopUp, link, Command::standardWidth - 75 - width);
    popup->leftCommand->Widen(width);
    popup->rightCommand = button("Đóng", InfoPopup::CloseText, nullptr, 11);
}

void TalkAtLength(Message &message) {
    constexpr int withLink = 1;
    // Comes before the early return below, so the notice ends even when the text itself is
    // skipped.
    Dialogs::EndNotice();
    if (ModFunctions::PlaysOn()) return;
    auto &reader = message.Reader();
    const int templateId = reader.ReadShort();
    Ref<AuraCharacter> npc = World::FindNpcByTemplateId(templateId);
    if (!npc) {
        npc = StandIn(templateId);
        // Speaker can't be used here: it would take the next two bytes for a face, but in this
        // message the words follow the template id directly.
        npc->avatarImageId = FaceOf(templateId);
    }
    const std::string words = reader.ReadUtf();
    std::string link, caption;
    // Link and caption are sent only after a 1. Otherwise both stay empty, and ShowLongText then
    // offers nothing but closing.
    if (reader.ReadByte() == withLink) {
        link = reader.ReadUtf();
        caption = reader.ReadUtf();
    }
    Conversation::Tell([=] { ShowLongText(words, npc, caption, link); });
}

void ShowError(Message &message) {
    std::string text = message.Reader().ReadUtf();
    LoginScreen::connectionState = LoginScreen::connected;
    // The text is compared as a whole, so any other wording counts as an ordinary error. An empty
    // text is treated like the power limit, and in both cases raising stats stops.
    if (text.empty() || text == "Vui lòng mở giới hạn sức mạnh") {
        StatRaising::Stop();
        NoticeBubble::ShowNotice("Chỉ số đã đạt tối đa");
    }
    Dialogs::ShowOk(text);
    Jobs::HearNotice(text);
    if (AccountLoginScreen::reloginSeconds > 0) return;  // that is the reason, and the login is still to come
    // Asked once and kept, because the answer decides both about the wait screen and about the
    // return to the login.
    const bool wasLoggingIn = AccountLoginScreen::HearRefusal();
    // While a map message is pending, an error in play leaves the wait screen up. A refused login
    // leaves it in any case.
    const bool isGroundAwaited = MessageHandler::pendingMapMessage && !wasLoggingIn;
    if (!isGroundAwaited) WaitScreen::Leave();
    if (!wasLoggingIn) return;
    // The login screen is put in front before AutoLogin hears the reason for the refusal.
    LoginScreen::instance->SwitchToMe();
    AutoLogin::HearRefusal(text);
}

void ShowNotice(Message &message) {
    NoticeBubble::ShowServerNotice(message.Reader().ReadUtf());
}

// Often the only answer to what the player waits for.
void ShowInformation(Message &message) {
    std::string text = message.Reader().ReadUtf();
    // The waiting notice is ended first, since this text may be the answer; ShowNotice leaves such
    // a notice alone.
    Dialogs::EndNotice();
    NoticeBubble::ShowServerNotice(text);
}

}  // namespace

void CommandFamilies::AddServerDialogs(CommandTable &table) {
    // The input dialog is registered for the early stage, all the other dialogs for the main one.
    table.Add(CommandTable::Stage::Early, {{-125, OpenInputDialog, Answers::ToPlayer}});
    table.Add(CommandTable::Stage::Main,
              {
                  {-98, AskQuestion, Answers::ToPlayer},
                  {-70, TalkAtLength, Answers::ToPlayer},
                  {-26, ShowError, Answers::ToPlayer | Answers::Ending | Answers::NeedsNoMap},
                  {-25, ShowInformation, Answers::ToPlayer},
                  {27, OpenNumberedMenu, Answers::ToPlayer},
                  {32, TalkWithAnswers, Answers::ToPlayer | Answers::Smithy},  // smiths may ask first
                  {38, Talk, Answers::ToPlayer},
                  {88, OpenTextPrompt, Answers::ToPlayer},
                  {94, ShowNotice, Answers::ToPlayer},
              });
}
