// The numbers of MS-NRBF that its reader and its writer share.
#pragma once

#include "engine/base/ValueType.h"

#include <bit>

namespace engine::nrbf {

static_assert(std::endian::native == std::endian::little, "Numbers are copied as they lie in memory");

enum class Record : uint8_t {
    Header = 0,
    ClassWithId = 1,
    SystemClass = 4,
    Class = 5,
    Text = 6,
    Array = 7,
    TypedPrimitive = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    FewNulls = 13,
    ManyNulls = 14,
    PrimitiveArray = 15,
    ObjectArray = 16,
    TextArray = 17,
};

// What a class says of each member, and an array of its elements.
enum class Slot : uint8_t { Primitive, Text, Object, SystemClass, Class, ObjectArray, TextArray, PrimitiveArray };

enum class Primitive : uint8_t {
    None = 0,
    Bool = 1,
    Byte = 2,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    SignedByte = 10,
    Float = 11,
    TimeSpan = 12,
    DateTime = 13,
    UInt16 = 14,
    UInt32 = 15,
    UInt64 = 16,
};

enum class ArrayShape : uint8_t { Single, Jagged };

// An enumeration is a class with this one member.
constexpr std::string_view ENUM_MEMBER = "value__";

// What holds a number, bool or enumerator of this type; None for any other type.
inline Primitive PrimitiveOf(const ValueType& type)
{
    using enum Primitive;
    constexpr Primitive SIGNED[] = {SignedByte, Int16, Int32, Int64};
    constexpr Primitive UNSIGNED[] = {Byte, UInt16, UInt32, UInt64};
    switch (type.kind) {
    case Kind::Bool: return Bool;
    case Kind::Float: return Float;
    case Kind::Double: return Double;
    case Kind::Integer:
    case Kind::Enum: return (type.isSigned ? SIGNED : UNSIGNED)[std::countr_zero(type.size)];
    default: return None;
    }
}

} // namespace engine::nrbf
