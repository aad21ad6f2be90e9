// A list whose elements keep their identity: a row, a window and the reply they came from all see one record, and a
// change made through any of them. No element is null.
#pragma once

#include <memory>
#include <vector>

namespace game {

template <class Record>
using SharedList = std::vector<std::shared_ptr<Record>>;

} // namespace game
