// The commands that put pictures on the stage. Rows that name the same picture share it, and it goes when the last of
// them has been left; only backgrounds stay to the end.
#include "engine/graphics/Sprite.h"
#include "engine/scene/Object.h"
#include "game/core/tasks/Fade.h"
#include "game/story/player/script/CmdStr.h"
#include "game/story/player/script/Command.h"
#include "game/story/player/stage/ObjectManager.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/stage/SpriteTexture.h"
#include "game/story/player/window/AdvUI.h"
#include "game/ui/global/GlobalUI.h"

namespace game::adv {
namespace {

// A name the Layer enum lacks raises. The callers are member initialisers, so the constructor
// fails and GenCommand drops the row with a warning.
Layer LayerNamed(const std::string& name)
{
    const std::optional<Layer> layer = ParseEnum<Layer>(name);
    if (!layer)
        Raise("there is no layer {}", name);
    return *layer;
}

class Character final : public Command {
public:
    using Command::Command;

    Task Load() override
    {
        // A picture that an earlier row has already put on the stage is taken as it is, and
        // nothing is loaded a second time.
        if (hold.Take(Stage()))
            co_return;
        // In Simple mode a null goes in place of the picture, and the null check in Do then makes
        // the row pass without effect.
        const bool hasPictures = Stage().GetAdvUI().mode != ScenarioData::Mode::Simple;
        hold.Add(Stage(), hasPictures ? co_await SpriteCharacter::Load(character) : nullptr);
    }

    void Do(ObjectManager& objMgr) override
    {
        auto* picture = hold.Find<SpriteCharacter>(objMgr);
        if (!picture)
            return;
        objMgr.ChangeLayer(*picture, layer);
        picture->SetActive(disp);
        if (picture->faceImage)
            picture->faceImage->SetShown(disp);
        // A cell that is neither a number nor a known name leaves the picture where it is. A bare
        // number comes back without a direction and so counts as across: "1" gives an x of 160, a
        // quarter of 640, plus the character's own offset.
        if (const auto position = CmdStr::GetCharaPosition(row[Arg4]))
            picture->SetPosition({Vec2(CmdStr::GetLocalCharaPos(*position, picture->GetPosition(), character)), 0}, 0);
    }

    void Teminate(ObjectManager& objMgr) override { hold.Release(objMgr); }

private:
    const std::string& character = row[Arg1];
    const bool disp = CmdStr::ParseBool(row[Arg3]);
    // The cell holds only the end of the layer's name: "2" asks for "Character2".
    const Layer layer = LayerNamed("Character" + row[Arg5]);
    StageHold hold{StageKind::CHARACTER, character};
};

class Face final : public Command {
public:
    using Command::Command;

    // Loaded ahead, because Do fetches the face with GetFace and cannot wait for it.
    Task Load() override { return Stage().faceMgr.Load(character, facialExp); }

    void Do(ObjectManager& objMgr) override
    {
        // This row has no hold of its own. It finds the picture under the key that Character rows
        // use, and does nothing if there is none.
        if (auto* picture = objMgr.Find<SpriteCharacter>(ObjectManager::GetKey(StageKind::CHARACTER, character)))
            picture->ChangeFace(facialExp, objMgr.faceMgr.GetFace(character, facialExp));
    }

private:
    const std::string &character = row[Arg1], &facialExp = row[Arg2];
};

// A new one covers the old ones.
class Bg final : public Command {
public:
    using Command::Command;

    Task Load() override
    {
        if (!hold.Take(Stage()))
            hold.Add(Stage(), co_await SpriteTexture::Load("bg/bg", row[Arg1]));
        // Loading comes before playing, so the picture must stay out of sight until Do sets it by
        // the row's Arg2. This is done for a shared picture too.
        Hide(hold.Find<SpriteTexture>(Stage()));
    }

    void Do(ObjectManager& objMgr) override
    {
        auto* picture = hold.Find<SpriteTexture>(objMgr);
        if (!picture)
            return;
        objMgr.ChangeLayer(*picture, Layer::Bg);
        // Centres the picture across and sets its depth to 0, but keeps the height it already has.
        picture->SetPosition({0, picture->GetPosition().y, 0}, 0);
        picture->Host().SetActive(CmdStr::ParseBool(row[Arg2]));
        objMgr.GetAdvUI().bgTexture = Sprite::Whole(picture->GetSprite()->texture);
    }

private:
    StageHold hold{StageKind::BG, row[Arg1]};
};

// A cover in front of the characters. Its name is only a handle: all show the same picture.
class Texture final : public Command {
public:
    using Command::Command;

    Task Load() override
    {
        if (!hold.Take(Stage()))
            hold.Add(Stage(), co_await SpriteTexture::Load("texture/" + row[Arg1], "bac_999_02"));
    }

    void Do(ObjectManager& objMgr) override
    {
        if (auto* picture = hold.Find<SpriteTexture>(objMgr)) {
            objMgr.ChangeLayer(*picture, layer);
            picture->SetActive(CmdStr::ParseBool(row[Arg3]));
        }
    }

    void Teminate(ObjectManager& objMgr) override { hold.Release(objMgr); }

private:
    // As with characters, the cell is only the end of the name, here after "Texture".
    const Layer layer = LayerNamed("Texture" + row[Arg5]);
    StageHold hold{StageKind::TEXTURE, row[Arg1]};
};

// Holds the story only the first time it is played.
class GlobalFade final : public Command {
public:
    using Command::Command;

    void Do(ObjectManager&) override
    {
        // Both fades are handed the signal that IsPlayEnd asks about. Any other sub name raises
        // the signal itself, since otherwise a row that waits would never end and the story would
        // stand still.
        Fade& fade = *GlobalUI::Get().fade;
        if (SubName() == "In")
            fade.In(faded);
        else if (SubName() == "Out")
            fade.Out(faded);
        else
            faded();
    }

    bool IsPlayEnd() const override { return faded.HasCome(); }

private:
    Signal<> faded;
};

// The cell must match these names to the letter, as GenCommand looks them up in a map by exact
// text.
const CommandClass<Character> character("Character");
const CommandClass<Face> face("Face");
const CommandClass<Bg> bg("Bg");
const CommandClass<Texture> texture("Texture");
const CommandClass<GlobalFade> globalFade("GlobalFade");

} // namespace
} // namespace game::adv
