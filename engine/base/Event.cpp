/*
 * Calls bound operations, each under its own guard, so one that throws does not stop the rest.
 */
#include "engine/base/Event.h"

namespace engine {

void EventBase::CallBindings(const std::string& value) const
{
    // A copy, so an operation may change `bindings` meanwhile.
    for (const Binding& binding : std::vector(bindings)) {
        if (binding.target)
            Try([&] {
                binding.operation->Call(dynamic_cast<void*>(binding.target.Get()), binding.constant.value_or(value));
            });
    }
}

} // namespace engine
