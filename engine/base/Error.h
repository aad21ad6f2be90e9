// The one exception of our own. Whoever raises it says what went wrong and with what; the nearest guard logs it.
#pragma once

#include <fmt/format.h>

#include <stdexcept>

namespace engine {

class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

template <class... Args>
[[noreturn]] void Raise(fmt::format_string<Args...> pattern, Args&&... args)
{
    throw Error(fmt::vformat(pattern, fmt::make_format_args(args...)));
}

} // namespace engine
