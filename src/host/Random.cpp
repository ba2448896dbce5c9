/*
 * Seeds a Mersenne Twister once per thread, on the first call there.
 */
#include "host/Random.h"

#include <random>

namespace host {

std::uint32_t RandomBits() {
    thread_local std::mt19937 generator{std::random_device{}()};
    return generator();
}

}  // namespace host
