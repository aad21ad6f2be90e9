/*
 * Shows a skill's name, text and portrait on a band for the units' or the enemies' side. Play and
 * PlaySummon both end in Begin, which fills the band, shows it and starts a task that hides it
 * once its animation has ended. `isPlayAnim` tells whether a band is still up.
 */
#include "game/battle/staging/BattleCutinSkill.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"

namespace game {

REGISTER(BattleCutinBand)
REGISTER(BattleCutinSkill)

void BattleCutinBand::Play(
    const std::string& name, const std::string& description, const std::shared_ptr<Texture>& portrait)
{
    // Hidden while it is filled, so a band still up from the last skill is shown afresh.
    Hide(Host());
    skillText->text = name;
    skillDescText->text = description;
    skillRoot->SetActive(!description.empty());
    for (TextureImage* image : images)
        image->texture = portrait;
    Show(Host());
}

void BattleCutinSkill::Play(const BattleCharaObj& charaObj, const SkillData& sdata, bool isUnit)
{
    Hide(isUnit ? enemyBand : unitBand);
    Begin(isUnit ? *unitBand : *enemyBand, sdata.name, sdata, charaObj.cutInTexture);
}

void BattleCutinSkill::PlaySummon(const SummonListData& summonData, const std::shared_ptr<Texture>& texture)
{
    // The name comes from the summon, the text from its first skill. Unlike Play, this leaves the
    // enemy band as it is.
    Begin(*unitBand, summonData.skill_name, BattleUtils::FindSkill(summonData.GetSkillId(0)), texture);
}

void BattleCutinSkill::Begin(
    BattleCutinBand& band, const std::string& name, const SkillData& skill, const std::shared_ptr<Texture>& portrait)
{
    Show(Host());
    band.Play(name, skill.description_cutin, portrait);
    Run(CoCheckEnd(&band));
}

Task BattleCutinSkill::CoCheckEnd(Ref<BattleCutinBand> band)
{
    isPlayAnim = true;
    co_await Until([&] { return band->animator->HasEnded(); });
    Hide(band);
    // The other band may have started meanwhile, so the flag falls when neither is active.
    isPlayAnim = unitBand->Host().IsActive() || enemyBand->Host().IsActive();
}

float BattleCutinSkill::playTime() const
{
    // Measured on the unit band, whichever side plays.
    return unitBand->animator->LengthOf("CharaCutin");
}

void BattleCutinSkill::SetRootObj(bool flag)
{
    rootObj->SetActive(flag);
}

} // namespace game
