// Steps through the loaded commands. `Do` plays the next row and all that follow by themselves, up to one that waits
// for a tap or for its own end; a `Do` that comes before that end is dropped. Rows that run out leave the story
// standing: only `End` and skip end it. There, and in a loop of jumps, a white-out gives the skip button back.
#pragma once

#include "engine/scene/Component.h"
#include "game/story/player/script/Command.h"

namespace game::adv {

struct SourceCommand;

class CommandPlayer : public Component {
public:
    // The commands must stay until `StopAll`.
    void SetCmd(const SourceCommand& commands);
    void Do();
    void StopAll();

    // For a command, during its `Do`. The row that jumps is remembered, to go on after it later.
    void Jump(ReadData next) { jump = std::move(next); }
    // The row after the last jump; none without one.
    ReadData GetNextDataFromJumpStack();

    void ChangeAuto() { isAuto = !isAuto; }
    void ChangeSkip() { isSkip = !isSkip; }
    bool IsAuto() const { return isAuto; }
    bool IsSkip() const { return isSkip; }
    float GetTime(float baseTime) const { return isSkip ? 0.1f : baseTime; }

    bool IsMoving() const override { return waiting.IsRunning(); }

private:
    bool Step();
    bool LeaveLastCommand();
    void CmdTeminate(const ReadData& data);
    bool FollowsAtOnce();
    Task CoWaitNext();
    Task CoGoOnNextFrame();
    ReadData GetData(const std::string& scenario, int row);
    ReadData FindFrom(const std::string& scenario, int row) const;

    Ref<ObjectManager> objMgr;
    const SourceCommand* cmds = nullptr;
    ReadData cur, buf, jump; // to be played next; played last; asked for by that one
    std::vector<ReadData> jumpStack;
    std::vector<ReadData> terminateStack; // played without waiting, and ended when a tap leaves a row
    TaskHandle waiting; // for `buf`
    bool isAuto = false, isSkip = false;

    DESCRIBE(CommandPlayer, (Component), objMgr)
};

} // namespace game::adv
