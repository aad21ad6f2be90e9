// What a result screen shows of a battle's rewards, and in which order. A master id that its table lacks is a data
// error and raises, as does an unknown colour of chest.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/model/GrowParam.h"
#include "game/model/result/BootyNet.h"

namespace game {

namespace ResultSpecialDropTypeExt {

// The smaller sorts first. A reason that this client doesn't know sorts like NORMAL.
int SortPriority(ResultSpecialDropType type);

} // namespace ResultSpecialDropTypeExt

// One line of the drop list.
struct ResultDropParam {
    int dropId = 0; // the master id; 0 for gold and diamonds
    KindParam::Category typeDrop{};
    int stock = 0; // the count or amount
    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    ResultSpecialDropType typeSpecial{};
    TreasureColor treasureColor{};
    bool isNew = false;
    int sortId = 0;

    // Also derives `rarity` and `sortId`.
    void Set(int dropId, KindParam::Category typeDrop, int stock, ResultSpecialDropType typeSpecial,
        TreasureColor treasureColor);
    // The better of what its reason and its chest earn it.
    int GetPriority() const;
};

struct BootyParam {
    enum class WindowType { FIRST_CHARA, UNIT_GROW, SUMMON_GROW };

    // A pop-up that follows the list.
    struct WindowParam {
        WindowType typeWindow{};
        int index = 0; // in the list of its type
        int dropId = 0;
        RarityParam::Rarity rarity = RarityParam::Rarity::N;
        KindParam::Category typeDrop{};
        int priority = 0;

        void SetWindowResultDrop(WindowType typeWindow, int index, const ResultDropParam& drop);
    };

    std::vector<ResultDropParam> listDrop;
    std::vector<WindowParam> listWindow;
    std::vector<int> listFirstChara; // units whose character the player did not have
    std::vector<SummonGrowParam> listSummonGrow;
    std::vector<UnitGrowParam> listUnitGrow;
};

// By priority, then by kind, the rarer first, then by id. Entries that tie keep their order.
std::vector<ResultDropParam> SortDropList(std::vector<ResultDropParam> listSort);
std::vector<BootyParam::WindowParam> SortBootyWindow(std::vector<BootyParam::WindowParam> listWindow);

// One unit's line of the experience gained.
struct PartyExpParam {
    int64_t uId = 0;
    int64_t riseExp = 0;
    int64_t beforeExp = 0;
    int posId = 0; // its slot in the party
};

// The two kinds of points of an event: the totals after the battle, and what it added.
struct PointEventParam {
    int64_t nowPointA = 0, nowPointB = 0;
    int64_t addPointA = 0, addPointB = 0;
    int eventId = 0; // 0 for none
};

} // namespace game
