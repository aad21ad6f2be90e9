/*
 * Loads a unit's picture while it is invisible, places it, fades it in or out and answers a touch
 * with a murmur. Set clears the image and starts the load, then reports whether picture and
 * placement were both found; In makes the result visible. The id that Set stores in masterId also
 * selects the voice and the bubble's words in PlayVoice.
 */
#include "game/units/Partner.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/units/PartnerSpeech.h"

namespace game {
namespace {

constexpr int MORNING = 4, DAY = 11, NIGHT = 20; // the hours at which they begin
constexpr float UNPLACED_SCALE = 0.5f;

UnitVoiceType MurmurOfTheHour()
{
    // NIGHT runs over midnight, hence the "or": 23 and 3 both give MURMUR_E, while 4 gives
    // MURMUR_C, 11 gives MURMUR_D and 20 is night again.
    const int hour = Clock::Now().hour;
    if (hour < MORNING || hour >= NIGHT)
        return UnitVoiceType::MURMUR_E;
    return hour < DAY ? UnitVoiceType::MURMUR_C : UnitVoiceType::MURMUR_D;
}

UnitVoiceType DrawMurmur()
{
    // Each of the three is equally likely, so the murmur of the hour comes about once in three
    // touches.
    const std::array choices{UnitVoiceType::MURMUR_A, UnitVoiceType::MURMUR_B, MurmurOfTheHour()};
    return choices[Random::Range(0, static_cast<int>(choices.size()))];
}

} // namespace

REGISTER(Partner)

void Partner::Set(MainManager& mainManager, ImageInfoType infoType, Callback<bool> onResult, bool isSilent)
{
    const Param& model = Share::Get().param;
    // Without such a unit in stock the id becomes 0, which the other Set reports as false.
    const auto unit = model.GetStockUnitInfo(model.userInfo.partnerUnitUId);
    Set(mainManager, unit ? unit->masterId : 0, infoType, std::move(onResult), isSilent);
}

void Partner::Set(MainManager& mainManager, int unitId, ImageInfoType infoType, Callback<bool> onResult, bool isSilent)
{
    silence = isSilent;
    if (unitId == 0) {
        onResult(false);
        return;
    }
    masterId = unitId;
    image->color = Color::Clear();
    speech->Hush();

    const Ref<ImageInfoManager> placements = mainManager.imageInfoManager;
    // Place runs only if the picture has come, as the native size is taken from it.
    const auto onShown = [=, this](
                             bool hasCome) { onResult(hasCome && Place(placements->GetList(infoType, masterId))); };
    ShowPicture(*image, PictureAddress::GetUnitWholeBodyURL(unitId), {.onShown = Guard(this, onShown)});
}

bool Partner::Place(const ImageInfoParam* placement)
{
    image->SetNativeSize();
    image->Host().anchoredPosition = placement ? placement->pos : Vec2(0);
    image->Host().scale = Vec3(placement ? placement->scl : Vec2(UNPLACED_SCALE), 1);
    return placement != nullptr;
}

void Partner::In(Callback<> onComplete)
{
    anim->Play("Alpha@1", [onComplete](const std::string&) { onComplete(); });
    image->color = Color::White();
}

void Partner::Out(Callback<> onComplete)
{
    speech->Hush();
    // The colour is cleared only when the fade has ended, or the picture would vanish at once.
    anim->Play("Alpha@0", [this, onComplete](const std::string&) {
        image->color = Color::Clear();
        onComplete();
    });
}

void Partner::PlayVoice()
{
    if (silence || masterId == 0)
        return;
    const UnitVoiceType murmur = DrawMurmur();
    Share::Get().soundMgr->StopVoice();
    Utils::PlayUnitVoice(masterId, murmur);
    reaction->Play("Hop");
    speech->Say(masterId, murmur);
}

} // namespace game
