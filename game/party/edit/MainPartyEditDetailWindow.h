// What a party's page shows of a tapped slot: the unit or the summon, with the buttons to change and to remove it.
// It leaves the slots' panel free, so that another can be tapped.
#pragma once

#include "game/equipment/OwnedEquipment.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class MainManager;
class MainPartyEditUnitDetail;
class SkillDescWindow;

class MainPartyEditDetailWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("MainPartyEditDetailWindow");

    Task CoInit(Ref<MainManager> manager);

    // These fill it, open or not. The party's only unit cannot be removed.
    void SetUnit(int64_t uniqueId, bool isOne, Outfit outfit = Outfit::Everyday);
    void SetSummon(int masterId);
    MainPartyEditUnitDetail& Unit() const;

    void OnClickClose() override { Dismiss(true); }
    void Dismiss(bool withSound) { Close(onClosed, withSound); }

    Callback<> onChange, onRemove, onClosed;

private:
    void OnClick_Change() { onChange(); }
    void OnClick_Remove() { onRemove(); }

    Ref<MainPartyEditUnitDetail> detailUnit;
    Ref<Object> detailSummon;
    Ref<ButtonEx> buttonRemoveUnit;
    Ref<SkillDescWindow> summonSkill, summonTreaty;
    Ref<Text> textSummonCoolTime;

    DESCRIBE(MainPartyEditDetailWindow, (UIWindowBase), detailUnit, detailSummon, buttonRemoveUnit, summonSkill,
        summonTreaty, textSummonCoolTime, OnClick_Change, OnClick_Remove)
};

} // namespace game
