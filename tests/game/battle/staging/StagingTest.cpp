// What the battle's scene shows of skills, Tandems and summons, and what it does without its art.
#include "engine/device/CrashReports.h"
#include "engine/graphics/Camera.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleBreakCutin.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleNumber.h"
#include "game/battle/staging/BattleTandemDamage.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Save.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/ui/widgets/MyNumber.h"
#include "tests/support/BattleScene.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int THREE_WAVES = 5;

class Staging : public BattleScene {
protected:
    // The two seconds let the entry settle, so that what a test records afterwards is a scene at
    // rest.
    void Begin(const Sortie& sortie = {})
    {
        Enter(THREE_WAVES, sortie);
        HoldActors();
        StepSeconds(2);
    }

    // The host answers with something that is no bundle.
    void Damage(const std::string& bundle) { server.PublishFile("/ab/v1/Android/" + bundle + ".bundle", "damaged"); }

    static Camera& Eye() { return *Fight().Cameras().subCamera; }
    static BattleLinkCutin& Tandems() { return *Fight().cutin->linkCutin; }
    static BattleSummon& Summons() { return *Fight().footer->summon; }

    // The entry flag is set before the coroutine runs. The returned task lets a test wait for the
    // end of the staging.
    static TaskHandle StartTandem(BattleCharaObj& starter)
    {
        starter.tandemEntry = true;
        return Tandems().Run(Tandems().CoSet(&starter));
    }

    // As a Tandem's hits come, in the very frame in which the field is back.
    static Task CoFellByTandem(Ref<BattleCharaObj> starter, Ref<BattleCharaObj> victim)
    {
        co_await Tandems().CoSet(starter);
        victim->chara->hp = 0;
    }

    // Where the camera and everybody stand, how large they are, and what is seen.
    static std::string Picture()
    {
        std::string picture = fmt::format("{} {}", Eye().fieldOfView, Eye().layers.size());
        std::vector<const Object*> objects = {&Eye().Host()};
        for (const BattleCharaObj* actor : Fight().charaObjList)
            objects.push_back(actor->model ? actor->model.Get() : &actor->Host());
        for (const Object* object : objects) {
            // A point one unit ahead moves with the object's position, its turning and its size,
            // so one triple catches a change in each of them. Three decimals hide rounding.
            const Vec3 ahead = object->ToWorld({0, 0, 1});
            picture += fmt::format(
                "\n{} {:.3f} {:.3f} {:.3f} {}", object->Path(), ahead.x, ahead.y, ahead.z, object->IsShown());
        }
        return picture + (World::Get().FindShown("skybox") ? " before a backdrop" : "");
    }

    static std::vector<std::string> NumbersBelow(const Object& holder)
    {
        std::vector<std::string> shown;
        for (const MyNumber* number : holder.AllBelow<MyNumber>(Hidden::Skipped))
            shown.push_back(number->Shown());
        return shown;
    }

    // Takes a free number from the pool, as the battle does, and waits until it has had time to
    // appear.
    BattleNumber& ShowNumber(BattleCharaObj& actor, const BattleNumber::Param& param)
    {
        BattleNumber& number = *Fight().numberObjectManager->FindFreeNull<BattleNumber>();
        number.Set(actor, param);
        StepSeconds(0.6);
        return number;
    }
};

TEST_F(Staging, EveryKindOfTandemLeavesTheFieldAsItFoundIt)
{
    Begin();
    const std::string before = Picture();
    // Monsters need an id given by hand here, or the last starter would have no Tandem to show.
    Monster(1).tandemId = 300;
    // One victim, all of them, a blessing, and a monster's.
    for (BattleCharaObj* starter : {&Unit(0), &Unit(1), &Unit(5), &Monster(1)}) {
        const TaskHandle staging = StartTandem(*starter);
        StepUntil([&] { return Eye().Sees(Layer::Tandem); });
        EXPECT_FALSE(Eye().Sees(Layer::Map));
        EXPECT_EQ(Sees("TANDEM"), starter->IsUnit());
        StepUntil([&] { return !staging.IsRunning(); });
        // The entry outlasts the staging for a moment and must be over 0.6 seconds later. Until
        // then the field is not compared.
        EXPECT_TRUE(Tandems().IsEntry());
        StepSeconds(0.6);
        EXPECT_FALSE(Tandems().IsEntry());
        EXPECT_EQ(Picture(), before) << starter->charaName;
    }
    // Three of the four starters are units; the monster's Tandem does not count.
    EXPECT_EQ(SaveQB().tandemCount, 3);
}

