/*
 * Shows a unit's introduction from the table and holds it until a tap. `CoGreet` brings up the
 * shared view, loads the picture and then runs `CoIntroduce` on that view; an owner of another
 * view calls `CoIntroduce` itself with a texture in hand. Both look in the table first, so either
 * can be called for a unit without a row.
 */
#include "game/gacha/result/UnitIntroduce.h"

#include "engine/animation/Particles.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/ImageInfoManager.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/GachaData.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/windows/OnTop.h"

namespace game {

constexpr auto ANIM_PLAY = "IntroduceAnim@Play", ANIM_END = "IntroduceAnim@End";
constexpr float PROVISIONAL_SCALE = 0.5f;

REGISTER(UnitIntroduce)

Task UnitIntroduce::CoGreet(Ref<MainManager> manager, int masterId, std::string bg)
{
    // Asked before the view is made and the picture loaded, so that a unit without an introduction
    // costs neither.
    if (!Tables().GetIntroduceDataTable().Contains(masterId))
        co_return;
    const Ref<UnitIntroduce> view = co_await CoCreateOnTop<UnitIntroduce>(manager);
    Picture body;
    {
        // Held for this block alone: it must end before the view waits for its tap.
        const TouchHold hold;
        body = co_await CoLoadPicture(PictureAddress::GetUnitWholeBodyURL(masterId));
    }
    if (!bg.empty())
        ShowPicture(*view->backBg, PictureAddress::GetBgURL(bg));
    co_await view->Run(view->CoIntroduce(manager, masterId, body.texture));
    ClearPicture(*view->backBg);
}

Task UnitIntroduce::CoIntroduce(Ref<MainManager> manager, int masterId, std::shared_ptr<Texture> character)
{
    const IntroduceData* data = Tables().GetIntroduceDataTable().Find(masterId);
    if (!data)
        co_return;
    textName->text = data->name;
    textMsg->text = data->msg;
    imageChara->texture = std::move(character);
    imageChara->SetNativeSize();
    const auto* place = manager->imageInfoManager->GetList(ImageInfoManager::ImageInfoType::GACHA_INTRODUCE, masterId);
    if (!place)
        Log::Warning("キャラ立ち絵の位置調整用データが無いので、仮値で設定を行います");
    // Without placement data the picture stands at the origin at half its size.
    imageChara->Host().anchoredPosition = place ? place->pos : Vec2(0);
    imageChara->Host().scale = Vec3(place ? place->scl : Vec2(PROVISIONAL_SCALE), 1);

    // Closing hides `obj` but not these two, so a view used again would open with them showing.
    Hide(particle);
    Hide(prompt);
    Show(obj);
    animWrapper->Play(ANIM_PLAY);
    co_await Until([this] { return animWrapper->IsEndAnim(ANIM_PLAY); });
    Show(particle);
    Show(prompt);
    Share::Get().soundMgr->StopVoice();
    Utils::PlayUnitVoice(masterId, UnitVoiceType::UNIT_GET);

    // A fresh signal, so that a tap during the opening animation does not close the view.
    tapped = {};
    co_await tapped;
    animWrapper->Play(ANIM_END);
    co_await Until([this] { return animWrapper->IsEndAnim(ANIM_END); });
    Share::Get().soundMgr->StopVoice();
    Hide(obj);
    // Lets go of the large picture while the view stays hidden.
    imageChara->texture = nullptr;
}

} // namespace game
