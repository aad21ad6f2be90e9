// Reads one of a fixed number of slots by an index or enumerator that may come from data.
#pragma once

#include <array>
#include <cstddef>

namespace game {

// Outside the array the answer is an empty slot: zeros and empty texts.
template <class T, size_t count, class Index>
const T& Slot(const std::array<T, count>& slots, Index index)
{
    static const T empty{};
    const auto position = static_cast<size_t>(index);
    return position < count ? slots[position] : empty;
}

} // namespace game
