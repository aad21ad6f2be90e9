// The ways to the two pages that many guild screens lead to. Each stores the page's cookie first.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/model/BasePageParam.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

class MainManager;

void OpenGroupInfo(MainManager& manager, int groupId);
void OpenGroupChat(MainManager& manager, int groupId, FadeType fade);

// Judges the answer to a change of a guild. A player who has lost the right to it is then led to the guild's page.
TaskOf<bool> CoJudgeOrLeave(Ref<MainManager> manager, int groupId, GroupConst result);

} // namespace game
