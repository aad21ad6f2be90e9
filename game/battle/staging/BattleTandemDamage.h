// The large numbers of a Tandem's hits: a row for each monster slot, whose five numbers take turns on one spot.
#pragma once

#include "game/battle/staging/BattleNumber.h"

namespace engine {
class Animator;
}

namespace game {

class BattleTandemNumber : public Component {
public:
    static constexpr int LARGEST = 9'999'999;

    void SetType(BattleNumber::Type type);
    void Play(int damage, bool last);
    float GetTime() const; // for which a total shows

    Ref<MyNumber> number;
    Ref<Object> resistMark, weakMark, totalMark;
    Ref<Animator> animator;

    DESCRIBE(BattleTandemNumber, (Component), number, resistMark, weakMark, totalMark, animator)
};

class BattleTandemDamage : public Component {
public:
    static constexpr int ROWS = 3, NUMBERS_IN_ROW = 5;
    using Row = std::array<Ref<BattleTandemNumber>, NUMBERS_IN_ROW>;

    void Init();
    void SetPosition(int damage);

    Ref<BattleTandemNumber> tandemNumber; // the original
    std::array<Row, ROWS> tandemNumArray;
    float x = 180, y = 210;
    float space = -15; // for each digit of the total
    float interval = 1 / 6.0f; // seconds between two hits

    DESCRIBE(BattleTandemDamage, (Component), tandemNumber, x, y, space, interval)
};

} // namespace game
