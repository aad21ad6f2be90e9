// Every way to choose so many of a list's elements, in the order of their places: ab, ac, ad, bc, bd, cd.
// All are made at once. A length that is negative or beyond the list raises; 0 makes none, and counts as one. Nothing
// in the game uses it yet.
#pragma once

#include "game/Prelude.h"

#include <algorithm>

namespace game {

template <class T>
class Combinations {
public:
    explicit Combinations(const std::vector<T>& items) : Combinations(items, static_cast<int>(items.size())) {}

    Combinations(const std::vector<T>& items, int length)
    {
        if (length < 0)
            Raise("選択要素数は、0以上でなくてはなりません。");
        if (length > std::ssize(items))
            Raise("選択要素数は、対象要素数以下でなくてはなりません。");
        std::vector<bool> isChosen(items.size());
        std::fill_n(isChosen.begin(), length, true);
        for (bool hasMore = length > 0; hasMore; hasMore = std::prev_permutation(isChosen.begin(), isChosen.end())) {
            std::vector<T>& chosen = combinations.emplace_back();
            for (size_t i = 0; i < items.size(); ++i) {
                if (isChosen[i])
                    chosen.push_back(items[i]);
            }
        }
    }

    int Count() const { return std::max(static_cast<int>(combinations.size()), 1); }
    auto begin() const { return combinations.begin(); }
    auto end() const { return combinations.end(); }

    std::vector<std::vector<T>> combinations;
};

} // namespace game
