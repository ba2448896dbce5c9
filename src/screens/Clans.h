#pragma once

#include <string>

#include "core/Array.h"
#include "screens/ClanMember.h"
#include "screens/InputPrompt.h"

class ClanInfo;
class ClanMessage;
class Command;

// The player's clan and others: what servers tell of them, what there is to say about them, and what the
// player can ask of them. Panels only show it. The board is ClanMessage's.
class Clans {
public:
    // ---- The player's own.
    static const Ref<ClanInfo> &Own();  // empty without one
    static int OwnRole();
    static inline ClanMembers members;
    static Ref<ClanMember> FindMember(int playerId);
    static Ref<ClanMember> Leader();

    static bool HasNews();  // on the board, that the player hasn't seen
    static void SeeBoard();

    // ---- Others, by the last search.
    static inline Array<Ref<ClanInfo>> found;
    static inline bool isSearching = false;
    static inline Ref<ClanInfo> viewed;  // of whom the player wants to know more
    static inline ClanMembers viewedMembers;

    // Whatever servers tell raises it: who lists clans or members lays them out anew.
    static inline int changes = 0;

    // ---- What there is to say, as marked text.
    static std::string Describe(const ClanInfo &clan);
    static std::string Describe(const ClanMember &member);
    static std::string Describe(const ClanMessage &message);

    // ---- What the player can ask. Texts have been typed.
    static void Search(const std::string &name);  // all when it is empty
    static InputPrompt::Question SearchQuestion();
    static void View(const Ref<ClanInfo> &clan);
    static void AskToJoin(const Ref<ClanInfo> &clan);  // a question first
    static void Join(const ClanInfo &clan);
    static InputPrompt::Question NameQuestion();  // of a clan to be founded
    static InputPrompt::Question SloganQuestion();
    static void RequestEmblems();
    static bool Found(const std::string &name, int emblem);  // false: the server is busy
    static void ChangeEmblem(int emblem);
    static void ChangeSlogan(const std::string &slogan);
    static void Write(const std::string &line);
    static void AskForBeans();
    static void GiveBeans(int message);  // to whoever asked for some on the board
    enum JoinAnswer { Admit, Refuse };   // by the numbers of the request
    static void AnswerJoin(int message, JoinAnswer answer);
    static void AskToLeave();

    // What the player may make of a member of the own clan; of others nothing.
    enum Rank { MakeLeader, MakeDeputy, MakeOrdinary, Expel = 255 };  // by the numbers of the request
    static Array<Rank> Ranks(const ClanMember &member);
    static void SetRank(int memberId, Rank rank);  // who gives away the lead is asked first
    static ObjectList<Ref<Command>> RankButtons(const ClanMember &member);
};
