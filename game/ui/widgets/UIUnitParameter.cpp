/*
 * Both presets pass through `SetUnit`, which writes level, base values, equipment bonus and limit
 * breaks, and then through `SetEvolParam` for the tree's share. The extras form two sets, of which
 * `OnUpdate` fades one at a time with the shared `alpha`. Filling changes colour but not opacity,
 * so the panel can be refilled in the middle of a fade. `Init` comes first, since it prepares the
 * counter and hides both sets.
 */
#include "game/ui/widgets/UIUnitParameter.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextStyles.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(UIUnitParameter)

namespace {

constexpr const char* NONE_PARAM = "-";
// The order must follow TextType, whose value is the index; a type without an entry here raises in
// `at`.
constexpr std::array<uint32_t, 4> TEXT_COLORS = {0xFFFFFF, 0x00FF03, 0xFF2E2E, 0x03CEE6}; // by TextType

AbilityStatus EquipmentBonus(const Chara& chara, int64_t weaponUid, int64_t accessoryUid)
{
    const Param& model = Share::Get().param;
    const auto weapon = model.GetStockWeaponInfo(weaponUid);
    const auto accessory = model.GetStockAccessoryInfo(accessoryUid);
    // A uid of 0 means that nothing is worn and isn't worth a warning. Any other uid that finds
    // nothing is logged, and the bonus is worked out with a null in its place.
    if (!weapon && weaponUid != 0)
        Log::Warning("The worn weapon {} is not owned", weaponUid);
    if (!accessory && accessoryUid != 0)
        Log::Warning("The worn accessory {} is not owned", accessoryUid);
    return EquipStatusGetter::BonusOf(chara, weapon.get(), accessory.get());
}

} // namespace

void UIUnitParameter::Init(Callback<bool> onResult)
{
    limitCounter->Init();
    // This agrees with the starting state, `alpha` at 0 and `fade` at EQUIP, so the equipment's
    // set comes in first. Without the fade, the opacities of the template stay.
    if (useFade) {
        SetOpacity(FadeType::EQUIP, 0);
        SetOpacity(FadeType::EVOL, 0);
    }
    onResult(true);
}

void UIUnitParameter::PresetStockUnit(StockUnitInfo& stock)
{
    // A stock unit has no Chara at hand, so one is filled for the length of this call; a labyrinth
    // unit brings its own.
    Chara chara;
    Utils::SetParamChara(chara, stock);
    SetUnit(stock.masterId, stock.limit, chara, stock.weaponUid, stock.accessoryUid);
    SetEvolParamStockUnit(stock);
}

void UIUnitParameter::PresetLabyrinthUnit(const Labyrinth::LabyrinthUnitInfo& unitInfo)
{
    SetUnit(unitInfo.masterId, unitInfo.limit, unitInfo.chara, unitInfo.weaponUId, unitInfo.accessoryUId);
    SetEvolParam(*unitInfo.evoltree);
}

// Rewrites the tree's extras alone, leaving the base values and the equipment's extras as they
// were last filled.
void UIUnitParameter::SetEvolParamStockUnit(const StockUnitInfo& stock)
{
    SetEvolParam(*stock.evoltree);
}

void UIUnitParameter::SetNoneParam()
{
    for (const Ref<Text>& value : {lvText, hpText, atkText, speedText})
        value->text = NONE_PARAM;
    // The extras are emptied rather than dashed. They still take part in the fade, with nothing to
    // show.
    for (const FadeType type : {FadeType::EQUIP, FadeType::EVOL}) {
        for (const Ref<Text>& extra : Extras(type))
            extra->text.clear();
    }
    limitCounter->SetNumber(0, 0);
}

void UIUnitParameter::SetLv(int now, TextType nowType, int max, TextType maxType)
{
    lvText->text = Format(GetFormat(nowType), now) + "/" + Format(GetFormat(maxType), max);
}

