// What a task can `co_await`. A timed wait lasts at least one frame; a condition is tested at once and then once a
// frame.
#pragma once

#include "engine/scene/Task.h"

#include <variant>

namespace engine {

class Frames : public Wait {
public:
    explicit Frames(int count);
    bool IsOver(const Tick& now) override { return now.frame >= end; }

private:
    int64_t end;
};

class NextFrame final : public Frames {
public:
    NextFrame() : Frames(1) {}
};

// Counts scaled time.
class Seconds final : public Wait {
public:
    explicit Seconds(double seconds);
    bool IsOver(const Tick& now) override { return now.time >= end && now.frame > start; }

private:
    int64_t start;
    double end;
};

class RealSeconds final : public Wait {
public:
    explicit RealSeconds(double seconds);
    bool IsOver(const Tick& now) override { return now.realTime >= end && now.frame > start; }

private:
    int64_t start;
    double end;
};

// After layout and before drawing.
class EndOfFrame final : public Wait {
public:
    bool IsOver(const Tick&) override { return false; }
    bool IsEndOfFrame() const override { return true; }
};

// Hands over what its condition gave: `auto* window = co_await Until([&] { return FindWindow(); });`
template <class Condition>
class Until final : public Wait {
public:
    explicit Until(Condition condition) : condition(std::move(condition)) {}
    bool IsOver(const Tick&) override { return static_cast<bool>(result = condition()); }
    auto Result() { return std::move(result); }

private:
    Condition condition;
    std::decay_t<std::invoke_result_t<Condition&>> result{};
};

template <class Condition>
class While final : public Wait {
public:
    explicit While(Condition condition) : condition(std::move(condition)) {}
    bool IsOver(const Tick&) override { return !condition(); }

private:
    Condition condition;
};

// Turns a callback into a wait. It fits any `Callback`, keeps the first value of the first call, and is safe to call
// after the waiting task has ended:
//
//     Signal<int> pressed;
//     dialog.Open(text, pressed);
//     if (co_await pressed == YES) …
template <class T = std::monostate>
class Signal final : public Wait {
public:
    void operator()() const
        requires std::is_same_v<T, std::monostate>
    {
        value->emplace();
    }

    template <class... Rest>
    void operator()(T given, Rest&&...) const
    {
        if (!*value)
            value->emplace(std::move(given));
    }

    bool HasCome() const { return value->has_value(); }
    bool IsOver(const Tick&) override { return HasCome(); }
    T Result() const { return value->value(); }

private:
    std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};

} // namespace engine
