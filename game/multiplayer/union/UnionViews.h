// The small pieces that the union screens are made of.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/kinds/UnionParam.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class CharaIcon;
class ItemIcon;
class MainManager;

// For a holder of marks of which one applies. An index that none has hides them all.
void ShowOnlyChild(Object& marks, int index);

class MainUnionBossBanner : public Component {
public:
    void Draw(int unionId); // without the difficulty
    void DrawDifficulty(UnionBattle::Difficulty difficulty);

private:
    Ref<Image> imageBanner;
    Ref<Text> textDifficulty;

    DESCRIBE(MainUnionBossBanner, (Component), imageBanner, textDifficulty)
};

// An item that entering takes, with a caption. It hides for the id 0.
class EntryItemView : public Component {
public:
    void Draw(MainManager& manager, int itemId, std::string caption);

private:
    void OnClickItem();

    Ref<Object> iconRoot;
    Ref<Text> label;

    Ref<MainManager> mainManager;
    Ref<ItemIcon> icon;
    int itemId = 0;

    DESCRIBE(EntryItemView, (Component), iconRoot, label, OnClickItem)
};

// The face of another player's partner unit. It hides for one that the tables lack.
class PartnerView : public Component {
public:
    void Draw(MainManager& manager, int masterId);

private:
    bool showsElement = false;
    Ref<CharaIcon> icon;

    DESCRIBE(PartnerView, (Component), showsElement)
};

} // namespace game
