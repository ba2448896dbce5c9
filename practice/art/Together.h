#pragma once

#include <functional>
#include <memory>

namespace art {

// What is painted at the same time, each on a thread of its own.
class Together {
public:
    Together();
    ~Together();

    void Start(std::function<void()> paint);
    void Finish();  // waits for all of them, and throws what one has thrown

private:
    struct Running;
    std::unique_ptr<Running> running;
};

}  // namespace art
