// Reading JSON, on any thread. For whole records and for printing see JsonRecords.h.
//
// A document owns its values: a JsonValue, and every view taken from one, is good as long as its document. Asking a
// value for what it isn't raises.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

struct JsonMember;

class JsonValue {
public:
    enum class Kind { Null, Bool, Integer, Real, Text, Array, Object };

    Kind GetKind() const;
    bool IsNull() const { return GetKind() == Kind::Null; }
    bool IsText() const { return GetKind() == Kind::Text; }
    bool IsArray() const { return GetKind() == Kind::Array; }
    bool IsObject() const { return GetKind() == Kind::Object; }

    bool Bool() const;
    int64_t Integer() const;
    double Real() const; // from any number
    std::string_view Text() const;

    // A text without its quotes, "" for null, and anything else as Compact gives it.
    std::string AsText() const;
    std::string Compact() const;

    // Each of these walks its array or object: take the list once rather than asking per element.
    std::vector<JsonValue> Items() const;
    std::vector<std::string_view> Texts() const; // of an array that holds nothing else
    std::vector<JsonMember> Members() const;
    std::optional<JsonValue> Find(std::string_view name) const; // nothing also when this is no object
    JsonValue At(std::string_view name) const;

private:
    friend struct JsonAccess;
    const void* document = nullptr;
    [[maybe_unused]] size_t position = 0;
};

struct JsonMember {
    std::string_view name;
    JsonValue value;
};

class JsonDocument {
public:
    // Raises for anything but well-formed UTF-8 JSON of at most 64 levels. A byte order mark is passed over.
    explicit JsonDocument(std::string_view text);

    JsonValue Root() const& { return root; }
    JsonValue Root() const&& = delete;

private:
    std::shared_ptr<const void> parsed;
    JsonValue root;
};

// The text in quotes, with what JSON wants escaped.
std::string JsonQuote(std::string_view text);

} // namespace engine
