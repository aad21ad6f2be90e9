/*
 * Tells the result page what was crafted: Prepare takes kind and id from the cookie, writes the
 * name and chooses the picture by kind, and Leave opens the recipe list.
 */
#include "game/equipment/forge/MainBuilderEquipResult.h"

#include "engine/ui/Text.h"
#include "game/equipment/forge/Product.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainBuilderEquipResult)

EquipResultPage::Staging MainBuilderEquipResult::Prepare()
{
    const auto [kind, masterId] = Main::EditCookie<Cookie>();
    equipNameText->text = Product(kind, masterId).name;
    const bool isAccessory = kind == KindParam::Category::Accessory;
    return {isAccessory ? PictureAddress::GetAccessoryBodyURL(masterId) : PictureAddress::GetWeaponBodyURL(masterId),
        "se_eff026"};
}

void MainBuilderEquipResult::Leave()
{
    // Goes straight to the recipes instead of one step back.
    mainManager->main->SetPage(SubPage::BuilderRecipe, nullptr, FadeType::None, Main::HistoryType::None);
}

} // namespace game
