// An HTML page, reduced to what the web view shows: a row of blocks of text. Any text is some page, as in a browser.
// Scripts, style sheets, forms and pictures are left out; a picture's description stands in for it, or an arrow if it
// is a link without one.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct WebRun {
    std::string text;
    bool bold = false;
    std::string color; // as the page spells it, or empty
    std::string link; // the address as written, or empty

    bool operator==(const WebRun&) const = default;
};

struct WebBlock {
    enum class Kind { Paragraph, Title, Heading, Item, Rule };

    Kind kind = Kind::Paragraph;
    std::vector<WebRun> runs; // none for a rule
    std::string marker; // before an item: "・" or its number
    int depth = 0; // of lists around it
    bool centered = false;
};

// Of a very large page only the beginning is read.
std::vector<WebBlock> ParseWebPage(std::string_view html);

} // namespace engine
