/*
 * Plays the story in one run, from a new game to the first battle in the labyrinth. The fixture's
 * methods are mostly trips that start at home and end with GoHome, or quests, which go from SetOut
 * or Read to ReturnToTheMap. Open and Press answer the windows they meet through Agree. Progress
 * is kept by the game and not by the fixture, so the calls in the test must stay in the order of
 * the story.
 */
#include "tests/support/TutorialRoad.h"

#include "game/core/state/Param.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/ui/icons/CharaIcon.h"
#include "tests/support/Fighting.h"
#include "tests/support/Grids.h"
#include "tests/support/LabyrinthFloor.h"
#include "tests/support/Reaping.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;

constexpr int LUCIFER = 121, HARBOUR = 701; // a battle that must be lost, and a story
constexpr int RANDY = 21;                   // a newcomer's materials light his first tree
constexpr int GLASS_DOOR = 2;               // the first battle of the labyrinth

// A new player who reads every story, takes what is offered, lets the game choose the party, and fights on auto.
class PilgrimWalk : public TutorialRoad {
protected:
    PilgrimWalk() { skips = false; }

    void GoHome()
    {
        // A failure ends the loop too, which might otherwise go on tapping without ever seeing the
        // footer.
        while (!CanTap(FindText("マイページ")->Host()) && !HasFailure()) { // some pages have no footer
            TapNamed("Back");
            Settle();
        }
        TapText("マイページ");
        AwaitPage(MypageHome);
        PassPopUps();
    }

    // Past the help that opens by itself on a first visit.
    void Open(std::string_view button, SubPage page)
    {
        TapText(button);
        AwaitPage(page);
        Shot(NameOf(page));
        Agree();
    }

    void Press(std::string_view text)
    {
        TapText(text);
        Agree();
    }

    // To each window that comes up.
    void Agree()
    {
        // Each answer may bring up another window, so the screen settles and is searched again
        // until nothing is left to agree to.
        for (Settle(); const Text* button = Consent(); Settle()) {
            Shot("window");
            Tap(button->Host());
        }
    }

    // Earlier words win, so あとで, which puts a thing off, is taken only when none of the others
    // will do. The prompt to tap counts as soon as it is found, while a button must be within
    // reach, or one covered by another window could be chosen.
    const Text* Consent() const
    {
        for (const std::string_view words : {"タップして次へ", "OK", "閉じる", "次へ", "あとで"}) {
            const Text* text = FindText(words);
            if (text && (words.starts_with("タップ") || CanTap(text->Host())))
                return text;
        }
        return nullptr;
    }

    void TakePresents()
    {
        Open("プレゼント", Present);
        Press("すべて受け取る");
        while (!Sees("受け取っていないプレゼントはありません") && !HasFailure())
            Press("受け取る"); // a new companion
        GoHome();
    }

    void TakeAchievements()
    {
        Open("アチーブ", Achievement);
        Press("すべて受け取る");
        TapNamed("BeginnerTab");
        Press("受け取る");
        GoHome();
    }

    void DrawTenUnits()
    {
        Open("ガチャ", GachaHome);
        TapNamed("MultiButton");
        TapText("ガチャを引く");
        TapText("スキップ");
        // The windows during the draw come at no fixed moment, so each step answers what is there
        // before it looks for the result.
        StepUntil([&] {
            Agree();
            return Sees("ガチャ結果");
        });
        Shot("drawn");
        TapNamed("BackButton");
        AwaitText("提供割合");
        GoHome();
    }

    void PickRandy(SubPage page)
    {
        for (IconGridCell* cell : ShownCells()) {
            if (cell->Chara().Unit().masterId == RANDY)
                Tap(cell->Host());
        }
        AwaitPage(page);
        Agree();
    }

    void FeedRandy()
    {
        Open("ユニット", UnitHome);
        Open("強化", EnhanceSelect);
        PickRandy(EnhanceConfirm);
        Press("MAX");
        TapText("強化する");
        const Object& staging = *MainScene::Page().Host().FindBelow("EnhanceEffect")->FindChild("Screen");
        // The staging must first be seen active. Without this wait, the next one could find it
        // still inactive and take that for the end.
        StepUntil([&] { return staging.IsActive(); });
        StepUntil([&] {
            Tap(staging);
            return !staging.IsActive();
        });
        Settle();
        Shot("trained");
        GoHome();
    }

    void LightHisTree()
    {
        Open("ユニット", UnitHome);
        Open("エヴォルツリー", UnitSelect);
        PickRandy(EvolTree);
        Shot("tree");
        Tap(MainScene::Page().Host().FindBelow("Slots")->ChildAt(1));
        Press("習得");
        Press("一括習得");
        Press("習得");
        AwaitText("エヴォルツリー II");
        Shot("tree-lit");
        GoHome();
    }

    void FormTheParty()
    {
        Open("ユニット", UnitHome);
        Open("ユニット編成", UnitEdit);
        Press("おまかせ編成");
        Press("おまかせ装備");
        Shot("party");
        GoHome();
    }

