// The band that announces a skill or a summon, with a portrait, the name and a line about it. Each side has its own.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class BattleCharaObj;
struct SkillData;
struct SummonListData;

// One side's band. It plays whenever it is shown.
class BattleCutinBand : public Component {
public:
    void Play(const std::string& name, const std::string& description, const std::shared_ptr<Texture>& portrait);

    Ref<Animator> animator;
    Ref<Text> skillText, skillDescText;
    Ref<Object> skillRoot; // round the description
    std::vector<Ref<TextureImage>> images;

    DESCRIBE(BattleCutinBand, (Component), animator, skillText, skillDescText, skillRoot, images)
};

class BattleCutinSkill : public Component {
public:
    void Play(const BattleCharaObj& charaObj, const SkillData& sdata, bool isUnit);
    void PlaySummon(const SummonListData& summonData, const std::shared_ptr<Texture>& texture);
    float playTime() const;
    void SetRootObj(bool flag);

    bool isPlayAnim = false;

private:
    void Begin(BattleCutinBand& band, const std::string& name, const SkillData& skill,
        const std::shared_ptr<Texture>& portrait);
    Task CoCheckEnd(Ref<BattleCutinBand> band);

    Ref<BattleCutinBand> unitBand, enemyBand;
    Ref<Object> rootObj;

    DESCRIBE(BattleCutinSkill, (Component), unitBand, enemyBand, rootObj)
};

} // namespace game
