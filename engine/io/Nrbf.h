// Described records in the binary object-graph format MS-NRBF, which save files use. Any thread.
//
// Records become classes under their own class and member names, lists become arrays, and an empty optional or
// pointer is a null. Maps, links and assets cannot be stored. A record of fixed sizes always has the same length.
//
// Reading builds nothing but the record asked for: names and types must agree with it, every length is bounded by the
// input's, and anything else raises.
#pragma once

#include "engine/base/Describe.h"

namespace engine {

Bytes WriteNrbf(const void* record, const ValueType& type);
// After a raise the record is half filled.
void ReadNrbf(ByteView bytes, void* record, const ValueType& type);

template <class T>
Bytes ToNrbf(const T& record)
{
    return WriteNrbf(&record, ValueTypeOf<T>());
}

template <class T>
T FromNrbf(ByteView bytes)
{
    T record{};
    ReadNrbf(bytes, &record, ValueTypeOf<T>());
    return record;
}

} // namespace engine
