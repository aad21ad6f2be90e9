/*
 * Gathers the figures that unit and summon icons show, from owned stock or from bare numbers. The
 * stock overloads pick out their values and pass them to the longer Set, which is the one place
 * that fills the fields and looks up the master row. A param can therefore be set again without
 * keeping old figures, except flagFavaorite, which no Set here touches.
 */
#include "game/model/CharaIconParam.h"

#include "game/core/rules/UnitParameters.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Chara.h"
#include "game/model/StockInfo.h"

namespace game {

using ElementParam::Element;
using RarityParam::Rarity;

void UnitIconParam::Set(StockUnitInfo& stockUnit, bool flagDark, bool isEquip)
{
    Chara chara;
    if (isEquip)
        Utils::SetParamChara(chara, stockUnit);
    else
        Utils::SetParamCharaNonEquip(chara, stockUnit);
    // hp is 64 bits wide in Chara but an int in the icon, hence the cast.
    Set(stockUnit.masterId, chara.lv, BattleUtils::SafeCast(chara.hp), chara.attack, chara.speed, chara.technic,
        stockUnit.limit, stockUnit.evoltree->CurrentLevel(), flagDark, stockUnit.unixGetTime);
}

void UnitIconParam::Set(int masterId, int lv, int hp, int atk, int speed, int technic, int limit, int evol,
    bool flagDark, int64_t getUnixTime)
{
    this->masterId = masterId;
    this->lv = lv;
    this->hp = hp;
    this->atk = atk;
    this->speed = speed;
    this->technic = technic;
    this->limit = limit;
    this->evol = evol;
    this->flagDark = flagDark;
    this->getUnixTime = getUnixTime;
    // The sum is made in 64 bits because two ints can exceed one: 2,000,000,000 hp and 500,000,000
    // atk make 2,500,000,000, above the int limit of 2,147,483,647.
    power = BattleUtils::SafeCast(int64_t{hp} + atk);

    // Find gives null for an unknown id, and the fallbacks then overwrite whatever an earlier Set
    // left.
    const UnitListData* row = Tables().GetUnitListDataTable().Find(masterId);
    rarity = row ? row->rarity : Rarity::N;
    eventID = row ? row->event_id : 0;
    element = row ? row->element : Element::NONE;
    job = row ? row->job : UnitParam::Job::Knight;
}

void UnitIconParam::SetSimple(int masterId, bool flagDark)
{
    Set(masterId, 0, 0, 0, 0, 0, 0, 0, flagDark, 0);
}

void SummonIconParam::Set(const StockSummonInfo& stockSummon, bool flagDark)
{
    Set(stockSummon.masterId, stockSummon.arousal, flagDark, stockSummon.unixGetTime);
}

void SummonIconParam::Set(int masterId, int arousal, bool flagDark, int64_t getUnixTime)
{
    this->masterId = masterId;
    this->arousal = arousal;
    this->flagDark = flagDark;
    this->getUnixTime = getUnixTime;

    const SummonListData* row = Tables().GetSummonListDataTable().Find(masterId);
    rarity = row ? row->rarity : Rarity::N;
    element = row ? row->element : Element::NONE;
    isRare = row && row->is_rare;
}

} // namespace game
