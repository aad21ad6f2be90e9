// Joins the parts of a file's path. An absolute second part wins, so check names from outside first (Files.h).
#pragma once

#include <string>
#include <string_view>

namespace game::PathEx {

inline std::string Combine(std::string_view first, std::string_view second)
{
    if (first.empty() || second.starts_with('/'))
        return std::string(second);
    std::string path(first);
    if (!second.empty() && !first.ends_with('/'))
        path += '/';
    return path.append(second);
}

inline std::string ConvPath(std::string_view path)
{
    return std::string(path);
}

} // namespace game::PathEx
