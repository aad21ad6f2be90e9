// The one exception of our own. Whoever raises it says what went wrong and with what; the nearest guard logs it.
#pragma once

#include <fmt/format.h>

#include <array>
#include <stdexcept>
#include <string>

namespace engine {

class Error : public std::runtime_error {
public:
    explicit Error(const std::string& text);

    // The calls that led to the raise, one a line, as addresses for a symbolizer.
    std::string Stack() const;

private:
    std::array<void*, 16> frames{};
    int depth = 0;
};

template <class... Args>
[[noreturn]] void Raise(fmt::format_string<Args...> pattern, Args&&... args)
{
    throw Error(fmt::vformat(pattern, fmt::make_format_args(args...)));
}

} // namespace engine
