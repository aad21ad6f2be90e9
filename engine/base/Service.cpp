#include "engine/base/Service.h"

namespace engine {
namespace {

// Never destroyed, so that services outside a world are still reachable, and so no leak, when the process ends.
std::vector<detail::ServiceSlot*>& Filled()
{
    static auto* slots = new std::vector<detail::ServiceSlot*>;
    return *slots;
}

void Empty(detail::ServiceSlot& slot)
{
    std::erase(Filled(), &slot);
    slot.destroy(slot.service); // while its destructor runs, the service is still found
    slot.service = nullptr;
}

} // namespace

void detail::ServiceSlot::Fill(void* made, void (*destroyer)(void*))
{
    if (service)
        Empty(*this);
    service = made;
    destroy = destroyer;
    Filled().push_back(this);
}

void DestroyServices()
{
    while (!Filled().empty())
        Empty(*Filled().back());
}

} // namespace engine
