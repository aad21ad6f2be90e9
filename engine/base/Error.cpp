/*
 * Captures up to 16 return addresses on construction and leaves turning them into text to the
 * reader.
 */
#include "engine/base/Error.h"

#include <execinfo.h>

namespace engine {

Error::Error(const std::string& text) : std::runtime_error(text)
{
    depth = backtrace(frames.data(), static_cast<int>(frames.size()));
}

std::string Error::Stack() const
{
    const std::unique_ptr<char*, decltype(&std::free)> lines(backtrace_symbols(frames.data(), depth), &std::free);
    std::string stack;
    // Frame 0 is this class's own constructor; `lines` is null when the symbols could not be
    // allocated.
    for (int i = 1; lines && i < depth; ++i)
        stack += fmt::format("{}\n", lines.get()[i]);
    return stack;
}

} // namespace engine
