// The page LabyrinthEditSelect: the choice of a party's members, among the elected units. It works on the party in
// MainLabyrinthEdit's cookie, and stores it at the server only if the player leaves for another page than that.
#pragma once

#include "game/party/edit/MainCharaEdit.h"

namespace game {

class MainLabyrinthEditSelect : public MainCharaEdit {
public:
    MainLabyrinthEditSelect();

    Task CoCheckExit(PageParam param) override;

private:
    struct DetailCookie {
        static constexpr auto KEY = "LabyrinthEditSelect_Detail";

        int64_t detailId = 0;
        bool isOpenDetailWindow = false;
    };

    void Restore(bool cameBack) override;
    void ListUnits() override { units.SetCorpsUnit(); }
    UnitChoices::Look LookOf(int index) const override;
    bool IsBarredByItsFall(int index) const;
    void DrawCell(IconGridCell& cell) const override;
    void OpenUnitDetail(int64_t id) override;

    DESCRIBE(MainLabyrinthEditSelect, (MainCharaEdit))
};

} // namespace game
