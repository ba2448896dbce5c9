/*
 * Keeps the lists of the own clan and of others, describes them as marked text and sends what the
 * player asks of the server. The lists are static and shared by whoever shows them; raising
 * `changes` tells those to lay them out anew. Requests whose outcome shows on the board go through
 * one shared transaction and are not sent while it refuses. How far the board has been read is
 * kept per clan in the record store and loaded when it is first needed.
 */
#include "screens/Clans.h"

#include <algorithm>
#include <charconv>

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "core/TextFormat.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/ClanMessage.h"
#include "screens/DetailsText.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/StatusNotice.h"

namespace {

// Until when the player has read the board of which clan, in seconds since 1970. It is recorded: servers send
// the whole board at each login.
int readClan = 0;
std::int64_t readUntil = 0;

// readUntil needn't be reset: with readClan at 0, the next ReadUntil for another id sets it anew
// from the record.
const OnLeavingGame leaving([] {
    Clans::members.RemoveAllElements();
    Clans::viewedMembers.RemoveAllElements();
    Clans::found.clear();
    Clans::viewed = nullptr;
    Clans::isSearching = false;
    readClan = 0;
});

// What -46 and -51 are about.
enum ClanAction { EmblemsForNew = 1, FoundClan, EmblemsForOwn, Change };
// The numbers go out with the request, counted from 0, so the order must stay.
enum BoardAction { WriteLine, WantBeans, WantToJoin };
constexpr int noEmblem = 255, noClan = -1;

// Clan 12 has its record under "clanRead12", so joining another clan doesn't mix up the two
// boards.
std::string RecordOf(int clan) {
    return "clanRead" + std::to_string(clan);
}

// Needs an own clan, which HasNews checks first. The record is loaded when the clan differs from
// the one read last; after that the value in memory serves.
std::int64_t ReadUntil() {
    const int clan = Clans::Own()->id;
    if (readClan != clan) {
        const Bytes recorded = RecordStore::LoadDownload(RecordOf(clan)).value_or(Bytes());
        const std::string seconds(recorded.begin(), recorded.end());
        // from_chars leaves its target alone when it finds no number, so without this an empty
        // record would keep the time of the previous clan.
        readUntil = 0;
        std::from_chars(seconds.data(), seconds.data() + seconds.size(), readUntil);
        readClan = clan;
    }
    return readUntil;
}

// Gives 0 when no message is news, which is never later than a read time of 0 or more.
std::int64_t NewestNews() {
    std::int64_t newest = 0;
    for (const Ref<ClanMessage> &message : ClanMessage::board)
        if (message->isNews) newest = std::max(newest, message->writtenAt);
    return newest;
}

std::string Times(int count) {
    return std::to_string(count) + " lần";
}

// The board tells what came of it.
bool BeginOnBoard() {
    // Being static, it is shared by founding, changing the emblem, asking for and giving beans,
    // and answering who wants to join. When Begin refuses, the callers send nothing.
    static Transaction request;
    return request.Begin(Answers::ClanBoard | Answers::Bag | Answers::ToPlayer);
}

// `add` is the DetailsText method to use, Line or Beside, so that the same four lines fit with and
// without a figure next to them.
void AddGifts(DetailsText &details, DetailsText &(DetailsText::*add)(int font, std::string_view text),
              const ClanMember &member) {
    (details.*add)(DetailsText::Blue, "Capsule cho bang: " + std::to_string(member.clanCapsules));
    (details.*add)(DetailsText::Blue, "Capsule cá nhân: " + std::to_string(member.ownCapsules));
    (details.*add)(DetailsText::Green, "Cho đậu: " + Times(member.beansGiven));
    (details.*add)(DetailsText::Green, "Nhận đậu: " + Times(member.beansReceived));
}

}  // namespace

// ---- The player's own.

const Ref<ClanInfo> &Clans::Own() {
    return Player::Me()->clan;
}

int Clans::OwnRole() {
    return Player::Me()->server->clanRole;
}

// Looks among the members of the own clan, not among viewedMembers; null when the id isn't there.
Ref<ClanMember> Clans::FindMember(int playerId) {
    const auto member = std::ranges::find(members, playerId, [](const auto &each) { return each->id; });
    return member == members.end() ? nullptr : *member;
}

Ref<ClanMember> Clans::Leader() {
    const auto leader =
        std::ranges::find(members, ClanMember::Leader, [](const auto &each) { return each->role; });
    return leader == members.end() ? nullptr : *leader;
}

