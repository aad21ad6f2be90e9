// The one window that shows a unit in full. It lasts across pages, and never talks to the server:
//
//     unitDetail = co_await UnitDetailWindow::CoCreate(mainManager);
//     unitDetail->OpenUnitDetailWindow(uniqueId, {}, Guard(this, [this](int64_t id, UnitDetailTransition type) {
//         Utils::TransPageByUnitDetail(*mainManager, id, type);
//     }));
//
// Asked for an own unit that the player doesn't have, it logs that and stays shut.
#pragma once

#include "game/model/StockInfo.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/framework/SharedObject.h"
#include "game/units/detail/DetailWindowBase.h"

namespace game {

class ButtonEXToggleGroupSingle;
class CharaIcon;
class EquipSlot;
class ItemDetailWindow;
class MainUnitDetailMainSkill;
class MainUnitDetailPassiveSkill;
class MainUnitDetailVoice;
class UIUnitParameter;
class UnitDetailPictureBookStatus;
struct Chara;
struct UnitInfoBase;
struct UnitListData;

namespace Labyrinth {
struct LabyrinthUnitInfo;
}

class UnitDetailWindow : public DetailWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("UnitDetailWindow");

    using TransitionType = UnitDetailTransition;
    enum class TabType { SKILL_AND_ABILITY, PROFILE, VOICE };
    // One of the two comes when the window has closed, with the unit's id.
    using CallbackWindowClose = Callback<int64_t>;
    using CallbackWindowChangePageType = Callback<int64_t, TransitionType>;

    // The shared window, after its `CoInit`.
    static TaskOf<Ref<UnitDetailWindow>> CoCreate(Ref<MainManager> manager);
    // Before the first opening. Later calls take no time.
    Task CoInit(Ref<MainManager> manager);

    void OpenUnitDetailWindow(
        int64_t uniqueId, CallbackWindowClose call, CallbackWindowChangePageType callType, bool isOpen = true);
    // Another player's, at its `lv`.
    void OpenUnitDetailWindow(const UnitInfoBase& other, CallbackWindowClose call = {});
    void OpenLabyrinthUnitDetailWindow(
        const Labyrinth::LabyrinthUnitInfo& unit, CallbackWindowChangePageType callType, CallbackWindowClose call = {});
    void OpenNotHaveUnitDetailWindow(int masterId, CallbackWindowClose call = {});

    // The picture book's view: at a level, with the first skill and ability; at recorded levels; or at those of the
    // player's own unit.
    void OpenPicBookUnitDetailWindow(int masterId, int maxLevel, CallbackWindowClose call, TabType type);
    void OpenPicBookUnitDetailWindow(
        int masterId, int arrivalLv, int skillLv, int abiLv, CallbackWindowClose call, TabType type);
    void OpenPicBookUnitDetailWindow(int masterId, CallbackWindowClose call, TabType type, bool isOpen = true);

    void OnClickClose() override { CloseWindow(TransitionType::NONE); }
    // Closes it, and first the window of a piece of equipment that lies over it.
    Task CoForceClose();

private:
    enum class Form { Own, Labyrinth, Other, NotHave, PictureBook };
    struct BookLevels {
        int arrival = 1, skill = 1, ability = 1;
    };

    void OpenInit(Form newForm, int unitId, CallbackWindowClose call, bool isOpen);
    void OpenOwn(
        Form newForm, StockUnitInfo unit, CallbackWindowClose call, CallbackWindowChangePageType callType, bool isOpen);
    void OpenBook(int unitId, BookLevels levels, CallbackWindowClose call, TabType type, bool isOpen);
    void SetUnitParam(const Chara& chara, const StockUnitInfo& unit);
    void ShowExperience(const Chara& chara, int maxLevel);
    void ShowParameters(const Chara& chara, const StockUnitInfo& unit, int maxLevel);
    void ShowSlots();
    void ShowDesign(int skillId, int abiLv);
    const UnitListData& Row() const;
    bool IsMySelf() const { return form == Form::Own || form == Form::Labyrinth; }

    void ChangeWindow();
    void OnClickWeapon();
    void OnClickAccessory();
    void OnPressWeapon();
    void OnPressAccessory();
    Callback<int64_t> StepAside();
    void OnClickTraining() { LeaveFor(TransitionType::TRAINING); }
    void OnClickEvolTree() { LeaveFor(TransitionType::EVOLTREE); }
    void onClickPictureBookButton();
    void LeaveFor(TransitionType type);
    void CloseWindow(TransitionType type);

    Form form = Form::NotHave;
    int masterId = 0;
    StockWeaponInfo stockW; // without a master id for none
    StockAccessoryInfo stockA;
    bool canChangeWeapon = true, canChangeAccessory = true;
    CallbackWindowClose callbackClose;
    CallbackWindowChangePageType callbackChangePageType;
    Ref<ItemDetailWindow> windowItemDetail;

    Ref<Object> objHaveUnit, objNotHaveUnit, objOwnButtons, objShortProfile, objPictureBookButton;
    Ref<UIUnitParameter> paramUIUnit;
    Ref<Text> textTechnic, textEXP;
    Ref<Image> gaugeEXP;
    Ref<EquipSlot> weaponSlot, accessorySlot;
    Ref<CharaIcon> bookIcon;
    Ref<UnitDetailPictureBookStatus> statusPictureBook;
    Ref<ButtonEXToggleGroupSingle> toggleGroupStatus;
    std::vector<Ref<Object>> objStatusWindows; // by TabType
    Ref<MainUnitDetailMainSkill> mainSkill;
    Ref<MainUnitDetailPassiveSkill> abilitySkill;
    Ref<MainUnitDetailVoice> voiceWindow;

    DESCRIBE(UnitDetailWindow, (DetailWindowBase), objHaveUnit, objNotHaveUnit, objOwnButtons, objShortProfile,
        objPictureBookButton, paramUIUnit, textTechnic, textEXP, gaugeEXP, weaponSlot, accessorySlot, bookIcon,
        statusPictureBook, toggleGroupStatus, objStatusWindows, mainSkill, abilitySkill, voiceWindow, ChangeWindow,
        OnClickWeapon, OnClickAccessory, OnPressWeapon, OnPressAccessory, OnClickTraining, OnClickEvolTree,
        onClickPictureBookButton)
};

} // namespace game
