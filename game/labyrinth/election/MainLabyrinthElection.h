// The page LabyrinthUnitElection, where the player picks up to 50 units for the season, by hand or automatically. It
// begins with the last election, and leads to the labyrinth's home page when the server has the new one.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/units/UnitGridPage.h"

namespace game {

class ButtonEx;
struct LeaveUnitEditSort;

class MainLabyrinthElection : public UnitGridPage {
public:
    static constexpr size_t MAX_ELECTION_UNIT = 50;

    // The best owned units of the wanted elements; of equals the rarer, and then the one owned longer.
    static std::vector<int64_t> AutoCreateParty(const LeaveUnitEditSort& settings);

    void Exit(PageParam param) override;

private:
    // While a unit's window has led to another page.
    struct Cookie {
        static constexpr auto KEY = SubPage::LabyrinthUnitElection;
        std::vector<int64_t> selectUnitList;
    };

    Task CoLoad(PageParam param) override;
    void Select(std::vector<int64_t> units);
    void DrawCell(IconGridCell& cell) override;
    void CallBackSort() override;

    void OnClickNode(int index) override;
    void OnClick_Clear();
    void OnClick_Auto();
    void OnClickBack() override;
    Task OnClick_Ok();
    TaskOf<std::string> CoAskTakeOver(); // answers the line that tells the choice
    Task CoSend();

    std::vector<int64_t> selectUnit; // in the order of the election
    bool isInheriting = false;

    Ref<Text> electionUnitNumtext;
    Ref<ButtonEx> okButton, clearButton;

    DESCRIBE(MainLabyrinthElection, (UnitGridPage), electionUnitNumtext, okButton, clearButton, OnClick_Clear,
        OnClick_Auto, OnClick_Ok)
};

} // namespace game