bool Clans::HasNews() {
    return Own() && NewestNews() > ReadUntil();
}

// Has to be called again and again while the board is open: ClanMessage::File treats it as seen
// for one second after the last call, hence the time is set even when there is no news.
void Clans::SeeBoard() {
    ClanMessage::seenAt = GameTime::now;
    if (!HasNews()) return;
    readUntil = NewestNews();
    const std::string recorded = std::to_string(readUntil);
    // readClan is the own clan here, since HasNews has just gone through ReadUntil.
    RecordStore::SaveDownload(RecordOf(readClan), Bytes(recorded.begin(), recorded.end()));
}

// ---- What there is to say.

std::string Clans::Describe(const ClanInfo &clan) {
    return DetailsText()
        .BesideIcon(DetailsText::BoldBrown, clan.name)
        .BesideIcon(DetailsText::BoldBlue, clan.slogan)
        .Separator()
        .Line(DetailsText::BoldRed, "Bang chủ: " + clan.leaderName)
        .Line(DetailsText::BoldGreen, "Điểm sức mạnh: " + clan.powerText)
        .Line(DetailsText::Green,
              "Thành viên: " + std::to_string(clan.memberCount) + "/" + std::to_string(clan.maxMembers))
        .Line(DetailsText::Green, "Ngày thành lập: " + TextFormat::FormatDateHour(clan.foundedTime))
        .Marked();
}

std::string Clans::Describe(const ClanMember &member) {
    constexpr int roleFonts[] = {DetailsText::BoldRed, DetailsText::BoldGreen, DetailsText::BoldBrown};
    DetailsText details;
    details.Beside(DetailsText::BoldBrown, member.name)
        .Beside(roleFonts[std::clamp<int>(member.role, ClanMember::Leader, ClanMember::Ordinary)],
                ClanMember::RoleName(member.role))
        .Beside(DetailsText::BoldBlue, "Sức mạnh: " + member.powerText)
        .Separator();
    AddGifts(details, &DetailsText::Line, member);
    return details.Line(DetailsText::Plain, "Ngày gia nhập: " + member.joinDate).Marked();
}

// Who has left the clan has no figure beside their words.
std::string Clans::Describe(const ClanMessage &message) {
    const Ref<ClanMember> sender = FindMember(message.senderId);
    const auto add = sender ? &DetailsText::Beside : &DetailsText::Line;
    DetailsText details;
    (details.*add)(DetailsText::BoldBrown, message.senderName);
    (details.*add)(DetailsText::BoldGreen, ClanMember::RoleName(message.senderRole));
    if (sender) AddGifts(details, add, *sender);
    // A line that sends a sticker is left out of the text, as its words only name the image.
    if (!message.Sticker()) details.Separator().Line(DetailsText::Plain, message.text);
    return details.Marked();
}

// ---- What the player can ask.

void Clans::Search(const std::string &name) {
    isSearching = true;
    // The old hits go before the request is sent, so they can't be taken for the answer to it.
    found.clear();
    ++changes;
    RequestService::SendFindClan(std::string(GameUtil::Trimmed(name)));
}

InputPrompt::Question Clans::SearchQuestion() {
    return {.title = "Nhập tên bang", .placeholder = "Tên bang", .mayBeEmpty = true};
}

void Clans::View(const Ref<ClanInfo> &clan) {
    viewed = clan;
    // Otherwise the members of the clan viewed before would stand under the new one until the
    // answer comes.
    viewedMembers.RemoveAllElements();
    ++changes;
    StatusNotice::ShowWaiting(Answers::ClanMembers);
    RequestService::SendRequestClanMembers(clan->id);
}

void Clans::AskToJoin(const Ref<ClanInfo> &clan) {
    // The question holds its own reference, so the clan is still there for Join even if a new
    // search has emptied `found` meanwhile.
    Dialogs::Ask("Bạn có muốn xin vào bang " + clan->name, [clan] { Join(*clan); });
}

void Clans::Join(const ClanInfo &clan) {
    RequestService::SendClanMessage(WantToJoin, "", clan.id);
}

void Clans::RequestEmblems() {
    // No emblem is chosen yet, so noEmblem fills its place; the action tells whether the list is
    // for founding or for the own clan.
    RequestService::SendClanAction(Own() ? EmblemsForOwn : EmblemsForNew, noEmblem, "");
}

