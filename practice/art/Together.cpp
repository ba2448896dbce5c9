/*
 * Each painting runs as its own async task, and the futures are kept in a hidden struct until
 * somebody waits for them.
 */
#include "practice/art/Together.h"

#include <future>
#include <vector>

namespace art {

struct Together::Running {
    std::vector<std::future<void>> paints;
};

Together::Together() : running(std::make_unique<Running>()) {}

// Defaulted here because unique_ptr needs Running to be complete before it can delete it.
Together::~Together() = default;

void Together::Start(std::function<void()> paint) {
    running->paints.push_back(std::async(std::launch::async, std::move(paint)));
}

void Together::Finish() {
    for (auto &paint : running->paints) paint.get();
}

}  // namespace art
