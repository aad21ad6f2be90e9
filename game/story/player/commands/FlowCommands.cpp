// The commands that steer the story. A jump or return that leads nowhere is passed over.
#include "engine/base/Clock.h"
#include "engine/format/Numbers.h"
#include "game/story/player/script/CommandManager.h"
#include "game/story/player/script/CommandPlayer.h"
#include "game/story/player/stage/ObjectManager.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {
namespace {

class Jump final : public Command {
public:
    explicit Jump(ScriptRow source) : Command(std::move(source)) { row.cmdMgr.AddReservCommand(scenario, label); }

    // The target's rows come next, so they are loaded next: who is on the stage depends on that order.
    Task Load() override { return row.cmdMgr.CmdLoad(scenario, label); }

    void Do(ObjectManager&) override
    {
        if (Command* target = row.cmdMgr.SearchCommand(scenario, label))
            row.cmdMgr.cmdPlayer->Jump(target->GetReadData());
        else
            Log::Warning("The scenario {} has no label {}", scenario, label);
    }

private:
    const std::string &scenario = row[Arg1], &label = row[Arg2];
};

class Return final : public Command {
public:
    using Command::Command;

    void Do(ObjectManager&) override
    {
        CommandPlayer& player = *row.cmdMgr.cmdPlayer;
        player.Jump(player.GetNextDataFromJumpStack());
    }
};

class End final : public Command {
public:
    using Command::Command;

    void Do(ObjectManager&) override { row.cmdMgr.StopAll(); }
};

// Its time is used up once: played again, it passes at once.
class Wait final : public Command {
public:
    using Command::Command;

    void Do(ObjectManager& objMgr) override { objMgr.Run(CoWait(objMgr.GetAdvUI().arrow)); }
    bool IsPlayEnd() const override { return waitTime <= 0; }

private:
    Task CoWait(Ref<Object> arrow)
    {
        while (waitTime > 0) {
            co_await NextFrame();
            waitTime -= Clock::Delta();
            Hide(arrow);
        }
    }

    float waitTime = RequireFloat(row[Arg1]);
};

const CommandClass<Jump> jump("Jump");
const CommandClass<Return> back("Return");
const CommandClass<End> end("End");
const CommandClass<Wait> wait("Wait");

} // namespace
} // namespace game::adv
