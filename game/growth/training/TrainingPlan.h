// What the player has chosen on one tab of the training page, and what would come of it. It changes nothing that the
// player owns.
#pragma once

#include "game/Prelude.h"
#include "game/model/StockInfo.h"

namespace game {

struct Chara;

constexpr int MAX_AROUSAL = 99;

// A unit's figures without equipment.
struct UnitNode {
    static UnitNode Of(StockUnitInfo stock);

    bool IsAtCap() const { return lv >= maxLv; }
    // Both are for a unit below its cap.
    int64_t ExpToNextLevel() const;
    float ShareOfLevel() const;

    int lv = 0, maxLv = 0;
    int64_t exp = 0, hp = 0;
    int attack = 0;
    int technic = 0, maxTechnic = 0, limit = 0, maxLimit = 0;
};

class TrainingPlan {
public:
    enum class Kind { Lv, Limit, Technic, Arousal };

    static constexpr int MAX_ITEM_CNT = 9999; // by single steps

    struct ItemNode {
        int Owned() const;

        int id = 0;
        int count = 0;
        bool useFlag = true; // the item applies to the one trained
        int64_t exp = 0;
        int gold = 0;
    };

    TrainingPlan(std::shared_ptr<StockUnitInfo> unit, Kind kind);
    explicit TrainingPlan(std::shared_ptr<StockSummonInfo> summon);

    bool CanAdd(size_t index) const;
    // Both tell whether the count has changed.
    bool Add(size_t index);
    bool Remove(size_t index);
    void ClearCount();
    void ChooseMax();

    const std::vector<ItemNode>& Items() const { return items; }
    int Count() const;
    int64_t GetItemExp() const;
    int64_t GetNeedGold() const;
    StockUnitInfo AfterUnit() const;
    int AfterArousal() const { return summon->arousal + Count(); }

    bool IsAtCap() const; // with what is chosen
    bool CanChooseMax() const;
    bool CanAfford() const;
    // Why nothing at all can be chosen; or empty.
    std::string Warning() const;
    bool IsOff() const { return !Warning().empty(); } // the whole list

    const Kind kind;
    const std::shared_ptr<StockUnitInfo> unit; // one of the two
    const std::shared_ptr<StockSummonInfo> summon;

private:
    void ChooseMaxExp();
    bool HasItem() const; // some rarities have none
    bool IsUpperSummon() const;

    std::vector<ItemNode> items;
};

} // namespace game
