/*
 * Copies one chest per drop from a template, opens them in order and then shows the queued
 * pop-ups. ResultBooty::SetParam must come first, since the staging walks the chests and the booty
 * that it stores. CoStaging waits for each chest and each window in turn, and dragging stays off
 * until the row is back at its start. Each chest keeps its own drop, from which the rare reveal is
 * chosen.
 */
#include "game/result/contents/ResultBooty.h"

#include "engine/controls/ScrollView.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Rewards.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/duplicate/SummonAutoGrowWindow.h"
#include "game/growth/duplicate/UnitAutoGrowWindow.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/result/windows/RareDropStaging.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {
namespace {

using KindParam::Category;

constexpr auto ANIM_BOOTY_DEFAULT = "T_Chest_Default", ANIM_BOOTY_OPEN = "T_Chest_g",
               ANIM_BOOTY_OPENEND = "T_Chest_OpenEnd";
constexpr float ANIM_TIME_LID = 0.3f, ANIM_TIME_OPEN = 0.46f; // the lid flies up; the reward shows
constexpr int FRAMES_A_SKIPPED_CHEST = 2;
constexpr float SCROLL_SECONDS = 0.2f;

Task CoAnnounceFirstChara(int unitId)
{
    const UnitListData& unit = Tables().GetUnitListDataTable().At(unitId);
    co_await CommonDialog().PresetOpenOk(Common::COMMON_TITLE,
        fmt::format("{} {} 1体{}", NameOf(unit.rarity), unit.unit_name, Utils::GetDropCharaMessage(unitId)));
}

} // namespace

REGISTER(ResultBootyNode)
REGISTER(ResultBooty)

void ResultBootyNode::SetParam(MainPoolManager& pool, const ResultDropParam& drop)
{
    param = drop;
    // The colour is the index into both sprite lists, so each list needs an entry for it, in the
    // enum's order.
    imageTreasure->sprite = sprTreasure.at(static_cast<size_t>(drop.treasureColor));
    imageTreasureOpen->sprite = sprTreasureOpen.at(static_cast<size_t>(drop.treasureColor));
    SetActive(rootNew, drop.isNew);
    SetActive(special, drop.typeSpecial != ResultSpecialDropType::NORMAL);
    // Set even when the label is hidden, so specialNames needs an entry for NORMAL too.
    textSpecial->text = specialNames.at(ToInt(drop.typeSpecial));
    textStack->text = fmt::format("×{}", drop.stock);
    icon->UpdateIcon(pool, drop.typeDrop, drop.dropId);
    animBooty->Play(ANIM_BOOTY_DEFAULT);
}

bool ResultBootyNode::FlagRareStaging() const
{
    const bool isChara = param.typeDrop == Category::Unit || param.typeDrop == Category::Summon;
    // Strictly above SR: a new SR unit opens like any other chest, and so does a duplicate of a
    // higher rarity.
    return isChara && param.isNew && param.rarity > RarityParam::Rarity::SR;
}

void ResultBooty::SetParam(BootyParam param, TitleType typeTitle)
{
    NoteParam();
    booty = std::move(param);
    textTitle->text = titles.at(static_cast<size_t>(typeTitle));
    SetActive(objNone, booty.listDrop.empty());
    scrollBooty->SetEnabled(false);
    scrollBooty->content->anchoredPosition.x = 0;

    // The pooled icons go back before their chests are destroyed, or they would be lost along with
    // them.
    Manager().poolManager->ReleaseFrom(*scrollBooty->content);
    DestroyChildren(*scrollBooty->content);
    bootyNodes.clear();
    for (const ResultDropParam& drop : booty.listDrop) {
        ResultBootyNode& chest = Copy(*baseBootyNode, scrollBooty->content);
        chest.SetParam(*Manager().poolManager, drop);
        chest.onPress = [this, drop] { onPressBooty(drop); };
        bootyNodes.push_back(chest);
    }
}

Task ResultBooty::CoStaging()
{
    co_await CoDelay();
    for (const Ref<ResultBootyNode>& chest : bootyNodes) {
        co_await CoOpenChest(chest);
        co_await CoDelay(chestDelay);
    }
    for (const BootyParam::WindowParam& window : booty.listWindow)
        co_await CoEngulf(CoOpenWindow(window));
    // Awaited, unlike the scroll in BringIntoView, so the player can't drag the row while the
    // tween still moves it.
    co_await ScrollTo(0); // where the best are
    scrollBooty->SetEnabled(true);
}

Task ResultBooty::CoOpenChest(Ref<ResultBootyNode> chest)
{
    if (IsSkipped())
        co_await Frames(FRAMES_A_SKIPPED_CHEST);
    BringIntoView(chest->Host());
    const Ref<AnimatorWrapper> anim = chest->animBooty;
    anim->Play(ANIM_BOOTY_OPEN);
    co_await CoWaitFor(anim, ANIM_TIME_LID);
    PlaySound("OpenTreasure_2");
    if (chest->FlagRareStaging()) {
        co_await CoWaitFor(anim, ANIM_TIME_OPEN);
        // The opening is held here for the reveal, then taken up again from the same point.
        anim->Pause();
        co_await CoEngulf(RareDropStaging::CoReveal(Manager(), chest->param.typeDrop, chest->param.dropId));
        anim->Play(ANIM_BOOTY_OPEN, 1, 0, ANIM_TIME_OPEN);
    }
    co_await CoWaitFor(anim);
    anim->Play(ANIM_BOOTY_OPENEND);
}

// With a glimpse of the next, if there is one.
void ResultBooty::BringIntoView(const Object& chest)
{
    const Object& row = *scrollBooty->content;
    // Half a chest's width is added beyond the right edge, but not past the row's end. With a
    // viewport of 600, a row of 1000 and chests of 100, a right edge at 700 gives 750 and an
    // offset of -150; the last chest, at 1000, gives -400 and leaves no gap. An edge at 300 gives
    // +250, which the min below turns into 0.
    const float end = std::min(chest.RectIn(row).Max().x + chest.Width() / 2, row.Width());
    const float offset = scrollBooty->Viewport().Width() - end;
    ScrollTo(std::min(offset, 0.0f));
}

Tween ResultBooty::ScrollTo(float offset)
{
    Object& row = *scrollBooty->content;
    // Stopped before the comparison, so that an older scroll can't carry the row on from a
    // position that already matches.
    Tweens::StopAll(row);
    if (row.anchoredPosition.x == offset)
        return {};
    return Tweens::To(row, Property::X, offset, {.seconds = SCROLL_SECONDS, .ease = Ease::OutQuad});
}

Task ResultBooty::CoOpenWindow(BootyParam::WindowParam window)
{
    // The index counts within the list that the type selects, not among the windows.
    switch (window.typeWindow) {
        using enum BootyParam::WindowType;
    case FIRST_CHARA: return CoAnnounceFirstChara(booty.listFirstChara.at(window.index));
    case UNIT_GROW: return UnitAutoGrowWindow::CoShow(Manager(), booty.listUnitGrow.at(window.index), false);
    case SUMMON_GROW: return SummonAutoGrowWindow::CoShow(Manager(), booty.listSummonGrow.at(window.index), false);
    }
    return {};
}

void ResultBooty::onPressBooty(const ResultDropParam& drop)
{
    if (StateStaging() == StagingState::EXIT)
        Run(CoOpenRewardDetail(Manager(), drop.typeDrop, drop.dropId));
}

} // namespace game
