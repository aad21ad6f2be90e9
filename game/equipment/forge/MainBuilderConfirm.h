// The page BuilderConfirm, on which one recipe is crafted. The picks survive only a return from choosing one.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/ui/framework/LoadingPage.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class ItemIcon;
class MainEquipMaterials;
struct EquipRecipeData;

class MainBuilderConfirm : public LoadingPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::BuilderConfirm;

        // The id of a row in the recipe table; the recipe list sets it before it opens this page.
        int racipeId = 0;
    };

    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    void ShowProduct();
    void OnPressRecipeIconButton();
    Task CoClickCreateButton();
    // Comes in place of the confirmation when the stock has no room.
    Task CoTellOfFullStock();
    Task CoServer();

    // Points into the master tables and is not owned. It is null until CoLoad has set it, and the
    // other methods use it unchecked.
    const EquipRecipeData* recipe = nullptr;

    Ref<ItemIcon> recipeItemIcon;
    Ref<Text> recipeNameText, recipeAtkText, recipeAbi1Text, recipeAbi2Text;
    Ref<Object> recipeAtk;
    Ref<MainEquipMaterials> equipMaterials;
    // Usable only while the gold and all the materials suffice.
    Ref<ButtonEx> createButton;

    DESCRIBE(MainBuilderConfirm, (LoadingPage), recipeItemIcon, recipeNameText, recipeAtkText, recipeAbi1Text,
        recipeAbi2Text, recipeAtk, equipMaterials, createButton, OnPressRecipeIconButton, CoClickCreateButton)
};

} // namespace game
