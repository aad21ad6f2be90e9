/*
 * Maps a class name and an operation name to a function; an unknown pair gives null.
 */
#include "engine/base/StaticOperations.h"

namespace engine {
namespace {

// Filled before main() and only read after.
auto& Registered()
{
    // Made on first use, so registration during static initialization finds it ready. The keys are
    // views: their text must outlive the map.
    static std::map<std::pair<std::string_view, std::string_view>, StaticOperation> operations;
    return operations;
}

} // namespace

StaticOperation FindStaticOperation(std::string_view className, std::string_view name)
{
    const auto found = Registered().find({className, name});
    return found == Registered().end() ? nullptr : found->second;
}

bool RegisterStaticOperation(std::string_view className, std::string_view name, StaticOperation operation)
{
    // The first registration of a pair stays; a repeat answers false.
    return Registered().try_emplace({className, name}, operation).second;
}

} // namespace engine
