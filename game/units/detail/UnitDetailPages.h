// The rows and tab pages of the unit detail window. They only put master rows into words, and play voices.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/RarityParam.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
struct SkillData;
struct UnitListData;

class MainUnitDetailMainSkill : public Component {
public:
    void SetMainSkillUI(const SkillData& skill);
    void SetTexts(std::string name, std::string description, float coolSeconds);

private:
    Ref<Text> textName, textDescription, textCoolTime;

    DESCRIBE(MainUnitDetailMainSkill, (Component), textName, textDescription, textCoolTime)
};

class MainUnitDetailPassiveSkill : public Component {
public:
    void SetPassiveSkillUI(int id, int lv); // 0 for no ability
    void SetTexts(std::string name, std::string description);

private:
    Ref<Text> textName, textDescription;

    DESCRIBE(MainUnitDetailPassiveSkill, (Component), textName, textDescription)
};

class MainUnitDetailVoice : public Component {
public:
    static constexpr int RELEASE_VOICE_LEVEL = 120; // for the last voice, which only units above SR have

    void SetVoice(int mId, int lv, RarityParam::Rarity rare);
    void PlayVoice(int type); // the number of its button

private:
    int masterId = 0;
    Ref<ButtonEx> lvMaxButton;
    Ref<Object> objReleaseInfo;

    DESCRIBE(MainUnitDetailVoice, (Component), lvMaxButton, objReleaseInfo, PlayVoice)
};

// A unit as it comes, and at the highest level that it reaches without a limit break.
class UnitDetailPictureBookStatus : public Component {
public:
    void SetPictureBookStatus(const UnitListData& dataUnit);

private:
    Ref<Text> text1lv, text1lvHP, text1lvAtk, text1lvSpeed, textMaxLV, textMaxHP, textMaxAtk, textMaxSpeed, textCV;
    std::vector<Ref<Text>> textProfile;

    DESCRIBE(UnitDetailPictureBookStatus, (Component), text1lv, text1lvHP, text1lvAtk, text1lvSpeed, textMaxLV,
        textMaxHP, textMaxAtk, textMaxSpeed, textCV, textProfile)
};

} // namespace game
