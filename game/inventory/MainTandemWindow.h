// The box that describes a weapon's Tandem skill, and its row of marks: one for each member that the skill needs.
// A row that the table lacks is a data error and raises.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AtlasAccessor;
struct TandemSkillData;

class MainTandemIconFrame : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("MainTandemIconFrame");

    void SetUI(int linkId, int lv, AtlasAccessor& accessor); // a family's skill at a weapon's strength
    void SetUI(int id, AtlasAccessor& accessor);
    void SetUI(const TandemSkillData& row, AtlasAccessor& accessor);

private:
    std::vector<Ref<Image>> imageIcon; // each is shown and hidden with its parent

    DESCRIBE(MainTandemIconFrame, (Component), imageIcon)
};

class MainTandemWindow : public Component {
public:
    // An id of 0 stands for no skill.
    void SetUI(int linkId, int lv, AtlasAccessor& accessor);
    void SetUI(int id, AtlasAccessor& accessor);
    void NotSkillUI();

private:
    Ref<Text> textName, textDescription, textCost;
    Ref<MainTandemIconFrame> frameTandem;

    DESCRIBE(MainTandemWindow, (Component), textName, textDescription, textCost, frameTandem)
};

} // namespace game
