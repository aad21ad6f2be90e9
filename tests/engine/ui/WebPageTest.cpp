/*
 * Turns small pieces of HTML into blocks and runs and compares them as one line of text each.
 * Outline writes that line, so a wrong block, mark or break shows up in the failure message.
 */
#include "engine/ui/WebPage.h"

namespace engine {
namespace {

// One entry a block: its kind, depth and marker, then its runs.
std::string Outline(std::string_view html)
{
    std::string outline;
    for (const WebBlock& block : ParseWebPage(html)) {
        // The letter is picked by the number of the kind, so the string must keep the order of
        // that enum. In the cases below h1 gives T, h3 H, a list item I, a rule R and other text
        // P.
        outline += fmt::format("{}{}{}[", "PTHIR"[int(block.kind)], std::string(block.depth, '>'), block.marker);
        for (const WebRun& run : block.runs) {
            outline += run.bold ? "*" + run.text + "*" : run.text;
            if (!run.color.empty() || !run.link.empty())
                outline += fmt::format("({}{})", run.color, run.link);
        }
        outline += block.centered ? "]^" : "]";
    }
    return outline;
}

TEST(WebPage, BecomesBlocksOfText)
{
    // Spaces run together except in pre, a last br and an empty paragraph leave nothing, and list
    // items and cells may stay unclosed. A picture is shown by its alt text; without one it leaves
    // ▶ inside a link and nothing elsewhere.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"just text &amp; more", "P[just text & more]"},
        {"<title>no</title><style>p{}</style><h1>宵</h1><h3>灯</h3><script>no()</script><hr>", "T[宵]H[灯]R[]"},
        {"<p>\n  a \n b <br> c<br><br>d<br></p> <p> </p>", "P[a b\nc\n\nd]"},
        {"<pre>a  b\nc</pre>", "P[a  b\nc]"},
        {"<div>a<p>b</p>c</div>", "P[a]P[b]P[c]"},
        {"<ol><li>a<ul><li><p>b</ul><li>c</ol>", "I>1.[a]I>>・[b]I>2.[c]"},
        {"a<b>b</b><a href='x?p=1&amp;q=2'>c</a><span style='Color: red'>d</span>", "P[a*b*c(x?p=1&q=2)d(red)]"},
        {"<table><tr><td>a<td>b<tr><td>c</table>", "P[a　b]P[c]"},
        {"<p style='text-align:center'><img alt='絵'><p style='display:none'>no", "P[絵]^"},
        {"<img src='a'><a href='x'><img src='b'></a>", "P[▶(x)]"},
    };
    for (const auto& [html, outline] : cases)
        EXPECT_EQ(Outline(html), outline) << html;
}

TEST(WebPage, EndlessPagesAreCutShort)
{
    std::string deep = "first", wide;
    // A parser that calls itself for each div could run out of stack here. Text ahead of the depth
    // must survive, and the wide page must stop below 1000 blocks.
    for (int count = 0; count < 100'000; ++count) {
        deep += "<div>";
        wide += "<p>a";
    }
    EXPECT_EQ(Outline(deep), "P[first]");
    EXPECT_LT(ParseWebPage(wide).size(), 1000u);
}

} // namespace
} // namespace engine
