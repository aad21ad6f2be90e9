// Lists the Tandems that fit the party, each with its owner and pattern: bright if it can start now, dimmed if the
// fallen keep it from being drawn.
#pragma once

#include "game/battle/tandem/BattleTouchObj.h"

namespace engine {
class Animator;
class Group;
class Image;
class Text;
} // namespace engine

namespace game {

class TandemPatternView;

class TandemHelpRow : public Component {
public:
    void Set(const BattleCharaObj& owner, const TandemSkillData& tandem, bool isAlive, bool canStart);

private:
    Ref<Group> group;
    Ref<Image> portrait;
    Ref<Object> readyImage;
    Ref<Text> unitTandemText;
    Ref<TandemPatternView> pattern;
    Color normalColor, linkOkColor;
    float fallenAlpha = 1;

    DESCRIBE(TandemHelpRow, (Component), group, portrait, readyImage, unitTandemText, pattern, normalColor, linkOkColor,
        fallenAlpha)
};

class TandemHelpWindow : public HudPart {
public:
    void Open();
    void HelpWindowHide();
    void HelpWindowDetail(const TandemArray& possible);

    bool isHelpWindow = false;

private:
    Task CoClose();

    Ref<Animator> obj;
    Ref<Object> noneText;
    Ref<TandemHelpRow> row;
    std::vector<Ref<TandemHelpRow>> rows; // copies of it by party slot, made when they are first seen
    TaskHandle closing;

    DESCRIBE(TandemHelpWindow, (HudPart), obj, noneText, row)
};

} // namespace game
