/*
 * Fills the tab pages and rows of the unit window from master rows, and plays a unit's voices.
 * Each setter writes straight into its text fields, so a repeated call replaces what stood there.
 * The status page takes its figures from `Utils::SetParamChara`, fed with a made-up unit of a
 * chosen exp. The voice page has to get its unit by `SetVoice` before `PlayVoice` can use it.
 */
#include "game/units/detail/UnitDetailPages.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Chara.h"
#include "game/model/StockInfo.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainUnitDetailMainSkill)
REGISTER(MainUnitDetailPassiveSkill)
REGISTER(MainUnitDetailVoice)
REGISTER(UnitDetailPictureBookStatus)

namespace {

constexpr auto FORMAT_COOL_TIME = "再使用 <size=19>{0}秒</size>";
constexpr auto FORMAT_MIN = "{0}　<size=14><color=#0EC610FF>(最小)</color></size>";
constexpr auto FORMAT_MAX = "{0}　<size=14><color=#0EC610FF>(最大)</color></size>";
constexpr auto FORMAT_CV = "CV　{0}";

using enum UnitVoiceType;
// The place in this list is the button's number, so the order has to match the buttons: 0 plays
// `TITLE_CALL` and 9 plays `REWARD`.
constexpr std::array DETAIL_VOICE = {TITLE_CALL, UNIT_GET, PARTY_EDIT, BATTLE_START, BOSS_BATTLE_START, WIN,
    UNABLE_TO_FIGHT, TRAINING, LIMIT_BREAK, REWARD};

void ShowFigures(int masterId, int64_t exp, const char* format, Text& hp, Text& attack, Text& speed)
{
    // Only the id and the exp are given; limit and evolution tree keep their defaults.
    StockUnitInfo unit{.masterId = masterId, .exp = exp};
    Chara chara;
    Utils::SetParamChara(chara, unit);
    hp.text = Format(format, chara.hp);
    attack.text = Format(format, chara.attack);
    speed.text = Format(format, chara.speed);
}

} // namespace

void MainUnitDetailMainSkill::SetMainSkillUI(const SkillData& skill)
{
    SetTexts(skill.name, skill.description, static_cast<float>(skill.recast_time));
}

void MainUnitDetailMainSkill::SetTexts(std::string name, std::string description, float coolSeconds)
{
    textName->text = std::move(name);
    textDescription->text = std::move(description);
    textCoolTime->text = Format(FORMAT_COOL_TIME, coolSeconds);
}

void MainUnitDetailPassiveSkill::SetPassiveSkillUI(int id, int lv)
{
    // Returns before the table lookup, as 0 stands for no ability and not for a row.
    if (id == 0)
        return SetTexts("無し", "-");
    const AbilityData& ability = Tables().GetAbilityDataTable().At(id);
    SetTexts(ability.name + " " + Utils::AbilityLevelToRomanNumerals(lv), ability.Describe(lv));
}

void MainUnitDetailPassiveSkill::SetTexts(std::string name, std::string description)
{
    textName->text = std::move(name);
    textDescription->text = std::move(description);
}

void MainUnitDetailVoice::SetVoice(int mId, int lv, RarityParam::Rarity rare)
{
    masterId = mId;
    // A unit above SR at level 119 shows the button locked, with the note; at 120 the button opens
    // and the note goes. Up to SR both stay hidden.
    const bool hasLast = rare > RarityParam::Rarity::SR, isReleased = lv >= RELEASE_VOICE_LEVEL;
    SetActive(lvMaxButton, hasLast);
    lvMaxButton->SetInteravtable(isReleased);
    objReleaseInfo->SetActive(hasLast && !isReleased);
}

void MainUnitDetailVoice::PlayVoice(int type)
{
    // Ends the voice still playing, so quick taps don't talk over each other.
    Share::Get().soundMgr->StopVoice();
    Utils::PlayUnitVoice(masterId, DETAIL_VOICE.at(type));
}

void UnitDetailPictureBookStatus::SetPictureBookStatus(const UnitListData& dataUnit)
{
    const int maxLevel = Utils::GetUnitMaxLevel(dataUnit.rarity, 0);
    text1lv->text = "1";
    textMaxLV->text = std::to_string(maxLevel);
    ShowFigures(dataUnit.id, 0, FORMAT_MIN, *text1lvHP, *text1lvAtk, *text1lvSpeed);
    // The exp that the top level needs puts the unit just on that level.
    ShowFigures(dataUnit.id, Utils::GetUnitNeedExp(maxLevel), FORMAT_MAX, *textMaxHP, *textMaxAtk, *textMaxSpeed);
    textCV->text = Format(FORMAT_CV, dataUnit.cv);
    for (Text* profile : textProfile)
        profile->text = dataUnit.comment;
}

} // namespace game
