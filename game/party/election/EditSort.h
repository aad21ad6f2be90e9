// A candidate of an automatic election, with the value that it is ranked by.
#pragma once

namespace game {

template <class T>
struct EditSort {
    T obj;
    double criteria = 0;
};

} // namespace game
