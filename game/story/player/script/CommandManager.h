// Holds the commands of the story being played: it reads scripts into them, loads them, and stops everything at the
// end.
//
// A script is a JSON array of rows, numbered from 2, in the bundle of its scenario's group. The scenario played is read
// whole, and of others the sections that jumps name. What cannot be read is left out, with a warning.
#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/story/player/script/Command.h"

#include <deque>

namespace engine {
class JsonValue;
}
namespace game {
class Adv;
}

namespace game::adv {

class CommandPlayer;

struct OneSourceCommand {
    struct Entry {
        std::shared_ptr<Command> cmd;
        bool isLoaded = false;
    };
    OrderedMap<int, Entry> dict; // by row, in the order of reading
    int MaxRow = -1; // the number after the script's last
};

struct SourceCommand {
    bool HasRows(const std::string& scenario) const;

    OrderedMap<std::string, OneSourceCommand> dict; // the one being played first
};

class CommandManager : public Component {
public:
    void Init(Adv& advClass);

    // Reads the scenario, and then each section that a jump has reserved.
    Task SrcLoad(std::string scenario);
    void AddReservCommand(std::string scenario, std::string label);
    // Loads the rows that are not loaded yet: all, or those of one scenario or section.
    Task CmdLoad(std::string scenario = "", std::string label = "");

    // The first row read that bears the label, or null.
    Command* SearchCommand(const std::string& scenario, const std::string& label) const;
    const SourceCommand& GetCommands() const { return cmds; }

    // Ends the story, also in the middle of a command or of loading.
    void StopAll();
    bool IsEnd() const { return isEnd; }

    Ref<CommandPlayer> cmdPlayer;
    Ref<ObjectManager> objMgr;

private:
    struct Section {
        std::string scenario, label; // without a label, the whole script
    };

    void OnUpdate() override;
    Task SrcLoadInternal(Section section);
    void SourceParce(const Section& section, const std::string& json);
    void ParseSection(const std::string& scenario, int row, JsonValue element);

    SourceCommand cmds;
    std::deque<Section> ReservLoadList;
    bool isEnd = false;

    DESCRIBE(CommandManager, (Component), cmdPlayer, objMgr)
};

} // namespace game::adv
