// One unit's whole picture, which fades in and out and murmurs when it is touched.
#pragma once

#include "game/assets/ImageInfoManager.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;
class ButtonEx;
class MainManager;
class PartnerSpeech;

class Partner : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("Partner");

    using ImageInfoType = ImageInfoManager::ImageInfoType;

    // The picture stays invisible until `In`. False is reported for id 0, which changes nothing, for a unit without a
    // picture, and for one without a placement, which stands in the middle at half its size. A later call takes the
    // place of one whose picture has not come yet, and that one then reports nothing.
    void Set(MainManager& mainManager, int unitId, ImageInfoType infoType, Callback<bool> onResult, bool isSilent);
    // The same for the partner of the player's profile.
    void Set(MainManager& mainManager, ImageInfoType infoType, Callback<bool> onResult, bool isSilent);

    void In(Callback<> onComplete = {});
    void Out(Callback<> onComplete = {});
    void PlayVoice();

    Ref<ButtonEx> button;
    int masterId = 0;

private:
    void OnClickButton() { PlayVoice(); }
    bool Place(const ImageInfoParam* placement);

    Ref<TextureImage> image;
    Ref<AnimatorWrapper> anim, reaction;
    Ref<PartnerSpeech> speech;
    bool silence = false;

    DESCRIBE(Partner, (Component), button, image, anim, reaction, speech, OnClickButton)
};

} // namespace game
