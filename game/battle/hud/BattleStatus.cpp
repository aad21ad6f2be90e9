/*
 * Shows an actor's status entries as pages of icons and its ailments as one picture at a time.
 * Refresh clears both for a fallen actor; otherwise it hands the same time step to the two
 * displays, which move on through TakeTurns, each with its own index and timer. The entries are
 * read afresh from the actor on each refresh, while the list of ailments is carried over so that
 * it keeps their order of arrival.
 */
#include "game/battle/hud/BattleStatus.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BattleSprites.h"
#include "game/battle/hud/BattleStatusIcon.h"
#include "game/battle/rules/StatusRules.h"
#include "game/ui/gauges/GaugeGeneral.h"

namespace game {

REGISTER(BattleStatus)

namespace {

using SkillParam::StatusType;
using enum SkillParam::StatusType;

constexpr float TURN_SECONDS = 1; // for a page of icons, and for an ailment

// Those that come together are shown in this order.
constexpr StatusType AILMENTS[] = {CURSE, BLEEDING, INSECT_POISON, WEAKNESS, BURN, FREEZE, LACERATION, DEPRESSION,
    PARALYSIS, SLEEP, POISON, SILENT, PHANTOM};

// Moves on to the next of `count` things when its time has come.
void TakeTurns(size_t& present, size_t count, float& time, float seconds)
{
    time += seconds;
    if (time > TURN_SECONDS) {
        // Drops the excess instead of carrying it over, so one call moves on by one at most,
        // however long the frame was.
        time = 0;
        ++present;
    }
    // Wraps round after the last, and also catches a count that has shrunk since the last call.
    // With nothing to show, the index rests at 0.
    if (present >= count)
        present = 0;
}

} // namespace

void BattleStatus::Clear()
{
    for (BattleStatusIcon* icon : icons)
        icon->Clear();
    ailmentList.clear();
    Hide(ailmentImage);
}

void BattleStatus::ParentReplace()
{
    for (BattleStatusIcon* icon : icons)
        icon->Host().SetParent(groupBuff);
}

void BattleStatus::Refresh(const BattleCharaObj& actor)
{
    if (!actor.IsAlive())
        return Clear();
    // A pause stops the turning of pages, but the icons are still brought up to date.
    const float seconds = Manager().IsPause() ? 0 : Clock::Delta();
    ShowIcons(actor, seconds);
    AilmentImageShowHide(actor, seconds);
}

void BattleStatus::ShowIcons(const BattleCharaObj& actor, float seconds)
{
    // Only the first `count` pointers are ever set, so nothing beyond them may be read.
    std::array<const BattleClass::BuffStatus*, BattleClass::BuffStatusArray::SLOT_COUNT> shown;
    size_t count = 0;
    for (const auto& entry : actor.chara->status.buffStatusArray.status) {
        if (entry.statusType != NONE && !StatusRules::IsHidden(entry, actor))
            shown[count++] = &entry;
    }
    // Rounds up to whole pages: 7 entries on 6 icons make (7 + 5) / 6 = 2 pages, and the second
    // shows one icon and clears five.
    TakeTurns(nowPage, (count + icons.size() - 1) / icons.size(), iconChangeTime, seconds);

    size_t index = nowPage * icons.size();
    for (BattleStatusIcon* icon : icons) {
        if (index < count)
            icon->IconUpdate(*shown[index++]);
        else
            icon->Clear();
    }
}

void BattleStatus::AilmentImageShowHide(const BattleCharaObj& actor, float seconds)
{
    for (const StatusType ailment : AILMENTS) {
        // A negative result means that the actor doesn't have the ailment.
        if (actor.chara->status.buffStatusArray.StatusCheckAll(ailment) < 0)
            std::erase(ailmentList, ailment);
        else if (!std::ranges::count(ailmentList, ailment))
            ailmentList.push_back(ailment);
    }
    SetActive(ailmentImage, !ailmentList.empty());
    if (ailmentList.empty()) {
        // The next ailment to come then starts with a full turn.
        nowAilment = 0;
        ailmentTime = 0;
        return;
    }
    TakeTurns(nowAilment, ailmentList.size(), ailmentTime, seconds);
    ShowAilment(actor, ailmentList[nowAilment]);
}

void BattleStatus::ShowAilment(const BattleCharaObj& actor, StatusType ailment)
{
    const int stacks = StatusRules::StackCount(*actor.chara, ailment);
    ailmentImage->sprite = BattleSprites::OfAilment(ailment);
    // An ailment without stacks shows its picture alone, with no number.
    SetActive(sickStackNumber, stacks > 0);
    sickStackNumber->text = std::to_string(stacks);
}

} // namespace game