    // Both ends are included: Win(3, 5) fights quests 3, 4 and 5. A lost battle leaves this method
    // only, not the test.
    void Win(int firstQuest, int lastQuest)
    {
        for (int quest = firstQuest; quest <= lastQuest && !HasFailure(); ++quest) {
            SetOut(quest);
            ASSERT_TRUE(FightOnAuto(*this)) << "Quest " << quest << " was lost";
            TapThroughResult(*this);
            Shot("result");
            TapNamed("ObjOK");
            ReturnToTheMap();
        }
    }

    void SetOut(int quest)
    {
        ChooseQuest(quest);
        Shot(fmt::format("quest-{}", quest));
        StartBattle();
        StepSeconds(6);
        Shot(fmt::format("battle-{}", quest));
    }

    // Past the quest's last story.
    void ReturnToTheMap()
    {
        // Just after ObjOK the result page can still be the current one, and the next may be on
        // the move, so having a page isn't enough: it must be at rest and not be QuestResult.
        const auto hasReturned = [] {
            const MainManager* hub = MainScene::FindHub();
            return hub && hub->main->GetCurrentPage() && !hub->main->IsMoving()
                && hub->main->GetCurrentPageId() != QuestResult;
        };
        // A quest may end with a story or without one, so either sight ends the first wait.
        // Without a story the second is over at once.
        StepUntil([&] { return IsInStory() || hasReturned(); });
        if (IsInStory())
            PassStory();
        StepUntil(hasReturned);
        Settle();
    }

    // Of the next chapter.
    void WatchTheOpening()
    {
        AwaitText("タップして次へ");
        Shot("opening");
        TapNamed("TouchPrompt");
        Agree(); // the first asks for an opinion
        Shot("map");
        GoHome();
    }

    // The fight's answer is left unread, as a defeat is expected, and no result is tapped through
    // as it is in Win.
    void LoseToLucifer()
    {
        SetOut(LUCIFER);
        FightOnAuto(*this);
        ReturnToTheMap();
    }

    void Read(int quest)
    {
        OpenListOf(quest);
        Shot(fmt::format("quest-{}", quest));
        TapText(Tables().GetQuestListDataTable().At(quest).title);
        AwaitStory(*this);
        StepSeconds(2);
        Shot(fmt::format("story-{}", quest));
        ReturnToTheMap();
        Agree(); // to its diamonds
    }

    // Each of the three has a story and a battle.
    void CrossTheIslands()
    {
        // For 401 this reads story 401 and fights battle 402 alone, then watches the opening of
        // the chapter after it.
        for (const int story : {401, 501, 601}) {
            Read(story);
            Win(story + 1, story + 1);
            WatchTheOpening();
        }
    }

    // Has to come before CrossTheIslands, whose battles open the labyrinth and so take the notice
    // away.
    void FindTheLabyrinthShut()
    {
        EXPECT_TRUE(Sees("6章クリアで開放"));
        TapNamed("Quest");
        AwaitPage(QuestHome);
        TapNamed("LabyrinthButton");
        Answer("ストーリー6章をクリア", "OK", "labyrinth-shut");
        GoHome();
    }

    void EnterTheLabyrinth()
    {
        Open("古代迷宮", LabyrinthHome);
        Shot("labyrinth");
        // The first try is turned down because no units are elected, and OK leads to the election.
        // The second, below, gets through once the corps is chosen and equipped.
        TapText("迷宮へ");
        Answer("ユニット選出が完了していません", "OK");
        AwaitPage(LabyrinthUnitElection);
        Press("おまかせ選出");
        Press("決定");
        AwaitPage(LabyrinthHome);
        Open("編成", LabyrinthEdit);
        Press("おまかせ編成");
        Press("おまかせ装備");
        Shot("corps");
        TapNamed("Back");
        AwaitPage(LabyrinthHome);
        Press("迷宮へ");
        ChooseFloor(*this, 0);
        AwaitPage(LabyrinthMap);
        Shot("floor");
    }

    // Needs the floor map that EnterTheLabyrinth leaves open.
    void WinThere()
    {
        TapFloorIcon(*this, GLASS_DOOR);
        Press("すすむ");
        TapText("出撃");
        AwaitScene("Battle");
        ASSERT_TRUE(FightOnAuto(*this)) << "The battle was lost";
        TapThroughResult(*this);
        TapNamed("ObjOK");
        AwaitPage(LabyrinthMap);
        Shot("first-step");
    }
};

TEST_F(PilgrimWalk, Journey)
{
    BeginANewGame();
    ExpectAFreeHomePage();
    TakePresents();
    DrawTenUnits();
    FeedRandy();
    LightHisTree();
    FormTheParty();
    Win(3, 5);
    WatchTheOpening();
    TakeAchievements();
    FormTheParty();
    Win(6, 10);
    WatchTheOpening();
    FormTheParty();
    Win(11, 14);
    LoseToLucifer();
    WatchTheOpening();
    FindTheLabyrinthShut();
    CrossTheIslands();
    Read(HARBOUR);
    GoHome();
    EnterTheLabyrinth();
    WinThere();
}

} // namespace
} // namespace game
