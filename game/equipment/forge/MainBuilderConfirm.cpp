/*
 * Crafts the recipe named by the cookie. CoLoad hands its materials and price to
 * MainEquipMaterials, whose answer decides whether the create button works. A tap on that button
 * goes through room in the stock, the player's consent and the request, and stops at the first
 * that fails. After an accepted reply the local stock is brought up to date and the product
 * travels to the result page in a cookie.
 */
#include "game/equipment/forge/MainBuilderConfirm.h"

#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/EquipRecipeData.h"
#include "game/equipment/forge/MainBuilderEquipResult.h"
#include "game/equipment/forge/MainEquipMaterials.h"
#include "game/equipment/forge/Product.h"
#include "game/inventory/GoodsDetail.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/CraftMessages.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainBuilderConfirm)

namespace {

constexpr auto EQUIP_WARNING_MESSAGE = "装備品の所持数がいっぱいです\n装備品所持枠拡張を行ってください";
constexpr auto EQUIP_WARNING_MAX_MESSAGE = "装備品の所持数がいっぱいです\n装備品の売却を行ってください";
constexpr int MADE_WEAPON = 1, MADE_ACCESSORY = 2;

} // namespace

Task MainBuilderConfirm::CoLoad(PageParam param)
{
    using PageType = MainEquipMaterials::PageType;
    recipe = &Tables().GetEquipRecipeDataTable().At(Main::EditCookie<Cookie>().racipeId);
    co_await equipMaterials->CoInit(mainManager);
    // A fresh cookie drops the picks left from an earlier visit. On the way back from
    // EquipSelectPage they must stay, or the piece just picked would be lost.
    if (param->pageState != PageState::BACK_PAGE || param->beforePageId != SubPage::EquipSelectPage)
        Main::SetCookie(MainEquipMaterials::Cookie{PageType::Builder});
    ShowProduct();
    // Has to follow the cookie above, because Set reads the picks from it.
    createButton->SetInteravtable(equipMaterials->Set(recipe->materials, PageType::Builder, recipe->create_gold));
}

void MainBuilderConfirm::Dispose()
{
    // The counterpart of CoInit, which had the shared confirm window created.
    equipMaterials->Release();
    LoadingPage::Dispose();
}

void MainBuilderConfirm::ShowProduct()
{
    const Product product(recipe->equip_kind, recipe->equip_id);
    recipeItemIcon->UpdateAnyIcon(*product.icon);
    recipeNameText->text = product.name;
    recipeAtk->SetActive(product.attack.has_value());
    recipeAtkText->text = std::to_string(product.attack.value_or(0));
    recipeAbi1Text->text = product.ability1;
    recipeAbi2Text->text = product.ability2;
}

void MainBuilderConfirm::OnPressRecipeIconButton()
{
    OpenNotHaveDetail(*mainManager, recipe->equip_kind, recipe->equip_id);
}

Task MainBuilderConfirm::CoClickCreateButton()
{
    const Param& model = Share::Get().param;
    // What the craft would use up is not deducted: with 50 of 50 places taken the player is turned
    // away even if the recipe consumes a piece.
    if (model.StockEquipListCount() >= model.stockEquipMax)
        co_await CoTellOfFullStock();
    else if (co_await equipMaterials->CoConfirm())
        co_await CoServer();
}

Task MainBuilderConfirm::CoTellOfFullStock()
{
    // At the overall maximum there is nothing left to extend, so the message only asks to sell;
    // below it the dialog offers the extension.
    if (Share::Get().param.stockEquipMax >= Common::MAX_STOCK_EQUIP_ITEM())
        co_await CommonDialog().PresetOpenOk("確認", EQUIP_WARNING_MAX_MESSAGE);
    else if (co_await CommonDialog().PresetOpenCancelExtension("確認", EQUIP_WARNING_MESSAGE)
        == ButtonResultID::BUTTON_2)
        mainManager->costManager->AddEquipMax({});
}

Task MainBuilderConfirm::CoServer()
{
    SendEquipmentCreate request;
    request.masterId = recipe->id;
    request.uniqueIdList = equipMaterials->Picks();
    const auto reply = co_await AskServer(request);
    // Up to here nothing local has changed, so a refusal leaves stock, gold and picks as they
    // were.
    if (!co_await MainEquipMaterials::CoIsAccepted(reply->subResult))
        co_return;

    const auto kind = reply->type == MADE_WEAPON ? KindParam::Category::Weapon : KindParam::Category::Accessory;
    if (reply->type == MADE_WEAPON || reply->type == MADE_ACCESSORY)
        Utils::Give({kind, reply->masterId, 1, reply->uniqueId, reply->unixTime});
    // Gold and material stacks are set to the amounts in the reply, while the pieces to remove
    // come from the list the player confirmed.
    equipMaterials->Consume(reply->gold, reply->materialList);
    Main::SetCookie(MainBuilderEquipResult::Cookie{kind, reply->masterId});
    mainManager->main->SetPage(SubPage::BuilderResult);
}

} // namespace game
