#pragma once

#include <map>
#include <string>

#include "auto/Offer.h"
#include "core/ObjectList.h"
#include "core/Script.h"
#include "net/Wait.h"

// Something that the automation does for the player over many steps. It ends by itself, when it is stopped,
// and when the player leaves the game; then it lets go of whatever it holds in its destructor.
class Job : public virtual Object {
protected:
    virtual Script Run() = 0;
    virtual void HearNotice(const std::string &text) {}  // what the server says to the player
    static bool SaysTooPoor(const std::string &notice);  // the player can't pay
    // True: it answers for the player, who needn't see what is offered.
    virtual bool TakesOffer(const Offer &offer) { return false; }

private:
    friend class Jobs;
    Script script;
    bool isOver = false;
};

// Those that are under way: one of each kind.
class Jobs {
public:
    static void Start(const Ref<Job> &job);  // instead of one of its kind

    template <class Kind>
    static Ref<Kind> Find() {  // none: no such job is under way
        for (int i = 0; i < jobs.Size(); ++i)
            if (const Ref<Kind> found = jobs.ElementAt(i).template As<Kind>(); found && !IsOver(*found))
                return found;
        return nullptr;
    }
    template <class Kind>
    static bool Stop() {  // false: there was none
        const Ref<Kind> job = Find<Kind>();
        if (job) End(*job);
        return job != nullptr;
    }

    static void Update();  // once a step
    static void HearNotice(const std::string &text);
    static bool TakeOffer(const Offer &offer);  // true: it isn't for the player
    static inline Offer lastOffer;
    static void StopAll();

    // What a job has asked for isn't for the player, even if it comes late, when the job is over: somebody's
    // offers, by their template id, or one of these lists. But whoever the player talks to answers the
    // player.
    enum List { Goods = -1, Places = -2 };
    static void Expect(int what) { expected[what] = Wait(Answers::None); }
    static bool IsExpected(int what) { return expected.contains(what) && !expected[what].IsOver(); }
    static void HearComing(int what) { expected.erase(what); }
    static void HearPlayerTalk() { expected.clear(); }

private:
    static bool IsOver(const Job &job) { return job.isOver; }
    static void End(Job &job) { job.isOver = true; }

    static inline ObjectList<Ref<Job>> jobs;
    static inline std::map<int, Wait> expected;
};
