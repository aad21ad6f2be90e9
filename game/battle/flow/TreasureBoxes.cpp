/*
 * Keeps a monster's boxes in fixed slots and takes each from hidden to counted in a task of its
 * own. CoDrops marks the filled slots as falling and starts CoDrop for them; that plays the fall,
 * idles until the monsters are dead, and hands over to CoCollect, which sends the box to its
 * counter and raises the number in the battle's record. A slot is emptied at the very end, so
 * FallingCount covers the whole way.
 */
#include "game/battle/flow/TreasureBoxes.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleResource.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleIcon.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/staging/BattleDropCurve.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/sound/SoundManager.h"

#include <numeric>

namespace game {

REGISTER(TreasureBoxes)

namespace {

constexpr float BoxScale = 0.8f; // outside co-op battles
// Width in x and depth in z of one layout step.
constexpr Vec2 BOX_UNIT{0.13f, 0.1f};
constexpr float FALL_INTERVAL = 0.07f;
constexpr int MOVING_IDLE = 1, RARE_GLOW = 2; // motions

// In box units, by the number of boxes.
const std::vector<Vec2> LAYOUTS[] = {
    {{0, 0}},
    {{-.5f, 0}, {.5f, 0}},
    {{-.5f, 0}, {.5f, 0}, {0, 1}},
    {{-.5f, 0}, {.5f, 0}, {0, 1}, {0, -1}},
    {{-.5f, 0}, {.5f, 0}, {-.5f, -1}, {.5f, -1}, {0, 1}},
    {{-1, 0}, {1, 0}, {.5f, -1}, {.5f, 1}, {-.5f, 1}, {-.5f, -1}},
    {{0, 0}, {-1, 0}, {1, 0}, {.5f, -1}, {-.5f, 1}, {-.5f, -1}, {.5f, 1}},
    {{-1, 0}, {1, 0}, {-.5f, 1}, {-.5f, -1}, {.5f, -1}, {.5f, 1}, {0, -2}, {0, 2}},
    {{0, 0}, {1, 0}, {-1, 0}, {-.5f, -1}, {.5f, 1}, {.5f, -1}, {-.5f, 1}, {0, -2}, {0, 2}},
    {{0, 0}, {1, 0}, {-1, 0}, {-.5f, -1}, {.5f, 1}, {.5f, -1}, {-.5f, 1}, {0, 2}, {-1, 2}, {1, 2}},
};
// Holds CAPACITY places, so cutting it to a count never has to invent one. The places near the
// middle come first.
const std::vector<Vec2> WIDE_LAYOUT{{0, 0}, {1, 0}, {-1, 0}, {.5f, -1}, {-.5f, 1}, {-.5f, -1}, {.5f, 1}, {-1.5f, -1},
    {1.5f, 1}, {1.5f, -1}, {-1.5f, 1}, {0, -2}, {0, 2}, {-1, -2}, {1, 2}, {-1, 2}, {1, -2}, {2, 0}, {-2, 0}, {2, -2},
    {-2, -2}, {2, 2}};

float Scale()
{
    return BattleUtils::IsCoop() ? 1 : BoxScale;
}

const char* SoundOf(BoxKind kind)
{
    // Purple must be asked for first, since it also lies above Gold. Red shares the sound of Gold.
    if (kind == BoxKind::Purple)
        return "TreasureRainbow";
    return kind >= BoxKind::Gold ? "TreasureGold" : "TreasureNormal";
}

} // namespace

std::vector<Vec2> TreasureBoxes::Layout(int count)
{
    // A count of 0 has to go this way too, as it would index LAYOUTS at -1. It ends as an empty
    // list.
    const bool isWide = BattleUtils::IsCoop() || count < 1 || count > std::ssize(LAYOUTS);
    std::vector<Vec2> places = isWide ? WIDE_LAYOUT : LAYOUTS[count - 1];
    places.resize(count);
    // Two boxes outside co-op land at x = 0.5 * 0.13 * 0.8 = 0.052 to either side.
    for (Vec2& place : places)
        place *= BOX_UNIT * Scale();
    return places;
}

// Returns a reference into the record, so callers change the stored number directly. A counter
// above 2 throws.
int& TreasureBoxes::Counted(int counter)
{
    SaveQuestBattle& record = SaveQB();
    return *std::array{&record.treasure0Count, &record.treasure1Count, &record.treasure2Count}.at(counter);
}

void TreasureBoxes::Clear()
{
    // Tasks first: they hold boxes that the next line destroys.
    StopTasks();
    DestroyChildren(Host());
    boxes = {};
}

void TreasureBoxes::Add(BoxKind kind, int motion)
{
    // With no free slot the box is dropped without a word.
    const auto free = std::ranges::find_if(boxes, [](const Box& box) { return !box.object; });
    if (free != boxes.end())
        CreateBox(static_cast<int>(free - boxes.begin()), kind, motion);
}

void TreasureBoxes::CreateBox(int slot, BoxKind kind, int motion)
{
    Object& object = *Kro::Utils::Clone(actor->manager->resource->tresureBoxArray.at(static_cast<int>(kind)), &Host());
    Hide(object);
    // All three axes take the x of the template.
    object.scale = Vec3{object.scale.x * Scale()};
    object.SetLayerBelow(Layer::Monster);
    boxes.at(slot) = {object, kind, motion};
}

void TreasureBoxes::TresureBoxUnion(const ReceiveCoopUpdate::DropCount& dropCount)
{
    Clear();
    Host().scale = Vec3{1};
    // CoDrops hands out the places in slot order, so shuffled slots mix the kinds on the ground.
    std::array<int, CAPACITY> slots;
    std::iota(slots.begin(), slots.end(), 0);
    for (int swaps = 0; swaps < CAPACITY; ++swaps) {
        const int one = Random::Range(0, CAPACITY);
        std::swap(slots[one], slots[Random::Range(0, CAPACITY)]);
    }

    // Shared by all kinds. When the slots run out, the later kinds lose: 15 wood and 10 silver
    // leave room for 7 of the silver.
    int used = 0;
    const auto create = [&](BoxKind kind, int64_t count, int motion) {
        for (; count > 0 && used < CAPACITY; --count)
            CreateBox(slots[used++], kind, motion);
    };
    const std::array counts{dropCount.wood, dropCount.silver, dropCount.gold, dropCount.red, dropCount.purple};
    for (int index = 0; index < std::ssize(counts); ++index) {
        const BoxKind kind{index};
        const int64_t glowing = counts[index][RARE_GLOW];
        // Only gold glows. The glowing boxes of other kinds are made as resting ones, so their
        // number is kept: silver {3, 1, 2} gives 5 resting and 1 moving, while gold {3, 1, 2}
        // gives 3, 1 and 2.
        const bool canGlow = kind == BoxKind::Gold;
        create(kind, counts[index][0] + (canGlow ? 0 : glowing), 0);
        create(kind, counts[index][MOVING_IDLE], MOVING_IDLE);
        create(kind, canGlow ? glowing : 0, RARE_GLOW);
    }
}

int TreasureBoxes::FallingCount() const
{
    return static_cast<int>(std::ranges::count(boxes, true, &Box::isFalling));
}

Task TreasureBoxes::CoDrops(bool isAllDie, bool skip)
{
    Battle& battle = actor->GetBattle();
    if (BattleUtils::CheckAnnihilation(battle.Monsters()))
        battle.target->SetTargetMarker(-1);

    std::vector<int> slots;
    for (int slot = 0; slot < CAPACITY; ++slot) {
        // Marks all boxes before the first wait, so a second call can't drop them again and
        // FallingCount includes those still in line.
        if (boxes[slot].object && !std::exchange(boxes[slot].isFalling, true))
            slots.push_back(slot);
    }
    const int count = static_cast<int>(slots.size());
    const std::vector<Vec2> places = Layout(count);
    for (int index = 0; index < count; ++index) {
        // More boxes linger longer: ten stay for 0.7 seconds after the wait.
        Run(CoDrop(slots[index], places[index], isAllDie, count * FALL_INTERVAL));
        if (!skip)
            co_await Seconds(FALL_INTERVAL);
    }
}

Task TreasureBoxes::CoDrop(int slot, Vec2 place, bool isAllDie, float lingering)
{
    const Box box = boxes[slot];
    box.object->SetLocalPosition({place.x, 0, place.y});
    if (box.motion == RARE_GLOW && box.kind == BoxKind::Gold)
        Show(box.object->Find("tresureBox_rare_eff"));
    Show(box.object);
    Kro::Anime::Play(box.object->FindBelow<Animator>(), "drop");
    PlaySound("OpenTreasure");
    // Gold and better take longer to fall.
    co_await Seconds(box.kind >= BoxKind::Gold ? 1.1f : 0.8f);

    // Runs beside the waits below and never ends by itself while there is an animator. It must be
    // stopped before CoCollect destroys the box.
    const TaskHandle idle = Run(CoIdle(slot));
    co_await Until([&] { return BattleUtils::CheckAnnihilation(actor->GetBattle().Monsters()); });
    if (!isAllDie)
        co_await Seconds(2.1f); // until the last monster's boxes are out
    co_await While([&] { return actor->manager->gamePause; });
    co_await Seconds(lingering);
    idle.Stop();

    co_await Run(CoCollect(slot));
    // Only now may a called monster take this place, as FindSlotFor asks for a FallingCount of 0.
    boxes[slot] = {};
}

Task TreasureBoxes::CoIdle(int slot)
{
    const std::string state = boxes[slot].motion == MOVING_IDLE ? "idle_move" : "idle";
    for (const Ref<Animator> animator = boxes[slot].object->FindBelow<Animator>(); animator;) {
        animator->Play(state);
        // The random pause keeps neighbouring boxes from moving in step.
        co_await Seconds(animator->LengthOf(state) + 0.3f + Random::Range(0.0f, 1.5f));
    }
}

Task TreasureBoxes::CoCollect(int slot)
{
    const Box box = boxes[slot];
    Show(box.object->Find("eff_aura"));
    // The answer of Set is waited for as seconds. A box without a curve is collected where it
    // lies.
    if (BattleDropCurve* curve = box.object->FindBelow<BattleDropCurve>())
        co_await Seconds(curve->Set(actor->selfIndex, static_cast<int>(box.kind), *box.object) + 0.1f);

    // Gold, red and purple share the third counter.
    const int counter = CounterOf(box.kind);
    const auto icon = actor->GetBattle().header->statusBar->treasureIcon.at(counter);
    icon->TreasureAnimBegin();
    Destroy(box.object);
    PlaySound(SoundOf(box.kind));
    co_await Seconds(0.1f);
    // The record is raised first, so the icon shows the stored number.
    icon->Set(++Counted(counter));
    icon->TreasureAnimEnd();
}

} // namespace game