void UIUnitParameter::SetColor(TextType type, Text& text) const
{
    text.color = TextStyles::InkFor(Color::Rgb(TEXT_COLORS.at(ToInt(type)), text.color.a), Color::White()).value();
}

std::string UIUnitParameter::GetFormat(TextType type)
{
    // The doubled braces come out as a single {0}, left for the later `Format` to fill. Padding to
    // six digits matters for colours with leading zeros: 0x00FF03 must give 00ff03, not ff03.
    return fmt::format("<color=#{:06x}ff>{{0}}</color>", TEXT_COLORS.at(ToInt(type)));
}

void UIUnitParameter::SetUnit(int masterId, int limit, const Chara& chara, int64_t weaponUid, int64_t accessoryUid)
{
    using enum TextType;
    // The rarity decides both the highest level, together with the limit breaks reached, and the
    // highest number of limit breaks.
    const RarityParam::Rarity rarity = Tables().GetUnitListDataTable().At(masterId).rarity;
    SetLv(chara.lv, Normal, Utils::GetUnitMaxLevel(rarity, limit), Normal);
    SetHp(BattleUtils::SafeCast(chara.hp), Normal);
    SetAttack(chara.attack, Normal);
    SetSpeed(chara.speed, Normal);

    const AbilityStatus bonus = EquipmentBonus(chara, weaponUid, accessoryUid);
    SetPlusHp(bonus.hp, Plus);
    SetPlusAttack(bonus.atk, Plus);
    SetPlusSpeed(bonus.speed, Plus);

    const int maxLimit = Tables().GetRarityDataTable().At(rarity).max_limit;
    // A rarity that allows no limit breaks hides the counter altogether.
    SetActive(limitCounter, maxLimit > 0);
    limitCounter->SetAddNumber(limit, 0, maxLimit);
}

void UIUnitParameter::SetEvolParam(const EvolTreeInfo& tree)
{
    SetEvolHp(tree.hp, TextType::Evol);
    SetEvolAttack(tree.attack, TextType::Evol);
    SetEvolSpeed(tree.speed, TextType::Evol);
}

void UIUnitParameter::SetValue(Text& text, int val, TextType type) const
{
    text.text = std::to_string(val);
    SetColor(type, text);
}

void UIUnitParameter::SetExtra(Text& text, int val, TextType type) const
{
    // The sign is written for gains too: 12 gives (+12), 0 gives (+0) and -3 gives (-3).
    text.text = fmt::format("({:+})", val);
    SetColor(type, text);
}

// The order is HP, attack, speed. Filling, clearing and fading reach the right texts through this
// one list.
std::array<Ref<Text>, 3> UIUnitParameter::Extras(FadeType type) const
{
    if (type == FadeType::EQUIP)
        return {plusHpText, plusAtkText, plusSpeedText};
    return {evolHpText, evolAtkText, evolSpeedText};
}

void UIUnitParameter::SetOpacity(FadeType type, float opacity) const
{
    for (const Ref<Text>& extra : Extras(type))
        extra->color.a = opacity;
}

void UIUnitParameter::OnUpdate()
{
    // A `timeFade` of 0 would divide by zero below, so it stops the fade where it is.
    if (!useFade || timeFade == 0)
        return;
    // The step counts frames, not elapsed time: at a frame rate of 30 and a `timeFade` of 2, it is
    // 1/60, and one way takes about 60 updates.
    const float step = 1 / (Clock::FRAME_RATE * timeFade);
    alpha = Clamp01(alpha + (isAlphaAdd ? step : -step));
    SetOpacity(fade, alpha);
    // Comparing exactly works because Clamp01 ends on 1 or 0 itself. At 1 the same set turns back;
    // at 0, when it can't be seen, the other set takes over.
    if (alpha == 1) {
        isAlphaAdd = false;
    } else if (alpha == 0) {
        fade = fade == FadeType::EQUIP ? FadeType::EVOL : FadeType::EQUIP;
        isAlphaAdd = true;
    }
}

} // namespace game
