// The game model: the player's status and belongings as the server last reported them. Reached as Share::Get().param.
//
// A login fills it as a whole (Utils::SetLoginData) and later replies patch it; nothing in it is saved. Look-ups answer
// the live record, or nothing. Adding what is already owned overwrites its record in place. A unit or weapon unknown to
// the master tables is a data error and raises; an unknown material or item is logged and left out.
#pragma once

#include "game/core/state/HandOver.h"
#include "game/core/state/MyStamp.h"
#include "game/core/state/StockList.h"
#include "game/model/MainSceneData.h"
#include "game/model/Party.h"
#include "game/model/StockInfo.h"
#include "game/model/UserInfo.h"
#include "game/model/labyrinth/LabyrinthInfo.h"
#include "game/model/union/UnionRoom.h"

namespace game {

class SortData;
enum class SortPageType;

class Param {
public:
    static constexpr int MAX_STACK = 9'999'999;
    static constexpr int DEFAULT_EQUIP_MAX = 300;
    static constexpr int FIRST_TUTORIAL_ID = 10;
    static constexpr int POPUP_TUTORIAL_COUNT = 7;

    GameToMain gameToMain;
    MainToGame mainToGame;
    UserInfo userInfo;
    ToAdv toAdv;
    Party party;
    MyStamp stamp;
    Labyrinth::LabyrinthInfo labyrinthInfo;

    StockList<StockUnitInfo> stockUnitInfoList;
    StockList<StockWeaponInfo> stockWeaponInfoList;
    StockList<StockAccessoryInfo> stockAccessoryInfoList;
    StockList<StockSummonInfo> stockSummonInfoList;
    StockList<StockMaterialInfo> stockMaterialInfoList;
    StockList<StockItemInfo> stockItemInfoList;
    int stockEquipMax = DEFAULT_EQUIP_MAX; // weapons and accessories together

    MainSceneData mainSceneData;
    int tutorialId = FIRST_TUTORIAL_ID;
    std::array<bool, POPUP_TUTORIAL_COUNT> popupTutorialFlags{};
    int openEventId = 0;
    int finishEventId = 0;
    int64_t eventEndTime = 0; // of the open event, in Unix seconds
    bool isAssetBundleDownloadTitle = false; // the title ran the bulk download
    int64_t unionSessionId = 0;
    int unionStatus = 0; // at login: 1 a union battle is running, 2 its result is waiting
    int useTicketCount = 0; // skip tickets chosen last

    // These outlive a Clear.
    UnionBattle::UnionRoom unionRoom;
    std::map<SortPageType, std::shared_ptr<SortData>> dicSortData;
    bool isDataDownLoaded = false;
    bool otherOpenWindowFlag = false; // a pop-up window is open
    int numFrendRequest = 0;

    void Clear();

    int StockUnitListCount() const { return stockUnitInfoList.Count(); }
    int StockSummonListCount() const { return stockSummonInfoList.Count(); }
    int StockWeaponListCount() const { return stockWeaponInfoList.Count(); }
    int StockAccessoryListCount() const { return stockAccessoryInfoList.Count(); }
    int StockMaterialListCount() const { return stockMaterialInfoList.Count(); }
    int StockItemListCount() const { return stockItemInfoList.Count(); }
    int StockEquipListCount() const { return StockWeaponListCount() + StockAccessoryListCount(); }

    std::shared_ptr<StockUnitInfo> GetStockUnitInfo(int64_t uniqueId) const;
    std::shared_ptr<StockUnitInfo> FindUnitByMasterId(int masterId) const;
    std::shared_ptr<StockWeaponInfo> GetStockWeaponInfo(int64_t uniqueId) const;
    std::shared_ptr<StockAccessoryInfo> GetStockAccessoryInfo(int64_t uniqueId) const;
    std::shared_ptr<StockSummonInfo> GetStockSummonInfo(int masterId) const;
    std::shared_ptr<StockMaterialInfo> GetStockMaterialInfo(int masterId) const;
    std::shared_ptr<StockItemInfo> GetStockItemInfo(int masterId) const;

    // Takes all but abilityId and flagEdit, and shares the unit's tree, whose bonuses it brings up to date.
    void AddStockUnit(const StockUnitInfo& unit);
    void AddStockSummon(int masterId, int arousal, int64_t unixGetTime);
    void AddStockWeapon(const StockWeaponInfo& weapon); // derives its tandemMId
    void AddStockWeapon(int64_t uniqueId, int masterId, int64_t unixGetTime);
    void AddStockAccessory(const StockAccessoryInfo& accessory);
    // A unit that wears the piece keeps its id.
    void RemoveStockWeapon(int64_t uniqueId);
    void RemoveStockAccessory(int64_t uniqueId);

    // Counts are kept within 0 and MAX_STACK, and an empty stack is removed.
    void AddStockMaterial(int masterId, int addCount, int64_t time);
    void SetStockMaterial(int masterId, int64_t stockNum, int64_t time);
    void SetStockMaterial(int masterId, int64_t stockNum); // keeps its time
    void AddStockItem(int masterId, int addCount);
    void SetStockItem(int masterId, int64_t stockNum);

    // The storage slots that one material takes, or all of them.
    int GetMaterialStockCount(int masterId) const;
    int GetMaterialStockCount() const;

    // Pop-ups are numbered from 1; any other number raises.
    bool GetPopupTutorialFlag(int popupId) const;
    void SetPopupTutorialFlag(int popupId);
};

} // namespace game
