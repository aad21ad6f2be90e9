/*
 * Reads JSON through simdjson's DOM. JsonDocument parses the text into a tree on the heap, and a
 * JsonValue is a pointer to that tree with a position in it, cheap to copy and good only while the
 * tree lives. Wrap and JsonAccess::Unwrap convert between our value and the library's, and the
 * typed getters go through Get, which raises on a wrong type. Compact and AsText turn values back
 * into text.
 */
#include "engine/io/Json.h"

#include "engine/base/Error.h"

#include <simdjson.h>

#include <bit>

namespace engine {

namespace dom = simdjson::dom;

// A JsonValue has the layout of simdjson's element, which keeps that library's large header out of ours.
struct JsonAccess {
    static dom::element Unwrap(JsonValue value)
    {
        // A default-made JsonValue has no document, and simdjson would follow the null pointer.
        if (!value.document)
            Raise("An empty JSON value was used");
        // bit_cast compiles only while both types have the same size, so a simdjson with a larger
        // or smaller element stops the build.
        return std::bit_cast<dom::element>(value);
    }
};

namespace {

constexpr size_t MAX_DEPTH = 64;
constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";

JsonValue Wrap(dom::element element)
{
    return std::bit_cast<JsonValue>(element);
}

template <class T>
T Get(JsonValue value, const char* wanted)
{
    T result;
    // simdjson answers with an error code, where anything but 0 means that the value isn't a T.
    if (JsonAccess::Unwrap(value).get(result))
        Raise("JSON: expected {}", wanted);
    return result;
}

void AppendCompact(JsonValue value, std::string& text)
{
    const char* separator = "";
    if (value.IsArray()) {
        text += '[';
        // The first exchange gives "" and leaves "," for the later ones, so 1 and 2 come out as
        // [1,2]. The separator is appended before the call, as it is part of the argument.
        for (JsonValue item : value.Items())
            AppendCompact(item, text += std::exchange(separator, ","));
        text += ']';
    } else if (value.IsObject()) {
        text += '{';
        for (const JsonMember& member : value.Members())
            AppendCompact(member.value, text += std::exchange(separator, ",") + JsonQuote(member.name) + ':');
        text += '}';
    } else if (value.IsText()) {
        text += JsonQuote(value.Text());
    } else {
        // AsText gives "" for null, so null is written here. AsText in turn calls Compact only for
        // arrays and objects, which are handled above, so the two never call each other in a
        // circle.
        text += value.IsNull() ? "null" : value.AsText();
    }
}

} // namespace

JsonValue::Kind JsonValue::GetKind() const
{
    switch (JsonAccess::Unwrap(*this).type()) {
    case dom::element_type::ARRAY: return Kind::Array;
    case dom::element_type::OBJECT: return Kind::Object;
    case dom::element_type::INT64: return Kind::Integer;
    // simdjson uses UINT64 only for numbers too large for int64_t, such as 9223372036854775808.
    // Integer() would raise for these, so they count as Real.
    case dom::element_type::UINT64:
    case dom::element_type::DOUBLE: return Kind::Real;
    case dom::element_type::STRING: return Kind::Text;
    case dom::element_type::BOOL: return Kind::Bool;
    default: return Kind::Null;
    }
}

bool JsonValue::Bool() const
{
    return Get<bool>(*this, "true or false");
}

int64_t JsonValue::Integer() const
{
    return Get<int64_t>(*this, "a whole number");
}

double JsonValue::Real() const
{
    return Get<double>(*this, "a number");
}

std::string_view JsonValue::Text() const
{
    return Get<std::string_view>(*this, "a text");
}

std::string JsonValue::AsText() const
{
    switch (GetKind()) {
    case Kind::Null: return "";
    case Kind::Bool: return Bool() ? "true" : "false";
    case Kind::Integer: return fmt::to_string(Integer());
    case Kind::Real: return fmt::to_string(Real());
    case Kind::Text: return std::string(Text());
    default: return Compact();
    }
}

std::string JsonValue::Compact() const
{
    std::string text;
    AppendCompact(*this, text);
    return text;
}

std::vector<JsonValue> JsonValue::Items() const
{
    const auto array = Get<dom::array>(*this, "an array");
    std::vector<JsonValue> items;
    // The size serves only to reserve: simdjson caps it at 0xFFFFFF, while the loop still visits
    // every element.
    items.reserve(array.size());
    for (dom::element item : array)
        items.push_back(Wrap(item));
    return items;
}

std::vector<std::string_view> JsonValue::Texts() const
{
    const auto array = Get<dom::array>(*this, "an array");
    std::vector<std::string_view> texts;
    texts.reserve(array.size());
    for (const dom::element item : array)
        texts.push_back(Wrap(item).Text());
    return texts;
}

std::vector<JsonMember> JsonValue::Members() const
{
    const auto object = Get<dom::object>(*this, "an object");
    std::vector<JsonMember> members;
    members.reserve(object.size());
    for (const auto& [name, value] : object)
        members.push_back({name, Wrap(value)});
    return members;
}

std::optional<JsonValue> JsonValue::Find(std::string_view name) const
{
    dom::element member;
    // Both a missing name and a value that is no object give an error here, and so nothing. A
    // member that is null is found. The search is linear, and the first of several equal names
    // wins.
    if (JsonAccess::Unwrap(*this).at_key(name).get(member))
        return {};
    return Wrap(member);
}

JsonValue JsonValue::At(std::string_view name) const
{
    if (const auto member = Find(name))
        return *member;
    Raise("JSON: no member {}", name);
}

JsonDocument::JsonDocument(std::string_view text)
{
    if (text.starts_with(BYTE_ORDER_MARK))
        text.remove_prefix(BYTE_ORDER_MARK.size());
    if (text.empty())
        Raise("Bad JSON: it is empty");
    // The tree is apart from the parser, which ends with this constructor. On the heap its address
    // stays the same when the JsonDocument is moved, and copies share it, so the pointer inside
    // `root` stays good.
    const auto document = std::make_shared<dom::document>();
    dom::parser parser;
    dom::element element;
    // The depth limit goes in here, so this must come before parsing.
    simdjson::error_code error = parser.allocate(text.size(), MAX_DEPTH);
    if (!error)
        error = parser.parse_into_document(*document, text.data(), text.size()).get(element);
    if (error)
        Raise("Bad JSON: {}", simdjson::error_message(error));
    parsed = document;
    root = Wrap(element);
}

std::string JsonQuote(std::string_view text)
{
    std::string quoted = "\"";
    for (char letter : text) {
        switch (letter) {
        case '"': quoted += "\\\""; break;
        case '\\': quoted += "\\\\"; break;
        case '\n': quoted += "\\n"; break;
        case '\r': quoted += "\\r"; break;
        case '\t': quoted += "\\t"; break;
        default:
            if (static_cast<uint8_t>(letter) < ' ')
                quoted += fmt::format("\\u{:04x}", static_cast<int>(letter));
            else
                quoted += letter;
        }
    }
    return quoted + '"';
}

} // namespace engine
