/*
 * Splits a tagged string into bare UTF-16 text and the spans, readings and runs that point into
 * it. The parser goes from left to right with a stack of open tags: each piece of text becomes a
 * span with the looks of the tags open at that moment. Readings and runs are written when their
 * tag closes, so they stand in order of closing, not of opening.
 */
#include "engine/text/Markup.h"

#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"

#include <algorithm>
#include <charconv>

namespace engine {
namespace {

constexpr float LARGEST_SIZE = 500;
// Counts both brackets. It keeps a text full of lone '<' from being searched to its end for each
// of them.
constexpr size_t LONGEST_TAG = 256;
constexpr std::string_view LITERAL_BRACKET = "<\uFDD0"; // with a noncharacter, which no tag begins with

std::u16string AsShown(std::string_view text)
{
    return ToUtf16(Replace(text, LITERAL_BRACKET, "<"));
}

// Changes ASCII letters only, so the bytes of longer UTF-8 characters stay as they are.
std::string InSmallLetters(std::string_view text)
{
    std::string small(text);
    for (char& letter : small)
        letter = letter >= 'A' && letter <= 'Z' ? char(letter - 'A' + 'a') : letter;
    return small;
}

std::string_view Unquoted(std::string_view value)
{
    // The size test keeps a lone quotation mark from counting as both ends.
    const bool quoted = value.size() >= 2 && (value[0] == '\'' || value[0] == '"') && value.back() == value[0];
    return quoted ? value.substr(1, value.size() - 2) : value;
}

// The whole value must be a number: 26 and 26px give 26, 900 gives 500, while 26pt and 0 give
// nothing. The negated comparison refuses NaN as well.
std::optional<float> ParseLength(std::string_view value)
{
    if (value.ends_with("px"))
        value.remove_suffix(2);
    float number = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
    if (error != std::errc() || end != value.data() + value.size() || !(number > 0))
        return {};
    return std::min(number, LARGEST_SIZE);
}

// Takes a trailing " key=value" off the text.
std::optional<std::string_view> TakeOption(std::string_view& text, std::string_view key)
{
    // Only the part after the last blank is looked at, so a value with a blank inside is not
    // found. Without a match the text stays untouched.
    const size_t blank = text.rfind(' ');
    if (blank == text.npos || !text.substr(blank + 1).starts_with(key))
        return {};
    const std::string_view value = text.substr(blank + 1 + key.size());
    text = text.substr(0, blank);
    return Unquoted(value);
}

Ruby ParseRuby(std::string_view value)
{
    Ruby ruby;
    // Options come off the end in any order. From `よみ color=yellow scale=0.6` the scale goes
    // first, then the colour, and what is left is the reading.
    while (true) {
        if (const auto color = TakeOption(value, "color="))
            ruby.color = Color::Parse(*color);
        else if (const auto scale = TakeOption(value, "scale="))
            ruby.scale = std::min(ParseLength(*scale).value_or(ruby.scale), 1.0f);
        else
            break;
    }
    ruby.reading = ToUtf16(Unquoted(value));
    return ruby;
}

class Parser {
public:
    explicit Parser(std::span<const std::string> ownTags) : ownTags(ownTags) {}

    MarkedText Parse(std::string_view source)
    {
        while (!source.empty()) {
            const size_t close = source[0] == '<' ? source.substr(0, LONGEST_TAG).find('>') : source.npos;
            if (close != source.npos && TakeTag(source.substr(1, close - 1))) {
                source.remove_prefix(close + 1);
                continue;
            }
            // Searching from 1 takes at least one character, so a '<' that is no tag goes out as
            // text and the loop moves on. It also means that a '<' always begins its piece, so a
            // LITERAL_BRACKET is never cut in two before AsShown sees it.
            const std::string_view text = source.substr(0, source.find('<', 1));
            Append(text);
            source.remove_prefix(text.size());
        }
        // Closing what is left open writes out its readings and runs, which would be lost
        // otherwise.
        while (!open.empty())
            Close(open.back().name);
        return std::move(result);
    }

private:
    struct OpenTag {
        std::string name;
        int begin = 0;
        std::optional<Color> color;
        std::optional<float> size;
        std::optional<Ruby> ruby;
        std::optional<int> ownTag;
    };

    int Length() const { return int(result.text.size()); }

    void Append(std::string_view text)
    {
        TextSpan span = {.begin = Length()};
        result.text += AsShown(text);
        span.end = Length();
        // Goes from the outermost tag to the innermost, so the inner value wins: in
        // `<size=26><size=30>` the text gets 30.
        for (const OpenTag& tag : open) {
            span.color = tag.color ? tag.color : span.color;
            span.size = tag.size ? tag.size : span.size;
            span.bold |= tag.name == "b";
        }
        result.spans.push_back(span);
    }

    bool TakeTag(std::string_view tag)
    {
        if (tag.starts_with('/'))
            return Close(InSmallLetters(tag.substr(1)));
        const size_t equals = tag.find('=');
        return Open(InSmallLetters(tag.substr(0, equals)), equals == tag.npos ? "" : tag.substr(equals + 1));
    }

    // Built-in names come first, so an own tag called color or size is not reached. A value that
    // cannot be parsed leaves every field empty, and the tag counts as unknown.
    bool Open(const std::string& name, std::string_view value)
    {
        OpenTag tag = {.name = name, .begin = Length()};
        if (name == "color")
            tag.color = Color::Parse(Unquoted(value));
        else if (name == "size")
            tag.size = ParseLength(Unquoted(value));
        else if (name == "ruby" && !value.empty())
            tag.ruby = ParseRuby(value);
        else if (const auto own = std::ranges::find(ownTags, name); own != ownTags.end())
            tag.ownTag = int(own - ownTags.begin());

        const bool known = tag.color || tag.size || tag.ruby || tag.ownTag || (name == "b" && value.empty());
        if (known)
            open.push_back(std::move(tag));
        return known;
    }

    bool Close(std::string name)
    {
        // Closes the innermost tag of that name and leaves later ones open: after
        // `<b><color=red>x</b>` the text is still red.
        const auto tag = std::ranges::find(open.rbegin(), open.rend(), name, &OpenTag::name);
        if (tag == open.rend())
            return false;
        if (tag->ownTag)
            result.runs.push_back({tag->begin, Length(), *tag->ownTag});
        // A reading over no text is dropped, so every Ruby in the result has begin < end.
        if (tag->ruby && tag->begin < Length()) {
            tag->ruby->begin = tag->begin;
            tag->ruby->end = Length();
            result.rubies.push_back(std::move(*tag->ruby));
        }
        // The base of a reverse iterator is one past its element, hence the step before taking it.
        open.erase(std::next(tag).base());
        return true;
    }

    std::span<const std::string> ownTags;
    std::vector<OpenTag> open;
    MarkedText result;
};

} // namespace

MarkedText ParseMarkup(std::string_view source, std::span<const std::string> ownTags)
{
    return Parser(ownTags).Parse(source);
}

MarkedText PlainText(std::string_view source)
{
    MarkedText result = {.text = AsShown(source)};
    if (!result.text.empty())
        result.spans.push_back({.end = int(result.text.size())});
    return result;
}

std::string Literal(std::string_view words)
{
    // Marks already there are undone first, so applying this twice gives the same as once.
    return Replace(Replace(words, LITERAL_BRACKET, "<"), "<", LITERAL_BRACKET);
}

} // namespace engine
