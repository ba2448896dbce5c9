// Those who stand on the map to talk: what they show and say, their menus and their tasks.

#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/MagicTree.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "auto/Job.h"
#include "core/Failure.h"
#include "core/Message.h"
#include "host/Log.h"
#include "messages/CommandTable.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/gamepanel/PanelPage.h"
#include "screens/hud/TaskGuidePointer.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "world/World.h"

namespace {

// What came before a message broke off still counts.
template <class Work>
void ReadWhatCame(const char *mark, Work read) {
    // Whatever read has stored before a Failure is thrown stays, since the callers' lambdas write
    // straight into variables outside. Other kinds of exception pass through.
    try {
        read();
    } catch (const Failure &failure) {
        // Once the failure is logged, control goes back as after a full read, so the caller
        // carries on with what it has.
        host::Log::Information(std::string(mark) + failure.what());
    }
}

// Without a count, the list ends with the message.
Array<std::string> ReadAnswers(const char *mark, MessageReader &reader) {
    // Captions are added one by one: if the third string breaks off, the first two are still
    // returned.
    Array<std::string> answers;
    ReadWhatCame(mark, [&] {
        while (reader.Available() > 0) answers.push_back(reader.ReadUtf());
    });
    return answers;
}

// One of the rows that whoever the player talks to always has: a caption, and what can be chosen below it.
Ref<Command> RowOf(const Ref<AuraCharacter> &npc, const Array<std::string> &texts, int row) {
    // The captures are copies, because a row is chosen long after the message and the caller's
    // variables are gone. The copied reference also fixes whom the choice goes to. The wait is set
    // before the request is sent.
    const auto ask = [=](int choice) {
        PanelPage::AwaitAny();
        RequestService::SendMenuSelect(npc->templateId, row, choice);
    };
    // Callers must give at least one text, as texts[0] is the caption. A lone caption sends choice
    // 0 at once; more texts make a row that first opens a second menu.
    if (texts.Size() < 2) return Make<Command>(texts[0], [=] { ask(0); });
    return Make<Command>(texts[0], [=] {
        ObjectList<Ref<Command>> rows;
        // The caption takes place 0, so choices count from the text after it: with {"Shop", "Buy",
        // "Sell"}, "Sell" is i = 2 and sends choice 1.
        for (int i = 1; i < texts.Size(); ++i) rows.AddElement(Make<Command>(texts[i], [=] { ask(i - 1); }));
        CommandMenu::instance->Open(rows);
    });
}

// What the server offers, and then what they always have to say. The menu is theirs, wherever the player
// turns meanwhile.
void OpenNpcMenu(Message &message) {
    Keys::ClearHeld();
    Keys::ClearPressed();
    Array<std::string> answers = ReadAnswers("Loi OPEN_UI_MENU ", message.Reader());
    // The strong reference taken here goes into the rows, so a later change of focus doesn't
    // change who gets the answer. With nobody in focus the menu is dropped.
    const Ref<AuraCharacter> npc = Player::Me()->focusAura.Lock();
    if (!npc) return;
    ObjectList<Ref<Command>> rows;
    // The row number is the size before the row is added, which is its place in the menu. Two
    // offers from the server get 0 and 1, and the template's rows go on from 2.
    for (const std::string &caption : answers) rows.AddElement(RowOf(npc, {caption}, rows.Size()));
    if (npc->npcTemplate) {
        for (const Array<std::string> &texts : npc->npcTemplate->menu) {
            // An empty entry gives neither a row nor an answer, so it uses up no row number and
            // RowOf gets its caption.
            if (texts.empty()) continue;
            rows.AddElement(RowOf(npc, texts, rows.Size()));
            // Keeps answers in step with rows: the place of a caption here is the row number that
            // its command sends.
            answers.push_back(texts[0]);
        }
    }
    // A job that takes the offer gets the same captions in the same order, and then no menu is
    // opened for the player.
    if (Jobs::TakeOffer({npc->templateId, "", answers})) return;
    // The rows are captured by value, since the lambda may run after this function has returned.
    Conversation::Ask([rows] { CommandMenu::instance->Open(rows); });
}

// A menu of one caption, sent as row 0 and choice 0. Unlike OpenNpcMenu it adds nothing from the
// template and doesn't ask the jobs.
void OpenShortMenu(Message &message) {
    const std::string caption = message.Reader().ReadUtf();
    const Ref<AuraCharacter> npc = Player::Me()->focusAura.Lock();
    if (!npc) return;
    Conversation::Ask([=] { CommandMenu::instance->Open({RowOf(npc, {caption}, 0)}); });
}

// ---- What they show and say.

void ShowAura(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadShort());
    Array<int> images;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) images.push_back(reader.ReadShort());
    // Declarations split by commas are evaluated from left to right, so two reads may share a line
    // here: kind first, then seconds.
    const int kind = reader.ReadByte(), seconds = reader.ReadInt();
    // The kind is an index into the images just read: with three images, 0 to 2 pass. An empty
    // list lets nothing pass, and the person keeps the old images.
    if (!person || !images.Has(kind)) return;
    person->imageIds = images;
    person->StartTimedAura(kind, seconds);
}

