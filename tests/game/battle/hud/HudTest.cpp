/*
 * Runs battles frame by frame and checks what the signs over the heads, the header, the log and
 * the detail windows show. Where the field must keep still, a test calls Stand first, which holds
 * the actors and gives the living monsters a million health, so that what changes afterwards comes
 * from the test. The tests then write into the characters, the save or the clock directly, and
 * have to step before they look, because the display takes up the new state in its own update.
 * Give and IconsOf are the two ends of that path for statuses: one fills a character's array, the
 * other reads back the icons on show.
 */
#include "engine/base/Clock.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/BattleSprites.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/hud/BattleStatusIcon.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/StatusValue.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/ui/widgets/MyNumber.h"
#include "tests/game/battle/hud/HudFixture.h"

namespace game {
namespace {

using SkillParam::StatusType;
using testing::ElementsAre;
using enum SkillParam::StatusType;

class Hud : public StillBattle {
protected:
    // Replaces whatever the actor had, as the array is cleared first; an empty list therefore
    // takes all statuses away. Stack counts are kept elsewhere and stay as they were.
    static void Give(BattleCharaObj& actor, const std::vector<StatusType>& types)
    {
        auto& entries = actor.chara->status.buffStatusArray;
        entries.Clear();
        for (const StatusType type : types) {
            BattleClass::BuffStatus& entry = entries.Get(entries.FindFree());
            entry = {{type, 60}};
            // Relies on the declared order of StatusType: whatever stands up to PHANTOM, and BURN
            // besides, is kept out of the row of icons. Of the nine types that the first test
            // gives, POISON and BURN drop out and seven icons remain.
            entry.isIconInactive = type <= PHANTOM || type == BURN;
        }
    }

    // Passes hidden icons over, so the answer is the page that is turned up at this moment, in the
    // order of the object tree. ElementsAre thus checks the order as well as the set.
    static std::vector<StatusType> IconsOf(const BattleCharaObj& actor)
    {
        std::vector<StatusType> types;
        for (const auto* icon : actor.info->status->Host().AllBelow<BattleStatusIcon>(Hidden::Skipped))
            types.push_back(icon->statusType);
        return types;
    }

