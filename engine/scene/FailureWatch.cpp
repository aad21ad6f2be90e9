/*
 * Keeps one shared list of weak pointers to the watches, so that a report can mark each living
 * watch whose root is the failing host or above it.
 */
#include "engine/scene/FailureWatch.h"

#include "engine/base/Service.h"
#include "engine/scene/Object.h"

namespace engine {

struct FailureWatch::Watches {
    std::vector<std::weak_ptr<Watched>> all;
};

FailureWatch::FailureWatch(const Object& root) : watched(std::make_shared<Watched>(&root))
{
    auto& all = Service<Watches>().all;
    // Expired entries are cleared only here, when a new watch is made.
    std::erase_if(all, [](const auto& watch) { return watch.expired(); });
    all.push_back(watched);
}

void FailureWatch::Report(const Object& host)
{
    for (const auto& watch : Service<Watches>().all) {
        if (const auto watched = watch.lock(); watched && watched->root && host.IsBelow(*watched->root))
            watched->hasFailed = true;
    }
}

} // namespace engine