// The text goes to a person found by template id; when nobody on the map matches, it is dropped.
void PersonSays(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadShort());
    const std::string text = reader.ReadUtf();
    if (person) person->ShowChatBubble(text);
}

void ShowOrHidePerson(Message &message) {
    MessageReader &reader = message.Reader();
    // The id is an unsigned byte here and in SetFaces, but a short in ShowAura and PersonSays. The
    // width has to fit the message, or the reads after it shift.
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadUnsignedByte());
    // Zero hides the name and any other value shows it.
    const bool isHidden = reader.ReadByte() == 0;
    if (person) person->nameHidden = isHidden;
}

void SetFaces(Message &message) {
    MessageReader &reader = message.Reader();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // Both the id and the image are read before the person is tested, so someone who isn't on
        // this map doesn't shift the pairs that follow.
        const Ref<AuraCharacter> npc = World::FindNpcByTemplateId(reader.ReadUnsignedByte());
        const int image = reader.ReadShort();
        if (npc) npc->avatarImageId = image;
    }
}

// ---- The tree of magic beans.

void ReadTree(Message &message) {
    host::Log::Information("act= 0");
    MessageReader &reader = message.Reader();
    const Ref<MagicTree> tree = World::magicTree;
    if (!tree) return;
    host::Log::Information("toi duoc day");
    // The values are gathered apart and shown in one go at the end, so a read that throws halfway
    // leaves the tree as it was.
    MagicTree::Growth growth;
    growth.imageId = reader.ReadShort();
    growth.name = reader.ReadUtf();
    reader.ReadShort();  // where it stands, which the map has told
    reader.ReadShort();
    reader.ReadByte();
    growth.beans = reader.ReadShort();
    growth.maxBeans = reader.ReadShort();
    host::Log::Information(fmt::format("curr Peas= {}", growth.beans));
    reader.ReadUtf();
    growth.seconds = reader.ReadInt();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The bytes alternate between x and y, and both lists grow together: bean i stands at
        // beanXs[i], beanYs[i].
        growth.beanXs.push_back(reader.ReadByte());
        growth.beanYs.push_back(reader.ReadByte());
    }
    growth.isGrowing = reader.ReadBoolean();
    tree->Show(growth);
}

void OpenTreeMenu(Message &message) {
    host::Log::Information("act= 1");
    const Ref<MagicTree> tree = World::magicTree;
    if (!tree) return;  // the player has left it
    const Array<std::string> answers = ReadAnswers("Loi MAGIC_TREE ", message.Reader());
    // As with a person's menu, a job may take the offer, and then the player sees no menu.
    if (Jobs::TakeOffer({tree->templateId, "", answers})) return;
    ObjectList<Ref<Command>> rows;
    // The tree stands in for a person: each row sends the tree's template id, its own place as the
    // row, and choice 0.
    for (const std::string &caption : answers) rows.AddElement(RowOf(tree, {caption}, rows.Size()));
    Conversation::Ask([rows] { CommandMenu::instance->Open(rows); });
}

