/*
 * Runs the stage on which a unit or summon appears, as a picture or a figure, in the window or
 * over the whole screen. A derived window sets managerMain and model, calls OpenStage and then
 * fills in name, element and body. Every change of view goes through SetView, which sets all parts
 * from two values, dimension and isCharaView. CloseStage undoes this, but lets go of pictures,
 * figure and scrolls only once the window has closed.
 */
#include "game/units/detail/DetailWindowBase.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ShowBadge.h"
#include "game/ui/models/ModelController.h"

namespace game {

REGISTER(DetailWindowBase)

void DetailWindowBase::OpenStage()
{
    // The scrolls of the page behind are held until CloseStage or OnDestroy releases them.
    scrolls.Take(managerMain->main->Host(), Host());
    Host().MoveToFront();
    Open();
    SetView(Dimension::DIM_2D, false);
    ShowPicture(*rawimageBG, PictureAddress::GetBgURL("std_bg_01"));
}

void DetailWindowBase::ShowName(const std::string& name, std::shared_ptr<Sprite> kind, std::shared_ptr<Sprite> rarity)
{
    textName->text = name;
    ShowBadge(*imageJobElement, std::move(kind));
    ShowBadge(*imageRarity, std::move(rarity));
}

void DetailWindowBase::ShowElement(ElementParam::Element element)
{
    // An element beyond the list takes the last colour: with five colours, element 7 uses index 4.
    // The list needs at least one entry.
    const Color color = elementColors[std::min<size_t>(ToInt(element), elementColors.size() - 1)];
    // Each part keeps its own alpha; only the hue follows the element.
    for (Graphic* part : imageMagicTeam)
        part->color = {color.r, color.g, color.b, part->color.a};
}

void DetailWindowBase::ShowBody(int masterId, const PictureAddress& picture, Place inWindow, Place inCharaView)
{
    const auto placeAt = [&](Place place) {
        // Without an entry the picture stands at the default position in full size.
        const ImageInfoParam* entry = managerMain->imageInfoManager->GetList(place, masterId);
        return entry ? *entry : ImageInfoParam{.scl = Vec2(1)};
    };
    placeDefault = placeAt(inWindow);
    placeCharaMode = placeAt(inCharaView);
    PlacePicture();
    ShowPicture(*rawimageCharacter, picture);
}

void DetailWindowBase::CloseStage(Callback<> onClosed, bool sound)
{
    // Stops touches from reaching the stage while the window is still closing.
    controller->SetEnabled(false);
    const auto letGo = [this, onClosed] {
        ClearPicture(*rawimageCharacter);
        ClearPicture(*rawimageBG);
        detail3D->Stop();
        scrolls.Release();
        onClosed();
    };
    Close(letGo, sound);
}

AtlasAccessor& DetailWindowBase::Atlas() const
{
    return *managerMain->main->atlasAccessor;
}

void DetailWindowBase::SetView(Dimension newDimension, bool charaView)
{
    dimension = newDimension;
    isCharaView = charaView;
    frameOfSwitch = Clock::Frame();
    const bool is3D = dimension == Dimension::DIM_3D;
    // The label names what a tap would switch to, not what is on show.
    textDimension->text = is3D ? "2D" : "3D";

    frame->SetActive(!isCharaView);
    objCharaMode->SetActive(isCharaView);
    scrollChara->SetActive(!is3D);
    SetActive(rawimageCharacter, !is3D);
    magicTeam->SetActive(!is3D);
    objUnitView->SetActive(is3D);
    // The one figure is moved between its two parents instead of being loaded twice.
    objUnitView->SetParent(isCharaView ? modelInCharaView : modelInWindow);
    PlacePicture();

    // The picture in the window takes no touches; the picture over the whole screen does, so that
    // a tap can lead back.
    controller->SetEnabled(is3D || isCharaView);
    controller->useSwipe = is3D;
    controller->flagUseColiderTap = !isCharaView;
    if (is3D) {
        // If the figure can't be loaded, the picture returns in whichever view is open at that
        // moment.
        const auto backToThePicture = [this] { SetView(Dimension::DIM_2D, isCharaView); };
        detail3D->LoadModel(model, *managerMain->imageInfo3dManager, Guard(this, backToThePicture));
    }
}

void DetailWindowBase::PlacePicture()
{
    const ImageInfoParam& place = isCharaView ? placeCharaMode : placeDefault;
    Object& picture = rawimageCharacter->Host();
    picture.SetParent(isCharaView ? transViewPort : transMask);
    picture.anchoredPosition = place.pos;
    picture.scale = Vec3(place.scl, 1);
}

void DetailWindowBase::OnClickDimension()
{
    PlaySound("Swipe");
    SetView(dimension == Dimension::DIM_3D ? Dimension::DIM_2D : Dimension::DIM_3D, isCharaView);
}

void DetailWindowBase::onClickCharaMode()
{
    PlaySound("Swipe");
    SetView(dimension, true);
}

void DetailWindowBase::OnTapStage()
{
    // The tap on a button that switched the view may also reach the stage in the same frame, and
    // would at once undo the switch or start a motion.
    if (Clock::Frame() == frameOfSwitch)
        return;
    if (isCharaView)
        SetView(dimension, false);
    else
        detail3D->PlayRandomMotion();
}

} // namespace game
