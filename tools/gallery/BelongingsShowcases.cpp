// The screens of units, summons, inventory and equipment, for a player who has plenty.
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

Param& Model()
{
    return Share::Get().param;
}

MainManager& Hub()
{
    return MainScene::Hub();
}

template <class Window>
Window& Shared()
{
    ShowPage(SubPage::ItemHome);
    StepThrough(Hub().mainShare->CoCreate<Window>());
    return *Hub().mainShare->Get<Window>();
}

const Showcase unitHome("Prefab/Page/UnitHome", [] { ShowPage(SubPage::UnitHome); });
const Showcase itemHome("Prefab/Page/ItemHome", [] { ShowPage(SubPage::ItemHome); });

const Showcase itemDetail("Prefab/Detail/ItemDetailWindow", [] {
    ItemDetailWindow& window = Shared<ItemDetailWindow>();
    window.OpenWeaponWindow(Model().stockWeaponInfoList[0]->uniqueId, Hub());
});
const Showcase unitDetail("Prefab/Detail/UnitDetailWindow", [] {
    UnitDetailWindow& window = Shared<UnitDetailWindow>();
    StepThrough(window.CoInit(&Hub()));
    window.OpenUnitDetailWindow(Model().stockUnitInfoList[0]->uniqueId, {}, {});
});
const Showcase summonDetail("Prefab/Detail/SummonDetailWindow", [] {
    SummonDetailWindow& window = Shared<SummonDetailWindow>();
    window.OpenSummonDetailWindow(Model().stockSummonInfoList[0]->masterId, Hub(), {}, {});
});
const Showcase itemEffect("Prefab/Main/Common/Window/ItemEffectWindow",
    [] { Shared<ItemEffectWindow>().Open({.masterId = 11, .stockNum = 3}, {}, false); });

} // namespace
} // namespace gallery