void HarvestTree(Message &message) {
    host::Log::Information("act= 2");
    MessageReader &reader = message.Reader();
    const int left = reader.ReadShort(), seconds = reader.ReadInt();
    if (World::magicTree) World::magicTree->Harvest(left, seconds);
}

// ---- The player's task.

void ReadSteps(TaskRecord &task, MessageReader &reader) {
    // The lists in World are shared, so those of the old task go first. After that stepTexts,
    // taskNpcIds and taskMapIds grow together, and one step index serves all three.
    World::taskNpcIds.clear();
    World::taskMapIds.clear();
    const int steps = reader.ReadUnsignedByte();
    for (int i = 0; i < steps; ++i) {
        task.stepTexts.push_back(reader.ReadUtf());
        World::taskNpcIds.push_back(reader.ReadUnsignedByte());
        World::taskMapIds.push_back(reader.ReadShort());
        reader.ReadUtf();  // more about it, which is shown nowhere
    }
    task.count = reader.ReadShort();
    // The counts needed come after all the steps and the current count, so they need a loop of
    // their own, in the same order of steps.
    for (int i = 0; i < steps; ++i) task.counts.push_back(reader.ReadShort());
}

void ReadTask(Message &message) {
    MessageReader &reader = message.Reader();
    // A new record is filled first and handed to the player at the end. If the message breaks off
    // before the steps, the old task stays; if it breaks off within them, the new one is still
    // used.
    const auto task = Make<TaskRecord>();
    task->taskId = reader.ReadShort();
    task->stepIndex = reader.ReadUnsignedByte();
    task->title = reader.ReadUtf();
    task->description = reader.ReadUtf();
    // Not every server counts the steps; without a task the player would be lost.
    ReadWhatCame("Loi TASK_GET ", [&] { ReadSteps(*task, reader); });
    Player::Me()->task = task;
    AuraCharacter::ResetCharacterListFields();
    TaskGuidePointer::ShowTaskStep(false);
}

void BeginNextStep(Message &) {
    host::Log::Information("TASK NEXT");
    // Works on the record that ReadTask put in place. The server sends no content here: texts and
    // counts of the next step are already in that record.
    const Ref<TaskRecord> &task = Player::Me()->task;
    ++task->stepIndex;
    // What was counted belonged to the step before, so the new one starts from zero.
    task->count = 0;
    AuraCharacter::ResetCharacterListFields();
    TaskGuidePointer::ShowTaskStep(true);
}

void ReadTaskProgress(Message &message) {
    MessageReader &reader = message.Reader();
    Player::Me()->task->count = reader.ReadShort();
    AuraCharacter::ResetCharacterListFields();
    ServerValues &values = *Player::Me()->server;
    values.pointX = reader.ReadShort();
    values.pointY = reader.ReadShort();
    // Both coordinates must differ from zero: (0, 300) counts as no point.
    values.hasPoint = values.pointX != 0 && values.pointY != 0;
    host::Log::Information(
        fmt::format("CMD   TASK_UPDATE:43_mapID =    x|y {}|{}", values.pointX, values.pointY));
}

}  // namespace

void CommandFamilies::AddNpcs(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Early, {{-122, ShowAura}, {124, PersonSays, Answers::ToPlayer}});
    table.Add(Stage::Main, {
                               {-23, SetFaces},
                               {33, OpenNpcMenu, Answers::ToPlayer},
                               {40, ReadTask, Answers::ToPlayer},
                               {41, BeginNextStep, Answers::ToPlayer},
                               {43, ReadTaskProgress},
                               {57, OpenShortMenu, Answers::ToPlayer},
                           });
    // These three share command -34 and differ by kind. The handlers don't read the kind
    // themselves; their first read is what follows it.
    table.AddKinds(Stage::Main, -34, {{0, ReadTree}, {1, OpenTreeMenu, Answers::ToPlayer}, {2, HarvestTree}});
    table.Add(Stage::Late, {{-73, ShowOrHidePerson}});
}
