#pragma once

#include <stdexcept>
#include <string>

// What ends one message, one paint or one step, and never the game. Thrown by the checked types below the
// game's classes; caught only where a failure is meant to end.
class Failure : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class EmptyReference : public Failure {
public:
    EmptyReference() : Failure("used an empty reference") {}
};

class OutOfRange : public Failure {
public:
    OutOfRange(long long index, std::size_t size)
        : Failure("index " + std::to_string(index) + " of " + std::to_string(size)) {}
};

class DivisionByZero : public Failure {
public:
    DivisionByZero() : Failure("division by zero") {}
};

// For divisors that come from outside: a server, a record, a picture's size.
template <class Number>
constexpr Number Divide(Number value, Number divisor) {
    if (divisor == 0) throw DivisionByZero();
    if (divisor == -1) return -value;  // the one quotient that the processor refuses
    return value / divisor;
}
