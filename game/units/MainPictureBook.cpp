/*
 * Builds a picture book from the master tables and the server's record of what the player has
 * obtained. CoLoad fills one list of entries for each tab, sorts it by book number and shows the
 * units first. The grid passes a position in entries[typePictureBook] to DrawCell and OnClickNode,
 * so both read the list that ShowTab counted. Entries without a record stay in the list as
 * unreleased: their number is drawn, but they do not react to a tap.
 */
#include "game/units/MainPictureBook.h"

#include "game/core/rules/Rewards.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/inventory/GoodsDetail.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/BookMessages.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/widgets/MyNumber.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainPictureBook)

namespace {

using KindParam::Category;

constexpr int NOT_IN_THE_BOOK = -1;

template <class Record>
std::unordered_map<int, const Record*> ByMasterId(const SharedList<Record>& records)
{
    std::unordered_map<int, const Record*> found;
    // The pointers lead into the given list, so the map must not outlive it. Of two records with
    // one id the first stays.
    for (const auto& record : records)
        found.emplace(record->mId, record.get());
    return found;
}

} // namespace

Task MainPictureBook::CoLoad(PageParam param)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); }, .onClick = [this](int index) { OnClickNode(index); }});
    auto asked = AskServer(SendBookList{});
    windowUnitDetail = co_await UnitDetailWindow::CoCreate(mainManager);
    windowSummonDetail = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    windowItemDetail = co_await mainManager->mainShare->CoCreate<ItemDetailWindow>();
    const auto book = co_await asked;

    // The Set methods only append, so without this a second load would show every entry twice.
    entries = {};
    SetUnit(*book);
    SetSummon(*book);
    SetEquip(*book);
    // Equal numbers keep the order of insertion: a weapon numbered 5 comes before an accessory
    // numbered 5, because SetEquip adds the weapons first.
    for (std::vector<Entry>& list : entries)
        std::ranges::stable_sort(list, {}, &Entry::pictureBookId);
    posScroll = {};
    typePictureBook = UNIT;
    tabs->ChangeButtonFlag(UNIT, false);
    ShowTab();
}

void MainPictureBook::SetUnit(const ReceiveBookList& book)
{
    auto known = ByMasterId(book.listUnitBook);
    for (const UnitListData& row : Tables().GetUnitListDataTable()) {
        if (row.picture_book_id == NOT_IN_THE_BOOK)
            continue;
        // An id without a record gets a null pointer, since the subscript inserts an empty value;
        // this is why known is not const.
        const auto* record = known[row.id];
        Entry& entry =
            entries[UNIT].emplace_back(Entry{Category::Unit, row.id, row.picture_book_id, record != nullptr});
        // Without a record the three values stay at their defaults. For a unit, arrival holds the
        // level; SetSummon puts arousal in the same field.
        if (record)
            std::tie(entry.arrival, entry.skillLv, entry.abilityLv) =
                std::tie(record->lv, record->skillLv, record->abiLv);
    }
}

void MainPictureBook::SetSummon(const ReceiveBookList& book)
{
    auto known = ByMasterId(book.listSummonBook);
    for (const SummonListData& row : Tables().GetSummonListDataTable()) {
        const auto* record = known[row.id];
        if (row.picture_book_id != NOT_IN_THE_BOOK)
            entries[SUMMON].push_back(
                {Category::Summon, row.id, row.picture_book_id, record != nullptr, record ? record->arousal : 0});
    }
}

void MainPictureBook::SetEquip(const ReceiveBookList& book)
{
    // Both kinds share one tab, so each entry keeps its kind, and each table is matched with its
    // own records, lest an id be looked up among the wrong goods.
    const auto add = [this](Category kind, const auto& table, const auto& known) {
        for (const auto& row : table) {
            if (row.picture_book_id != NOT_IN_THE_BOOK && row.id >= 1 && row.atlas_name != "-")
                entries[EQUIP].push_back({kind, row.id, row.picture_book_id, known.contains(row.id)});
        }
    };
    add(Category::Weapon, Tables().GetWeaponListDataTable(), ByMasterId(book.listWeaponBook));
    add(Category::Accessory, Tables().GetAccessoryListDataTable(), ByMasterId(book.listAccessoryBook));
}

void MainPictureBook::ShowTab()
{
    const std::vector<Entry>& list = entries[typePictureBook];
    grid->Replace(list.size(), posScroll[typePictureBook]);
    // The first number counts the released entries, the second all of the tab: two released out of
    // three give 2 and 3.
    stockCountObject->Set(
        static_cast<int>(std::ranges::count(list, true, &Entry::flagRelease)), static_cast<int>(list.size()));
}

void MainPictureBook::DrawCell(IconGridCell& cell)
{
    const Entry& entry = entries[typePictureBook][cell.itemIndex];
    cell.At<MyNumber>("BookNumber").Set(entry.pictureBookId);
    // Set either way, as a cell may be drawn again for another entry.
    cell.At("NotReleased").SetActive(!entry.flagRelease);
    if (!entry.flagRelease)
        return;
    const std::shared_ptr<IconParam> icon = Utils::GetSimpleIconParam(entry.kind, entry.masterId);
    if (typePictureBook == EQUIP) {
        cell.Item().UpdateAnyIcon(*icon);
    } else {
        cell.Chara().ChangeShowUpUI(false);
        cell.Chara().UpdateAnyIcon(*icon);
    }
}

void MainPictureBook::OnTab()
{
    // The position must be read before typePictureBook changes, or it would be stored under the
    // new tab.
    posScroll[typePictureBook] = grid->GetScrollPosition();
    typePictureBook = static_cast<PictureBookType>(tabs->GetTrueNum());
    ShowTab();
}

void MainPictureBook::OnClickNode(int index)
{
    const Entry& entry = entries[typePictureBook][index];
    if (!entry.flagRelease)
        return;
    // The kind decides here, not the tab, since EQUIP mixes weapons with accessories; accessories
    // reach the last branch.
    if (entry.kind == Category::Unit) {
        windowUnitDetail->OpenPicBookUnitDetailWindow(entry.masterId, entry.arrival, entry.skillLv, entry.abilityLv, {},
            UnitDetailWindow::TabType::SKILL_AND_ABILITY);
    } else if (entry.kind == Category::Summon) {
        windowSummonDetail->OpenNotHaveSummonDetailWindow(entry.masterId, *mainManager, entry.arrival);
    } else if (entry.kind == Category::Weapon) {
        windowItemDetail->OpenPictureBookWeaponWindow(entry.masterId, *mainManager);
    } else if (entry.kind == Category::MagicStone) {
        windowItemDetail->OpenMagicStoneWindow(entry.masterId, 1, *mainManager);
    } else {
        OpenNotHaveDetail(*mainManager, entry.kind, entry.masterId);
    }
}

} // namespace game
