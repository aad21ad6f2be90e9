// One place on a floor, and the line between two. Both show nothing until they are first updated.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/records/labyrinth/LabyrinthData.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class MainLabyrinthMapIcon : public Component {
public:
    // As the server numbers them. In a fighting place the monsters of a lost battle still wait, hurt.
    enum Status { NotOpened, Released, ReleasedFighting, Cleared, ClearedFighting };

    struct Data {
        int battleType = 0;
        int status = NotOpened;
        bool isExistsTreasure = false, isGetTreasure = false;
        std::array<bool, 3> missions{};
        int achievementRate = 0;
    };

    void UpdateIcon(const Data& newData);
    void DrawTapIconObject(bool isActive) { tapIconObject->SetActive(isActive); }

    bool isNotOpened() const { return data.status == NotOpened; }
    bool isReleased() const { return data.status == Released || data.status == ReleasedFighting; }
    bool isClear() const { return data.status == Cleared || data.status == ClearedFighting; }
    bool isBattle() const { return data.status == ReleasedFighting || data.status == ClearedFighting; }
    bool isDrawTreasure() const { return data.isExistsTreasure && !data.isGetTreasure; }

    LabyrinthIconData dbIconData;
    Data data;
    Callback<const MainLabyrinthMapIcon&> onClick;

private:
    std::shared_ptr<Sprite> GetOnIconSprite() const;
    void OnClickIconButton() { onClick(*this); }

    Ref<Image> iconImage, onIconImage;
    Ref<Object> tapIconObject, fightingObject, treasureAnim, glow;
    Ref<Text> nameText;
    std::vector<std::shared_ptr<Sprite>> iconSprites; // not opened, cleared, released
    std::vector<std::shared_ptr<Sprite>>
        onIconSprites; // a save point, the battle types 1 to 3, a way to the other layer

    DESCRIBE(MainLabyrinthMapIcon, (Component), iconImage, onIconImage, tapIconObject, fightingObject, treasureAnim,
        glow, nameText, iconSprites, onIconSprites, OnClickIconButton)
};

class MainLabyrinthMapLine : public Component {
public:
    void Init(MainLabyrinthMapIcon& from, MainLabyrinthMapIcon& to);
    void UpdateLine(); // by the states of its ends

private:
    Ref<MainLabyrinthMapIcon> fromIcon, toIcon;
    Ref<Image> lineImage;
    std::shared_ptr<Sprite> waySprite, clearSprite;
    Color brightColor, dimColor;

    DESCRIBE(MainLabyrinthMapLine, (Component), lineImage, waySprite, clearSprite, brightColor, dimColor)
};

} // namespace game
