// Which field of an actor's records belongs to which status type.
#pragma once

#include "game/battle/rules/Vocabulary.h"

#include <cstdint>

namespace game {

// A field of 8 or of 32 bits, or none. What is stored in it saturates.
class StatusField {
public:
    StatusField() = default;
    StatusField(int8_t& field) : narrow(&field) {}
    StatusField(int& field) : wide(&field) {}

    explicit operator bool() const { return narrow || wide; }
    int Get() const { return narrow ? *narrow : wide ? *wide : 0; }
    void Set(int value) const;

private:
    int8_t* narrow = nullptr;
    int* wide = nullptr;
};

// Where the strength of a buff or debuff is kept. What a summon grants has a field of its own for most types.
struct StatusFields {
    StatusField own, summon;

    StatusField For(bool isSummon) const { return isSummon && summon ? summon : own; }
    int Total() const;
};

// A stacked ailment's count, and the values for each stack that it has.
struct StackFields {
    int* count = nullptr;
    int* percent = nullptr;
    int* param = nullptr;
    float* tickTime = nullptr;
};

StatusFields FieldsOf(Chara& chara, SkillParam::StatusType type);
StackFields StackFieldsOf(Chara& chara, SkillParam::StatusType stackedAilment);
// The resistances that an actor has without any status. Both raise outside their families.
int& OwnResist(Chara& chara, SkillParam::StatusType ailment);
int16_t& OwnElementResist(Chara& chara, int element);

} // namespace game
