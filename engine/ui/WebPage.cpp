/*
 * Turns HTML into a flat list of text blocks: the input is cut to a bounded length, Gumbo parses
 * it into a tree, and a reader walks that tree in document order. What an element hands down
 * (style, link, block kind, list state) travels in a context copied at each level, so it ends with
 * the element. What depends on reading order (the open block, pending blanks, a pending item
 * marker) is state the reader keeps between nodes. A block is opened by its first letter, not by
 * its tag, so empty paragraphs leave nothing behind.
 */
#include "engine/ui/WebPage.h"

#include "engine/format/Strings.h"

#include <gumbo.h>

namespace engine {

namespace {

using Kind = WebBlock::Kind;

constexpr size_t LONGEST_PAGE = 256 * 1024;
constexpr size_t MOST_BLOCKS = 600;
// Elements below this depth are skipped with their content, which bounds the recursion of the
// walk.
constexpr int DEEPEST_NESTING = 100;
// The parser frees its tree by recursion, and needs quadratic time for deep ones.
constexpr int MOST_TAGS = 4000;

constexpr std::array HIDDEN_TAGS = {GUMBO_TAG_HEAD, GUMBO_TAG_SCRIPT, GUMBO_TAG_STYLE, GUMBO_TAG_SVG, GUMBO_TAG_IFRAME,
    GUMBO_TAG_SELECT, GUMBO_TAG_TEXTAREA};
constexpr std::array BOLD_TAGS = {GUMBO_TAG_B, GUMBO_TAG_STRONG, GUMBO_TAG_EM, GUMBO_TAG_TH, GUMBO_TAG_DT};
// H1 is not among them because it becomes a title; it ends blocks through the list below.
constexpr std::array HEADING_TAGS = {GUMBO_TAG_H2, GUMBO_TAG_H3, GUMBO_TAG_H4, GUMBO_TAG_H5, GUMBO_TAG_H6};
// Table cells are not listed, so the cells of a row share one block.
constexpr std::array BLOCK_TAGS = {GUMBO_TAG_P, GUMBO_TAG_DIV, GUMBO_TAG_H1, GUMBO_TAG_UL, GUMBO_TAG_OL, GUMBO_TAG_LI,
    GUMBO_TAG_DT, GUMBO_TAG_DD, GUMBO_TAG_TR, GUMBO_TAG_PRE, GUMBO_TAG_BLOCKQUOTE, GUMBO_TAG_CENTER, GUMBO_TAG_SECTION,
    GUMBO_TAG_ARTICLE, GUMBO_TAG_HEADER, GUMBO_TAG_FOOTER, GUMBO_TAG_HR};

bool IsAmong(GumboTag tag, std::span<const GumboTag> tags)
{
    return std::ranges::count(tags, tag) > 0;
}

std::string Attribute(const GumboElement& element, const char* name)
{
    const GumboAttribute* attribute = gumbo_get_attribute(&element.attributes, name);
    return attribute ? std::string(Trim(attribute->value)) : "";
}

// From the element's own "style", or else from the attribute that meant the same before there were styles.
std::string Style(const GumboElement& element, std::string_view property, const char* oldAttribute)
{
    // The first matching declaration wins. One whose value has a colon of its own splits into more
    // than two sides and is passed over. From "Color: Red; text-align:center" the property "color"
    // gives "red".
    for (const std::string& declaration : Split(ToLower(Attribute(element, "style")), ';')) {
        std::vector<std::string> sides = Split(declaration, ':');
        if (sides.size() == 2 && Trim(sides[0]) == property)
            return std::string(Trim(sides[1]));
    }
    return ToLower(Attribute(element, oldAttribute));
}

std::string_view Beginning(std::string_view html)
{
    size_t end = 0;
    // Closing tags and stray "<" signs count too, so the limit may be reached with fewer real
    // elements. The "<" that exceeds it is the last character kept.
    for (int tags = 0; end < std::min(html.size(), LONGEST_PAGE) && tags <= MOST_TAGS; ++end)
        tags += html[end] == '<';
    return html.substr(0, end);
}

// What an element hands down to all inside it.
struct Context {
    WebRun run;
    WebBlock block;
    bool keepsBlanks = false;
    // Points to a local of the list's own VisitElement, so it is valid just while the list's
    // children are visited.
    int* itemNumber = nullptr; // within a numbered list
    int nesting = 0;
};

class Reader {
public:
    // The limits hold back elements, not text, so a few more blocks than MOST_BLOCKS can come out.
    void Visit(const GumboNode& node, const Context& context)
    {
        if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE)
            AddText(node.v.text.text, context);
        else if (node.type == GUMBO_NODE_ELEMENT && context.nesting < DEEPEST_NESTING && blocks.size() < MOST_BLOCKS)
            VisitElement(node.v.element, context);
    }

