/*
 * Keeps the members' records in the shared state and paints a box for each from them. Enter must
 * come first, since it settles which slot is this player's; Update then takes the other members
 * from the server and this player from the local party. Cheers are noticed by comparing each
 * member's count with the one last seen, and heal the local party. A stamp rests in its member's
 * record until OtherUserStamp takes it out.
 */
#include "game/battle/hud/coop/UnionMembers.h"

#include "engine/base/Clock.h"
#include "engine/format/Utf16.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/models/ModelLooks.h"

#include <ranges>

namespace game {

REGISTER(BattleUnionInfo)
REGISTER(UnionMembers)

namespace {

using namespace BattleUtils;

constexpr float ICON_SECONDS = 2, STAMP_PAUSE = 0.1f;
constexpr int CHEER_PERCENT = 10;
constexpr int LONGEST_NAME = 16;

UserUnion& Member(int slot)
{
    // `at` does not put up with a slot outside the array, so the indices in the server's lists
    // pass IsSlot before they get here.
    return Share::Get().param.mainToGame.unionParam.userUnionArray.at(slot);
}

bool HasRetired(const UserUnion& member)
{
    return member.entryState == UserUnion::EntryState::Retire || member.connectState == UserUnion::ConnectState::Retire;
}

} // namespace

void BattleUnionInfo::Enter(const std::string& name, bool isSelf)
{
    Show(Host());
    userName->text = Utf16Substring(name, 0, LONGEST_NAME);
    SetActive(selfMark, isSelf);
}

void BattleUnionInfo::SetHpGauge(const UserUnion& member)
{
    const bool hasRetired = HasRetired(member);
    // Out is wider than retired: a disconnected member turns grey but keeps his hp on the gauge,
    // while a retired one shows 0 and the retire picture.
    const bool isOut = hasRetired || member.hp <= 0 || member.connectState == UserUnion::ConnectState::Disconnect;
    // At least 1, so that the clamp's bounds stay in order and the gauge has a range. An hpMax of
    // 0 with 50 hp shows as 1 of 1.
    const int hpMax = std::max(member.hpMax, 1);
    hpGauge->InitGaugeValue(hpMax);
    hpGauge->SetCurrentValue(hasRetired ? 0 : std::clamp(member.hp, 0, hpMax));
    hpGauge->InitGaugeParam();
    Utils::GrayChildren(*body, isOut ? grayscale : nullptr);
    SetActive(retireImage, hasRetired);
}

void BattleUnionInfo::SetSummonCrystal(const UserUnion& member)
{
    for (size_t which = 0; which < member.crystalSpriteIndex.size(); ++which) {
        int index = member.crystalSpriteIndex[which];
        // A summon that is not ready looks spent whatever its element: 3 becomes 6. A place
        // without a summon keeps NO_CRYSTAL and so gets no picture.
        if (index != NO_CRYSTAL && !member.summonStateArray[which])
            index = SPENT;
        const bool hasPicture = index >= 0 && index < std::ssize(crystalSprite);
        crystalImage.at(which)->SetEnabled(hasPicture);
        crystalImage[which]->sprite = hasPicture ? crystalSprite[index] : nullptr;
    }
}

void BattleUnionInfo::SetIcon()
{
    iconTime = ICON_SECONDS;
    Show(iconImage);
}

void BattleUnionInfo::OnUpdate()
{
    // The subtraction happens only while time is left, so the icon is hidden once, in the frame
    // that crosses zero. Another SetIcon before that starts the two seconds anew.
    if (iconTime > 0 && (iconTime -= Clock::Delta()) <= 0)
        Hide(iconImage);
}

int UnionMembers::SelfIndex()
{
    return Share::Get().param.mainToGame.unionParam.selfIndex;
}

int UnionMembers::GetCrystalIndex(int summonId)
{
    const SummonListData* row = summonId != 0 ? Tables().GetSummonListDataTable().Find(summonId) : nullptr;
    if (!row)
        return BattleUnionInfo::NO_CRYSTAL;
    const int element = static_cast<int>(row->element);
    // An element of 6 or more must not pass for the spent picture, so whatever lies outside 0 to 5
    // becomes UNKNOWN_ELEMENT.
    return element >= 0 && element < BattleUnionInfo::SPENT ? element : BattleUnionInfo::UNKNOWN_ELEMENT;
}

void UnionMembers::Enter(const ReceiveCoopStart& reply)
{
    // Set before the loop, which asks SelfIndex for the mark on this player's box. An index out of
    // range falls back to the host's slot.
    Share::Get().param.mainToGame.unionParam.selfIndex = IsSlot(reply.selfIndex) ? reply.selfIndex : 0;
    for (const auto& told : reply.userInfoList) {
        if (!IsSlot(told->index))
            continue;
        UserUnion& member = Member(told->index);
        member.entry = true;
        member.hp = member.hpMax = told->hpMax;
        member.summonIdArray = {told->summonIdDeck, told->summonIdSupport};
        member.crystalSpriteIndex = {GetCrystalIndex(told->summonIdDeck), GetCrystalIndex(told->summonIdSupport)};

        BattleUnionInfo& box = *unionInfoArray.at(told->index);
        box.Enter(told->name, told->index == SelfIndex());
        box.SetHpGauge(member);
        box.SetSummonCrystal(member);
    }
    // Replaces the full hp given above with what the local party really has.
    SetMyuser();
}

void UnionMembers::Update(const SharedList<ReceiveCoopUpdate::OtherUserInfo>& others)
{
    for (const auto& told : others | std::views::take(SLOTS)) {
        // This player's entry is skipped, because the local battle is the source for his own
        // record.
        if (IsSlot(told->index) && told->index != SelfIndex())
            SetOtherUser(*told);
    }
    SetMyuser();
    // Last, because SetOtherUser has just stored the counts that this compares.
    CheckOtherUser();
}

void UnionMembers::SetOtherUser(const ReceiveCoopUpdate::OtherUserInfo& told)
{
    UserUnion& member = Member(told.index);
    member.hp = told.hp;
    member.connectState = told.connectState;
    member.entryState = told.entryState;
    member.summonStateArray = {told.summonDeck, told.summonSupport};
    member.stampId = told.stampId != 0 ? told.stampId : member.stampId; // one may still wait to be shown
    member.cheerCount = told.cheerCount;
    member.damagePoint = told.damage;
    Record().SetCheerCount(told.index, told.cheerCount);
    unionInfoArray.at(told.index)->SetHpGauge(member);
}

void UnionMembers::SetMyuser()
{
    UserUnion& self = Member(SelfIndex());
    const BattleSummon& summon = *Fight().footer->summon;
    self.hp = SafeCast(TotalHp(Fight().Units()));
    self.summonStateArray = {summon.IsReady(0), summon.IsReady(1)};
    self.damagePoint = Record().givenDamage;
    unionInfoArray.at(SelfIndex())->SetHpGauge(self);
}

void UnionMembers::CheckOtherUser()
{
    for (int slot = 0; slot < SLOTS; ++slot) {
        const int cheers = Record().GetCheerCount(slot);
        // The exchange stores the new count while it compares the old one, so a change heals once:
        // 2 followed by 3 heals, and 3 again does nothing. A jump from 1 to 3 also heals once.
        if (slot == SelfIndex() || std::exchange(tmpCheerArray[slot], cheers) == cheers)
            continue;
        for (BattleCharaObj* unit : Fight().Units()) {
            // The share is of each unit's own maximum, so 2500 gives 250. The fallen are passed
            // over, so a cheer raises nobody.
            if (unit->IsAlive())
                BattleCoSkill::RecoveryEffect(SafeCast(WidePercent(unit->chara->hpMax, CHEER_PERCENT)), *unit);
        }
    }
}

void UnionMembers::SetSummonCrystals()
{
    for (int slot = 0; slot < SLOTS; ++slot) {
        const UserUnion& member = Member(slot);
        if (slot == SelfIndex() || (member.entry && member.entryState == UserUnion::EntryState::Battle))
            unionInfoArray.at(slot)->SetSummonCrystal(member);
    }
}

Task UnionMembers::OtherUserStamp()
{
    // Stamps that arrive earlier stay in the records until a later call.
    if (!Fight().defeated->unionBattleInit)
        co_return;
    for (int slot = 0, others = 0; slot < SLOTS; ++slot) {
        co_await Seconds(STAMP_PAUSE);
        if (UserUnion& member = Member(slot); member.entry && slot != SelfIndex()) {
            // The exchange empties the record, so a stamp is handed on once. `others` numbers the
            // entered members without a gap: with this player in slot 1, slots 0, 2 and 3 become
            // 0, 1 and 2.
            if (Fight().coUnion->stamp->OtherUserStamp(others++, NameOf(slot), std::exchange(member.stampId, 0)))
                unionInfoArray.at(slot)->SetIcon();
        }
        co_await Seconds(STAMP_PAUSE);
    }
}

std::string UnionMembers::NameOf(int slot) const
{
    return unionInfoArray.at(slot)->userName->text;
}

bool UnionMembers::IsAnotherFighting() const
{
    // The connection is not asked about, so a disconnected member with hp left still counts as
    // fighting.
    return std::ranges::any_of(std::views::iota(0, SLOTS), [](int slot) {
        const UserUnion& member = Member(slot);
        return slot != SelfIndex() && member.entry && member.hp > 0 && !HasRetired(member);
    });
}

} // namespace game
