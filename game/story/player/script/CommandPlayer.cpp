#include "game/story/player/script/CommandPlayer.h"

#include "game/story/player/script/CommandManager.h"
#include "game/story/player/stage/ObjectManager.h"

namespace game::adv {

REGISTER(CommandPlayer)

namespace {

constexpr int STEPS_PER_FRAME = 100; // so that a loop of jumps leaves time for the skip button

} // namespace

void CommandPlayer::SetCmd(const SourceCommand& commands)
{
    cmds = &commands;
    jumpStack.clear();
    cur = cmds->dict.empty() ? ReadData() : FindFrom(cmds->dict.begin()->first, 0);
}

void CommandPlayer::StopAll()
{
    waiting.Stop();
    cmds = nullptr;
    cur = buf = jump = {};
    jumpStack.clear();
    terminateStack.clear();
}

void CommandPlayer::Do()
{
    for (int steps = 0; steps < STEPS_PER_FRAME; ++steps) {
        if (!Step() || !FollowsAtOnce())
            return;
    }
    waiting = Run(CoGoOnNextFrame());
}

// Tells whether a command was played, and the story goes on.
bool CommandPlayer::Step()
{
    if (!cur.cmd) {
        if (cmds)
            objMgr->ShowFlare(false);
        StopAll();
        return false;
    }
    if (!LeaveLastCommand())
        return false;
    waiting.Stop();

    const ReadData played = cur;
    played.cmd->wasPlayed = true;
    Try([&] { played.cmd->Do(*objMgr); });
    if (!cmds)
        return false;
    if (played.cmd->IsNoWait())
        terminateStack.push_back(played.cmd->GetReadData());
    buf = played;
    if (jump.cmd) {
        // In a loop, a white-out that is still to come would hide the skip button for ever.
        if (jump.cmd->wasPlayed)
            objMgr->ShowFlare(false);
        jumpStack.push_back(played);
        cur = std::exchange(jump, {}).cmd->GetReadData();
    } else {
        cur = GetData(played.sce, played.row + 1);
    }
    return true;
}

bool CommandPlayer::LeaveLastCommand()
{
    if (!buf.cmd)
        return true;
    if (!buf.cmd->IsNoWait()) {
        if (!buf.cmd->IsPlayEnd())
            return false;
        CmdTeminate(buf);
    }
    if (buf.cmd->IsTapStep()) {
        for (; !terminateStack.empty(); terminateStack.pop_back())
            CmdTeminate(terminateStack.back());
    }
    return true;
}

void CommandPlayer::CmdTeminate(const ReadData& data)
{
    if (data.refCount > 0)
        data.cmd->RefCountDown();
    else
        Try([&] { data.cmd->Teminate(*objMgr); });
}

// If not, and unless a tap is to lead on, it begins to wait for the command's end.
bool CommandPlayer::FollowsAtOnce()
{
    const Command& played = *buf.cmd;
    // Nobody could tap during a white-out.
    if (played.IsTapStep() && played.SubName() != "WhiteOut")
        return false;
    if (played.IsPlayEnd() || (played.IsNoWait() && !played.IsTapStep()))
        return true;
    waiting = Run(CoWaitNext());
    return false;
}

Task CommandPlayer::CoWaitNext()
{
    co_await Until([&] { return buf.cmd->IsPlayEnd(); });
    Do();
}

Task CommandPlayer::CoGoOnNextFrame()
{
    co_await NextFrame();
    Do();
}

// Where the rows that were read end, the story goes back to the last jump.
ReadData CommandPlayer::GetData(const std::string& scenario, int row)
{
    const ReadData found = FindFrom(scenario, row);
    return found.cmd ? found : GetNextDataFromJumpStack();
}

ReadData CommandPlayer::GetNextDataFromJumpStack()
{
    ReadData found;
    for (; !found.cmd && !jumpStack.empty(); jumpStack.pop_back())
        found = FindFrom(jumpStack.back().sce, jumpStack.back().row + 1);
    return found;
}

ReadData CommandPlayer::FindFrom(const std::string& scenario, int row) const
{
    for (const OneSourceCommand& source = cmds->dict.At(scenario); row < source.MaxRow; ++row) {
        if (const auto* entry = source.dict.Find(row))
            return {0, scenario, row, entry->cmd};
    }
    return {};
}

} // namespace game::adv
