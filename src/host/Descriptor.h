#pragma once

#include <cerrno>
#include <string>
#include <system_error>
#include <unistd.h>
#include <utility>

namespace host {

// A file, socket or event of the operating system, closed at its end.
class Descriptor {
public:
    explicit Descriptor(int number = -1) : number(number) {}
    Descriptor(Descriptor &&other) noexcept : number(std::exchange(other.number, -1)) {}
    Descriptor &operator=(Descriptor &&other) noexcept {
        std::swap(number, other.number);
        return *this;
    }
    ~Descriptor() {
        if (number >= 0) close(number);
    }

    explicit operator bool() const { return number >= 0; }
    int Number() const { return number; }

private:
    int number;
};

// What the operating system last said, for a throw.
inline std::system_error SystemFailure(const std::string &what) {
    return std::system_error(errno, std::generic_category(), what);
}

}  // namespace host
