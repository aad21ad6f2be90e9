// What CharaIcon and ItemIcon share: a picture that arrives late and fades in, the sorted value above it, a badge in
// front that pulses, a counter, and the mark of the open point event. An icon is 110 square; scale it for other sizes.
#pragma once

#include "game/assets/AtlasAccessor.h"
#include "game/data/kinds/KindParam.h"
#include "game/ui/icons/MainPoolManager.h"

namespace engine {
class Graphic;
class Image;
class Text;
} // namespace engine

namespace game {

class MyNumber;

class IconBase : public MainPoolElementBase {
public:
    using FrontInfo = AtlasAccessor::IconFrontInfo;

    void SetCounter(int val);
    void SetCounter(bool active);

    // A picture has come and is held.
    bool FlagBundleLoad() const;
    // Also voids the request that is under way.
    void ClearPicture() override;

    Ref<Image> picture, imageFrontInfo, imagePoint, iconRarity;
    Ref<MyNumber> numberStatus, numberPlus;

protected:
    using Symbol = AtlasAccessor::AtlasUPUIType;

    // Keeps the picture if it is the one already shown or asked for.
    void RequestPicture(KindParam::Category category, int masterId);
    void FadeInPicture();

    void ShowFrontInfo(FrontInfo type);
    void ShowStatus(Symbol symbol, int value);
    void ShowPointMark(int eventID);
    // Colours the parts that the template lists in `tinted`, and the status digits.
    void Tint(Color color);
    static void SetSprite(Image& image, std::shared_ptr<Sprite> sprite); // at its own size

    void OnUpdate() override;

    Ref<AtlasAccessor> accessAtlas;

private:
    Ref<Image> iconStatus;
    Ref<Text> textCounter;
    std::vector<Ref<Graphic>> tinted;
    float timeFade = 0.1f;

    DESCRIBE(IconBase, (MainPoolElementBase), picture, imageFrontInfo, imagePoint, iconRarity, numberStatus, numberPlus,
        accessAtlas, iconStatus, textCounter, tinted, timeFade)
};

} // namespace game
