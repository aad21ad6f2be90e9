/*
 * Loads a character's body, places it with its face, and lights or dims it as speakers change.
 * Load fetches the body and has Dress set size, place and face; from then on OnUpdate refits the
 * picture whenever the window's shape changes. Talking returns to scaleBuf, the scale noted when
 * the picture was first put on a layer, while dimming takes a share of the present scale.
 * CharacterFace draws the expression over the body and switches the cut beneath it.
 */
#include "game/story/player/stage/SpriteCharacter.h"

#include "engine/graphics/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/CmdStr.h"

namespace game::adv {

REGISTER(CharacterFace)
REGISTER(SpriteCharacter)

namespace {

constexpr float MIN_HEIGHT = 140, MAX_HEIGHT = 190, MIN_SCALE = 0.7f, MAX_SCALE = 0.95f;
constexpr float CHANGE_COLOR_RATE = 0.5f, CHANGE_SCALE_RATE = 0.99f, CHANGE_SECONDS = 0.1f;

// The line goes on beyond both ends.
float ScaleFor(int height)
{
    // A height of 165 lies halfway and gives 0.825; one of 200 lies beyond the end and gives 1.
    return std::lerp(MIN_SCALE, MAX_SCALE, (height - MIN_HEIGHT) / (MAX_HEIGHT - MIN_HEIGHT));
}

} // namespace

void CharacterFace::SetFaceSprite(std::shared_ptr<Sprite> sprite)
{
    // The size is read before the sprite is moved away. Without a sprite the old size stays, which
    // does not show, as SetActive then disables the image.
    if (sprite)
        Host().size = maskImage->Host().size = sprite->region.Size();
    drawImage->sprite = maskImage->sprite = std::move(sprite);
    SetShown(true);
}

void CharacterFace::SetShown(bool shown)
{
    SetActive(shown);
    EndFade();
}

void CharacterFace::BeginFade(std::shared_ptr<Sprite> sprite)
{
    // This comes first, because it ends any fade and would clear isFading again.
    SetFaceSprite(std::move(sprite));
    isFading = maskImage->sprite != nullptr;
    maskImage->SetEnabled(isFading);
}

void CharacterFace::EndFade()
{
    isFading = false;
    maskImage->SetEnabled(false);
}

// A fade that nobody waits for ends only with the next spoken line. Until then the edge of the cut would show.
void CharacterFace::OnUpdate()
{
    maskImage->SetEnabled(isFading && GetColor().a < 1);
}

float SpriteCharacter::ShareOfStage()
{
    const Vec2 ratio = Service<Screen>().Size() / Cmn::DispSize;
    // A window twice as wide as the interface's shape gives 0.5. A narrower one would give more
    // than 1 and is held at 1.
    return std::min(ratio.y / ratio.x, 1.0f);
}

TaskOf<Ref<Object>> SpriteCharacter::Load(std::string key)
{
    const AdvCharacterData* found = FindCharacter(key);
    if (!found) {
        Log::Warning("The story knows no character {}", key);
        co_return nullptr;
    }
    // A copy, so that nothing after the wait depends on the table's own entry.
    const AdvCharacterData data = *found;
    const auto addressOf = data.is_unit ? PictureAddress::GetUnitWholeBodyURL : PictureAddress::GetSummonBodyURL;
    const auto body = co_await CoLoadSprite(addressOf(data.asset_name), Vec2(BODY_IMAGE_SIZE), data.name);
    if (!body)
        co_return nullptr;
    auto& picture = Spawn<SpriteCharacter>("Prefab/Adv/Character");
    picture.Dress(data, body);
    co_return picture.Host();
}

void SpriteCharacter::Dress(const AdvCharacterData& data, std::shared_ptr<Sprite> body)
{
    Host().name = data.key;
    Host().size = drawImage->Host().size = body->region.Size();
    // Set before scale and position, since both setters multiply by it.
    share = ShareOfStage();
    SetScale({Vec2(ScaleFor(data.height)), 1}, 0);
    SetPosition({Vec2(data.body_xpos, data.body_ypos) * Cmn::DispSize / 4.0f, 0}, 0);
    drawImage->sprite = std::move(body);

    const Vec2 facePlace{data.face_xpos, data.face_ypos};
    faceImage->Host().anchoredPosition = faceImage->maskImage->Host().anchoredPosition = facePlace;
    // The body hangs on the mask, so it is shifted back by as much as the mask was moved: a mask
    // at 300 and a body at -300 leave the body in place.
    drawImage->Host().anchoredPosition = -facePlace;
    if (!data.facial_exp)
        faceImage = nullptr;
}

// The window may have got another shape.
void SpriteCharacter::OnUpdate()
{
    // The new share over the old one: from 1 to 0.5 gives 0.5, which halves size and height. In an
    // unchanged window it is 1 and nothing moves. SetRest carries a running shake along.
    const float change = ShareOfStage() / std::exchange(share, ShareOfStage());
    Host().scale *= Vec3(change, change, 1);
    SetRest(Rest() * Vec3(1, change, 1));
}

void SpriteCharacter::ChangeFace(const std::string& expression, std::shared_ptr<Sprite> sprite)
{
    if (!faceImage)
        return;
    faceImage->prevFace = expression;
    faceImage->SetFaceSprite(std::move(sprite));
}

void SpriteCharacter::OnTalk()
{
    SetScale(scaleBuf, CHANGE_SECONDS);
    Shade(1);
    offFlag = false;
}

void SpriteCharacter::OffTalk()
{
    SetScale(DimmedScale(), CHANGE_SECONDS);
    Shade(CHANGE_COLOR_RATE);
    offFlag = true;
}

void SpriteCharacter::SetOnScale()
{
    SetScale(scaleBuf, 0);
    offFlag = false;
}

void SpriteCharacter::SetOffScale()
{
    SetScale(DimmedScale(), 0);
    offFlag = true;
}

void SpriteCharacter::CheckCharacter()
{
    // The speaker's layer and Texture0 are spared, as is one already dimmed, who would shrink
    // twice.
    if (!offFlag && currentLayer != Layer::Character_Talk && currentLayer != Layer::Texture0)
        SetScale(DimmedScale(), CHANGE_SECONDS);
}

void SpriteCharacter::Shade(float brightness)
{
    // Keeps the present alpha, so that shading does not bring back a picture that has been faded
    // out.
    const Color color{brightness, brightness, brightness, GetColor().a};
    SetColor(color, CHANGE_SECONDS);
    if (faceImage)
        faceImage->SetColor(color, CHANGE_SECONDS);
}

Vec3 SpriteCharacter::DimmedScale() const
{
    return GetScale() * CHANGE_SCALE_RATE;
}

} // namespace game::adv
