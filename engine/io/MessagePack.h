// MessagePack, both ways, on any thread.
//
// A PackDocument checks and decodes a whole message at once; depth and lengths are bounded, so that it needs at most
// a fixed multiple of its input. Its values are small views, indexed at no cost and good as long as the document.
// Asking a value for what it isn't raises, with a text that never quotes the value: it may be a secret.
#pragma once

#include "engine/base/Bytes.h"

#include <memory>
#include <string>
#include <utility>

namespace engine {

class PackValue {
public:
    enum class Kind : uint8_t { Nil, Bool, Integer, Unsigned, Real, Text, Binary, Extension, Array, Map };

    Kind GetKind() const { return kind; } // Unsigned only for what int64_t cannot hold
    bool IsNil() const { return kind == Kind::Nil; }
    bool IsInteger() const { return kind == Kind::Integer || kind == Kind::Unsigned; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsArray() const { return kind == Kind::Array; }

    bool Bool() const;
    // From an integer of any width that is in range.
    int Int() const;
    int64_t Long() const;
    uint64_t ULong() const;
    // From any number.
    float Float() const;
    double Double() const;
    // Texts and byte strings stand in for each other, as in the format's first edition. Nil is neither.
    std::string Text() const;
    ByteView Binary() const;

    // Arrays: `for (PackValue row : body[2])`. An index past the end raises.
    std::span<const PackValue> Items() const;
    size_t Size() const { return Items().size(); }
    const PackValue& operator[](size_t index) const;
    const PackValue* begin() const { return Items().data(); }
    const PackValue* end() const { return begin() + count; }

    // Maps: keys and values in turn.
    std::span<const PackValue> Entries() const;
    const PackValue* Find(std::string_view key) const;

    // Like JSON, for tests and tools.
    std::string ToString() const;

private:
    friend class PackDecoder;
    void Expect(Kind wanted) const;

    Kind kind = Kind::Nil;
    uint32_t count = 0;
    union {
        int64_t integer = 0;
        double real;
        const uint8_t* data;
        const PackValue* items;
    };
};

class PackDocument {
public:
    static constexpr int MAX_DEPTH = 32;

    // Decodes the first value in `message` and raises when that is damaged.
    explicit PackDocument(Bytes message);

    const PackValue& Root() const& { return root; }
    const PackValue& Root() const&& = delete;

private:
    struct Storage;
    std::shared_ptr<Storage> storage;
    PackValue root;
};

// Appends values in their shortest form. An array or map is its header followed by that many values or pairs.
class PackWriter {
public:
    void Nil();
    void Bool(bool value);
    void Integer(int64_t value);
    void Unsigned(uint64_t value);
    void Float(float value);
    void Double(double value);
    void Text(std::string_view text);
    void Binary(ByteView data);
    void Array(size_t count);
    void Map(size_t pairs);
    void Packed(ByteView values); // what another writer made

    // Any number, enumerator, bool, text, byte string, or list of such.
    template <class T>
    void Write(const T& value)
    {
        if constexpr (std::is_same_v<T, bool>)
            Bool(value);
        else if constexpr (std::is_same_v<T, float>)
            Float(value);
        else if constexpr (std::is_same_v<T, double>)
            Double(value);
        else if constexpr (std::is_unsigned_v<T>)
            Unsigned(value);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            Integer(static_cast<int64_t>(value));
        else if constexpr (std::is_convertible_v<const T&, std::string_view>)
            Text(value);
        else if constexpr (std::is_convertible_v<const T&, ByteView>)
            Binary(value);
        else {
            Array(std::size(value));
            for (const typename T::value_type& item : value)
                Write(item);
        }
    }

    // One array of these values.
    template <class... Values>
    void List(const Values&... values)
    {
        Array(sizeof...(values));
        (Write(values), ...);
    }

    Bytes Take() { return std::exchange(bytes, {}); }

private:
    void Put(uint8_t tag, uint64_t value, int width);
    void PutLength(size_t length, uint8_t tag16);

    Bytes bytes;
};

} // namespace engine
