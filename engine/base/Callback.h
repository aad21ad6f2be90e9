// `Callback<Args…>`: something to call later. It may be empty, may throw (that is logged) and may replace itself while
// it runs, so its caller never checks. Copies share one function. A function that takes no arguments fits any callback.
#pragma once

#include "engine/base/Log.h"
#include "engine/base/Ref.h"

#include <atomic>

namespace engine {

template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Function>
        requires(!std::is_same_v<Function, Callback>
            && (std::is_invocable_v<Function&, Args...> || std::is_invocable_v<Function&>))
    Callback(Function function) : body(new BodyOf<Function>(std::move(function)))
    {
    }

    Callback(const Callback& other) : body(other.body)
    {
        if (body)
            ++body->holders;
    }
    Callback(Callback&& other) noexcept : body(std::exchange(other.body, nullptr)) {}
    Callback& operator=(Callback other) noexcept
    {
        std::swap(body, other.body);
        return *this;
    }
    ~Callback()
    {
        if (body && --body->holders == 0)
            delete body;
    }

    explicit operator bool() const { return body != nullptr; }

    // Answers false if the function threw.
    bool operator()(Args... args) const
    {
        const Callback running = *this;
        try {
            if (running.body)
                running.body->Call(std::forward<Args>(args)...);
            return true;
        } catch (...) {
            Log::CurrentException();
            return false;
        }
    }

private:
    struct Body {
        virtual ~Body() = default;
        virtual void Call(Args... args) = 0;
        std::atomic<int> holders = 1;
    };

    template <class Function>
    struct BodyOf final : Body {
        explicit BodyOf(Function&& function) : function(std::move(function)) {}
        void Call([[maybe_unused]] Args... args) override
        {
            if constexpr (std::is_invocable_v<Function&, Args...>)
                function(std::forward<Args>(args)...);
            else
                function();
        }
        Function function;
    };

    Body* body = nullptr;
};

// For a callback that may come late: it is dropped once `owner` has gone.
template <class Function>
auto Guard(Referent* owner, Function function)
{
    return [owner = Ref<Referent>(owner), function = std::move(function)]<class... Args>
        requires std::is_invocable_v<Function&, Args...>
    (Args&&... args) mutable {
        if (owner)
            function(std::forward<Args>(args)...);
    };
}

} // namespace engine
