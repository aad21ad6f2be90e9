/*
 * Shows the recipes that the server reports as opened and leads to the craft page for the one
 * tapped. CoLoad joins each reported id with its table row and the player's stock into a
 * LocalRecipe. SortScroll filters and sorts these into scrollRecipeList, from which the row nodes
 * draw by index, and runs again when filter, switch or sorting changes. The choices sit in a
 * cookie and not in the page, so Passes and SortScroll read them through Memory.
 */
#include "game/equipment/forge/MainBuilderRecipe.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/EquipRecipeData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/equipment/forge/MainBuilderConfirm.h"
#include "game/equipment/forge/MaterialSlot.h"
#include "game/equipment/forge/Needs.h"
#include "game/equipment/forge/Product.h"
#include "game/inventory/GoodsDetail.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/CraftMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SortedPlaces.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainBuilderRecipe)
REGISTER(MainBuilderEquipRecipeNode)

namespace {

using KindParam::Category;
using FilterID = MainBuilderEquipData::FilterID;
using LocalRecipe = MainBuilderRecipe::LocalRecipe;

MainBuilderEquipData& Memory()
{
    return Main::EditCookie<MainBuilderEquipData>();
}

bool IsCreateRecipe(const EquipRecipeData& recipe, const StockCounts& stock)
{
    std::vector<ItemInfo> needs;
    // Only materials and equipment are compared with the stock. The price in create_gold is not
    // looked at, so a recipe can count as craftable here and still be too dear on the confirm
    // page.
    std::ranges::copy_if(recipe.materials, std::back_inserter(needs),
        [](const ItemInfo& need) { return need.category == Category::Material || IsEquipment(need.category); });
    return stock.Covers(needs);
}

// Only weapons have values to be sorted by.
LocalRecipe EntryOf(const EquipRecipeData& row, bool newFlag, const StockCounts& stock)
{
    using SkillParam::StatusType;
    LocalRecipe recipe{.recipeData = &row, .isCreate = IsCreateRecipe(row, stock), .newFlag = newFlag};
    EquipBuildSort::SortParam& values = recipe.sortValues;
    // Set ahead of the early return, so an accessory has its id too; its other sort values and its
    // job keep their defaults.
    values.id = row.equip_id;
    if (row.equip_kind != Category::Weapon)
        return recipe;
    const WeaponListData& weapon = Tables().GetWeaponListDataTable().At(row.equip_id);
    // The base of the first ability counts only towards its own type. A weapon with attack 100 and
    // ATTACK_UP of 30 gets attack 130, hp 0 and speed 0, and so power 130.
    const auto bonus = [&](StatusType type) { return weapon.ability1 == type ? weapon.ability1_base : 0; };
    recipe.job = WaponParamExt::EquipJob(weapon.weapon_category);
    values.rarity = weapon.rarity;
    values.hp = bonus(StatusType::HP_UP);
    values.attack = weapon.attack + bonus(StatusType::ATTACK_UP);
    values.speed = bonus(StatusType::BUFF_SPEED);
    values.power = values.attack + values.hp;
    return recipe;
}

bool Passes(const LocalRecipe& recipe, const MainBuilderEquipData& filter)
{
    // Comes before the filter by kind, so the switch narrows every filter, even the one that
    // otherwise lets all through.
    if (filter.recipeIsCreateFilter && !recipe.isCreate)
        return false;
    if (filter.recipeFilter == FilterID::Weapon)
        return recipe.recipeData->equip_kind == Category::Weapon;
    // From Knight to Healer a filter's number is one above that of its job, because Weapon takes
    // up 0: Knight is 1 and matches job 0, Healer is 6 and matches job 5.
    return filter.recipeFilter == FilterID::Accessory || ToInt(recipe.job) == ToInt(filter.recipeFilter) - 1;
}

} // namespace

Task MainBuilderRecipe::CoLoad(PageParam param)
{
    co_await sort->CoInit(mainManager, {SortPageType::BuilderRecipe_EquipBuild});
    const auto reply = co_await AskServer(SendEquipmentGetRecipe{});
    // Counted once after the reply and shared by all the rows.
    const StockCounts stock;
    recipeList.clear();
    for (const auto& opened : reply->recipeList) {
        // An id that the tables lack is passed over, so recipeData is set in every entry of the
        // list.
        if (const EquipRecipeData* row = Tables().GetEquipRecipeDataTable().Find(opened->id))
            recipeList.push_back(EntryOf(*row, opened->newFlag, stock));
    }
    // Brings the buttons in line with the remembered filter; SortScroll itself reads Memory and
    // not the buttons.
    jobFilter->ChangeButtonFlag(ToInt(Memory().recipeFilter), false);
    SortScroll(param->beforePageId == SubPage::ItemHome ? 0 : Memory().scrollPos);
}

void MainBuilderRecipe::Exit(PageParam param)
{
    // CoLoad starts from this position when the player returns, for instance from the craft page.
    Memory().scrollPos = infinite->GetScrollPosition();
    LoadingPage::Exit(std::move(param));
}

