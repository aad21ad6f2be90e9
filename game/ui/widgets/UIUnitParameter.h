// A unit's icon, level, limit breaks, HP, attack and speed. Beside each of the three stand what its equipment adds and
// what its tree adds, fading in and out in turns. The owning screen fills the icon and listens to the button.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class CharaIcon;
class MultiIconAddCounter;
struct Chara;
struct EvolTreeInfo;
struct StockUnitInfo;

namespace Labyrinth {
struct LabyrinthUnitInfo;
}

class UIUnitParameter : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("UIUnitParameter");

    enum class TextType { Normal, Plus, Minus, Evol };

    // Once, before the panel is filled. It answers inside the call.
    void Init(Callback<bool> onResult = {});

    // Worn equipment that the player doesn't own is logged and adds nothing.
    void PresetStockUnit(StockUnitInfo& stock);
    void PresetLabyrinthUnit(const Labyrinth::LabyrinthUnitInfo& unitInfo);
    void SetEvolParamStockUnit(const StockUnitInfo& stock);
    void SetNoneParam();

    void SetLv(int now, TextType nowType, int max, TextType maxType);
    void SetHp(int val, TextType type) { SetValue(*hpText, val, type); }
    void SetAttack(int val, TextType type) { SetValue(*atkText, val, type); }
    void SetSpeed(int val, TextType type) { SetValue(*speedText, val, type); }
    void SetPlusHp(int val, TextType type) { SetExtra(*plusHpText, val, type); }
    void SetPlusAttack(int val, TextType type) { SetExtra(*plusAtkText, val, type); }
    void SetPlusSpeed(int val, TextType type) { SetExtra(*plusSpeedText, val, type); }
    void SetEvolHp(int val, TextType type) { SetExtra(*evolHpText, val, type); }
    void SetEvolAttack(int val, TextType type) { SetExtra(*evolAtkText, val, type); }
    void SetEvolSpeed(int val, TextType type) { SetExtra(*evolSpeedText, val, type); }

    // Keeps the text's opacity.
    void SetColor(TextType type, Text& text) const;
    // A pattern that puts {0} into that colour.
    static std::string GetFormat(TextType type);

    Ref<CharaIcon> charaIcon;
    Ref<ButtonEx> buttonEx;
    Ref<MultiIconAddCounter> limitCounter;
    bool useFade = true;

private:
    enum class FadeType { EQUIP, EVOL };

    void SetUnit(int masterId, int limit, const Chara& chara, int64_t weaponUid, int64_t accessoryUid);
    void SetEvolParam(const EvolTreeInfo& tree);
    void SetValue(Text& text, int val, TextType type) const;
    void SetExtra(Text& text, int val, TextType type) const;
    std::array<Ref<Text>, 3> Extras(FadeType type) const;
    void SetOpacity(FadeType type, float opacity) const;
    void OnUpdate() override;

    Ref<Text> lvText, hpText, atkText, speedText;
    Ref<Text> plusHpText, plusAtkText, plusSpeedText, evolHpText, evolAtkText, evolSpeedText;
    float timeFade = 1; // seconds for one way

    FadeType fade = FadeType::EQUIP;
    float alpha = 0;
    bool isAlphaAdd = true;

    DESCRIBE(UIUnitParameter, (Component), charaIcon, buttonEx, limitCounter, useFade, lvText, hpText, atkText,
        speedText, plusHpText, plusAtkText, plusSpeedText, evolHpText, evolAtkText, evolSpeedText, timeFade)
};

} // namespace game
