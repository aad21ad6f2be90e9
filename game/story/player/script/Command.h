// A row of a script, made into an object of the class that its "Command" cell names.
//
// All rows are loaded before the first is played. The player calls `Do`, waits for `IsPlayEnd` unless the row says not
// to, and calls `Teminate` when it moves on. A jump plays the same object again, so both must bear a second call.
// A class registers itself in its source file: `const CommandClass<Jump> jump("Jump");`
#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/Waits.h"
#include "game/Prelude.h"

namespace game::adv {

class Command;
class CommandManager;
class ObjectManager;

// The members of a row in the script's JSON.
ENUM(CommandParam, Opt, Label, Command, Sub, NoWait, TapStep, Arg1, Arg2, Arg3, Arg4, Arg5, Arg6, Arg7, Arg8, Arg9,
    Comment, MAX)

// What a command is made from.
struct ScriptRow {
    const std::string& operator[](CommandParam param) const { return cells[ToInt(param)]; }

    CommandManager& cmdMgr;
    std::string sce;
    int row = 0;
    std::array<std::string, ToInt(CommandParam::MAX)> cells;
};

// A place in the scripts.
struct ReadData {
    int refCount = 0; // above 0, the command is passed without being ended
    std::string sce;
    int row = -1;
    std::shared_ptr<Command> cmd;
};

class Command : public Referent, public std::enable_shared_from_this<Command> {
public:
    static constexpr CommandParam Arg1 = CommandParam::Arg1, Arg2 = CommandParam::Arg2, Arg3 = CommandParam::Arg3,
                                  Arg4 = CommandParam::Arg4, Arg5 = CommandParam::Arg5, Arg6 = CommandParam::Arg6,
                                  Arg8 = CommandParam::Arg8, Arg9 = CommandParam::Arg9;

    // A derived one raises if it cannot make sense of its cells.
    explicit Command(ScriptRow source);

    virtual Task Load();
    virtual void Do(ObjectManager& objMgr) = 0;
    virtual void Teminate(ObjectManager& objMgr) {}
    virtual bool IsPlayEnd() const { return true; }

    const std::string& LabelName() const { return row[CommandParam::Label]; }
    const std::string& SubName() const { return row[CommandParam::Sub]; }
    bool IsTapStep() const { return isTapStep; }
    bool IsNoWait() const { return isNoWait; }

    ReadData GetReadData() { return {refCount, row.sce, row.row, shared_from_this()}; }
    void RefCountUp() { ++refCount; }
    void RefCountDown() { --refCount; }

    bool wasPlayed = false; // kept by the player

protected:
    void ReadTapStep(bool whenEmpty);
    ObjectManager& Stage() const;

    const ScriptRow row;

private:
    int refCount = 0; // how often its row was met again while reading
    bool isNoWait, isTapStep = false;
};

namespace CommandGenerator {

using Make = std::shared_ptr<Command> (*)(ScriptRow row);
void Register(std::string name, Make make);
// Null, with a warning, for a name without a class and for cells that its class refuses.
std::shared_ptr<Command> GenCommand(const ScriptRow& row);

} // namespace CommandGenerator

template <class T>
std::shared_ptr<Command> MakeCommand(ScriptRow row)
{
    return std::make_shared<T>(std::move(row));
}

template <class T>
struct CommandClass {
    explicit CommandClass(std::string name) { CommandGenerator::Register(std::move(name), MakeCommand<T>); }
};

} // namespace game::adv
