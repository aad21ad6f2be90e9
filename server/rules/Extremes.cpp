#include "server/rules/Extremes.h"

namespace server {

std::string LongestComment()
{
    constexpr int TENTHS = 10;
    std::string comment;
    for (int i = 0; i < TENTHS; ++i)
        comment += "よろしくお願いします";
    return comment;
}

} // namespace server
