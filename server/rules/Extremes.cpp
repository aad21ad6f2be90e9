/*
 * Repeats a phrase of ten characters ten times, for a comment of 100.
 */
#include "server/rules/Extremes.h"

namespace server {

std::string LongestComment()
{
    constexpr int Tenths = 10;
    std::string comment;
    for (int i = 0; i < Tenths; ++i)
        comment += "よろしくお願いします";
    return comment;
}

} // namespace server
