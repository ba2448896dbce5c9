/*
 * Keeps the list of jobs and gives those still going one step of their script per Update. Ending a
 * job only marks it as over: the calls that hand on notices and offers skip it from then on, and
 * Update takes it off the list after its round.
 */
#include "auto/Job.h"

#include <typeinfo>

#include "core/Guard.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"

namespace {

const OnLeavingGame leaving(Jobs::StopAll);

}  // namespace

bool Job::SaysTooPoor(const std::string &notice) {
    const std::string words = Utf8::Lower(notice);
    return words.find("không đủ") != words.npos || words.find("không có đủ") != words.npos;
}

void Jobs::Start(const Ref<Job> &job) {
    for (int i = 0; i < jobs.Size(); ++i) {
        Job &other = *jobs.ElementAt(i);
        // Exact types are compared, so a derived kind doesn't end its base kind.
        if (typeid(other) == typeid(*job)) End(other);
    }
    job->script = job->Run();
    jobs.AddElement(job);
}

// One may stop itself and others, or start new ones, while it is at work: nobody is let go before all are
// done.
void Jobs::Update() {
    for (int i = 0; i < jobs.Size(); ++i) {
        Job &job = *jobs.ElementAt(i);
        if (job.isOver) continue;
        // Stays false unless Step returns true, so a step that breaks off ends its job.
        bool goesOn = false;
        Guarded("job", [&] { goesOn = job.script.Step(); });
        if (!goesOn) End(job);
    }
    // Backwards, since a removal moves up those behind it.
    for (int i = jobs.Size() - 1; i >= 0; --i)
        if (jobs.ElementAt(i)->isOver) jobs.RemoveElementAt(i);
}

void Jobs::HearNotice(const std::string &text) {
    for (int i = 0; i < jobs.Size(); ++i) {
        const Ref<Job> job = jobs.ElementAt(i);
        if (!job->isOver) job->HearNotice(text);
    }
}

bool Jobs::TakeOffer(const Offer &offer) {
    lastOffer = offer;
    for (int i = 0; i < jobs.Size(); ++i) {
        const Ref<Job> job = jobs.ElementAt(i);
        if (!job->isOver && job->TakesOffer(offer)) return true;
    }
    const bool isChoice = !offer.answers.empty();  // and not only words
    // Mere words still reach the player.
    return isChoice && IsExpected(offer.npcTemplateId);
}

void Jobs::StopAll() {
    for (int i = 0; i < jobs.Size(); ++i) End(*jobs.ElementAt(i));
}
