/*
 * Plays co-op battles against a server whose other members are simulated: hosting a room, filling
 * it, fighting and cheering, and then leaving rooms as a guest in three different ways. The steps
 * of the long test follow one another on the same running game, mostly starting and ending at the
 * co-op home page. Where another person has to act, the test changes the room on the server
 * directly and waits for the game to notice. A second test shuts the game down in the lobby and
 * checks what becomes of the room.
 */
#include "engine/controls/InputField.h"
#include "engine/input/Input.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Param.h"
#include "game/multiplayer/union/MainUnion.h"
#include "server/rules/UnionBattle.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"
#include "tests/support/UnionRooms.h"
#include "tests/support/UnionScene.h"

namespace game {
namespace {

using enum SubPage;

class CompanionWalk : public Road {
protected:
    void Visit(std::string_view button, SubPage page, const std::string& shot)
    {
        TapNamed(button);
        AwaitPage(page);
        Shot(shot);
    }

    // For windows that open over the same page, where there is no page change to wait for and
    // their own words have to serve.
    void Peek(std::string_view button, std::string_view words, const std::string& shot)
    {
        TapNamed(button);
        AwaitText(words);
        Shot(shot);
    }

    void TypeIn(std::string text)
    {
        TapNamed("InputField");
        Type(std::move(text));
    }

    // Hosts and guests alike pass through the choice of a support summon; the page given is where
    // the choice leads, the room's form for a host and the room itself for a guest.
    void BorrowAndGoOn(SubPage page)
    {
        AwaitPage(SupportSummonSelect);
        Shot("support");
        BorrowAnySummon(*this);
        AwaitPage(page);
    }

    void OpenARoom()
    {
        Visit("Union", UnionBattleHome, "home");
        TapNamed("ScheduleButton");
        Answer("討伐スケジュール", "閉じる", "schedule");
        Visit("WindGroup", CoopBossList, "bosses");
        Peek("Banner", "ルームを作る", "mode");
        Peek("CreateButton", "難易度選択", "difficulty");
        TapNamed("Normal");
        BorrowAndGoOn(UnionBattleRoomSelectHost);
        TapNamed("PrivateToggle");
        Peek("BoostButton", "ドロップブースト", "boost");
        TapNamed("Boost1");
        TapText("OK");
        Settle();
        Shot("form");
        Visit("CreateRoom", UnionBattleRoom, "alone");
    }

    // Brings the room from one member to full: one is invited by name, and the rest come by
    // themselves after the settings are changed.
    void GatherMembers()
    {
        TapNamed("ButtonCopy");
        Answer("ルームIDをコピーしました", "OK");
        TapNamed("ButtonInvite");
        AwaitText("ユウヒ");
        // The text itself isn't tapped but the object that carries it.
        Tap(FindText("ユウヒ")->Host());
        Shot("invite");
        TapNamed("InviteButton");
        Answer("1人招待しました", "OK");
        TapNamed("CloseButton");
        AwaitText("ユウヒ  Rank 54");
        AwaitText("準備完了");
        StepSeconds(8); // until his greeting has gone

        TapNamed("ButtonDetail");
        // The same toggle was pressed on the form in OpenARoom, so this press turns it back, and
        // the room then fills without further invitations.
        TapNamed("PrivateToggle");
        Shot("settings");
        TapText("変更する");
        TapNamed("Sound");
        AwaitText("サポート選択中");
        Shot("filling");
        AwaitText("メンバーがそろいました");
        Shot("full");

        TapNamed("ButtonStamp");
        AwaitText("最近使ったスタンプ");
        Input::PressKey(Key::Back); // closes the stamps, and doesn't ask to leave
        Settle();
        // The back key must close the stamps and nothing more: neither the stamps nor the question
        // about dissolving the room may be on show.
        EXPECT_FALSE(Sees("最近使ったスタンプ") || Sees("ルームが解散されます"));
        Peek("ButtonStamp", "最近使ったスタンプ", "stamps");
        TapNamed("Cell4");
        Settle();
        Shot("stamped");
        TapNamed("Slot1");
        Answer("ユウヒ　RANK 54", "閉じる", "member");
    }

    // A battle never comes to rest.
    void Witness(std::string_view words, const std::string& shot)
    {
        // Waits for the words instead of settling, with a long limit because they depend on how
        // the fight goes. The short pause after it lets them come into full view for the picture.
        StepUntil([&] { return Sees(words); }, 120);
        StepSeconds(0.4);
        Shot(shot);
    }