TEST_F(Staging, TheGaugeOfAMonsterThatATandemFellsStaysOverIt)
{
    Begin();
    const Object& gauge = Monster(0).info->status->Host();
    const Vec3 before = gauge.LocalPosition();
    // The monster's hit points are gone in the frame in which the staging ends, which leaves no
    // time to put the gauge back afterwards. A distance of 3 allows for small movement.
    const TaskHandle staging = Tandems().Run(CoFellByTandem(&Unit(0), &Monster(0)));
    StepUntil([&] { return !staging.IsRunning(); });
    EXPECT_NEAR(glm::distance(gauge.LocalPosition(), before), 0, 3);
}

TEST_F(Staging, ATandemCanBeCutShortButNotInTheSecondTutorial)
{
    Begin();
    Fight().tutorial2 = &Fight().Host().Add<BattleTutorial2>();
    // The run outside the tutorial comes first, because the one inside is still going when the
    // loop ends.
    for (const bool inTutorial : {false, true}) {
        const TaskHandle staging = StartTandem(Unit(1));
        StepUntil([&] { return Sees("TANDEM"); });
        Tandems().effectStop = true;
        Fight().manager->isTutorial2 = inTutorial;
        StepSeconds(0.3);
        EXPECT_EQ(staging.IsRunning(), inTutorial);
    }
}

TEST_F(Staging, WithoutItsBundlesNothingHoldsTheBattleUp)
{
    // Damaged before the battle is entered, so that its loading already meets the broken bundles.
    for (const char* bundle : {"model/tandem/1", "model/tandem/tandem_unit", "effect/battleeffect/ef_bigdamage_hit",
             "effect/battleeffect/ef_unit_call", "effect/battleeffect/ef_heal", "effect/battle/break"})
        Damage(bundle);
    Begin();
    const std::string before = Picture();

    for (BattleCharaObj* starter : {&Unit(0), &Unit(1)}) { // without its own scene, and without the cut-in
        const TaskHandle staging = StartTandem(*starter);
        StepUntil([&] { return !staging.IsRunning() && !Tandems().IsEntry(); });
        EXPECT_EQ(Picture(), before);
    }
    // Exactly one report is expected at this point, for the Tandem's own scene. The other damaged
    // bundles must not add theirs.
    EXPECT_THAT(Service<CrashReports>().reports,
        ElementsAre(testing::Field(&CrashReports::Report::reason, testing::StartsWith("#tandem1"))));
    // Both waits have to come to an end although there is nothing to play. An effect without art
    // must not be counted as playing either, since nothing would ever count it down again.
    Await(Fight().cutin->breakCutin->CoPlay(&Monster(1)));
    Await(Fight().Effects().CoLoadCallEffect(&Monster(1)));
    Fight().Effects().SetEffect(Vec3(0), EffectId::HEAL);
    EXPECT_EQ(Fight().Effects().playEffectNum, 0);
}

TEST_F(Staging, ATandemsHitsTakeTurnsAndEndInTheirTotal)
{
    Begin();
    // Lists and totals go by the monster's slot, and only slot 1 has hits. Its six hits add up to
    // 15 + 60,000,000.
    Tandems().damageList = {{}, {1, 2, 3, 4, 5, 60'000'000}, {}};
    Tandems().amountDamage = {0, 60'000'015, 0};
    const TaskHandle display = Tandems().Run(Tandems().CoDamageHit(&Monster(1), &Unit(0), false, true, true));
    const Object& rows = Fight().tandemDamage->Host();
    // The first hit is visible before any frame has passed, because the coroutine runs at once up
    // to its first wait.
    EXPECT_THAT(NumbersBelow(rows), ElementsAre("1"));
    EXPECT_TRUE(Sees("RESIST"));
    StepUntil([&] { return Sees("TOTAL"); });
    // There are five rows for six hits. The sixth goes back to the first row and the total takes
    // the second, over the old 1 and 2. Both exceed seven digits and are shown as 9999999.
    EXPECT_THAT(NumbersBelow(rows), ElementsAre("9999999", "9999999", "3", "4", "5"));
    Await(Tandems().CoDamaging());
    EXPECT_FALSE(display.IsRunning());
    EXPECT_THAT(NumbersBelow(rows), IsEmpty());
    EXPECT_FALSE(Eye().Sees(Layer::Tandem));
}

TEST_F(Staging, ANumberTellsAMissFromNoDamageAndACriticalFromAWeakness)
{
    Begin();
    EXPECT_THAT(NumbersBelow(ShowNumber(Monster(0), {.v = 0}).Host()), IsEmpty());
    EXPECT_TRUE(Sees("MISS"));
    // The value is 0 in both cases; this flag alone turns a miss into a hit that did no damage and
    // shows its digit.
    Monster(0).tempParam.isDamageZero = true;
    EXPECT_THAT(NumbersBelow(ShowNumber(Monster(0), {.v = 0}).Host()), ElementsAre("0"));
    // Weak and critical at once: only one word has room, and the critical wins.
    ShowNumber(Monster(0), {.v = 120, .type = BattleNumber::Type::WEAK, .critical = true});
    EXPECT_TRUE(Sees("CRITICAL"));
    EXPECT_FALSE(Sees("WEAK"));
}

