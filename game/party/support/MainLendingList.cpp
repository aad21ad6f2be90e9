/*
 * Draws each lending place as lent, empty or locked, and leads from there to the page that changes
 * it or to the summon's details. CoInit compares every node's index with the rank's limit and
 * hands it either a master id or the rank that it needs. The node then picks its look through
 * Dress, which all three states share. A summon whose details lead to another page is kept in the
 * cookie, so that they can open again on the way back.
 */
#include "game/party/support/MainLendingList.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"
#include "game/model/Summon.h"
#include "game/party/LocalParty.h"
#include "game/party/support/MainLendingChange.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/units/detail/SummonDetailWindow.h"

namespace game {

using LendType = MainLendingList::LendType;

REGISTER(MainLendingList)
REGISTER(MainLendingListNode)

void MainLendingList::Init(PageParam param)
{
    InitStaging();
    Run(CoInit(std::move(param)));
}

Task MainLendingList::CoInit(PageParam param)
{
    for (int id = 0; id < std::ssize(nodeLend); ++id) {
        // The limit is itself an open place: with a limit of 2 the indexes 0, 1 and 2 are open.
        // For these lendingsId must have an entry, or at() throws.
        if (id <= Utils::GetLendLimit())
            nodeLend[id]->Set(*mainManager->poolManager, Share::Get().param.userInfo.lendingsId.at(id));
        else
            nodeLend[id]->SetNotRelease(Common::LEND_RELEACE_RANK.at(id));
    }
    co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    // Cleared on every entry but used only on a return, so that an id left from an earlier visit
    // doesn't open a window later.
    const int lookedAt = std::exchange(Main::EditCookie<Cookie>().detailSummonMId, 0);
    if (lookedAt != 0 && param->pageState == PageState::BACK_PAGE)
        OpenDetail(lookedAt);
    BasePageStagind::Init(param);
}

void MainLendingList::OnClickChange(int id)
{
    PlaySound("OK2");
    // The cookie has to be set before the page changes, since the next page learns from it which
    // place to fill.
    Main::SetCookie(MainLendingChange::Cookie{.lendId = id});
    mainManager->main->SetPage(SubPage::LendingChange);
}

void MainLendingList::OnPressSummon(int id)
{
    // 0 means that there is no summon to show.
    if (const int masterId = nodeLend.at(id)->MasterId())
        OpenDetail(masterId);
}

void MainLendingList::OpenDetail(int masterId)
{
    const auto transSummonDetail = [this](int masterId, SummonDetailTransition type) {
        Main::SetCookie(Cookie{.detailSummonMId = masterId});
        Utils::TransPageBySummonDetail(*mainManager, masterId, type);
    };
    mainManager->mainShare->Get<SummonDetailWindow>()->OpenSummonDetailWindow(
        masterId, *mainManager, {}, Guard(this, transSummonDetail));
}

void MainLendingListNode::Set(MainPoolManager& pool, int masterId)
{
    const auto icon = PartyEdit::PartyLocalSummon::Get(masterId, 0);
    Draw(pool, icon);
    if (icon.masterId == 0) {
        Dress(LendType::NOT_SET);
        return;
    }
    Summon summon;
    Utils::SetParamSummon(summon, masterId);
    // The cast works because LendType begins with the elements; they must keep the order of the
    // summon's own element enum. Dress also clears the texts, so these are set after it.
    Dress(static_cast<LendType>(summon.element));
    // With arousal 2 the name ends in "+2"; with 0 it stands alone.
    textName->text = summon.arousal > 0 ? fmt::format("{}+{}", summon.name, summon.arousal) : summon.name;
    textDesc->text = summon.treaty.description;
}

void MainLendingListNode::SetNotRelease(int neededRank)
{
    DrawBlank();
    Dress(LendType::NOT_RELEASE);
    textReleaseInfo->text = fmt::format("ランク{}で開放", neededRank);
}

void MainLendingListNode::Dress(LendType type)
{
    textName->text = textDesc->text = "";
    // The table needs a sprite for each LendType, nine in all, as NOT_RELEASE is index 8. A
    // shorter one throws here.
    imageElement->sprite = sprsLendTab.at(static_cast<size_t>(type));
    SetActive(objEmpty, type == LendType::NOT_SET);
    SetActive(objUnOpen, type == LendType::NOT_RELEASE);
    // An empty place keeps its button, for that is how it gets a summon.
    buttonChange->SetInteravtable(type != LendType::NOT_RELEASE);
}

} // namespace game
