/*
 * Checks the inquiry to the support desk twice: Inquiry::Check by itself, and the title's form
 * that collects the input, shows it for confirmation and posts it. FillIn takes the form from its
 * notice to a complete input, after which a test confirms, sends or goes back. The recurring
 * question is when the input survives: it does after a failure or a step back, and it is cleared
 * by a success or by closing the form.
 */
#include "game/help/inquiry/Inquiry.h"

#include "engine/controls/InputField.h"
#include "engine/format/Url.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/ui/Text.h"
#include "game/help/inquiry/TitleHelpInquiryForm.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/Online.h"

namespace game {
namespace {

using namespace testing;
using enum Inquiry::ErrorStatus;

class InquiryForm : public ServedGame {
protected:
    void Start() override
    {
        ServedGame::Start();
        form = Spawn<TitleHelpInquiryForm>("Prefab/Title/TitleHelpInquiryForm", &Ui());
    }

    void Press(std::string_view label)
    {
        TapText(label);
        Settle();
    }

    void Enter(std::string_view field, std::string text)
    {
        Tap(form->At(field));
        Type(std::move(text));
    }

    // The address and minute are typed in full-width characters and the message holds an emoji.
    // The form has to turn ａ and ＠ into a and @, make 15 of １５, and drop the emoji. The other date
    // fields keep what the form fills in itself.
    void FillIn()
    {
        form->OpenNotice();
        Press("お問い合わせ");
        Press("選択してください");
        Press("不具合の報告");
        Enter("MaillAddress", "ａ+b＠example.com"); // as a Japanese keyboard may write them
        // Typing adds to what a field holds, so the minute already there is removed first.
        form->At<InputField>("Minute").SetText("");
        Enter("Minute", "１５");
        Enter("Message", "羊が🐑逃げた&戻らない");
    }

    std::string TextOf(std::string_view field) { return form->At<InputField>(field).GetText(); }

