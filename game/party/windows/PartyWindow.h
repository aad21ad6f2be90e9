// The party as the screens before a battle show it: the player's own, one of the labyrinth's corps, or another
// player's. Turning to another party sends nothing. A shared window, which the screen hangs where it wants it:
//
//     const Ref<PartyWindow> window = co_await mainManager->mainShare->CoCreate<PartyWindow>();
//     window->Host().SetParent(place);
//     co_await window->CoInit(mainManager);
//     window->PartyUpdate(PartyWindow::PartyType::Normal);
//     window->unitPressEvent.Set(…);
#pragma once

#include "game/party/windows/PartyPager.h"
#include "game/party/windows/PartyWindowUnit.h"
#include "game/party/windows/SummonWindow.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
}

namespace game {

class MagicStoneConfrim;
class PartyWindowStatus;
class PointPercentObject;

class PartyWindow : public PartyPager {
public:
    static constexpr SharedObject SHARED = SharedAs("PartyWindow");

    enum class PartyType { Normal, Labyrinth };

    // `isCreateMagicStone` lays it out for the labyrinth.
    Task CoInit(Ref<MainManager> manager, bool isCreateMagicStone = false);
    void PartyUpdate(PartyType type);
    // Takes away the ways to turn.
    void OtherPartyUpdate(const std::string& titleName, std::span<const OtherUnitInfo> otherUnitList, int summonId,
        int arousal, bool isFriend, bool isMyself = false);
    // Saves which party is the current one, and hides.
    void Release();

    void ChangePointObjectFlag(bool isActive);
    void ChangeFriendMarkFrag(bool flag) { SetActive(friendMark, flag); }
    void ChangeWindowImageFlag(bool flag);
    void ChangeHeaderFlag(bool flag) { SetActive(header, flag); }
    void ChangeUnitUIFlag(bool flag) { SetActive(unit, flag); }
    void ChangeStatusUIFlag(bool flag);
    void ChangeSummonWindowFlag(bool flag) { SetActive(summonWindow, flag); }

    PartyWindowUnit::UnitEvent unitClickEvent, unitPressEvent;
    SummonEvent summonClickEvent, summonPressEvent;
    Event<int> magicStoneClickEvent, magicStonePressEvent;
    Event<> magicStoneEffectButtonEvent;

private:
    int CurrentIndex() const override;
    void SetCurrentIndex(int index) override;
    void ShowCurrentParty() override;
    void NormalPartyUpdate();
    void LabyrinthPartyUpdate();

    Ref<Image> window;
    Ref<Object> friendMark, magicStoneRoot;
    Ref<MagicStoneConfrim> magicStoneConfirm;
    Ref<PartyWindowUnit> unit;
    Ref<PartyWindowStatus> status;
    Ref<SummonWindow> summonWindow;
    Ref<PointPercentObject> pointObject;

    PartyType partyType = PartyType::Normal;
    bool isDrawPointObject = true;

    DESCRIBE(PartyWindow, (PartyPager), window, friendMark, magicStoneRoot, magicStoneConfirm, unit, status,
        summonWindow, pointObject)
};

} // namespace game
