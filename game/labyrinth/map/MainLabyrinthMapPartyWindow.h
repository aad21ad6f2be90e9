// The last look at the party before a battle of the labyrinth, and its start. Whenever it leads to another page, it
// leaves word in the map's cookie, so that it opens again on return.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainLabyrinthMap;
class MainLabyrinthMapQuestItem;
class MainManager;
class PartyWindow;
struct LabyrinthTypeBattleData;
struct ReceiveLabyrinthQuestStart;

class MainLabyrinthMapPartyWindow : public UIWindowBase {
public:
    Task CoInit(Ref<MainLabyrinthMap> page); // on every entry; hides it
    void Release();

    void Open(int labyrinthTypeBattleDataId, bool isPlaySE);
    bool isDraw() const { return obj->IsActive(); }
    // Of a unit, a summon or a magic stone; any other category opens nothing.
    void OpenDetail(KindParam::Category category, int masterId);

    int labyrinthTypeBattleDataId = 0;

private:
    const LabyrinthTypeBattleData& Battle() const;
    void Remember(KindParam::Category category = {}, int detailId = 0) const;
    void OnUnitDetailWindow(int masterId);
    void OnSummonDetailWindow(int masterId);
    void OnClickEditButton();
    void OnClickMagicStoneIconButton(int index);

    Task OnClickQuestStartButton();
    Task SendQuestStart();
    void Depart(const ReceiveLabyrinthQuestStart& reply);

    Ref<MainLabyrinthMap> map;
    Ref<MainManager> mainManager;
    Ref<PartyWindow> partyWindow;
    Ref<Object> partyRoot;
    Ref<MainLabyrinthMapQuestItem> item;

    DESCRIBE(MainLabyrinthMapPartyWindow, (UIWindowBase), partyRoot, item, OnClickEditButton, OnClickQuestStartButton)
};

} // namespace game
