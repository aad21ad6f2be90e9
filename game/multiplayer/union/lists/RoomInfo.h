// One room of a list or a search. It can't be tapped below the rank that its quest needs.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class MainManager;
class PartnerView;
struct MainUnionRoomFindParam;

class RoomInfo : public Component {
public:
    void UpdateNode(MainManager& manager, const MainUnionRoomFindParam& room);

private:
    void DrawLimits(MainManager& manager, const MainUnionRoomFindParam& room);

    Ref<ButtonEx> button;
    Ref<PartnerView> partner;
    Ref<Object> alpha, friendMark;
    Ref<Text> alphaText, roomNameText, roomNumText, userNameText, commentText, textRestriction;
    Ref<Image> power;
    std::vector<Ref<Object>> roomNums;

    DESCRIBE(RoomInfo, (Component), button, partner, alpha, friendMark, alphaText, roomNameText, roomNumText,
        userNameText, commentText, textRestriction, power, roomNums)
};

} // namespace game