    static Rect OnScreen(const Object& object) { return LocalRectToScreen(object, object.LocalRect()); }
    // Falls back on slot 1 without asking whether that one is alive, so it suits only line-ups
    // where one of the first two slots is filled.
    static BattleCharaObj& AnyMonster() { return Monster(Monster(0).IsAlive() ? 0 : 1); }
};

// A page holds six icons, so seven make two pages. The ailments share a single picture instead:
// BURN comes first with its stack number, and after the turn the picture is still there but the
// number is hidden.
TEST_F(Hud, StatusIconsTurnTheirPagesAndAilmentsTakeTurns)
{
    Stand();
    Give(Unit(0), {POISON, BUFF_ATTACK, BUFF_DEFENSE, BUFF_SPEED, REGEN, HP_UP, DEBUFF_SPEED, BUFF_CRITICAL, BURN});
    Unit(0).chara->status.burnStackCnt = 3;
    const Object& stacks = Unit(0).info->status->At("SickStackNumber");
    Step();
    EXPECT_THAT(IconsOf(Unit(0)), ElementsAre(BUFF_ATTACK, BUFF_DEFENSE, BUFF_SPEED, REGEN, HP_UP, DEBUFF_SPEED));
    EXPECT_TRUE(stacks.IsShown() && stacks.At<Text>().text == "3");
    Shot("statuses");
    StepSeconds(1.1);
    EXPECT_THAT(IconsOf(Unit(0)), ElementsAre(BUFF_CRITICAL));
    EXPECT_TRUE(stacks.Parent()->IsShown() && !stacks.IsShown());

    Give(Unit(0), {});
    Step();
    EXPECT_TRUE(IconsOf(Unit(0)).empty() && !stacks.Parent()->IsShown());
    // The stack count of 3 is still set from above, since Give does not touch it. POISON stands
    // first in the array, yet the number must show at once, which it would not if the turns went
    // on from where they had stopped.
    Give(Unit(0), {POISON, BURN});
    Step();
    EXPECT_TRUE(stacks.IsShown()) << "the turns begin anew";
}

TEST_F(Hud, TheSwitchesCoverNoneOfTheSignsBelowThem)
{
    Stand();
    Monster(1).offsetHp += Vec3(2, 1, 0); // as it is seen from close by
    Give(Monster(2), {POISON, BUFF_ATTACK, BUFF_DEFENSE, BUFF_SPEED, REGEN, HP_UP, DEBUFF_SPEED});
    // The view is changed at the end of a pass, so the first pass measures the view that the
    // battle starts with. The twelve frames give the camera and the signs time to settle before
    // they are measured.
    for (int view = 0; view < BattleCamera::CameraPosMax; ++view) {
        Step(12);
        const Rect lowest = OnScreen(Fight().header->statusBar->At("SpeedUpToggle"));
        for (const int slot : {1, 2})
            EXPECT_LE(OnScreen(Monster(slot).info->status->At("Icon5")).Max().y, lowest.y) << view << slot;
        Fight().Cameras().camera->CameraChangePos();
    }
}

// The lower bound of 900 proves that the gauge really is near the right edge. Without it the test
// would also pass if the enemy stood in the middle, where nothing has to be held back.
TEST_F(Hud, AnEnemyAtTheEdgeKeepsItsSignsOnTheScreen)
{
    Stand();
    Service<Screen>().Follow({1125, 2436}); // narrower than the one that the lens was chosen for
    Step(12);
    const Rect gauge = OnScreen(Monster(2).info->status->At("GaugeGeneral"));
    EXPECT_TRUE(gauge.x > 900 && gauge.Max().x < 1125) << gauge.x;
}

// Here the signs must sit where the camera projects the point over the head, within one pixel, so
// no shift that a narrow window may need is left over.
TEST_F(Hud, InAWideWindowTheSignsStayOverTheHeadsAsTheSwitchesAreFarAway)
{
    Stand();
    Service<Screen>().Follow({2436, 1125});
    Step(12);
    const BattleCharaObj& enemy = Monster(2);
    const Vec3 overHead = enemy.gaugeObject->WorldPosition() + enemy.offsetHp;
    EXPECT_NEAR(
        OnScreen(enemy.info->status->Host()).Center().y, Fight().Cameras().subCamera->WorldToScreen(overHead).y, 1);
}

// Raising the camera moves the gauge by more than 20 although its owner is already dead, so the
// gauge has to go on following. If it stopped at death, it would stay at the shifted place once
// the camera is back, instead of within 3 of where it began.
TEST_F(Hud, AGaugeStaysOverTheFallenWhenTheCameraComesBackFromTheBlow)
{
    Stand();
    BattleCharaObj& enemy = Monster(0);
    Object& eye = Fight().Cameras().subCamera->Host();
    const Object& gauge = enemy.info->status->Host();
    const Vec3 before = gauge.LocalPosition(), place = eye.LocalPosition();
    eye.SetLocalPosition(place + Vec3(0, 1, 0));
    enemy.chara->hp = 0;
    Step(2);
    EXPECT_GT(glm::distance(gauge.LocalPosition(), before), 20);
    eye.SetLocalPosition(place);
    Step();
    EXPECT_NEAR(glm::distance(gauge.LocalPosition(), before), 0, 3);
}

TEST_F(Hud, TheCloudBetweenTwoWavesCoversAWideWindowToo)
{
    Stand();
    Service<Screen>().Follow({2436, 1125});
    Show(Fight().wipe);
    StepSeconds(0.5);
    const Rect bank = OnScreen(Fight().wipe->At("Bank"));
    EXPECT_TRUE(bank.x <= 0 && bank.Max().x >= 2436) << bank.x;
}

// Compares neighbours pairwise, 0 with 1 and 1 with 2: the right edge of one ailment picture may
// at most touch the left edge of the next enemy's icon.
TEST_F(Hud, NoEnemysSignsCoverThoseOfTheNext)
{
    Stand();
    for (const int slot : {0, 1}) {
        const Object& ailment = Monster(slot).info->status->At("AilmentImage");
        const Object& nextIcon = Monster(slot + 1).info->status->At("Icon3");
        EXPECT_LE(OnScreen(ailment).Max().x, OnScreen(nextIcon).x) << slot;
    }
}

TEST_F(Hud, ASingleBossShowsItsStatusesInTheLargePanel)
{
    // This quest has a single boss. Its icons are counted in the header's panel and not over its
    // head, and both debuffs must be there.
    Stand(40010);
    Give(Fight().Boss(), {DEBUFF_ATTACK, DEBUFF_SPEED});
    Fight().log->Add(&Fight().Boss(), Fight().Boss().charaName + "の", "バーサークモード!");
    Await("バーサークモード!");
    Shot("boss");
    EXPECT_THAT(
        Fight().header->monsterDeck.unionStatus.obj->AllBelow<BattleStatusIcon>(Hidden::Skipped), testing::SizeIs(2));
}

TEST_F(Hud, AnActorsDetailsListItsStatusesAndAMonstersWeakness)
{
    Stand();
    Give(Unit(0), {POISON, BUFF_ATTACK, BUFF_DEFENSE, DEBUFF_SPEED, FIRST_ATTACK});
    // The finger stays down until LiftFinger. The remaining time is not on show when the window
    // has just opened, but must be after two more seconds of holding.
    Input::Press(0, FigureOf(Unit(0)));
    Await("クラス：");
    EXPECT_FALSE(Sees("30秒"));
    Shot("unit");
    StepSeconds(2);
    EXPECT_TRUE(Sees("30秒"));
    LiftFinger(*this);

    // The lead is physical resistance less magic resistance. At 30 the monster is called weak to
    // magic, at -30 weak to physical blows, and a lead of 15 is too small for a warning.
    const std::pair<int, std::string> warnings[] = {{30, "魔法に弱い！"}, {-30, "物理に弱い！"}, {15, ""}};
    for (const auto& [lead, warning] : warnings) {
        AnyMonster().chara->physicalResist = AnyMonster().chara->magicResist + lead;
        Input::Press(0, FigureOf(AnyMonster()));
        Await("タイプ：");
        EXPECT_EQ(Sees("に弱い！") ? FindText("に弱い！")->text : "", warning);
        Shot("monster" + std::to_string(lead));
        LiftFinger(*this);
        // The old window has to be gone before the next press, or the next Await would be
        // satisfied by it and read the warning of the previous case.
        StepUntil([&] { return !Sees("タイプ："); }, 3);
    }
}

// The hold is measured in real time. At a scale of 1.5 a press of 0.35 seconds would count as
// 0.525, longer than the 0.5 seconds after which the window must be open, and a short tap would
// open it.
TEST_F(Hud, AShortTapOpensNoMonstersDetailsAtDoubleSpeedEither)
{
    Stand();
    Clock::SetScale(1.5f);
    Input::Press(0, FigureOf(AnyMonster()));
    StepSeconds(0.35);
    EXPECT_FALSE(Sees("タイプ："));
    StepSeconds(0.15);
    EXPECT_TRUE(Sees("タイプ："));
}

// Goes through the enum itself, so a status added without a picture fails here under its own name.
TEST_F(Hud, EveryStatusHasItsPicture)
{
    for (const StatusType type : ValuesOf<StatusType>()) {
        if (type != NONE)
            EXPECT_TRUE(BattleSprites::OfAilment(type) && BattleSprites::GetSprite(type, true)) << NameOf(type);
    }
}

TEST_F(Hud, AStatusValueReadsByItsType)
{
    using enum StatusValue::Tone;
    // A debuff is given as a positive value and shown with a minus, so 10 reads "-10%". REVENGE
    // takes its figure from the ability and the health instead of the value: with 15 percent set
    // below it shows 30 at half health, 15 at 70 and nothing from 71 on.
    const struct {
        StatusType type;
        int value, hpPercent;
        std::string text;
        StatusValue::Tone tone;
    } cases[] = {{BUFF_ATTACK, 20, 100, "+20%", Gain}, {BUFF_ATTACK, -5, 100, "-5%", Loss},
        {DEBUFF_ATTACK, 10, 100, "-10%", Loss}, {DEBUFF_SPEED, 10, 100, "-10", Loss}, {REGEN, 80, 100, "+80", Gain},
        {POISON, 5, 100, "", Plain}, {COUNTER, 5, 100, "", Gain}, {REVENGE, 0, 50, "+30%", Gain},
        {REVENGE, 0, 70, "+15%", Gain}, {REVENGE, 0, 71, "+0%", Gain}};
    Stand();
    Chara& chara = *Unit(0).chara;
    // With a maximum of 100, health in points equals health in percent, which lets the cases write
    // hpPercent straight into hp.
    chara.hpMax = 100;
    chara.ability.SetType(0, static_cast<int>(REVENGE));
    chara.ability.SetPercent(0, 15);
    for (const auto& each : cases) {
        chara.hp = each.hpPercent;
        BattleClass::BuffStatus entry{{each.type}};
        const StatusValue shown = StatusValue::Of(Unit(0), entry, each.value);
        EXPECT_TRUE(shown.text == each.text && shown.tone == each.tone) << shown.text << " for " << each.text;
        entry.isClearDisable = true;
        // The suffix is added even where the text is empty, as for POISON.
        EXPECT_EQ(StatusValue::Of(Unit(0), entry, each.value).text, each.text + "(解除不可)");
    }
}

// The second entry waits until the first has had its time. Clear removes the line on show at once,
// and what is added afterwards must not wait for anything that was cleared.
TEST_F(Hud, TheLogShowsOneThingAtATimeAndStartsAfreshAfterAClear)
{
    Stand();
    BattleLog& log = *Fight().log;
    log.Add(&AnyMonster(), "雲喰いの獣は", "雲まるのみの構え!", BattleLog::Priority::Low);
    log.Add(nullptr, "<b>ほたる</b>の", "ふたつめ");
    Await("の構え!");
    EXPECT_FALSE(Sees("ふたつめ"));
    Shot("log");
    Await("ふたつめ");
    log.Clear();
    EXPECT_FALSE(Sees("ふたつめ"));
    log.Add(nullptr, "", "みっつめ");
    StepSeconds(2);
    EXPECT_TRUE(Sees("みっつめ"));
}

// The entry is held back, not dropped: it appears as soon as the unit's tandemEntry is taken back.
TEST_F(Hud, TheLogWaitsForATandemWhoseCutinWouldHideIt)
{
    Stand();
    Unit(0).tandemEntry = true;
    Fight().log->Add(nullptr, "敵は", "大きくひるんだ！");
    StepSeconds(1);
    EXPECT_FALSE(Sees("大きくひるんだ！"));
    Unit(0).tandemEntry = false;
    Await("大きくひるんだ！");
}

TEST_F(Hud, TheSwitchesAreStoredAndSpeedUpIsLockedInARaid)
{
    Stand();
    TapText("オート");
    TapText("倍速");
    EXPECT_EQ(Clock::Scale(), 1.5f);
    // Loads the file again, so that the expectation below is about what was stored and not about
    // what is still in memory.
    Share::Get().FileLoad();
    EXPECT_TRUE(Share::Get().save.config.skillAuto && Share::Get().save.config.speedUp);

    Clock::SetScale(1);
    SaveQB().questType = QuestType::Raid;
    // The quest type was changed under a running battle, so the header has to be told to set its
    // switches again. The tap must then leave the clock at 1 while the player's stored wish for
    // double speed survives.
    Fight().header->SetToggle();
    Tap(FindText("倍速")->Host());
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_TRUE(Share::Get().save.config.speedUp && Fight().header->statusBar->keyLockSpeedUp->Host().IsShown());
}

// Uses Enter and not Stand, because the actors must act here. The second party is a single unit of
// level 1, which is meant to lose.
TEST_F(Hud, OnAutoABattleRunsToItsWinOrItsDefeat)
{
    Enter(2);
    EXPECT_TRUE(FightOnAuto(*this) && SaveQB().resultReq);
    Enter(14, {.units = {46}, .level = 1});
    EXPECT_FALSE(FightOnAuto(*this));
}

TEST_F(Hud, OnlyALabyrinthsCountDownWaitsForThePlayer)
{
    Stand();
    BattleHeader& header = *Fight().header;
    const auto shown = [&](const char* part) { return header.At<MyNumber>(std::string(part) + "/Number").Shown(); };
    SaveQB().questType = QuestType::Labyrinth;
    SaveQB().labyrinth.gameTime = Fight().raid->RemainTime = 126.7f;
    header.statusBar->ShowWave(1, 3, true);
    StepSeconds(1);
    Shot("labyrinth");
    Fight().manager->gamePause = true;
    StepSeconds(3);
    // One second off 126.7 leaves 125.7, shown as 2:05, and the three paused seconds take nothing
    // away. The same paused battle counts on once it is a raid, and seven seconds later it shows
    // 1:59.
    EXPECT_EQ(shown("MinuteObj") + ":" + shown("SecondObj"), "2:05");
    SaveQB().questType = QuestType::Raid;
    StepSeconds(7);
    EXPECT_EQ(shown("MinuteObj") + ":" + shown("SecondObj"), "1:59");

    // A small difference from the server's time is left alone and a larger one corrected: 2.5
    // seconds keep the local 97.5, while 3.1 seconds replace 96.9 with 100.
    header.recvGameTime = 100;
    EXPECT_EQ(header.SyncTime(97.5f), 97.5f);
    EXPECT_EQ(header.SyncTime(96.9f), 100);
}

// The number in a voice's name is the index plus 2, so 0 gives 0002 and 16 gives 0018. Without a
// character, or for a monster without a name of its own, the result is empty.
TEST_F(Hud, VoicesAreNamedByWhoSpeaksAndKeepTheirDistance)
{
    using namespace BattleUtils;
    Stand();
    BattleCharaObj &unit = Unit(0), &monster = AnyMonster();
    EXPECT_EQ(GetCharaVoice(&unit, 0), "Voice_Battle_" + unit.identificationName + "_0002");
    EXPECT_EQ(GetCharaVoice(nullptr, 0) + GetCharaVoice(&monster, 0), "");
    monster.identificationEnemyName = "nobody";
    EXPECT_EQ(GetCharaVoice(&monster, 16), "Voice_Battle_nobody_0018");
    monster.identificationEnemyName = "";

    // The three blows are one short of deadly, deadly, and one short again. The first sets isDying
    // and leaves the interval alone, the second stays silent, and the third finds isDying set, so
    // it is an ordinary cry that starts the interval.
    unit.voiceTime = 0;
    VoiceDamage(unit, unit.chara->hp - 1);
    EXPECT_TRUE(unit.isDying && unit.voiceTime == 0) << "the cry at low health needs no interval";
    VoiceDamage(unit, unit.chara->hp);
    EXPECT_EQ(unit.voiceTime, 0) << "the cry of death is to come";
    VoiceDamage(unit, unit.chara->hp - 1);
    EXPECT_TRUE(CheckVoiceInterval(unit));
}

} // namespace
} // namespace game