void MainBuilderRecipe::SortScroll(float position)
{
    const MainBuilderEquipData& memory = Memory();
    ListSort::Rows<EquipBuildSort> rows;
    for (int index = 0; index < std::ssize(recipeList); ++index) {
        // The place in recipeList travels through the sort in obj. If recipes 0, 2 and 5 pass and
        // are sorted as 5, 0, 2, PlacesOf gives back those places in that order.
        if (Passes(recipeList[index], memory))
            rows.emplace_back(recipeList[index].sortValues).obj = index;
    }
    scrollRecipeList.clear();
    for (const int place : ListSort::PlacesOf(ListSort::SortEquipBuild(rows, sort->Settings<EquipBuildSort>())))
        scrollRecipeList.push_back(recipeList[place]);
    infinite->SetItemCount(static_cast<int>(scrollRecipeList.size()), position);
    infinite->PlayRise();
    createFilterOff->SetActive(!memory.recipeIsCreateFilter);
    // Hints at craftable recipes while the switch is off. It looks at the whole recipeList, so one
    // that the present filter hides lights the badge as well.
    badgeObject->SetActive(!memory.recipeIsCreateFilter && std::ranges::any_of(recipeList, &LocalRecipe::isCreate));
}

int MainBuilderRecipe::SortContent() const
{
    return sort->Settings().GetContentNum();
}

void MainBuilderRecipe::CallBackSort()
{
    SortScroll(infinite->GetScrollPosition());
}

void MainBuilderRecipe::OnClickCretateFilter()
{
    PlaySound("OK2");
    Memory().recipeIsCreateFilter ^= true;
    SortScroll(infinite->GetScrollPosition());
}

void MainBuilderRecipe::OnClickJobFilter()
{
    // The cast relies on the buttons standing in the order of FilterID, with Weapon as 0 and
    // Accessory as 7.
    Memory().recipeFilter = static_cast<FilterID>(jobFilter->GetTrueNum());
    // Another filter gives another list, so it starts at the top, whereas sorting and the switch
    // keep the position.
    SortScroll(0);
}

void MainBuilderRecipe::OnClickNode(const LocalRecipe& recipe)
{
    PlaySound("OK2");
    // Set before the page changes, as the confirm page looks up its recipe from this cookie while
    // loading.
    Main::SetCookie(MainBuilderConfirm::Cookie{recipe.recipeData->id});
    mainManager->main->SetPage(SubPage::BuilderConfirm);
}

// Not by the history, in which a finished craft has left its pages.
void MainBuilderRecipe::OnClickBack()
{
    PlaySound("WindowClose");
    mainManager->main->SetPage(SubPage::ItemHome);
}

void MainBuilderEquipRecipeNode::Init(int count)
{
    InfiniteScrollItemBase::Init(count);
    // The node reads the page's list through this, so it has to sit somewhere below a
    // MainBuilderRecipe.
    orner = Host().FindAbove<MainBuilderRecipe>();
    FinishInit();
}

void MainBuilderEquipRecipeNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null when there is no entry to show; the rest of the node is then left as it was.
    const LocalRecipe* recipe = ShowEntryOf(orner->scrollRecipeList);
    if (!recipe)
        return;
    const Product product(recipe->recipeData->equip_kind, recipe->recipeData->equip_id);
    nameText->text = product.name;
    atkObject->SetActive(product.attack.has_value());
    atkText->text = std::to_string(product.attack.value_or(0));
    abi1Text->text = product.ability1;
    newObject->SetActive(recipe->newFlag);
    createImage->SetActive(recipe->isCreate);
    emptyImage->SetActive(!recipe->isCreate);

    // Must be set before UpdateAnyIcon is given the icon, or the darkening would come too late for
    // this drawing.
    product.icon->flagDark = !recipe->isCreate;
    ItemIcon& icon = orner->mainManager->poolManager->Keep(recipeItemIcon, *recipeIconRoot);
    icon.UpdateAnyIcon(*product.icon);
    icon.SetStatusEquipBuild(orner->SortContent());
}

void MainBuilderEquipRecipeNode::LoadImage(Image& image, Category kind, int masterId)
{
    if (kind != Category::Material && kind != Category::Weapon)
        return;
    const auto addressOf =
        kind == Category::Material ? PictureAddress::GetMaterialIconURL : PictureAddress::GetWeaponIconURL;
    Show(image.Host());
    // The native size is taken once the picture is shown. The callback holds a bare reference to
    // the image, which is why it is guarded by it.
    ShowPicture(image, addressOf(masterId), {.onShown = Guard(&image, [&image](bool) { image.SetNativeSize(); })});
}

void MainBuilderEquipRecipeNode::OnClick()
{
    orner->OnClickNode(orner->scrollRecipeList.at(itemIndex));
}

void MainBuilderEquipRecipeNode::OnPress()
{
    const EquipRecipeData& recipe = *orner->scrollRecipeList.at(itemIndex).recipeData;
    OpenNotHaveDetail(*orner->mainManager, recipe.equip_kind, recipe.equip_id);
}

} // namespace game
