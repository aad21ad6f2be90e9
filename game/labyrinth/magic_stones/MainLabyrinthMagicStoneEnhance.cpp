/*
 * Shows what one more level does to a stone and what it costs, then has the server carry it out.
 * The stone and its step come from a cookie that the page before has set, and the page keeps its
 * own copy. After a confirmed enhancement the local stock and the stone's level are brought up to
 * date, and the result page gets its data before it opens.
 */
#include "game/labyrinth/magic_stones/MainLabyrinthMagicStoneEnhance.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/equipment/forge/MainEquipMaterials.h"
#include "game/equipment/forge/Needs.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/model/labyrinth/MagicStone.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

constexpr auto FORMAT_RISES = "<color=#00911f>{0}</color>";
constexpr auto FORMAT_SHORT = "<color=#F50304FF>{0}</color>";
constexpr auto NONE = "なし";

} // namespace

REGISTER(MainLabyrinthMagicStoneEnhance)

Task MainLabyrinthMagicStoneEnhance::CoLoad(PageParam param)
{
    const auto* handed = Main::GetCookie<MagicStoneEnhanceParam>();
    if (!handed)
        Raise("No magic stone was chosen");
    enhanceParam = *handed;
    co_await equipMaterials->CoInit(mainManager);
    DrawStone(*magicStoneIcon, enhanceParam.info);
    ShowChange();
    ShowCost();
}

void MainLabyrinthMagicStoneEnhance::Dispose()
{
    equipMaterials->Release();
    LoadingPage::Dispose();
}

std::vector<PowerUpEquipResult::Ability> MainLabyrinthMagicStoneEnhance::AbilitiesAt(int level) const
{
    // Built from the id and a level alone, so it can also tell of a level the player hasn't
    // reached. Abilities and values are parallel lists: the same slot in both makes one entry.
    const MagicStone stone(enhanceParam.info.masterId, level);
    std::vector<PowerUpEquipResult::Ability> abilities;
    for (size_t slot = 0; slot < stone.abilities.size(); ++slot)
        abilities.push_back({stone.abilities[slot], stone.values[slot]});
    return abilities;
}

void MainLabyrinthMagicStoneEnhance::ShowChange()
{
    const int level = enhanceParam.info.level;
    const bool isMaxLevel = enhanceParam.IsMaxLevel();
    baseNameText->text = enhanceParam.listData.name;
    valBeforeText->text = std::to_string(level);
    // A stone of level 3 shows 3 and a coloured 4. At the highest level both texts are the same
    // and uncoloured.
    valAfterText->text = isMaxLevel ? std::to_string(level) : Format(FORMAT_RISES, level + 1);
    maxEnhanceText->SetActive(isMaxLevel);

    // The next level is worked out at the highest level too, but `rises` then keeps it off the
    // screen. The stone needs at least as many ability slots as the page has lines, or at()
    // throws.
    const auto before = AbilitiesAt(level), after = AbilitiesAt(level + 1);
    for (size_t slot = 0; slot < abilityLines.size(); ++slot) {
        const auto type = before.at(slot).abilityType;
        const bool rises = !isMaxLevel && type != SkillParam::StatusType::NONE;
        abilityLines[slot]->At<Text>("Before").text = AbilityText(type, before[slot].value);
        abilityLines[slot]->At<Text>("After").text =
            rises ? Format(FORMAT_RISES, AbilityText(type, after[slot].value)) : NONE;
    }
}

// The panel's lines of gold show the crystals here.
void MainLabyrinthMagicStoneEnhance::ShowCost()
{
    const MagicStoneEnhanceData& step = enhanceParam.enhanceData;
    const bool isCreate = equipMaterials->Set(step.enhance_items, MainEquipMaterials::PageType::MagicStone, 0);
    const int cost = step.use_item.num;
    hasElseCrystalText->text = std::to_string(Utils::GetItemNum(Labyrinth::ELSE_CRYSTAL));
    costElseCrystalText->text = enhanceParam.HasCrystals() ? std::to_string(cost) : Format(FORMAT_SHORT, cost);
    equipMaterials->confirmWindowParam.icon = IconListWindowA::Icon::ElseCrystal;
    // Copies the finished text, colour tag included, so the cost text must be set before this.
    equipMaterials->confirmWindowParam.goldText = costElseCrystalText->text;
    // Three things must hold together: a level left to gain, the material panel's consent and
    // enough crystals.
    okButton->SetInteravtable(!enhanceParam.IsMaxLevel() && isCreate && enhanceParam.HasCrystals());
}

void MainLabyrinthMagicStoneEnhance::OnClickEquipIconButton()
{
    OpenOwnedStone(*mainManager, enhanceParam.info.masterId);
}

Task MainLabyrinthMagicStoneEnhance::OnClickOkButton()
{
    if (!co_await equipMaterials->CoConfirm())
        co_return;
    // Awaited before the page changes, as it is what hands the result page its parameters.
    co_await CoServerMagicStone();
    mainManager->main->SetPage(SubPage::PowerUpEquipResult);
}

Task MainLabyrinthMagicStoneEnhance::CoServerMagicStone()
{
    const int masterId = enhanceParam.info.masterId, level = enhanceParam.info.level;
    SendMagicStoneEnhance request;
    request.masterId = masterId;
    const auto reply = co_await AskServer(request);

    // Stocks are set to the counts in the reply, not reduced by the cost worked out here.
    for (const auto& cost : reply->costList)
        Utils::SetStockCount(cost->category, cost->masterid, cost->stockNum, reply->unixTime);
    // The comparison adds 1 to the stone that was enhanced and 0 to the others. The reply isn't
    // asked for the level, so this is what makes the lists show the new one.
    for (const auto& stone : Share::Get().param.labyrinthInfo.magicStoneInfoList)
        stone->level += stone->masterId == masterId;
    // `level` is still the old one, as the loop above changed the season's stone and not this
    // copy: from level 4, the result compares 4 with 5.
    PowerUpEquipResult::SetParamMagicStone(
        masterId, equipMaterials->ActiveCount(), level, AbilitiesAt(level), AbilitiesAt(level + 1));
}

} // namespace game
