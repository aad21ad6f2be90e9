/*
 * Asks the two questions and hands each answer to the callback given at opening, which is kept
 * until the window closes. The difficulty window reads the player's role as it opens, so the
 * caller must have set it by then. On a press it looks the quest up again from the boss id of that
 * opening and the difficulty pressed.
 */
#include "game/multiplayer/union/boss/CoopSelectWindows.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/multiplayer/union/boss/UnionBossWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"

namespace game {
namespace {

using namespace UnionBattle;

// An id of 0 or an amount of 0 asks for nothing, so it can't be lacking.
bool Lacks(const ItemInfo& item)
{
    return item.id != 0 && item.num > 0 && !Utils::HasItem(item);
}

// Empty if nothing stands in the way.
std::string Obstacle(const UnionQuest& quest, bool isHost)
{
    // The first obstacle wins: at rank 20 where 30 is needed, the text names RANK30 even if items
    // are missing too. A guest is never stopped for items.
    if (quest.questId == 0)
        return "選択できません";
    if (Share::Get().param.userInfo.Rank() < quest.needRank)
        return fmt::format("ランクが足りません\n開放条件: RANK{}以上", quest.needRank);
    return isHost && (Lacks(quest.needItem1) || Lacks(quest.needItem2)) ? "消費アイテム不足" : "";
}

} // namespace

REGISTER(CoopModeSelectWindow)
REGISTER(CoopDifficultySelectNode)
REGISTER(CoopDifficultySelectWindow)

void CoopModeSelectWindow::Open(int unionId, Callback<Mode> closed)
{
    closedAction = std::move(closed);
    UIWindowBase::Open();
    banner->Draw(unionId);
}

void CoopModeSelectWindow::Answer(Mode mode)
{
    PlaySound(mode == Mode::None ? soundClose : "OK2");
    Close([this, mode] { closedAction(mode); }, false);
}

void CoopDifficultySelectNode::UpdateNode(MainManager& manager, const UnionQuest& quest, bool isHost)
{
    Host().SetActive(quest.questId != 0);
    // Costs are shown as losses: a need of 3 reads -3. An id of 0 hides its view.
    item1->Draw(manager, quest.needItem1.id, std::to_string(-quest.needItem1.num));
    item2->Draw(manager, quest.needItem2.id, std::to_string(-quest.needItem2.num));
    ap->text = std::to_string(-quest.needAp);
    warningText->text = Obstacle(quest, isHost);
    // The warning text decides the lock: only an empty one leaves the button usable.
    button->SetInteravtable(warningText->text.empty());
    SetActive(alpha, !warningText->text.empty());
}

void CoopDifficultySelectWindow::Open(int unionId, MainManager& manager, Callback<Choice> closed)
{
    bossId = unionId;
    closedAction = std::move(closed);
    UIWindowBase::Open();
    bossWindow->DrawAll(manager, {.unionId = unionId});
    bossWindow->ChangeBannerLimited(false);
    bossWindow->ChangeBannerItem(showsStock);
    const bool isHost = MainUnion::Get(*manager.main).myself.IsHost();
    // The place in `nodes` is the difficulty: the first node gets the value 0, the second 1, so
    // their order must follow the enumeration.
    for (int difficulty = 0; const auto& node : nodes)
        node->UpdateNode(manager, UnionQuest::Find(unionId, static_cast<Difficulty>(difficulty++)), isHost);
}

void CoopDifficultySelectWindow::OnClickClose()
{
    Close([this] { closedAction(std::nullopt); });
}

void CoopDifficultySelectWindow::OnClickNode(Difficulty difficulty)
{
    PlaySound("OK2");
    Close([this, difficulty] { closedAction(UnionQuest::Find(bossId, difficulty)); }, false);
}

} // namespace game
