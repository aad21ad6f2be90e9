/*
 * Stamps each line with the local time and keeps it in two lists, one of all lines and one for its
 * key; FileWrite stores a list that the caller hands over.
 */
#include "game/framework/obx/LogManager.h"

#include "engine/base/Clock.h"
#include "engine/format/Dates.h"
#include "engine/io/Files.h"
#include "game/framework/obx/Utils.h"

namespace game::Obx::Manager {

void LogManager::Add(std::string_view str, const std::string& key)
{
    const int milliseconds = static_cast<int>(Clock::UnixMilliseconds() % 1000);
    LogAll.push_back(fmt::format("{}:{}", FormatDate(Clock::Now(), "yyyy/MM/dd HH:mm:ss.ff", milliseconds), str));
    LogDict[key].push_back(LogAll.back());
}

void LogManager::FileWrite(const std::string& name, const std::vector<std::string>& list)
{
    // The mark comes first even for an empty list, whose file then holds nothing else.
    std::string text = Utils::BYTE_ORDER_MARK;
    for (const std::string& line : list)
        text += line + "\n";
    Files::WriteText(name, text);
}

} // namespace game::Obx::Manager