// False means that nothing was sent, so the caller can keep the name and emblem for another try.
bool Clans::Found(const std::string &name, int emblem) {
    if (!BeginOnBoard()) return false;
    RequestService::SendClanAction(FoundClan, emblem, name);
    return true;
}

InputPrompt::Question Clans::NameQuestion() {
    return {.title = "Nhập tên bang cần tạo",
            .placeholder = "Nhập tên bang",
            .whenEmpty = "Bạn hãy nhập tên bang"};
}

InputPrompt::Question Clans::SloganQuestion() {
    return {.title = "Nhập khẩu hiệu bang",
            .placeholder = "Nhập khẩu hiệu bang",
            .whenEmpty = "Bạn hãy nhập khẩu hiệu bang"};
}

void Clans::ChangeEmblem(int emblem) {
    if (BeginOnBoard()) RequestService::SendClanAction(Change, emblem, "");
}

void Clans::ChangeSlogan(const std::string &slogan) {
    // Change carries emblem and slogan together, so the present emblem goes along with the new
    // slogan. ChangeEmblem sends an empty slogan instead.
    if (Own()) RequestService::SendClanAction(Change, Own()->iconId, slogan);
}

void Clans::Write(const std::string &line) {
    StatusNotice::ShowWaiting(Answers::ClanBoard);
    // A line is for the own board, so there is no clan to name; Join is the one that sends a
    // clan's id.
    RequestService::SendClanMessage(WriteLine, line, noClan);
}

void Clans::AskForBeans() {
    if (BeginOnBoard()) RequestService::SendClanMessage(WantBeans, "", noClan);
}

void Clans::GiveBeans(int message) {
    if (BeginOnBoard()) RequestService::SendGiveBeans(message);
}

void Clans::AnswerJoin(int message, JoinAnswer answer) {
    if (BeginOnBoard()) RequestService::SendAnswerJoinRequest(message, answer);
}

void Clans::AskToLeave() {
    Dialogs::Ask("Bạn có chắc muốn rời bang " + Own()->name + " không?", RequestService::SendLeaveClan);
}

// A lower role number ranks higher. A deputy (1) looking at an ordinary member (2) gets MakeDeputy
// and Expel, at another deputy nothing. The leader (0) gets MakeLeader, MakeOrdinary and Expel for
// a deputy. The player and people outside the clan yield an empty list.
Array<Clans::Rank> Clans::Ranks(const ClanMember &member) {
    const int own = OwnRole();
    const bool isOther = FindMember(member.id) && member.id != Player::Me()->charId;
    if (!isOther || own > ClanMember::Deputy) return {};
    Array<Rank> ranks;
    if (member.role == ClanMember::Ordinary) ranks.push_back(MakeDeputy);
    if (own == ClanMember::Leader) ranks.push_back(MakeLeader);
    if (own == ClanMember::Leader && member.role == ClanMember::Deputy) ranks.push_back(MakeOrdinary);
    if (own < member.role) ranks.push_back(Expel);
    return ranks;
}

void Clans::SetRank(int memberId, Rank rank) {
    // Captured by value, because the dialog calls it after SetRank has returned and its parameters
    // are gone.
    const auto set = [=] { RequestService::SendClanMemberRole(memberId, rank); };
    const Ref<ClanMember> member = FindMember(memberId);
    if (member && rank == MakeLeader)
        return Dialogs::Ask("Bạn có chắc muốn nhường chức bang chủ cho " + member->name + " không?", set);
    if (member && rank == Expel)
        return Dialogs::Ask("Bạn có chắc muốn loại " + member->name + " khỏi bang không?", set);
    set();
}

ObjectList<Ref<Command>> Clans::RankButtons(const ClanMember &member) {
    const auto caption = [](Rank rank) {
        switch (rank) {
            case MakeLeader: return "Phong\nchủ bang";
            case MakeDeputy: return "Phong\nphó bang";
            case MakeOrdinary: return "Cắt chức";
            default: return "Loại thành viên";
        }
    };
    ObjectList<Ref<Command>> buttons;
    // The button keeps the id and not the member, which is only a reference here and may be
    // replaced before the press. SetRank looks it up again.
    for (const Rank rank : Ranks(member))
        buttons.AddElement(Make<Command>(caption(rank), [id = member.id, rank] { SetRank(id, rank); }));
    return buttons;
}
