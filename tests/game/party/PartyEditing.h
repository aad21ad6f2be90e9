// Fingers on the party pages, for their tests and their walk.
#pragma once

#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/party/edit/PartyEditWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "tests/support/MainScene.h"

namespace game {

template <class Fixture>
class PartyEditing : public Fixture {
protected:
    static PartyEditWindow& Window()
    {
        return *Ref<PartyEditWindow>(MainScene::Hub().mainShare->Get<PartyEditWindow>());
    }
    static Party::Slots Edited() { return Window().CurrentParty().Ids(); }
    static Object& Slot(int slot)
    {
        return Window().At(slot == Party::SUMMON_SLOT ? "TransSummon/Summon" : fmt::format("TransUnit/{}", slot));
    }
    static Vec2 PlaceOf(int slot) { return LocalToScreen(Slot(slot), {}); }

    void Press(std::string_view text)
    {
        this->TapText(text);
        this->Settle();
    }
    void PressNamed(std::string_view name)
    {
        this->TapNamed(name);
        this->Settle();
    }
    void PressOn(const Object& object)
    {
        this->Tap(object);
        this->Settle();
    }

    // Holds the unit and moves it there. The finger stays down.
    void Carry(int slot, Vec2 to)
    {
        Input::Press(0, PlaceOf(slot));
        this->StepSeconds(0.6);
        Input::Move(0, to);
        this->Step(2);
    }
    void LetGo()
    {
        Input::Release(0, Input::Position());
        this->Step(2);
        this->Settle();
    }

    // In the grid of a page to pick from. It must be among the lines on show.
    static CharaIcon& Candidate(int masterId)
    {
        for (CharaIcon* icon : MainScene::Page().At("Grid").AllBelow<CharaIcon>(Hidden::Skipped)) {
            const bool isUnit = icon->Kind() == CharaIcon::IconType::UNIT;
            if ((isUnit ? icon->Unit().masterId : icon->Summon().masterId) == masterId)
                return *icon;
        }
        Raise("The grid doesn't show {}", masterId);
    }
    void Pick(int masterId) { PressOn(Candidate(masterId).Host()); }
};

} // namespace game