    engine::Ref<TitleHelpInquiryForm> form;
};

TEST_F(InquiryForm, TheFirstBrokenRuleIsReported)
{
    // The pinned year bounds the accepted dates: the cases below refuse 2016 and 2021. It is also
    // a leap year, which makes 29 February valid in the good inquiry and wrong for 2019.
    Clock::PinUnixTime(1'600'000'000); // in 2020
    const Inquiry good{.categoryNo = 1, .mailAddress = "a@b.jp", .message = "x", .date = {"2020", "2", "29", "0", "0"}};
    // Changes one member of a valid copy, so the reported error can come from that member alone.
    const auto with = [&](auto member, const auto& value) {
        Inquiry changed = good;
        changed.*member = value;
        return changed.Check();
    };
    EXPECT_EQ(good.Check(), NONE);
    // An empty inquiry breaks several rules at once, and the address is the one to be reported.
    EXPECT_EQ(Inquiry{}.Check(), MAILADDRESS);
    EXPECT_EQ(with(&Inquiry::mailAddress, "A.B@EXAMPLE.INFO"), NONE);
    // The endings c and email are too short and too long, while the four letters of INFO above
    // pass; the other two addresses have a space and no @.
    for (const char* address : {"a@b.c", "a@b.email", "a b@c.jp", "a.jp"})
        EXPECT_EQ(with(&Inquiry::mailAddress, address), MAILADDRESS) << address;
    EXPECT_EQ(with(&Inquiry::categoryNo, 0), CATEGORY);
    // This is 1000 characters but 1002 bytes, as あ takes three in UTF-8, so the limit must count
    // characters.
    EXPECT_EQ(with(&Inquiry::message, std::string(999, 'x') + "あ"), NONE);
    EXPECT_EQ(with(&Inquiry::message, std::string(1001, 'x')), MESSAGE);
    EXPECT_EQ(with(&Inquiry::message, ""), MESSAGE);

    const decltype(Inquiry::date) badDates[] = {
        {"2019", "2", "29", "0", "0"},
        {"2016", "1", "1", "0", "0"},
        {"2021", "1", "1", "0", "0"},
        {"2020", "13", "1", "0", "0"},
        {"2020", "1", "", "0", "0"},
        {"2020", "1", "1", "24", "0"},
        {"2020", "1", "1", "0", "60"},
    };
    for (const auto& date : badDates)
        EXPECT_EQ(with(&Inquiry::date, date), DATE) << PrintToString(date);
}

TEST_F(InquiryForm, AFailedPostKeepsTheInputAndASuccessEndsTheForm)
{
    FillIn();
    Press("確認する");
    // The confirmation pads month and day to 02 and 09, whereas the posted date below has 2 and 9.
    EXPECT_TRUE(Sees("発生日時 : 2018年 02月 09日 15時 15分"));
    EXPECT_FALSE(Sees("ユーザID"));
    server.Fail({.path = "/Apis/mail", .status = 500});
    Press("送信する");
    EXPECT_TRUE(Sees("送信に失敗しました。"));
    Press("閉じる");

    Press("確認する");
    Press("送信する");
    EXPECT_TRUE(Sees("送信完了"));
    // The failed attempt was recorded as well, so the last request is the one to read. Nothing was
    // typed between the two, which makes its body the proof that the input was kept.
    const auto body = server.Requests("/Apis/mail").back().http.body;
    EXPECT_THAT(SplitQuery(std::string(body.begin(), body.end())),
        ElementsAre(Pair("cs_id", "3"), Pair("player_id", "0"), Pair("player_name", "タイトルからのお問い合わせ"),
            Pair("mail_address", "a+b@example.com"), Pair("category_no", "2"), Pair("device", "Test Phone 1"),
            Pair("os_data", StartsWith("Android")), Pair("accrual_date", "2018年2月9日15時15分"),
            Pair("msg", "羊が逃げた&戻らない"), Pair("title", "お問い合わせ")));
    Press("閉じる");
    EXPECT_EQ(form->GetState(), UIWindowBase::State::HIDE);
    EXPECT_EQ(TextOf("MaillAddress"), "");

    Files::WriteText(Files::TemporaryFolder() + "/bare.json", "{}"); // of a server that has no support desk
    // The settings now name no desk to send to, so sending must end in the usual failure.
    Settings::Load(Files::TemporaryFolder() + "/bare.json");
    FillIn();
    Press("確認する");
    Press("送信する");
    EXPECT_TRUE(Sees("送信に失敗しました。"));
}

TEST_F(InquiryForm, GoingBackKeepsTheInputAndClosingForgetsIt)
{
    FillIn();
    // The letter is dropped as the text is set, leaving 3.
    form->At<InputField>("Day").SetText("x3");
    Press("戻る");
    Press("お問い合わせ");
    EXPECT_EQ(TextOf("Day"), "3");
    EXPECT_EQ(TextOf("MaillAddress"), "a+b@example.com");

    Tap(form->At("Close"));
    Settle();
    form->Open();
    // Opened again, the day is back at the form's own value and the address is empty, which the
    // check then reports.
    EXPECT_EQ(TextOf("Day"), "9");
    Press("確認する");
    EXPECT_TRUE(Sees("メールアドレスを\n正しくご入力ください。"));
}

TEST_F(InquiryForm, ADeskThatNeverAnswersIsAFailure)
{
    FillIn();
    Press("確認する");
    server.Fail({.path = "/Apis/mail", .damage = server::Damage::NoAnswer});
    TapText("送信する");
    StepSeconds(10);
    // After 10 seconds without an answer the form is still waiting and must hold off touches, or
    // the inquiry could be sent twice.
    EXPECT_TRUE(AreTouchesBlocked());
    StepUntil([&] { return Sees("送信に失敗しました。"); });
    Press("閉じる");
    EXPECT_FALSE(AreTouchesBlocked());
    EXPECT_EQ(TextOf("MaillAddress"), "a+b@example.com");
}

} // namespace
} // namespace game
