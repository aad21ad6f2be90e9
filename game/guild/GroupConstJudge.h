// The one place that puts a guild's result code into words. Success passes; the chat's maintenance and codes that the
// game doesn't know fail without a dialog.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

namespace GroupConstJudge {

// Other words for one refusal. An empty text keeps the usual one.
struct OverWriting {
    GroupConst constValue{};
    std::string title, message;
};

using OverWritings = std::vector<OverWriting>;

// Calls back once, with the code and whether it is a success: at once, or when the dialog has closed.
void Run(GroupConst target, Callback<GroupConst, bool> callback, bool isDrawCommonWindow = true,
    const OverWritings& overWritings = {});

} // namespace GroupConstJudge

// The same, to wait for.
TaskOf<bool> CoJudgeGroup(GroupConst target, GroupConstJudge::OverWritings overWritings = {});

} // namespace game
