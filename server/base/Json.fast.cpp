/*
 * Turns JSON text into a Value and back. Reading blanks the comments in its own copy of the text,
 * lets simdjson build a tree and copies that tree into a Value, so nothing refers to the parser
 * once ParseJson returns. Writing walks the Value recursively and joins the pieces. No state is
 * kept between calls.
 */
#include "server/base/Json.h"

#include "server/base/Files.h"

#include <fmt/format.h>
#include <ostream>
#include <simdjson.h>

namespace server {
namespace {

// Overwrites comments with spaces instead of cutting them out, so the text keeps its length and
// its line breaks. The slashes in "a//b" stay, since they stand between quotes.
void BlankComments(std::string& text)
{
    bool inText = false;
    for (size_t at = 0; at < text.size(); ++at) {
        // An escaped quote must not end the text, so whatever follows a backslash is skipped
        // unseen.
        if (inText && text[at] == '\\') {
            ++at;
        } else if (text[at] == '"') {
            inText = !inText;
        } else if (!inText && text[at] == '/' && text[at + 1] == '/') {
            for (; at < text.size() && text[at] != '\n'; ++at)
                text[at] = ' ';
        }
    }
}

Value Convert(simdjson::dom::element element)
{
    using Type = simdjson::dom::element_type;
    switch (element.type()) {
    case Type::BOOL: return bool(element);
    case Type::INT64: return int64_t(element);
    // simdjson reports UINT64 only for integers too large for int64_t. They become doubles and may
    // lose their last digits.
    case Type::UINT64:
    case Type::DOUBLE: return double(element);
    case Type::STRING: return std::string(std::string_view(element));
    case Type::ARRAY: return ListOf(simdjson::dom::array(element), Convert);
    case Type::OBJECT: {
        Value::Object members;
        for (const auto [key, member] : simdjson::dom::object(element))
            members.push_back({std::string(key), Convert(member)});
        return members;
    }
    default: return {};
    }
}

std::string Quote(std::string_view text)
{
    std::string quoted = "\"";
    for (const char letter : text) {
        if (letter == '"' || letter == '\\')
            quoted += {'\\', letter};
        else if (static_cast<uint8_t>(letter) < ' ')
            quoted += fmt::format("\\u{:04x}", static_cast<int>(letter));
        else
            quoted += letter;
    }
    return quoted + '"';
}

std::string Write(const Value& value, bool isRoot)
{
    std::vector<std::string> entries;
    if (value.Is<Value::Array>()) {
        for (const Value& item : value.Items())
            entries.push_back(Write(item, false));
        return fmt::format("[{}]", fmt::join(entries, ", "));
    }
    if (value.Is<Value::Object>()) {
        for (const auto& [key, member] : value.Members())
            entries.push_back(Quote(key) + ": " + Write(member, false));
        // Only the outermost object gets a line for each member; whatever is nested stays on one
        // line.
        if (isRoot)
            return fmt::format("{{\n    {}\n}}\n", fmt::join(entries, ",\n    "));
        return fmt::format("{{{}}}", fmt::join(entries, ", "));
    }
    if (value.Is<std::string>())
        return Quote(value.Text());
    if (value.Is<Binary>())
        return fmt::format("\"({} bytes)\"", value.Bytes().size());
    if (value.Is<int64_t>())
        return fmt::to_string(value.Long());
    if (value.Is<double>())
        return fmt::to_string(value.Real());
    return value.IsNil() ? "null" : fmt::to_string(value.Bool());
}

} // namespace

Value ParseJson(std::string text)
{
    BlankComments(text);
    simdjson::dom::parser parser;
    simdjson::dom::element root;
    if (const auto error = parser.parse(text).get(root))
        throw BadValue(simdjson::error_message(error));
    return Convert(root);
}

Value ReadJson(const std::filesystem::path& file)
{
    std::optional<std::string> text = ReadFile(file);
    if (!text)
        throw std::runtime_error(fmt::format("{} cannot be read", file.string()));
    try {
        return ParseJson(std::move(*text));
    } catch (const BadValue& error) {
        // What leaves here is a plain runtime_error, so a handler for BadValue alone does not
        // catch it.
        throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
    }
}

std::string ToJson(const Value& value)
{
    return Write(value, true);
}

std::ostream& operator<<(std::ostream& stream, const Value& value)
{
    return stream << ToJson(value);
}

} // namespace server
