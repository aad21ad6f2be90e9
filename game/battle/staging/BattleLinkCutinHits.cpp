// The display of a Tandem's hits, on the field.
#include "game/battle/staging/BattleLinkCutin.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleTandemDamage.h"
#include "game/battle/staging/Stagehands.h"

namespace game {

using namespace Stagehands;

namespace {

constexpr int PLACES = BattleTandemDamage::NUMBERS_IN_ROW;
constexpr double LONGEST_WAIT = 3;

// A slot beyond what the skill filled gives an empty list or 0, so the display can run without
// checks of its own.
template <class T>
T OfSlot(const std::vector<T>& list, int slot)
{
    return slot >= 0 && slot < std::ssize(list) ? list[slot] : T();
}

// Counts a display for as long as its task lives, however that ends.
class Counted {
public:
    Counted(Ref<Component> owner, int& count) : owner(std::move(owner)), count(++count) {}
    Counted(const Counted&) = delete;
    ~Counted()
    {
        // The counter is a field of the owner, so it may be touched only while the owner still
        // exists.
        if (owner)
            --count;
    }

private:
    Ref<Component> owner;
    int& count;
};

} // namespace

Task BattleLinkCutin::CoDamageHit(Ref<BattleCharaObj> charaObj, Ref<BattleCharaObj> selfCharaObj, bool isMoveStop,
    bool element, bool elementWeak, int partsIdx)
{
    using Type = BattleNumber::Type;
    // Keeps `displays` above 0 until this task ends, which is what CoDamaging watches.
    const Counted counted(this, displays);
    const bool isPart = partsIdx != -1;
    const int slot = charaObj->selfIndex, total = OfSlot(amountDamage, slot);
    const std::vector<int> hits = OfSlot(isPart ? partsDamageList : damageList, slot);
    // Three hits take 4 steps, the last for the total. A single hit on the whole monster takes 1,
    // which shows the total at once; on a part it takes 2, and the last shows no number. With no
    // hits there is 1 step.
    const int steps = static_cast<int>(hits.size()) + (hits.size() != 1 || isPart);
    const Type typeOfHits = elementWeak ? Type::RESIST : element ? Type::WEAK : Type::NORMAL;
    const Ref<BattleTandemDamage> display = TheBattle().tandemDamage;
    const BattleTandemDamage::Row row =
        display->tandemNumArray.at((isPart ? partsIdx : slot) % BattleTandemDamage::ROWS);

    Cameras().camera->SetCullingMask(true, true, true, true);
    display->SetPosition(total);
    for (int step = 0; step < steps; ++step) {
        const bool last = step == steps - 1;
        if (!last || !isPart) {
            row[step % PLACES]->SetType(last ? Type::TOTAL_DAMAGE : typeOfHits);
            row[step % PLACES]->Play(last ? total : hits[step], last);
        }
        Cameras().Shake(0.2f, 0.06f);
        Run(CoDamage(charaObj, step % PLACES));
        if (BattleUtils::IsReaction(*charaObj))
            charaObj->motion->Play(BattleMotion::DAMAGE);
        TheBattle().DamageSound(*charaObj, selfCharaObj, isMoveStop, total);
        // A single hit has nothing to space out, so on a part both its steps run without a pause.
        if (hits.size() != 1)
            co_await Seconds(display->interval);
        // Places are reused in turn, so the one that the next step takes is cleared first.
        Hide(row[(step + 1) % PLACES]);
    }
    // Out of the flinch, which a single hit has only just begun.
    charaObj->motion->PlayCrossFadeIdle(BattleMotion::IDLE, false, charaObj->motion->damageTime / 2);
    co_await Seconds(row.front()->GetTime());

    for (BattleTandemNumber* number : row)
        Hide(number);
    for (Object* hit : bigDamageHitObj)
        Hide(hit);
    // The fourth layer stays on while the staging still owns the layers, as it must restore them
    // itself.
    if (!cullingMaskRestore && !(Manager().isTutorial2 && BattleUtils::CheckAnnihilation(TheBattle().Monsters())))
        Cameras().camera->SetCullingMask(true, true, true, false);
}

Task BattleLinkCutin::CoDamage(Ref<BattleCharaObj> monster, int place)
{
    co_await NextFrame();
    Object* hit = bigDamageHitObj[place];
    if (!hit || !monster->hitObject)
        co_return;
    hit->SetWorldPosition(monster->hitObject->WorldPosition());
    // Hits in all but the last place are nudged by up to 0.1 on each axis, so that they don't
    // cover each other exactly.
    if (place != PLACES - 1) {
        hit->anchoredPosition.x += BattleUtils::RandomFloat(-0.1f, 0.1f);
        hit->anchoredPosition.y += BattleUtils::RandomFloat(-0.1f, 0.1f);
    }
    // The object may still be on show from an earlier step; hiding it first lets it appear anew.
    Hide(hit);
    Show(hit);
}

Task BattleLinkCutin::CoDamaging()
{
    // One counter serves the displays of all monsters, so the wait ends with the last of them, or
    // at this deadline.
    const double end = Clock::Time() + LONGEST_WAIT;
    co_await While([&] { return displays > 0 && Clock::Time() <= end; });
}

} // namespace game
