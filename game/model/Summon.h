// The computed record of one summon at one arousal level, filled by Utils::SetParamSummon.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/SkillParam.h"

namespace game {

struct Summon {
    struct Skill {
        static constexpr int COUNT = 2;

        std::string name = "なし";
        std::string description = "なし";
        std::array<int, COUNT> ids{};
        std::array<float, COUNT> damageAfterValue{};
        std::array<float, COUNT> statusAfterValue{};
    };

    // The passive bonus that the summon gives its party.
    struct Treaty {
        static constexpr int COUNT = 4;

        std::array<int, COUNT> ids{}; // skill ids; 0 for none
        std::array<float, COUNT> values{}; // without arousal
        std::array<float, COUNT> riseAfterValue{}; // at this arousal
        std::array<float, COUNT> rising{}; // per arousal level
        std::array<SkillParam::StatusType, COUNT> types{};
        std::string name = "なし";
        std::string desc_format = "なし";
        std::string description = "なし";
    };

    int64_t uniqueId = 0;
    int masterId = 0;
    int arousal = 0;
    float waitTime = 0; // seconds until it can be used
    std::string name;
    std::string atlasName;
    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    ElementParam::Element element = ElementParam::Element::NONE;
    Skill skill;
    Treaty treaty;

    void Clear() { *this = {}; }
    std::string WaitTimeText() const;
};

} // namespace game
