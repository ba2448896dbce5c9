#pragma once

#include <functional>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class AuraCharacter;
class Command;
class CountdownBox;

// What players ask of each other.
class PlayerRequests {
public:
    // ---- The player asks somebody.
    static void ListFriends();
    static void Befriend(int charId);
    static void OfferTrade(int charId);
    static void InviteToClan(int charId);
    static void InviteToDuel(int charId);
    static void InviteToTraining(int charId);

    // ---- Somebody asks the player, in a box that goes when its seconds have run out. Then comes the next.
    static void AskAcceptTrade(int charId);
    static void AskToJoinClan(const std::string &text, int clanId, int code);
    static void AskToFight(int charId, const std::string &text, int kind);  // Duel or Training: see PkMode
    static inline Ref<CountdownBox> confirmBox;
    static void EndFirst();
    static void EndAll();
    static void EndThoseOfThisPlace();  // a clan still wants the player elsewhere
    static void EndChallengeOf(int charId);
    static int rivalId;  // whom the player has last asked to fight, or agreed to fight with

    // What can be answered to somebody, as a menu.
    static void OpenActionMenuFor(const Array<std::string> &captions, const Ref<AuraCharacter> &npc);

private:
    static constexpr int aTrader = -2, aClan = -1;  // others who ask want to fight, and have their id
    struct Request {
        std::string text;
        Ref<Command> yes, no;
        int asker;
    };
    static void Add(const std::string &text, const std::string &yes, int asker,
                    std::function<void()> whenAgreed, std::function<void()> whenRefused = {});
    static void EndThose(const std::function<bool(const Request &)> &areOver);
    static void ShowFirst();

    static inline Array<Request> requests;  // the first is in the box
};
