// Notices when a task on an object, or on any below it, ends by an exception. For whoever waits for what such tasks are
// to bring about, and would otherwise wait for ever.
#pragma once

#include "engine/base/Ref.h"

#include <memory>

namespace engine {

class Object;

class FailureWatch {
public:
    explicit FailureWatch(const Object& root);

    // Since the watch was made.
    bool HasSeenFailure() const { return watched->hasFailed; }

private:
    friend class TaskState;

    struct Watched {
        Ref<const Object> root;
        bool hasFailed = false;
    };
    struct Watches;

    static void Report(const Object& host);

    std::shared_ptr<Watched> watched;
};

} // namespace engine
