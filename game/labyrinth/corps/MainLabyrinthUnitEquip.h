// The page LabyrinthUnitEquip, on which an elected unit gets its weapon or accessory for the labyrinth. What it wears
// every day stays as it is. A unit that isn't elected ends in the error box and the title.
#pragma once

#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/LabyrinthUnitEquipInput.h"

namespace game {

class MainEquipScroll;

class MainLabyrinthUnitEquip : public BasePageStagind, public LabyrinthUnitEquipInput {
public:
    void Init(PageParam param) override;
    void Dispose() override;

private:
    Task CoInit(PageParam param);
    Task ServerRequestByLabyrinth(int64_t uniqueId); // 0 takes the piece off
    void OnClickBack() override;

    Cookie cookie;
    Ref<MainEquipScroll> scroll;

    DESCRIBE(MainLabyrinthUnitEquip, (BasePageStagind), scroll)
};

} // namespace game
