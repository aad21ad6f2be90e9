/*
 * Walks through the making of parties as a player would, and checks that all of it outlives a
 * restart. The first party is edited by hand and named, the last is left to the game's automatic
 * choice, a summon is lent, and supports are borrowed on the way to a quest. The steps build on
 * one another: each starts on the page where the one before ended, and the checks after the
 * restart compare with what was copied before it.
 */
#include "tests/support/QuestRoad.h"

#include "engine/controls/InputField.h"
#include "game/core/state/Param.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/party/election/EditEquip.h"
#include "tests/game/party/PartyEditing.h"

namespace game {
namespace {

constexpr int QUEST = 5;

class PartiesWalk : public PartyEditing<QuestRoad> {
protected:
    void OpenTheParties()
    {
        PressNamed("UnitButton");
        TapText("ユニット編成");
        AwaitPage(SubPage::UnitEdit);
    }

    void EditByHand()
    {
        PressOn(Slot(2));
        Shot("unit");
        Press("はずす");
        Shot("removed");
        PressOn(Slot(2));
        Shot("choose-one");
        Pick(422);
        PressOn(Slot(Party::SUMMON_SLOT));
        Shot("summon");
        Press("変更");
        Shot("choose-summon");
        Pick(27);

        Press("一括変更");
        Pick(46);
        Shot("choose-all");
        Pick(16);
        Press("決定");

        Carry(2, PlaceOf(5) + Vec2(-30, 30));
        Shot("carrying");
        LetGo();
        // 422 was picked for slot 2 and carried to the place of slot 5, so it stands at index 5.
        // The summon 27 is in the last slot.
        EXPECT_EQ(Edited(), (Party::Slots{2, 9, 16, 6, 17, 422, 27}));
    }

    void LeaveItToTheGame()
    {
        const Party::Slots before = Edited();
        Press("おまかせ編成");
        Shot("automatic-party");
        Press("OK");
        // The game's choice isn't fixed here. It only has to differ from the party before.
        EXPECT_NE(Edited(), before);

        Press("おまかせ装備");
        PressNamed("Attack");
        Shot("automatic-equipment");
        Press("OK");
        Answer("変更後", "OK", "equipped");
        Settle();
    }

    void Name(const std::string& name)
    {
        PressNamed("Rename");
        // Empties the field directly, so that the typed name isn't added to the old one.
        Window().At<InputField>("InputFieldName").SetText("");
        TapNamed("InputFieldName");
        Type(name);
        Answer("15文字まで", "OK", "name");
        Settle();
    }

    // Counts from 0, so 19 is the twentieth party.
    void TurnTo(int index)
    {
        TapAt(LocalToScreen(Window().At("ToggleTouch").ChildAt(index), {}));
        Settle();
        EXPECT_EQ(Model().party.Current(), index);
    }

    void Lend()
    {
        PressNamed("MenuButton");
        TapText("フレンド");
        AwaitPage(SubPage::FriendHome);
        TapText("貸し出し設定");
        AwaitPage(SubPage::LendingList);
        // This place has index 1 in lendingsId, where the test looks for 27 after the restart.
        PressOn(MainScene::Page().At("Place1/ButtonChange"));
        Shot("lend");
        Pick(27);
        Answer("変更しました", "OK", "lent");
        AwaitPage(SubPage::LendingList);
        Shot("lendings");
    }

    void SetOutOnAQuest()
    {
        OpenListOf(QUEST);
        const std::string& title = Tables().GetQuestListDataTable().At(QUEST).title;
        ReachRow(*this, title);
        TapText(title);
    }

    // Ends on the choice of a support again.
    Party::Support Borrow(std::string_view element, std::string_view lender)
    {
        AwaitPage(SubPage::SupportSummonSelect);
        PressNamed(element);
        Shot("support");
        ReachRow(*this, lender);
        TapText(lender);
        AwaitPage(SubPage::QuestConfirm);
        Shot("borrowed");
        // Copied while the confirmation is open, before going back to choose another.
        const Party::Support borrowed = Model().party.support;
        PressNamed("Back");
        return borrowed;
    }
};

TEST_F(PartiesWalk, Party)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    OpenTheParties();
    Shot("party");
    EditByHand();
    Name("夕べの散歩");
    // As many turns as there are parties lead full circle, back to the one just named.
    for (int turn = 0; turn < Party::MAX_DECK; ++turn)
        PressNamed("Next");
    TurnTo(19);
    LeaveItToTheGame();
    Shot("last-party");
    Lend();
    SetOutOnAQuest();
    EXPECT_TRUE(Borrow("All", "ソラノ　Rank 87").isFriend);
    const Party::Support strangers = Borrow("Earth", "テッペイ　Rank 62");
    EXPECT_EQ(std::tuple(strangers.masterId, strangers.isFriend), std::tuple(39, false));
    ExpectTheBooksAgree();

    // A copy, because the restart replaces the model it is compared with.
    const Party parties = Model().party;
    const EditEquip::Equipment worn = EditEquip::GetByStock(parties.edit[19][0]);
    // A 0 would be an empty place, so the automatic choice must have filled them all.
    EXPECT_THAT(worn, testing::Not(testing::Contains(0)));
    Restart();
    StartAndGoHome();
    OpenTheParties();
    Shot("after-restart");
    EXPECT_EQ(Edited(), parties.edit[19]);
    EXPECT_EQ(EditEquip::GetByStock(Edited()[0]), worn);
    EXPECT_EQ(Model().userInfo.lendingsId[1], 27);
    // One step on from the last party is the first again, which must still have its edits and its
    // name.
    PressNamed("Next");
    EXPECT_EQ(Edited(), (Party::Slots{2, 9, 16, 6, 17, 422, 27}));
    EXPECT_TRUE(Sees("夕べの散歩"));
}

} // namespace
} // namespace game
