/*
 * Finds the stage's objects by name and puts a unit's picture, name, badge and word on them.
 * `Bind` comes first, once for a new stage; `SetUnit` then picks the node that `SetWord` works on,
 * so it must be called before it. The particles are kept apart from the node, as they are switched
 * for the whole stage.
 */
#include "game/gacha/reveal/EffectGachaDataReference.h"

#include "engine/animation/Particles.h"
#include "engine/format/Strings.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/ImageInfoManager.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/icons/ShowBadge.h"

#include <fmt/format.h>

namespace game {

namespace {

constexpr float PROVISIONAL_SCALE = 0.8f;
// Indexed by the number of the rarity, so the order must follow the enum.
constexpr std::string_view RARITY_BADGES[] = {"n", "r", "sr", "ssr", "ur"};

} // namespace

void EffectGachaDataReference::Bind(Object& stageBody)
{
    body = &stageBody;
    // Drops the objects of an earlier stage before those of the new one are collected.
    particles.clear();
    for (const auto name : {"p_flash_0", "p_chara_light_0", "p_chara_ring_0"})
        std::ranges::copy(body->AllContaining(name), std::back_inserter(particles));
}

void EffectGachaDataReference::SetUnit(const GachaUnitParam& unit, const ImageInfoParam* placement)
{
    // A new SR is dressed on ef_effect_SR, a duplicate on ef_effect_SR_LimitBreak.
    node = &body->At(fmt::format("ef_effect_{}{}", NameOf(unit.ShownAs()), unit.isNewComer ? "" : "_LimitBreak"));
    if (!placement) {
        Log::Warning("キャラ立ち絵の位置調整用データが無いので、仮値で設定を行います。");
        Log::Warning("ImageInfoManager.ImageInfoType.UNIT_MYPAGE. id = {}", unit.id);
    }
    // Applies to the scale from the placement data, not to the provisional one.
    const float doubling = std::ranges::count(IMAGE_CHARACTER_DOUBLE_ID, unit.id) ? 2 : 1;
    for (Object* anchor : node->AllContaining("offset_")) {
        anchor->anchoredPosition = placement ? placement->pos : Vec2(0);
        anchor->scale = Vec3(placement ? placement->scl * doubling : Vec2(PROVISIONAL_SCALE), 1);
        anchor->FindBelow<TextureImage>()->texture = unit.Character;
    }
    node->At<Text>("o_name").text = Tables().GetUnitListDataTable().At(unit.id).unit_name;
    // A rarity beyond the list takes the nearest badge. It is the unit's own rarity, while the
    // node goes by `ShownAs`.
    const size_t badge = std::clamp<int>(ToInt(unit.rarity), 0, std::size(RARITY_BADGES) - 1);
    ShowBadge(node->At<Image>("o_rarity"), Resources::Load<Sprite>(fmt::format("ui/rarity-{}", RARITY_BADGES[badge])));
}

void EffectGachaDataReference::SetWord(const Word* letters, int sheetRow)
{
    Object* word = node->Find("g_spel");
    SetActive(word, letters != nullptr);
    // A node without g_spel is left alone, and a hidden word keeps its old letters.
    if (!word || !letters)
        return;
    for (size_t index = 0; index < letters->size(); ++index) {
        // The letter and its particles get the same picture, so both must change together.
        word->At<TextureImage>(fmt::format("o_spel_{:02}", index)).texture = (*letters)[index];
        word->At<Particles>(fmt::format("p_spel_{:02}", index)).sprite = Sprite::Whole((*letters)[index]);
    }
    word->At<Particles>("p_spel_all_00").sheetRow = sheetRow;
}

void EffectGachaDataReference::SetActiveParticles(bool flag)
{
    // Covers the nodes of other units too, so a change of unit during a hurry leaves none of them
    // switched wrongly.
    for (const auto& object : particles)
        object->SetActive(flag);
}

} // namespace game