TEST_F(Staging, NoHitOfASkillHidesTheNumberOfTheOneBefore)
{
    Begin();
    for (int hit = 0; hit < 3; ++hit) {
        // Hits 0.1 seconds apart, so that all three numbers are still up when their places are
        // compared.
        Fight().Damage(Monster(0), 1, {.attacker = &Unit(0), .skill = true});
        StepSeconds(0.1);
    }
    StepSeconds(0.3);
    std::vector<float> heights;
    for (const Object* number : Fight().numberObjectManager->list) {
        if (number->IsActive())
            heights.push_back(number->LocalPosition().y);
    }
    // The list is in the order of the pool and says nothing about height, so neighbours can only
    // be compared after sorting.
    std::ranges::sort(heights);
    ASSERT_EQ(heights.size(), 3u);
    EXPECT_GT(heights[1] - heights[0], 30);
    EXPECT_GT(heights[2] - heights[1], 30);
}

TEST_F(Staging, TheCameraButtonGoesRoundAndNumbersComeBackFromTheMonstersBoxes)
{
    Begin();
    const std::string before = Picture();
    // Three presses make a full round. In the first view the number hangs from a box of the
    // monster, the second view leaves out the monsters' layer, and the third press restores the
    // picture.
    Fight().Cameras().camera->CameraChangePos();
    BattleNumber& number = ShowNumber(Monster(0), {.v = 7});
    EXPECT_NE(number.Host().Parent(), &Fight().numberObjectManager->Host());
    Fight().Cameras().camera->CameraChangePos();
    EXPECT_FALSE(Eye().Sees(Layer::Monster));
    Fight().Cameras().camera->CameraChangePos();
    EXPECT_EQ(Picture(), before);
    StepSeconds(1);
    // A number that stayed with the monster's box would be lost to the pool, so it must be back
    // under its manager when it has finished.
    EXPECT_EQ(number.Host().Parent(), &Fight().numberObjectManager->Host());
    EXPECT_FALSE(number.Host().IsActive());
}

TEST_F(Staging, TheChosenViewComesBackAfterTheLastTandemAlsoIfASummonFollows)
{
    Begin();
    // Enough hit points to survive each Tandem, since a felled monster would change the scene in
    // the middle of the test.
    Monster(1).chara->hp = Monster(1).chara->hpMax = 1'000'000'000;
    // Two presses choose the view without monsters, which makes the chosen view easy to tell from
    // the one used around a Tandem.
    for (int press = 0; press < 2; ++press)
        Fight().Cameras().camera->CameraChangePos();
    // The next Tandem, or at last the summon, starts while the chosen view is still held back.
    // Monsters must stay visible in each frame up to then; a view that came back too early would
    // fail with its frame number.
    for (const int framesToNext : {75, 80}) {
        const TaskHandle staging = StartTandem(Unit(0));
        StepUntil([&] { return !staging.IsRunning(); });
        for (int frame = 0; frame < framesToNext; ++frame, Step())
            ASSERT_TRUE(Eye().Sees(Layer::Monster)) << "until frame " << frame << " of " << framesToNext;
    }
    Summons().StartSummon(0);
    StepUntil([] { return !Fight().IsSummonPlaying(); });
    StepSeconds(0.1);
    // With nothing left to follow, the chosen view has returned, and the monsters are hidden
    // again.
    EXPECT_FALSE(Eye().Sees(Layer::Monster));
}

TEST_F(Staging, EveryWinnerHasAShotInEveryPlaceAlsoTheGoddess)
{
    Begin();
    for (int slot = 0; slot < 6; ++slot) {
        const UnitListData* own = Unit(slot).udata;
        UnitListData goddess = *own;
        goddess.chara_id = 80;
        // The unit's own record comes last, so that udata does not keep pointing at the local copy
        // after the loop. The cast to const gives both pointers one type, without which the list
        // could not be deduced.
        for (const UnitListData* winner : {&std::as_const(goddess), own}) {
            Unit(slot).udata = winner;
            const double begin = Clock::Time();
            Await(Fight().Cameras().camera->CoCameraQuestClear(false, slot));
            // A place without a shot would let the coroutine return at once, so the time it takes
            // proves that there is one.
            EXPECT_GT(Clock::Time() - begin, 3);
        }
    }
}

