// Another player in one row: partner, name and rank, title, lent summon, power and last login.
// A partner, title or summon that the tables lack is left out.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;
struct UserBannerParam;

class UserBanner : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("UserBanner");

    void UpdateBanner(const UserBannerParam& param, MainManager& manager);

private:
    void ShowPictures(const UserBannerParam& param, MainManager& manager);

    Ref<PartySlot> summon;
    Ref<Text> textName, textPower, textLogin, textDegreeVal;
    Ref<Object> objFriend, objPower;
    Ref<Image> iconPartner;
    Ref<TextureImage> iconDegree;

    DESCRIBE(UserBanner, (Component), summon, textName, textPower, textLogin, textDegreeVal, objFriend, objPower,
        iconPartner, iconDegree)
};

} // namespace game