    void FightTogether()
    {
        TapNamed("ButtonQuestStart");
        // The order matters: whether there is a battle is asked first, and its main loop is looked
        // at just when there is one.
        ASSERT_TRUE(StepUntil([] { return BattleScene::FindBattle() && BattleScene::Fight().mainLoop; }));
        Battle& fight = BattleScene::Fight();
        StepSeconds(2);
        Tap(fight.coUnion->stamp->At("Button"));
        TapNamed("Cell5");
        StepSeconds(0.6);
        Shot("battle-stamp");
        Witness("SMASH!", "prevented");
        Witness("BREAK", "break");

        // The summon's button is tapped once its gauge has reached 1, which is full.
        StepUntil([] { return SaveQB().summon.gaugeArray[0] >= 1; }, 120);
        Tap(*fight.footer->summon->Host().FindBelow("Button"));
        Witness("BURST TANDEM!", "burst");
        // The burst has to be over before the units are felled below.
        StepUntil([&] { return !fight.coUnion->IsBurstTandemRun(); });

        BattleScene::Fell(fight.Units()); // only the fallen cheer
        Witness("OK!", "cheer");
        TapText("応援");
        // With the units down, the others finish the battle without further taps, hence the longer
        // limit.
        AwaitPage(UnionResult, 300);
        // Looks at the server's record, to see that the one cheer arrived there and wasn't just
        // shown.
        EditUnionBattle(server, [](server::UnionBattle& battle) { EXPECT_EQ(battle.fighters[0].cheers, 1); });
    }

    void SeeTheResult()
    {
        Witness("ユウヒ", "points");
        TapThroughResult(*this);
        StepSeconds(1);
        Shot("result");
        TapNamed("ObjOK");
        AwaitPage(UnionBattleHome);
        ExpectTheBooksAgree();
    }

    void BeKicked()
    {
        Visit("FindSummonButton", CoopRoomList, "rooms");
        TapNamed("SearchButton");
        Answer("ボスで絞り込む", "OK", "filter");
        TapText("ミチル");
        BorrowAndGoOn(UnionBattleRoom);
        Shot("guest");
        // The host is member 0 and the player, who came second, is member 1. SeeTheHostLeave
        // removes member 0 instead and expects the same message.
        EditRoom(server, [](server::Room& room) { room.Kick(room.members[1].id); });
        Answer("ルームが解散されました", "OK", "kicked");
        AwaitPage(UnionBattleHome);
    }

    void SeeTheHostLeave()
    {
        // On the home page this button opens the entry of a room number; the button of the same
        // name pressed after typing does the search.
        TapNamed("SearchButton");
        TypeIn("24680");
        Shot("number");
        Peek("SearchButton", "テッペイ", "found");
        TapText("入室する");
        BorrowAndGoOn(UnionBattleRoom);
        EditRoom(server, [](server::Room& room) { room.Remove(room.members[0].id); });
        Answer("ルームが解散されました", "OK");
        AwaitPage(UnionBattleHome);
    }

    void JoinAnyAndLeave()
    {
        Visit("InviteButton", CoopRoomList, "invitations");
        TapNamed("ListChangeButton");
        Settle();
        TapNamed("AutoJoinButton");
        BorrowAndGoOn(UnionBattleRoom);
        // The room number has to be on show before leaving, so that the room is known to have
        // loaded.
        AwaitText("ルームID：12345");
        TapNamed("ButtonLeave");
        Answer("ルームを退出します", "OK");
        AwaitPage(UnionBattleHome);
    }
};

TEST_F(CompanionWalk, CoOp)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    OpenARoom();
    GatherMembers();
    FightTogether();
    SeeTheResult();
    BeKicked();
    SeeTheHostLeave();
    JoinAnyAndLeave();
}

TEST_F(CompanionWalk, AGameEndedInTheLobbyStartsAsUsual)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    OpenARoom();
    // Copied before the restart, since the game's own record of the room doesn't outlive it.
    const int64_t session = Main::EditCookie<MainUnion>().roomData.sessionId;
    Restart();
    // The clock moves while the game is down, so the host is silent for that long.
    server.AdvanceClock(61);
    StartAndGoHome();
    server.Act([&](server::Call& call) {
        // A dissolved room can still be found by its session; it is the state that tells.
        EXPECT_EQ(server::Rooms::Current(call).Find(session)->state, server::Room::State::Dissolved);
    });
}

} // namespace
} // namespace game
