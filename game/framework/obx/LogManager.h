// Collects lines with their times, by key and all together. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <map>

namespace game::Obx::Manager {

class LogManager : public Component {
public:
    void Add(std::string_view str, const std::string& key = "Build");
    void OutPut(std::string_view targetKey = "") {}
    static void FileWrite(const std::string& name, const std::vector<std::string>& list); // raises on failure

    std::map<std::string, std::vector<std::string>> LogDict;
    std::vector<std::string> LogAll;
};

} // namespace game::Obx::Manager
