// The tags a text may hold. They nest, and one that is left open lasts to the end.
//
//     <color=red> <color=#RRGGBB> <color='#RRGGBBAA'>    <size=26> <size=26px>    <b>
//     <ruby=よみ> <ruby=よみ color=yellow scale=0.6>     and those that the caller names as its own
//
// An unknown tag, one with a bad value, and one that closes nothing are shown as text.
// All indices count UTF-16 units of the text without its tags.
#pragma once

#include "engine/base/Math.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace engine {

struct TextSpan {
    int begin = 0, end = 0;
    std::optional<Color> color;
    std::optional<float> size;
    bool bold = false;
};

struct Ruby {
    int begin = 0, end = 0;
    std::u16string reading;
    std::optional<Color> color;
    float scale = 0.5f;
};

// What stands between one of the caller's own tags and its end.
struct TaggedRun {
    int begin = 0, end = 0;
    int tag = 0; // its place among the caller's tags
};

struct MarkedText {
    std::u16string text;
    std::vector<TextSpan> spans; // in order, without gaps, none empty
    std::vector<Ruby> rubies;
    std::vector<TaggedRun> runs;
};

// `ownTags` are in small letters, and match in any case.
MarkedText ParseMarkup(std::string_view source, std::span<const std::string> ownTags = {});

// For what other players wrote: tags stay text.
MarkedText PlainText(std::string_view source);

// The same for words that go into a sentence with tags: `Format("<b>{0}</b>さん", Literal(name))`. Only for showing.
std::string Literal(std::string_view words);

} // namespace engine
