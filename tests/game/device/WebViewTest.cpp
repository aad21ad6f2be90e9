#include "game/device/WebViewMobile.h"

#include "engine/controls/ScrollView.h"
#include "engine/device/Device.h"
#include "engine/graphics/Screen.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "server/Server.h"
#include "tests/support/Shot.h"
#include "tests/support/Stage.h"

namespace game::WebView {
namespace {

// The markup is loose on purpose: paragraphs and list items are left unclosed, one list sits
// inside another, and entities appear both in the text and in a link's query.
constexpr const char* NOTICE = R"html(<h1>「星拾いの夕べ」開催中です</h1>
<p>灯守さん、こんばんは。<br>ゆうべの風で、草原に<b>星のかけら</b>が<font color="#D9433F">たくさん</font>落ちました。
<h2>遊びかた</h2>
<ol><li>イベントクエストで星のかけらを集めます。羊がくわえていたら、そっと返してもらいましょう。
<ul><li>かけらは「雲の福袋」で交換できます。</ul><li>&lt;size=90&gt;は、ただの字です。</ol><hr>
<p>1 &lt; 2 くわしくは<a href="tandem://jump?dest_id=3&amp;browser=http%3A%2F%2Fa.test">イベント</a>のページへどうぞ。
<p align="center"><a href="tandem://close">とじる</a>
<p><a href="file:///etc/passwd">あやしい</a>)html";

struct WebViews : Stage {
    void Open()
    {
        view = Utility::CreateInstance(area);
        view->LoadComplete.Add([this](bool success, std::string) { trace += success ? "loaded " : "failed "; });
        view->ReceivedMessage.Add([this](MessageArgs arguments) { messages.push_back(arguments); });
        view->SetSize(584, 888);
        view->SetOffset(0, -12);
        view->StretchWebView();
        view->Show();
    }

    // Taps that character of the text that holds `words`.
    void TapIn(std::string_view words, int index)
    {
        Text& text = *FindText(words);
        // CaretAt gives the edge before the character, so half the font size is added to land on
        // the character itself.
        Vec2 letter = text.Layout().CaretAt(index).Center() + Vec2(text.Size() / 2, 0);
        TapAt(LocalToScreen(text.Host(), text.LayoutOrigin() + letter));
    }

    void AwaitLoad()
    {
        // Call this right after starting a load, before any step. Clearing forgets earlier
        // reports, and a load that had already reported would be waited for in vain.
        trace.clear();
        StepUntil([&] { return !trace.empty(); });
        Step();
    }

    Object& area = NewObject("WebViewArea", &Ui());
    Ref<IWebView> view;
    std::vector<MessageArgs> messages;
};

TEST_F(WebViews, ShowANoticeWhoseLinksBecomeMessages)
{
    Open();
    // Asking again for the same area returns the view it already has.
    EXPECT_EQ(&Utility::CreateInstance(area), view.Get());
    view->LoadHTMLString(NOTICE, "");
    EXPECT_EQ(trace, "");
    Step(2);
    EXPECT_EQ(trace, "loaded ");
    Shot("notice");
    // The tag written with entities stays plain text: "<size=90>" is 9 characters and the rest of
    // the item another 9, so the list's number is not part of this text.
    EXPECT_EQ(FindText("ただの字")->Length(), 18);

    // In "1 < 2 くわしくはイベント…" index 7 is わ, outside the link, and index 12 is ベ, inside it. Only the
    // second tap may send a message.
    TapIn("くわしくは", 7);
    TapIn("くわしくは", 12);
    TapIn("とじる", 1);
    TapIn("あやしい", 1);
    Step(5);
    // The query arrives decoded, and the close link, having no query, gives an empty set. The file
    // link adds neither a message nor a load.
    EXPECT_EQ(messages, (std::vector<MessageArgs>{{{"dest_id", "3"}, {"browser", "http://a.test"}}, {}}));
    EXPECT_EQ(trace, "loaded ");
    EXPECT_THAT(Service<Device>().openedUrls, testing::IsEmpty());

    view->Hide();
    EXPECT_FALSE(Sees("くわしくは"));
}

TEST_F(WebViews, StandInTheMiddleOfTheScreenWhateverTheOffset)
{
    Service<Screen>().width = 1080;
    Service<Screen>().height = 1920;
    Step();
    Open();
    Step();
    Object& page = view->GameObject().ChildAt(0);
    Vec2 lowerLeft = LocalToScreen(page, page.LocalRect().Min()),
         upperRight = LocalToScreen(page, page.LocalRect().Max());
    EXPECT_NEAR(lowerLeft.x, 48, 0.1);
    EXPECT_NEAR(lowerLeft.y, 211, 0.1);
    // The margins above and below are both 211, so the offset of -12 set in Open does not move the
    // page. Its height is 1920 - 2 * 211 = 1498 pixels.
    EXPECT_NEAR(upperRight.y, 1920 - 211, 0.1);
}

TEST_F(WebViews, FetchPagesAndFollowTheirLinks)
{
    server::Server server;
    server.PublishFile("/web/first.html", "<a href='second.html'>つぎへ</a>");
    server.PublishFile("/web/second.html", "<a href='/gone.html'>おわり</a>");
    Open();
    view->LoadHTMLString("古いページ", "");
    // This replaces the page that was still loading. The old one must not report, or trace would
    // hold one "loaded " too many below.
    view->LoadURL(server.Url() + "/web/first.html");
    AwaitLoad();
    TapIn("つぎへ", 0);
    StepUntil([&] { return Sees("おわり"); });
    Step();
    TapIn("おわり", 0);
    StepUntil([&] { return trace == "loaded loaded failed "; });
    // A failed load leaves the page before it on show.
    EXPECT_TRUE(Sees("おわり"));

    view->LoadURL(server.Url() + "/web/first.html");
    view->Stop();
    Settle();
    // Stop drops the load without a report, neither loaded nor failed.
    EXPECT_EQ(trace, "loaded loaded failed ");
}

TEST_F(WebViews, TheExamplesShowTheirPages)
{
    server::Server server;
    server.PublishFile("/web/far.html", "とおく");
    SpawnXml(R"(<InlinePageExample name="Near" html="ちかく"/>)", &Ui());
    SpawnXml(fmt::format(R"(<AddressExample name="Far" url="{}/web/far.html"/>)", server.Url()), &Ui());

    StepUntil([&] { return Sees("ちかく") && Sees("とおく"); });
}

TEST_F(WebViews, ScrollALongPageWithoutTappingItsLinks)
{
    std::string page;
    for (int line = 0; line < 60; ++line)
        page += "<p><a href='tandem://jump'>雲海のむこうの、そのまたむこうの島へ行く</a>";
    Open();
    view->LoadHTMLString(page, "");
    AwaitLoad();
    ScrollView& scroll = *area.FindBelow<ScrollView>();
    Drag(scroll.Host(), {0, 300});
    EXPECT_GT(scroll.Offset().y, 200);
    // The page is nothing but links, so the drag runs over them and must not count as a tap.
    EXPECT_THAT(messages, testing::IsEmpty());

    view->LoadHTMLString(page, "");
    AwaitLoad();
    // A new page starts at the top, even when its text is the same as that of the scrolled one.
    EXPECT_EQ(scroll.Offset().y, 0);
}

} // namespace
} // namespace game::WebView
