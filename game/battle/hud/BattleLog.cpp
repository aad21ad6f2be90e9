/*
 * Queues announcements and shows them one by one on a single banner. Add starts the announcing
 * task if none is running, and the task goes on until the queue is empty, so entries added
 * meanwhile are picked up by it. Clear stops the task before it empties the queue the task reads
 * from.
 */
#include "game/battle/hud/BattleLog.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/data/records/battle/MonsterData.h"

namespace game {

REGISTER(BattleLog)

namespace {

constexpr size_t LONG_QUEUE = 3;

}

void BattleLog::Add(BattleCharaObj* charaObj, std::string name, std::string msg, Priority)
{
    logList.push_back({charaObj, std::move(name), std::move(msg)});
    if (announcing.HasEnded())
        announcing = Run(CoAnnounce());
}

void BattleLog::Clear()
{
    announcing.Stop();
    logList.clear();
    Hide(banner);
}

Task BattleLog::CoAnnounce()
{
    while (!logList.empty()) {
        // Entries added in the same frame get into the queue before its length chooses the clip
        // below.
        co_await NextFrame();
        co_await While([this] { return FindManager() && IsTandemEntered(); }); // whose cut-in would hide it
        Set(logList.front());
        Show(banner);
        // The entry on show is still in the queue and counts: of three entries the first plays
        // BossLog, the last two BossLog2.
        co_await banner->CoPlay(logList.size() < LONG_QUEUE ? "BossLog2" : "BossLog");
        Hide(banner);
        logList.pop_front();
    }
}

void BattleLog::Set(const Log& log)
{
    const BattleCharaObj* actor = log.charaObj;
    monsterImage->texture = actor ? actor->cutInTexture : nullptr;
    monsterImage->Host().anchoredPosition.x = actor && actor->mdata ? actor->mdata->face_offset_x : 0;
    SetActive(monster, monsterImage->texture != nullptr);
    banner->Host().anchoredPosition.y = FindManager() && Fight().IsSingleBoss() ? aboveBossPanel : 0;
    nameText->text = log.name;
    text->text = log.msg;
}

} // namespace game
