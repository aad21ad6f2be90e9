// `Event<Args…>`: listeners that run in the order they were added. One may remove itself, add others or close its
// window while it runs. Handlers that a template bound (`onClick="OnYes(1)"`) run first and are kept apart:
// `RemoveAll` leaves them, and only they go into a copy.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace engine {

class EventBase {
public:
    struct Binding {
        Ref<Referent> target;
        const Operation* operation;
        std::optional<std::string> constant; // without one the operation gets the event's first value
    };
    std::vector<Binding> bindings;

protected:
    void CallBindings(const std::string& value) const;
};

using ListenerId = int;

template <class... Args>
class Event : public EventBase {
public:
    ListenerId Add(Callback<Args...> listener)
    {
        listeners.push_back({++lastId, std::move(listener)});
        return lastId;
    }
    void Remove(ListenerId id)
    {
        std::erase_if(listeners, [id](const auto& listener) { return listener.first == id; });
    }
    void RemoveAll() { listeners.clear(); }

    // Makes `listener` the only one set by code.
    void Set(Callback<Args...> listener)
    {
        RemoveAll();
        Add(std::move(listener));
    }

    void operator()(Args... args) const
    {
        const auto present = listeners;
        if (!bindings.empty())
            CallBindings(FirstAsText(args...));
        for (const auto& listener : present)
            listener.second(args...);
    }

private:
    static std::string FirstAsText() { return {}; }

    template <class First, class... Rest>
    static std::string FirstAsText(const First& first, const Rest&...)
    {
        if constexpr (std::is_arithmetic_v<First> || std::is_enum_v<First> || std::is_same_v<First, std::string>)
            return PrintValue(&first, ValueTypeOf<First>());
        else
            return {};
    }

    std::vector<std::pair<ListenerId, Callback<Args...>>> listeners;
    ListenerId lastId = 0;
};

template <class... Args>
struct ValueTypeFor<Event<Args...>> {
    static constexpr ValueType value{.kind = Kind::Event};
};

} // namespace engine
