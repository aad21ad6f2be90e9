// What the replies tell a developer through `Log()`.
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/net/messages/units/UnitGrowthMessages.h"
#include "game/net/messages/units/UnitMessages.h"
#include "tests/game/net/messages/Messages.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;

// Turns a reply's `Log()` into a list of lines, one for each log entry, so that wording and order
// can be compared.
struct ReplyDumps : Messages {
    static std::vector<std::string> LinesOf(const std::function<void()>& dump)
    {
        std::vector<std::string> lines;
        // The listener hears entries only while it lives, so the list holds what `dump` wrote and
        // nothing from before or after.
        const Log::Listener listener([&](const Log::Entry& entry) { lines.push_back(entry.text); });
        dump();
        return lines;
    }

    template <class Send>
    std::vector<std::string> Dump(std::string_view json)
    {
        // The reply is parsed while the capture is made, before the listener exists, so entries
        // logged by the parsing are not collected.
        return LinesOf([reply = Read<Send>(json)] { reply.Log(); });
    }
};

TEST_F(ReplyDumps, ABannerIsFollowedByTheFields)
{
    // Each field has its own line in the order of the body, and the result 3 is written by its
    // name.
    EXPECT_THAT(Dump<SendUnitBreak>("[3, [2, 4, 1], [5, 9]]"),
        ElementsAre("*************ユニット限界突破通信 結果表示*************", "subResult:NO_ITEM", "targetUId:2",
            "afterLimit:4", "riseLimit:1", "itemMId:5", "itemStack:9"));
    EXPECT_THAT(Dump<SendMaterialSell>("[[900, 40], [[310, 6]]]"),
        ElementsAre("*************素材売却通信 結果表示*************", "合計ゴールド:900", "addGold:40",
            "マスターID 310の個数:6"));
    EXPECT_THAT(Dump<SendFriendApply>("[6]"),
        ElementsAre("*************フレンド申請通信 結果表示*************", "レスポンス:OPPONENT_APPLIED"));
    // Only some of the many lines are checked, among them a row of 47 asterisks.
    EXPECT_THAT(Dump<SendFriendList>(R"([[7, "ソラノ", 12, "やあ", 0, 2, 31, 1, 1, 0, 0, 900]])"),
        IsSupersetOf<std::string>({"名前:ソラノ", "貸出マスターID:31", std::string(47, '*')}));
}

TEST_F(ReplyDumps, NothingAndARefusalArePutInWords)
{
    EXPECT_THAT(Dump<SendUnitEquip>("[0]"), Contains("装備を外されたユニットはいません"));
    EXPECT_THAT(Dump<SendFriendFindById>("[]"), Contains("見つからなかった"));
    EXPECT_THAT(Dump<SendProfileSetName>("[12]"), Contains("失敗"));
    // A result without a name is written as its number.
    EXPECT_THAT(Dump<SendFriendApply>("[99]"), Contains("レスポンス:99"));
    EXPECT_THAT(Dump<SendMainLogin>("[14]"), Contains("ログイン通信 結果表示"));
}

TEST_F(ReplyDumps, ADrawIncludesItsStatus)
{
    // Of [3, 50] the first number is the paid diamonds and the second the free ones.
    EXPECT_THAT(Dump<SendLotteryExecute>(R"([[], [3, 50], [], [], ["", [], [], [], [], [], []]])"),
        IsSupersetOf({"ガチャ引き 結果表示", "有償ダイヤモンド所持数: 3", "無償ダイヤモンド所持数: 50"}));
}

TEST_F(ReplyDumps, AListIsOneEntryUnderItsLabel)
{
    const auto print = [](std::vector<std::string> list) {
        return LinesOf([&] { ReceiveCoopStart::PrintList("users", list); });
    };
    // An empty list still writes its label, so the log shows that it was empty.
    EXPECT_THAT(print({}), ElementsAre("<color=yellow>[users]</color>"));
    // The whole list is a single entry: the first item follows the label directly, and each item
    // ends with a line break.
    EXPECT_THAT(print({"a", "b"}), ElementsAre("<color=yellow>[users]</color>a\nb\n"));
}

} // namespace
} // namespace game
