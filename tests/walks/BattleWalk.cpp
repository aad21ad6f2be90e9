/*
 * Plays whole battles by touch: one that is lost, continued and given up, one that is retired
 * from, and one that is won with skill, tandem and summons. Each step waits for a state of the
 * battle, acts, takes pictures and checks what came of it. The steps share the one running battle
 * and the player's save, so their order counts: those that use the party need a fight under way,
 * and Retire starts from the quest list that the lost battle leads back to.
 */
#include "tests/support/QuestRoad.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "server/player/Player.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Fighting.h"

namespace game {
namespace {

constexpr int FAIR_QUEST = 5; // three waves, the last with a boss
constexpr int HOPELESS_QUEST = 14;

class FighterWalk : public QuestRoad {
protected:
    // Changes the player on the server, so it has to run before the client starts and loads the
    // units.
    void RegisterBeginners()
    {
        RegisterGrownPlayer();
        server.EditPlayer([](server::Player& player) {
            for (auto& [id, unit] : player.units)
                unit.exp = 0;
        });
    }

    void Begin(int questId)
    {
        Random::Seed(questId); // the game seeds by the clock
        GoIntoBattle(questId);
        AwaitFight();
    }

    void ChooseATargetAndLookCloser()
    {
        Look("first-wave", 0.3);
        TapAt(FigureOf(Monster(2)));
        EXPECT_EQ(Fight().target->index, 2);
        Look("target", 0.3);
        for (const BattleCharaObj* actor : {&Monster(1), &Unit(4)}) {
            // The finger stays down while See waits and takes the picture, since the details
            // belong to the press. It must be lifted before the next figure is pressed.
            Input::Press(0, FigureOf(*actor));
            See(actor->charaName, "details");
            LiftFinger(*this);
        }
        Hold(Fight().footer->At("Stock"), 0.7);
        See("タンデムスキル", "tandems");
    }

    void Pause()
    {
        TapNamed("MenuButtonObj");
        See("誰も倒れずにクリアする", "menu");
        // Taken with the menu open and compared after ten seconds of play time: had the battle
        // gone on behind the menu, blows would have changed the sum.
        const int64_t hp = BattleUtils::TotalHp(Fight().Units());
        TapText("ステータス効果");
        See("悪性の効果です", "status-help");
        TapText("閉じる");
        TapText("システム設定");
        See("ボイス", "settings");
        TapText("軽量");
        TapText("決定");
        StepSeconds(10);
        EXPECT_TRUE(Share::Get().save.config.isLowQuality);
        EXPECT_EQ(BattleUtils::TotalHp(Fight().Units()), hp);
        TapText("戻る");
    }

    void UseASkill()
    {
        AwaitTurn([] { return Unit(0).chara->skill.gaugeTime >= 100; });
        Shot("skill-ready");
        Tap(DeckIcon(0));
        StepUntil([] { return Unit(0).chara->skill.entry; });
        Film("skill", 3, 0.6);
        // The gauge had to reach 100 to tap, so its fall below that shows that the skill was
        // really spent.
        StepUntil([] { return Unit(0).chara->skill.gaugeTime < 100; });
    }

    void DrawATandem()
    {
        // Also waits until the skill of the step before is no longer entered.
        AwaitTurn([] { return !ReadyChain().empty() && !Unit(0).chara->skill.entry; });
        const std::vector<int> chain = ReadyChain();
        // All but the last unit, with the finger still down, so that the picture shows an
        // unfinished chain. For {0, 1, 2} it goes over 0 and 1, and SlideTo then adds 2.
        DrawChain(*this, {chain.begin(), chain.end() - 1});
        Shot("chain");
        SlideTo(*this, chain.back());
        LiftFinger(*this);
        // A failed ASSERT leaves only this method; the walk goes on with its next step.
        ASSERT_TRUE(Fight().footer->unitDeck.touchObj->isTandemEffect);
        // Read before filming, for the stones may be taken during those three seconds, and the
        // wait below would then never see them fall.
        const int stones = SaveQB().tandemStock;
        Film("tandem", 3, 1);
        StepUntil([&] { return SaveQB().tandemStock < stones; }, 20);
        Look("tandem-hits", 0.6);
    }

    void Summon(int slot)
    {
        BattleSummon& summon = *Fight().footer->summon;
        AwaitTurn([&] { return summon.IsReady(slot); });
        Shot("summon-ready");
        Tap(summon.summonButtonArray[slot]->Host());
        ASSERT_TRUE(summon.IsPlay());
        Film("summon", 3, 1.1);
        StepUntil([&] { return !summon.IsPlay(); });
    }

