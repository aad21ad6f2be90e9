/*
 * Makes commands out of rows and gives them their common base. Each class registers a maker under
 * its name, and GenCommand looks up the row's name and calls that maker. An error on the way
 * becomes a warning and a null, so one bad row does not stop the script.
 */
#include "game/story/player/script/Command.h"

#include "game/story/player/script/CmdStr.h"
#include "game/story/player/script/CommandManager.h"

namespace game::adv {
namespace {

// Filled before `main`.
std::map<std::string, CommandGenerator::Make>& Classes()
{
    // Made at the first call, because the registering constants sit in other source files, whose
    // order of initialisation is not fixed.
    static std::map<std::string, CommandGenerator::Make> classes;
    return classes;
}

} // namespace

Command::Command(ScriptRow source) : row(std::move(source)), isNoWait(CmdStr::ParseBool(row[CommandParam::NoWait])) {}

Task Command::Load()
{
    co_return;
}

void Command::ReadTapStep(bool whenEmpty)
{
    const std::string& cell = row[CommandParam::TapStep];
    isTapStep = cell.empty() ? whenEmpty : CmdStr::ParseBool(cell);
}

ObjectManager& Command::Stage() const
{
    return *row.cmdMgr.objMgr;
}

void CommandGenerator::Register(std::string name, Make make)
{
    Classes().emplace(std::move(name), make);
}

std::shared_ptr<Command> CommandGenerator::GenCommand(const ScriptRow& row)
{
    const std::string& name = row[CommandParam::Command];
    try {
        const auto found = Classes().find(name.empty() ? "Text" : name);
        if (found == Classes().end())
            Raise("there is no command {}", name);
        return found->second(row);
    } catch (const std::exception& error) {
        Log::Warning("Row {} of the scenario {} is passed over: {}", row.row, row.sce, error.what());
        return nullptr;
    }
}

} // namespace game::adv
