// What the detail windows of units and summons share, with the template "Prefab/Detail/DetailWindowBase": name and
// badges, and a stage that shows the picture or the figure, inside the window or over the whole screen.
#pragma once

#include "game/assets/ImageInfoManager.h"
#include "game/data/kinds/ElementParam.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/ScrollHold.h"
#include "game/units/detail/DetailWindow3D.h"

namespace engine {
class Graphic;
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class AtlasAccessor;
class MainManager;
class ModelController;
struct PictureAddress;

class DetailWindowBase : public UIWindowBase {
protected:
    using Place = ImageInfoManager::ImageInfoType;

    // Opens the window on the picture.
    void OpenStage();
    void ShowName(const std::string& name, std::shared_ptr<Sprite> kind, std::shared_ptr<Sprite> rarity);
    void ShowElement(ElementParam::Element element);
    void ShowBody(int masterId, const PictureAddress& picture, Place inWindow, Place inCharaView);
    // `onClosed` comes when the window has let go of all that it showed.
    void CloseStage(Callback<> onClosed, bool sound);
    AtlasAccessor& Atlas() const;

    void OnDestroy() override { scrolls.Release(); }

    Ref<MainManager> managerMain;
    DetailWindow3D::Model model; // of whoever is on show

private:
    enum class Dimension { DIM_2D, DIM_3D };

    void SetView(Dimension newDimension, bool charaView);
    void PlacePicture();
    void OnClickDimension();
    void onClickCharaMode();
    void OnTapStage();

    Dimension dimension = Dimension::DIM_2D;
    bool isCharaView = false;
    int64_t frameOfSwitch = 0; // the tap that changes the view is none on the stage
    ImageInfoParam placeDefault, placeCharaMode;
    ScrollHold scrolls;

    Ref<Text> textName, textDimension;
    Ref<Image> imageJobElement, imageRarity;
    Ref<TextureImage> rawimageCharacter, rawimageBG;
    Ref<Object> frame, objCharaMode, objUnitView, magicTeam;
    Ref<Object> transMask, transViewPort; // hold the picture in the window and in the character view
    Ref<Object> modelInWindow, modelInCharaView; // and these the figure
    Ref<Object> scrollChara;
    std::vector<Ref<Graphic>> imageMagicTeam;
    std::vector<Color> elementColors;
    Ref<DetailWindow3D> detail3D;
    Ref<ModelController> controller;

    DESCRIBE(DetailWindowBase, (UIWindowBase), textName, textDimension, imageJobElement, imageRarity, rawimageCharacter,
        rawimageBG, frame, objCharaMode, objUnitView, magicTeam, transMask, transViewPort, modelInWindow,
        modelInCharaView, scrollChara, imageMagicTeam, elementColors, detail3D, controller, OnClickDimension,
        onClickCharaMode, OnTapStage)
};

} // namespace game