    void SwitchOnAutoAndSpeedUp()
    {
        // With a condition that always holds, this waits only for a running fight with a hale
        // monster.
        AwaitTurn([] { return true; });
        TapText("オート");
        TapText("倍速");
        EXPECT_EQ(Clock::Scale(), 1.5f);
    }

    void Win()
    {
        // The last wave has to be running, not just counted, or the picture would show the change
        // of waves.
        StepUntil([] { return SaveQB().wave == Fight().waveMax && Fight().mainLoop; }, 300);
        Shot("boss");
        StepUntil([] { return SaveQB().resultReq; }, 300);
        EXPECT_GT(SaveQB().treasure0Count + SaveQB().treasure1Count + SaveQB().treasure2Count, 0);
        EXPECT_TRUE(SaveQB().mission.isMissionSuccess[1]) << "it took no continue";
        Film("victory", 2, 1.2);
        AwaitPage(SubPage::QuestResult);
    }

    void LoseContinueAndGiveUp()
    {
        Begin(HOPELESS_QUEST);
        const int diamonds = Share::Get().param.userInfo.TotalDiamond();
        // Up to 600 s, because the party has to be beaten by the monsters first; nobody plays for
        // it here.
        See("復活しますか", "continue", 600);
        TapText("コンティニュー");
        AwaitFight();
        Look("revived", 0.4);
        EXPECT_LT(Share::Get().param.userInfo.TotalDiamond(), diamonds);

        StepUntil([&] { return Sees("復活しますか"); }, 600);
        TapText("諦める");
        See("本当に諦めますか", "give-up");
        // Both windows have a button with this label. The wait for the question in between makes
        // sure that the second tap confirms and does not hit the first window again.
        TapText("諦める");
        See("アドバイス", "advice");
        Leave();
    }

    void Retire()
    {
        // Picks the quest straight from the list, where Leave has waited for the page to show.
        ChooseOnList(HOPELESS_QUEST);
        StartBattle();
        AwaitFight();
        for (int view = 0; view < 3; ++view) {
            TapNamed("CameraChangeButtonObj");
            Look("view", 0.6);
        }
        TapNamed("MenuButtonObj");
        TapText("リタイア");
        See("本当にリタイアしますか", "retire");
        TapText("リタイア");
        Leave();
    }

private:
    static Battle& Fight() { return BattleScene::Fight(); }
    static BattleCharaObj& Unit(int slot) { return BattleScene::Unit(slot); }
    static BattleCharaObj& Monster(int slot) { return BattleScene::Monster(slot); }

    void AwaitFight()
    {
        // Asks first whether there is a battle at all, as the scene may still be loading.
        StepUntil([] { return BattleScene::FindBattle() && Fight().mainLoop; });
    }

    // Until that holds while the wave has some fight left in it.
    void AwaitTurn(const std::function<bool()>& condition)
    {
        // Open means running, not paused, and with some monster above half its health: 51 of 100
        // will do, 50 will not. The steps take seconds to act and film, and a nearly beaten wave
        // could end under them. If this wave is too far gone, the wait carries on into the next.
        const auto isOpen = [] {
            const auto isHale = [](const BattleCharaObj* monster) {
                return monster->chara->hp > monster->chara->hpMax / 2;
            };
            return Fight().mainLoop && !Fight().manager->IsPause() && std::ranges::any_of(Fight().Monsters(), isHale);
        };
        StepUntil([&] { return isOpen() && condition(); }, 300);
    }

    void Leave()
    {
        TapText("OK");
        AwaitPage(SubPage::QuestList);
        EXPECT_FALSE(SaveQB().resumeReq);
    }

    // A battle never comes to rest, so these go by the clock.
    void Look(const std::string& shot, double afterSeconds)
    {
        StepSeconds(afterSeconds);
        Shot(shot);
    }

    void See(std::string_view words, const std::string& shot, double seconds = 60)
    {
        // The short delay after the words appear lets the window finish opening before the
        // picture.
        StepUntil([&] { return Sees(words); }, seconds);
        Look(shot, 0.35);
    }

    void Film(const std::string& shot, int count, double seconds)
    {
        while (count-- > 0)
            Look(shot, seconds);
    }
};

// The two lost battles come first and both end on the quest list. In the won battle the steps by
// hand precede the automatic mode, which would otherwise use up what they wait for; the second
// summon then shows that a tap still works in that mode.
TEST_F(FighterWalk, Battle)
{
    RegisterBeginners();
    StartAndGoHome();
    LoseContinueAndGiveUp();
    Retire();

    Begin(FAIR_QUEST);
    ChooseATargetAndLookCloser();
    Pause();
    UseASkill();
    DrawATandem();
    Summon(0);
    SwitchOnAutoAndSpeedUp();
    Summon(1);
    Win();
}

} // namespace
} // namespace game
