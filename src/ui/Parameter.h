#pragma once

#include <string>
#include <variant>

#include "core/Ref.h"

// What a button hands to whoever performs its action: nothing, a number, a text or an object. Asking for
// something else than it holds throws.
class Parameter {
public:
    Parameter() = default;
    Parameter(std::nullptr_t) {}
    Parameter(int number) : value(number) {}
    Parameter(std::string text) : value(std::move(text)) {}
    Parameter(const char *text) : value(std::string(text)) {}
    template <class T>
    Parameter(const Ref<T> &object) : value(Ref<Object>(object)) {}

    bool IsNone() const { return std::holds_alternative<std::monostate>(value); }
    int Number() const { return Get<int>(); }
    const std::string &Text() const { return Get<std::string>(); }
    template <class T>
    Ref<T> As() const {
        return Get<Ref<Object>>().template As<T>();
    }

private:
    template <class Kind>
    const Kind &Get() const {
        if (auto *held = std::get_if<Kind>(&value)) return *held;
        throw Failure("a button's parameter is of another kind");
    }

    std::variant<std::monostate, int, std::string, Ref<Object>> value;
};