TEST_F(Staging, ASkillBringsItsCutinAndTheCameraCloseUnlessThatIsSwitchedOff)
{
    Begin();
    const Vec3 before = Eye().Host().WorldPosition();
    for (const bool wanted : {true, false}) {
        // With the setting off, name and close-up are gone, but the skill itself goes on.
        Share::Get().save.config.isSkillCutin = wanted;
        Fight().skill->Run(Fight().skill->Coroutine(&Unit(5), 0)); // heals the party
        StepSeconds(0.8);
        EXPECT_EQ(Sees("おやすみの歌"), wanted);
        EXPECT_EQ(Eye().Host().WorldPosition() != before, wanted);
        // One effect for each of the six healed units, with or without the cut-in.
        EXPECT_EQ(Fight().Effects().playEffectNum, 6);
        StepSeconds(3);
        EXPECT_EQ(Eye().Host().WorldPosition(), before);
    }
}

TEST_F(Staging, EffectsAreCountedRightWhenTheyAreCutOffOrTheirWaveEnds)
{
    Begin();
    BattleEffectManager& effects = Fight().Effects();
    // Three of these can play at once, and further starts do not raise the count. With the one
    // below that makes 4, not 6.
    for (int started = 0; started < 5; ++started)
        effects.SetEffect(Vec3(0), EffectId::DEATH_MONSTER);
    effects.SetEffect(Vec3(0), EffectId::DEATH_00);
    EXPECT_EQ(effects.playEffectNum, 4);
    const int heals = effects.PoolSize(EffectId::HEAL);

    effects.DeleteMonsterEffect();
    // The effects of the monsters are cut off and must be taken out of the count; DEATH_00 plays
    // on.
    EXPECT_EQ(effects.playEffectNum, 1);
    // The pool of heals loses three copies and keeps the others.
    EXPECT_EQ(effects.PoolSize(EffectId::HEAL), heals - 3);
    Await(effects.CoLoadEffect(EffectId::DEATH_MONSTER, 2, false));
    EXPECT_EQ(effects.PoolSize(EffectId::DEATH_MONSTER), 2);
}

TEST_F(Staging, AnActorsSparkGoesByItsJobOrRaceAndItsElement)
{
    using Element = ElementParam::Element;
    Begin();
    const auto spark = [](BattleCharaObj& actor, Element element) {
        actor.element = element;
        return BattleEffectManager::GetGeneralHitID(actor);
    };
    // Sparks of one family have consecutive ids, and the element is the offset from the first:
    // fire adds 2 here, water adds 1 to CLAW_HIT below.
    EXPECT_EQ(spark(Unit(4), Element::FIRE), EffectId::NORMAL_HIT_ARCHER + 2);
    EXPECT_EQ(spark(Unit(0), Element::NONE), EffectId::NORMAL_HIT_01);
    // For this job the element makes no difference: DARK gives the same spark that the unit had
    // without an element.
    Unit(0).job = UnitParam::Job::Reaper;
    EXPECT_EQ(spark(Unit(0), Element::DARK), EffectId::NORMAL_HIT_01);
    EXPECT_EQ(spark(Monster(1), Element::WATER), EffectId::NORMAL_HIT_00);
    Monster(1).mdata = &Tables().GetTable<MonsterData>().At(107); // a brute
    EXPECT_EQ(spark(Monster(1), Element::WATER), EffectId::CLAW_HIT + 1);
}

TEST_F(Staging, ASummonsGaugeFillsWithUnpausedTimeAndAnEmptySlotStaysEmpty)
{
    // No friend's summon is brought along, so the second slot is empty. Its gauge has to stay at
    // 0, and its button must do nothing.
    Begin({.friendSummon = 0});
    auto& saved = SaveQB().summon;
    // A full gauge takes 4 seconds. Two seconds of play give 0.5, and the three seconds in the
    // paused menu add nothing. A half full gauge does not start the summon.
    saved.timeArray[0] = 4;
    Summons().ButtonHide(0);
    StepSeconds(2);
    Fight().manager->menuPause = true;
    StepSeconds(3);
    Fight().manager->menuPause = false;
    EXPECT_NEAR(saved.gaugeArray[0], 0.5f, 0.02f);
    Tap(Summons().At("Own"));
    EXPECT_FALSE(Summons().IsPlay());

    Unit(0).chara->skill.summonTime = true;
    // More than enough for the other half, so the gauge must stop at exactly 1.
    StepSeconds(2.1);
    EXPECT_THAT(saved.gaugeArray, ElementsAre(1, 0));
    Tap(Summons().At("Support"));
    // Even a full gauge is refused while a unit has entered a Tandem. The same tap works as soon
    // as the flag is gone, and only that one is counted.
    Unit(0).tandemEntry = true;
    Tap(Summons().At("Own"));
    EXPECT_FALSE(Summons().IsPlay());
    Unit(0).tandemEntry = false;
    Tap(Summons().At("Own"));
    EXPECT_TRUE(Summons().IsPlay());
    EXPECT_EQ(SaveQB().summonCount, 1);
}

} // namespace
} // namespace game
