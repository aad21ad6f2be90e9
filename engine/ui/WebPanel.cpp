/*
 * Builds a page by copying one template object per block into the scroll view and writing the
 * block's runs into it as tagged text. While writing, it records for each link which characters of
 * which text belong to it. A tap is then measured against the laid out letters of these ranges,
 * and the nearest link within reach is raised through onLink. A paragraph that is a single link
 * becomes a button instead, which raises onLink by itself.
 */
#include "engine/ui/WebPanel.h"

#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "engine/ui/WebPage.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine {

REGISTER(WebPanel)

namespace {

// Compared with DistanceTo, so it is in the text's units, not in pixels.
constexpr float TAP_MARGIN = 16; // by which a finger may miss a link
constexpr int DEEPEST_INDENT = 4;

// Alpha is not written. A share of 0.5 gives 128, which is 80 in hexadecimal.
std::string InColor(const std::string& text, Color color)
{
    auto byte = [](float share) { return ToInt(share * 255 + 0.5f); };
    return fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", byte(color.r), byte(color.g), byte(color.b), text);
}

} // namespace

void WebPanel::SetPage(const std::vector<WebBlock>& blocks)
{
    // The links refer to texts among the children destroyed next, so they go with them.
    links.clear();
    DestroyChildren(*scroll->content);
    for (const WebBlock& block : blocks)
        AddBlock(block);
    scroll->StopMovement();
    scroll->SetOffset({0, 0});
}

void WebPanel::AddBlock(const WebBlock& block)
{
    // Headings and items that are links do not come here; their links are found by their letters.
    if (block.kind == WebBlock::Kind::Paragraph && block.runs.size() == 1 && !block.runs[0].link.empty())
        return AddAction(block.runs[0]);
    const std::array models = {paragraph, title, heading, item, rule}; // in the order of the kinds
    Object& copy = Copy(*models.at(int(block.kind)), scroll->content);
    if (block.kind == WebBlock::Kind::Item) {
        // An item outside a list has depth 0 and is still indented once; at depth 6 it is indented
        // four times.
        copy.At<Column>().padding[0] = indent * float(std::clamp(block.depth, 1, DEEPEST_INDENT));
        copy.At<Text>("Marker").text = block.marker;
    }
    if (auto* text = copy.FindBelow<Text>()) {
        Write(*text, block.runs);
        if (block.centered)
            text->align = Align::Top;
    }
}

void WebPanel::AddAction(const WebRun& run)
{
    Object& copy = Copy(*action, scroll->content);
    copy.FindBelow<Text>()->text = MarkUp(run);
    // The address is copied because the run belongs to the caller's blocks, which need not outlive
    // SetPage.
    copy.FindBelow<Button>()->onClick.Add([this, address = run.link] { onLink(address); });
}

void WebPanel::Write(Text& text, const std::vector<WebRun>& runs)
{
    int length = 0;
    for (const WebRun& run : runs) {
        text.text += MarkUp(run);
        // Ranges count UTF-16 units of the visible text, without tags, from 0; so the template's
        // text has to be empty. After "See ", a link "here" gets the range 4 to 8.
        int begin = std::exchange(length, length + Utf16Length(run.text));
        if (!run.link.empty())
            links.push_back({text, begin, length, run.link});
    }
}

std::string WebPanel::MarkUp(const WebRun& run) const
{
    // An empty pair of tags keeps what follows a "<" from being read as a tag.
    std::string marked = Replace(run.text, "<", "<<b></b>");
    if (run.bold || !run.link.empty())
        marked = "<b>" + marked + "</b>";
    // The link colour wins over the page's. Without a colour that can be parsed, the text keeps
    // the template's.
    std::optional<Color> color = run.link.empty() ? Color::Parse(run.color) : linkColor;
    return color ? InColor(marked, *color) : marked;
}

void WebPanel::OnPointerClick(const PointerEvent& event)
{
    auto distance = [&](const Link& link) { return link.DistanceTo(event.position); };
    auto nearest = std::ranges::min_element(links, {}, distance);
    // Without links there is no nearest one, so the end is ruled out before it is read.
    if (nearest != links.end() && distance(*nearest) <= TAP_MARGIN)
        onLink(nearest->address);
}

float WebPanel::Link::DistanceTo(Vec2 screenPoint) const
{
    const TextLayout& layout = text->Layout();
    // Brings the tap into the coordinates of the layout, in which the glyphs are placed.
    Vec2 point = ScreenToLocal(text->Host(), screenPoint) - text->LayoutOrigin();
    float nearest = std::numeric_limits<float>::max();
    for (const TextLine& line : layout.lines) {
        for (const PlacedGlyph& glyph : layout.GlyphsOf(line)) {
            Vec2 lowerLeft = {glyph.x, line.top - line.height}, upperRight = {glyph.x + glyph.advance, line.top};
            // Clamping finds the point of the letter's box nearest to the tap: a box from x 10 to
            // 20 and a tap at x 26 on the same height are 6 apart, and a tap inside gives 0. A
            // link without letters keeps the largest float and is out of reach.
            if (glyph.index >= begin && glyph.index < end)
                nearest = std::min(nearest, glm::distance(point, glm::clamp(point, lowerLeft, upperRight)));
        }
    }
    return nearest;
}

} // namespace engine
