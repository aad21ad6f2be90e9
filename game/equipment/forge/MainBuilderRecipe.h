// The page BuilderRecipe: the recipes that the server has opened to the player. Filter, switch and scroll position last
// for the run; coming from the item menu starts at the top.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "game/ui/sorting/ItemSorts.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class InfiniteContent;
class ItemIcon;
class PageSort;
struct EquipRecipeData;

struct MainBuilderEquipData {
    static constexpr auto KEY = "MainBuilderEquipData";

    // The last shows every recipe.
    enum class FilterID { Weapon, Knight, Warrior, Archer, Supporter, Mage, Healer, Accessory };

    FilterID recipeFilter = FilterID::Weapon;
    bool recipeIsCreateFilter = false;
    float scrollPos = 0;
};

class MainBuilderRecipe : public LoadingPage {
public:
    struct LocalRecipe {
        const EquipRecipeData* recipeData = nullptr;
        UnitParam::Job job = UnitParam::Job::MAX; // that wields it, if it makes a weapon
        bool isCreate = false; // every material is at hand
        bool newFlag = false;
        EquipBuildSort::SortParam sortValues;
    };

    void Exit(PageParam param) override;

    void OnClickNode(const LocalRecipe& recipe);
    int SortContent() const;

    std::vector<LocalRecipe> scrollRecipeList; // filtered and sorted

private:
    Task CoLoad(PageParam param) override;
    void SortScroll(float position);
    void CallBackSort();
    void OnClickCretateFilter();
    void OnClickJobFilter();
    void OnClickBack() override;

    std::vector<LocalRecipe> recipeList;

    Ref<InfiniteContent> infinite;
    Ref<PageSort> sort;
    Ref<ButtonEXToggleGroupSingle> jobFilter;
    Ref<Object> createFilterOff, badgeObject;

    DESCRIBE(MainBuilderRecipe, (LoadingPage), infinite, sort, jobFilter, createFilterOff, badgeObject, CallBackSort,
        OnClickCretateFilter, OnClickJobFilter)
};

class MainBuilderEquipRecipeNode : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    void UpdateItem(int count) override;
    // The icon of a material or a weapon. Other kinds leave the image alone.
    static void LoadImage(Image& image, KindParam::Category kind, int masterId);

private:
    void OnClick();
    void OnPress();

    Ref<MainBuilderRecipe> orner;
    Ref<ItemIcon> recipeItemIcon;
    Ref<Object> recipeIconRoot, newObject, createImage, emptyImage, atkObject;
    Ref<Text> nameText, atkText, abi1Text;

    DESCRIBE(MainBuilderEquipRecipeNode, (InfiniteScrollItemBase), recipeIconRoot, newObject, createImage, emptyImage,
        atkObject, nameText, atkText, abi1Text, OnClick, OnPress)
};

} // namespace game
