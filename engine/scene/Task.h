// Work that spans frames: `Task CoOpen(Param param)`, a coroutine that a component runs with `Run(CoOpen(param))`.
//
// - Its first step runs inside `Run`. It may `co_await` any wait of Waits.h, a `TaskHandle`, or another coroutine.
// - `co_await CoChild()` is part of the caller and ends with it; a `TaskOf<T>` hands over its `co_return` value.
//   `co_await Run(CoChild())` is a task of its own.
// - Stopping a task, or hiding or destroying its host, ends it at its next `co_await`. Its locals are then gone, so
//   never give a callback a reference to one: wait with a `Signal` instead.
// - An exception ends the task and is logged once; a caller that awaits it as a part sees it instead.
// - Parameters are taken by value, and a capturing lambda is never a coroutine: the compiler refuses both. Only the
//   first parameter may be a reference; if it is a `Referent` (as `*this` is), the coroutine never outlives it.
#pragma once

#include "engine/base/Ref.h"

#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace engine {

class TaskState;

// The clocks of the present frame, read once for all waiting tasks.
struct Tick {
    int64_t frame;
    double time, realTime;
};

// Something to `co_await`. It lives in the waiting coroutine; a class with a `Result()` hands that over.
class Wait {
public:
    virtual bool IsOver(const Tick& now) = 0;
    virtual bool IsEndOfFrame() const { return false; }
    virtual TaskState* AwaitedTask() const { return nullptr; }

protected:
    ~Wait() = default;
};

// A running task, or none. Copies refer to the same task; letting go of a handle doesn't stop it.
class TaskHandle {
public:
    TaskHandle() = default;
    explicit TaskHandle(std::shared_ptr<TaskState> state);

    bool IsRunning() const;
    bool HasEnded() const { return !IsRunning(); }
    bool HasFailed() const;
    void Stop() const;

private:
    friend class TaskEnd;
    std::shared_ptr<TaskState> state;
};

class TaskEnd final : public Wait {
public:
    explicit TaskEnd(TaskHandle task);
    bool IsOver(const Tick&) override;
    TaskState* AwaitedTask() const override;

private:
    TaskHandle task;
};

// Tasks that are ended together, whoever hosts them.
class TaskGroup {
public:
    TaskHandle Add(TaskHandle task);
    void StopAll();

private:
    std::vector<TaskHandle> tasks;
};

class Task;
template <class T>
class TaskOf;

namespace detail {

// One coroutine of a task; the parts that await each other form a chain of these.
struct Frame {
    TaskState* task = nullptr;
    Frame* caller = nullptr;
    std::coroutine_handle<> coroutine;
    std::exception_ptr error; // what ended it, or what its present wait is to throw
    Ref<const Referent> object;
    bool hasObject = false;
    const char* name = "";

    void Await(Wait& wait);
    void Await(Frame& part);
    void Rethrow();

    template <class W, class Held = W&>
    struct Waiting {
        Frame& frame;
        Held wait;
        bool await_ready() const { return false; }
        void await_suspend(std::coroutine_handle<>) { frame.Await(wait); }
        auto await_resume()
        {
            frame.Rethrow();
            if constexpr (requires { wait.Result(); })
                return wait.Result();
        }
    };

    template <class T>
    struct Calling;

    template <class W>
        requires std::is_base_of_v<Wait, std::remove_reference_t<W>>
    Waiting<W> await_transform(W&& wait)
    {
        return {*this, wait};
    }
    Waiting<TaskEnd, TaskEnd> await_transform(const TaskHandle& other) { return {*this, TaskEnd(other)}; }
    Calling<void> await_transform(Task&& part);
    template <class T>
    Calling<T> await_transform(TaskOf<T>&& part);

    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
};

template <class T>
struct Returning : Frame {
    void return_value(T given) { value.emplace(std::move(given)); }
    std::optional<T> value;
};

template <>
struct Returning<void> : Frame {
    void return_void() {}
};

} // namespace detail

// A coroutine that has not begun. It can be kept, and run or awaited later (with `std::move`).
class [[nodiscard]] Task {
public:
    Task() = default;
    explicit Task(detail::Frame& frame);
    Task(Task&& other) noexcept;
    Task& operator=(Task&& other) noexcept;
    ~Task();

    explicit operator bool() const { return frame != nullptr; }

private:
    friend class TaskState;
    friend struct detail::Frame;
    detail::Frame* frame = nullptr;
};

template <class T>
class [[nodiscard]] TaskOf : public Task {
public:
    using Task::Task;
};

namespace detail {

template <class T>
struct Frame::Calling {
    Frame& frame;
    Task part;
    bool await_ready() const { return !part; }
    void await_suspend(std::coroutine_handle<>) { frame.Await(*part.frame); }
    T await_resume()
    {
        frame.Rethrow();
        if constexpr (!std::is_void_v<T>)
            return std::move(static_cast<Returning<T>*>(part.frame)->value.value());
    }
};

inline Frame::Calling<void> Frame::await_transform(Task&& part)
{
    return {*this, std::move(part)};
}

template <class T>
Frame::Calling<T> Frame::await_transform(TaskOf<T>&& part)
{
    return {*this, std::move(part)};
}

template <class T>
constexpr bool IsLambda()
{
    return std::string_view(__PRETTY_FUNCTION__).find("(lambda at") != std::string_view::npos;
}

template <class T>
constexpr bool IS_BORROWED = std::is_reference_v<T> || std::is_same_v<T, std::string_view>;

// `First` is the coroutine's first parameter, which for a member function is its object.
template <class T, class First = void, class... Rest>
struct Promise : Returning<T> {
    static_assert(!std::is_same_v<First, std::string_view> && !(IS_BORROWED<Rest> || ...),
        "A task outlives its call: take parameters by value");

    // The constructor is given a lambda's parameters, but never the lambda itself.
    static constexpr bool IS_LAMBDA = std::is_reference_v<First> && IsLambda<First>();

    Promise() = default;

    template <class Self, class... Others>
    explicit Promise(Self& first, Others&...)
    {
        if constexpr (std::is_reference_v<First> && !IS_LAMBDA) {
            static_assert(
                std::is_class_v<Self> && !requires { typename Self::allocator_type; },
                "A task outlives its call: take parameters by value");
            if constexpr (std::is_base_of_v<Referent, Self>) {
                this->object = &first;
                this->hasObject = true;
            }
        }
    }

    std::conditional_t<std::is_void_v<T>, Task, TaskOf<T>> get_return_object(const char* name = __builtin_FUNCTION())
    {
        static_assert(!IS_LAMBDA || std::is_empty_v<std::remove_cvref_t<First>>, "A capturing lambda cannot be a task");
        this->name = name;
        this->coroutine = std::coroutine_handle<Promise>::from_promise(*this);
        return std::conditional_t<std::is_void_v<T>, Task, TaskOf<T>>(*this);
    }
};

} // namespace detail
} // namespace engine

template <class... Parameters>
struct std::coroutine_traits<engine::Task, Parameters...> {
    using promise_type = engine::detail::Promise<void, Parameters...>;
};

template <class T, class... Parameters>
struct std::coroutine_traits<engine::TaskOf<T>, Parameters...> {
    using promise_type = engine::detail::Promise<T, Parameters...>;
};
