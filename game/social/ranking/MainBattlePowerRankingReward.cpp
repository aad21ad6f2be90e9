/*
 * Shows which rewards the bands of places earn, beside the player's own row. The server's reply
 * gives that row, the round number and the period, while the bands come from the tables. CoLoad
 * fills the head first and then rebuilds the list, where AddBand copies a template row and hands
 * its cells their rewards.
 */
#include "game/social/ranking/MainBattlePowerRankingReward.h"

#include "engine/controls/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/data/kinds/SubPage.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/events/PowerRankingMessages.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/social/ranking/MainBattlePowerRankingNode.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/page_inputs/BattlePowerRankingPageParam.h"

namespace game {

REGISTER(MainBattlePowerRankingRewardNode)
REGISTER(MainBattlePowerRankingReward)

void MainBattlePowerRankingRewardNode::UpdateNode(const RankingReward& reward, MainManager& manager)
{
    // The reward and the manager are kept because OnClickIcon needs them later to open the detail.
    param = reward;
    mainManager = &manager;
    icon->UpdateIcon(*manager.poolManager, reward.type, reward.mid);
    textRewardInfo->text = fmt::format("{}×{}", GetRewardName(reward.type, reward.mid), reward.num);
}

Task MainBattlePowerRankingRewardNode::OnClickIcon()
{
    co_await CoOpenRewardDetail(mainManager, param.type, param.mid);
}

Task MainBattlePowerRankingReward::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    const auto reply = co_await AskServer(SendTotalPowerRanking{});
    nodeSelf->UpdateNode(reply->param.self, *mainManager);
    ShowTitle(fmt::format("第{}回戦闘力ランキング", reply->param.info.openId));
    textPeriod->text = PeriodText(reply->param.info);

    // Rows of an earlier load go first, or they would stand beside the new ones. bandTemplate is
    // copied afterwards, so it must not lie inside the content.
    DestroyChildren(*scroll->content);
    for (const BattlePowerRankingRewardData& band : Tables().GetBattlePowerRankingRewardData())
        AddBand(band);
    scroll->SetOffset({0, 0});
}

void MainBattlePowerRankingReward::AddBand(const BattlePowerRankingRewardData& band)
{
    Object& row = Copy(*bandTemplate, scroll->content);
    row.At<Text>("TextTitle").text = band.upper_val != band.need_val
        ? fmt::format("{}位　〜　{}位", band.upper_val, band.need_val)
        : fmt::format("{}位", band.need_val);
    const auto cells = row.AllBelow<MainBattlePowerRankingRewardNode>();
    // The loop goes by the template's cells, which must be enough for the longest band. With five
    // cells and three rewards, the last two are hidden.
    for (size_t index = 0; index < cells.size(); ++index) {
        SetActive(cells[index], index < band.listReward.size());
        if (index < band.listReward.size())
            cells[index]->UpdateNode(band.listReward[index], *mainManager);
    }
}

void MainBattlePowerRankingReward::OnClickOldRanking()
{
    PlaySound("OK2");
    const auto param = std::make_shared<BattlePowerRankingPageParam>();
    // With OLD, the ranking page opens at the top of the list instead of at the player's own
    // place.
    param->typeRanking = RankingType::OLD;
    mainManager->main->SetPage(SubPage::BattlePowerRanking, param, FadeType::Page);
}

} // namespace game