    std::vector<WebBlock> blocks;

private:
    void VisitElement(const GumboElement& element, const Context& outer)
    {
        if (IsAmong(element.tag, HIDDEN_TAGS) || Style(element, "display", "display") == "none")
            return;
        bool isBlock = IsAmong(element.tag, BLOCK_TAGS) || IsAmong(element.tag, HEADING_TAGS);
        // Closed here and again after the children, so the text around the element stays apart:
        // "a<p>b</p>c" gives three blocks.
        if (isBlock)
            EndBlock();

        int itemNumber = 0;
        Context inner = Inside(element, outer, itemNumber);
        AddOwnContent(element, inner);
        for (void* child : std::span(element.children.data, element.children.length))
            Visit(*static_cast<GumboNode*>(child), inner);
        if (isBlock)
            EndBlock();
    }

    // Bold, kept blanks and centring can only be switched on along the way down; colour, link and
    // kind are replaced by the innermost element that sets them. A paragraph inside a list item
    // therefore still has the kind Item.
    static Context Inside(const GumboElement& element, Context context, int& itemNumber)
    {
        GumboTag tag = element.tag;
        ++context.nesting;
        context.run.bold |= IsAmong(tag, BOLD_TAGS);
        context.keepsBlanks |= tag == GUMBO_TAG_PRE;
        context.block.centered |= tag == GUMBO_TAG_CENTER || Style(element, "text-align", "align") == "center";
        if (std::string color = Style(element, "color", "color"); !color.empty())
            context.run.color = color;
        if (tag == GUMBO_TAG_A)
            context.run.link = Attribute(element, "href");
        if (tag == GUMBO_TAG_H1 || IsAmong(tag, HEADING_TAGS))
            context.block.kind = tag == GUMBO_TAG_H1 ? Kind::Title : Kind::Heading;
        if (tag == GUMBO_TAG_LI)
            context.block.kind = Kind::Item;
        if (tag == GUMBO_TAG_UL || tag == GUMBO_TAG_OL) {
            ++context.block.depth;
            // A bulleted list clears the pointer, so its items do not count in a numbered list
            // around it.
            context.itemNumber = tag == GUMBO_TAG_OL ? &itemNumber : nullptr;
        }
        return context;
    }

    void AddOwnContent(const GumboElement& element, const Context& context)
    {
        switch (element.tag) {
        case GUMBO_TAG_HR: blocks.push_back({.kind = Kind::Rule}); break;
        // A single blank before the break is dropped, and breaks add up: "a <br><br>b" becomes
        // "a", two line ends and "b".
        case GUMBO_TAG_BR: gap = (gap == " " ? "" : gap) + "\n"; break;
        case GUMBO_TAG_TD:
        case GUMBO_TAG_TH: gap = "　"; break;
        case GUMBO_TAG_IMG: AddPicture(Attribute(element, "alt"), context); break;
        case GUMBO_TAG_LI: marker = context.itemNumber ? fmt::format("{}.", ++*context.itemNumber) : "・"; break;
        default: break;
        }
    }

    // A picture that is a link must leave something to tap.
    void AddPicture(const std::string& description, const Context& context)
    {
        AddText(description.empty() && !context.run.link.empty() ? "▶" : description, context);
    }

    void AddText(std::string_view text, const Context& context)
    {
        for (char letter : text) {
            if (context.keepsBlanks || !Contains(" \t\r\n\f", {&letter, 1})) {
                // RunFor comes first because opening a block clears the gap, which is how blanks
                // at a block's start vanish. Otherwise the gap is written before the letter, into
                // the letter's run: "a  <b>c</b>" gives "a" and a bold " c".
                WebRun& run = RunFor(context);
                run.text += std::exchange(gap, "") + letter;
            } else if (gap.empty()) {
                gap = " ";
            }
        }
    }

    WebRun& RunFor(const Context& context)
    {
        if (!isBlockOpen) {
            blocks.push_back(context.block);
            // Taking the marker empties it, so of an item with several paragraphs just the first
            // carries it.
            blocks.back().marker = std::exchange(marker, "");
            gap.clear();
            isBlockOpen = true;
        }
        std::vector<WebRun>& runs = blocks.back().runs;
        const WebRun& wanted = context.run;
        if (runs.empty() || runs.back().bold != wanted.bold || runs.back().color != wanted.color
            || runs.back().link != wanted.link)
            runs.push_back(wanted);
        return runs.back();
    }

    void EndBlock() { isBlockOpen = false; }

    bool isBlockOpen = false;
    std::string gap; // blanks and line ends only count between two letters of a block
    std::string marker; // waits for the item's first text
};

} // namespace

std::vector<WebBlock> ParseWebPage(std::string_view html)
{
    html = Beginning(html);
    GumboOptions options = kGumboDefaultOptions;
    options.max_errors = 0;
    // Refers to the options, which must outlive the tree; the order of declaration sees to that.
    auto destroy = [&](GumboOutput* output) { gumbo_destroy_output(&options, output); };
    // An empty view may hold a null pointer, so a literal takes its place.
    std::unique_ptr<GumboOutput, decltype(destroy)> tree(
        gumbo_parse_with_options(&options, html.empty() ? "" : html.data(), html.size()), destroy);

    Reader reader;
    reader.Visit(*tree->root, {});
    return std::move(reader.blocks);
}

} // namespace engine
