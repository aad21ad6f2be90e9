// The rows "Effect", whose "Sub" names an act. "Arg1" and "Arg2" are the name and kind of the act's target, and "Arg6"
// its seconds. An act without the target that it needs ends at once.
#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/format/Numbers.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/Adv.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/CmdStr.h"
#include "game/story/player/script/CommandManager.h"
#include "game/story/player/script/CommandPlayer.h"
#include "game/story/player/stage/ObjectManager.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/window/AdvGetItem.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {
namespace {

using CmdStr::CLEAR, CmdStr::GREY, CmdStr::NORMAL;

// By itself it does nothing, as befits a name without an act.
class EffectAct : public Command {
public:
    static constexpr float DEFAULT_TIME = 0.25f;

    explicit EffectAct(ScriptRow source) : Command(std::move(source)) { ReadTapStep(false); }

    // Final, so that no act can leave out the hold. The hold is taken before `Prepare`, where an
    // act may already look for its target.
    Task Load() final
    {
        hold.Take(Stage());
        return Prepare();
    }

    // Started at 10.0 with an answer of 0.25, the act ends at 10.25; an answer of 0 ends it at
    // once.
    void Do(ObjectManager& objMgr) final { endTime = Clock::Time() + Play(objMgr); }
    // The tolerance lets a frame that falls a hair short of the end count as the end.
    bool IsPlayEnd() const final { return Clock::Time() + Clock::TOLERANCE >= endTime; }

    // `Finish` must come before the release, since acts still look up their target there.
    void Teminate(ObjectManager& objMgr) final
    {
        Finish(objMgr);
        hold.Release(objMgr);
    }

protected:
    virtual Task Prepare() { co_return; }
    // Answers how many seconds it takes.
    virtual float Play(ObjectManager& objMgr) { return 0; }
    virtual void Finish(ObjectManager& objMgr) {}

    template <class T = AdvBaseObject>
    T* Target() const
    {
        return hold.Find<T>(Stage());
    }
    // Gives the command player the last word on how long a fade or a move lasts. Shakes and
    // filters use `time` as it stands in the row.
    float SkippableTime() const { return row.cmdMgr.cmdPlayer->GetTime(time); }

    const std::string& target = row[Arg1];
    // An empty or unreadable number gives the default, while a written 0 stays 0.
    const float time = ParseFloat(row[Arg6]).value_or(DEFAULT_TIME);

private:
    // Built from `target`, which must therefore stay declared above it.
    StageHold hold{row[Arg2], target};
    double endTime = 0;
};

// Fades the target from the colour in "Arg3" to the one in "Arg4"; a character can change to the
// face in "Arg5" along with it. `Prepare` settles the colours and loads the face, `Play` starts
// the fade, and `Finish` makes sure that a character has reached its end colour.
class EffectAct_Color final : public EffectAct {
public:
    using EffectAct::EffectAct;

private:
    Task Prepare() override
    {
        if (const AdvBaseObject* object = Target()) {
            // The object's colour is read at loading, so a change between loading and playing is
            // not seen here.
            fromCol = CmdStr::GetColor(from, object->GetColor());
            toCol = CmdStr::GetColor(to, object->GetColor());
        }
        // The normal face is loaded when the row names none, because `ChooseFace` falls back on
        // it.
        if (Target<SpriteCharacter>())
            co_await Stage().faceMgr.Load(target, exp.empty() ? FaceManager::NORMAL : exp);
    }

    float Play(ObjectManager& objMgr) override
    {
        AdvBaseObject* object = Target();
        if (!object) {
            objMgr.GetAdvUI().ClearFace();
            return 0;
        }
        auto* picture = Target<SpriteCharacter>();
        // A start from CLEAR is what marks an entrance; other fades leave scale and order alone.
        if (picture && from == CLEAR)
            Enter(*picture);
        // The face has a colour of its own, and gets the same fade so that it stays in step with
        // the body.
        if (picture && picture->faceImage) {
            picture->faceImage->BeginFade(ChooseFace(objMgr.faceMgr, *picture->faceImage));
            Fade(*picture->faceImage);
        }
        object->SetActive(true);
        Fade(*object);
        if (picture && to == GREY)
            picture->CheckCharacter();
        return SkippableTime();
    }

    void Finish(ObjectManager&) override
    {
        auto* picture = Target<SpriteCharacter>();
        if (!picture)
            return;
        if (picture->faceImage)
            picture->faceImage->EndFade();
        // Makes up for a fade that was cut short. A fully transparent end colour is left out, so a
        // character who leaves is not forced to it here.
        if (picture->GetColor() != toCol && toCol.a != 0)
            picture->SetColor(toCol, 0);
    }

    // Brings the scale into line with the end colour: one who enters grey and isn't dimmed yet
    // gets the off scale, and a dimmed one who enters normal gets the on scale. If the two agree
    // already, the scale stays.
    void Enter(SpriteCharacter& picture) const
    {
        if (to == GREY && !picture.IsDimmed())
            picture.SetOffScale();
        else if (to == NORMAL && picture.IsDimmed())
            picture.SetOnScale();
        if (to == NORMAL && picture.faceImage)
            picture.Host().MoveToFront();
    }

    // Who leaves keeps the face last shown.
    std::shared_ptr<Sprite> ChooseFace(const FaceManager& faces, const CharacterFace& face) const
    {
        // An expression named in the row wins, even for someone who leaves.
        if (!exp.empty())
            return faces.GetFace(target, exp);
        // The last face may have no picture loaded, and then the normal one steps in, as it does
        // for any end colour but CLEAR.
        const std::shared_ptr<Sprite> last = to == CLEAR ? faces.GetFace(target, face.prevFace) : nullptr;
        return last ? last : faces.GetFace(target, FaceManager::NORMAL);
    }

    // The first call sets the start colour at once, and the second runs from there. In the other
    // order the jump would undo the fade.
    void Fade(AdvBaseObject& object) const
    {
        object.SetColor(fromCol, 0);
        object.SetColor(toCol, SkippableTime());
    }

    const std::string &from = row[Arg3], &to = row[Arg4], &exp = row[Arg5];
    Color fromCol, toCol;
};

// Moves the target from the place in "Arg3" to the one in "Arg4", each read together with "Arg5".
class EffectAct_Move final : public EffectAct {
public:
    using EffectAct::EffectAct;

private:
    float Play(ObjectManager&) override
    {
        AdvBaseObject* object = Target();
        if (!object)
            return 0;
        // Taken once, before the jump to the start. Read again after it, the base for the end
        // would be the start place and not where the object stood. Its depth is set to 0.
        const Vec3 base{Vec2(object->GetPosition()), 0};
        object->SetActive(true);
        object->SetPosition(CmdStr::GetLocalCharaPos(from, base, target), 0);
        object->SetPosition(CmdStr::GetLocalCharaPos(to, base, target), SkippableTime());
        return SkippableTime();
    }

    // Both places must be readable: `value()` throws on an empty one, and does so when the command
    // is made, not in the middle of the story.
    const CharaPosition from = CmdStr::GetCharaPosition(row[Arg3], row[Arg5]).value();
    const CharaPosition to = CmdStr::GetCharaPosition(row[Arg4], row[Arg5]).value();
};

// Without a target it shakes the layers of that kind.
class EffectAct_Shake final : public EffectAct {
public:
    using EffectAct::EffectAct;

private:
    float Play(ObjectManager& objMgr) override
    {
        for (LayerObject* object : Shaken(objMgr))
            object->SetShake(CmdStr::GetDirection(row[Arg3]) * CmdStr::GetPow(row[Arg4]), time);
        return time;
    }

    void Finish(ObjectManager& objMgr) override
    {
        // The choice is made anew, and still finds the target because the hold is released only
        // after `Finish`.
        for (LayerObject* object : Shaken(objMgr))
            object->ResetPosFromBuf();
    }

    std::vector<LayerObject*> Shaken(ObjectManager& objMgr) const
    {
        if (AdvBaseObject* object = Target())
            return {object};
        std::vector<LayerObject*> objects;
        for (Layer layer : Layers())
            objects.push_back(&objMgr.GetLayerObject(layer));
        return objects;
    }

    std::vector<Layer> Layers() const
    {
        const std::string& kind = row[Arg2];
        if (kind == StageKind::BG)
            return {Layer::Bg};
        if (kind == StageKind::TEXTURE)
            return {Layer::Texture0};
        if (kind == "UI")
            return {Layer::UI};
        std::vector layers(std::begin(CHARACTER_LAYERS), std::end(CHARACTER_LAYERS));
        // An empty or unknown kind shakes the background and the first texture layer along with
        // the characters. The UI layer moves only when it is named.
        if (kind != StageKind::CHARACTER)
            layers.insert(layers.end(), {Layer::Bg, Layer::Texture0});
        return layers;
    }
};

// Switches the filter in "Arg3" on or off, as "Arg4" says. The act doesn't take it back when it
// ends, so a filter stays until something else switches it off.
class EffectAct_Image final : public EffectAct {
public:
    using EffectAct::EffectAct;

private:
    float Play(ObjectManager& objMgr) override
    {
        const engine::Effect filter = CmdStr::GetImageEffectType(row[Arg3]);
        // A row that names no filter takes no time, whatever its seconds say.
        if (filter == engine::Effect::None)
            return 0;
        objMgr.SetEnableImageEffect(filter, CmdStr::ParseBool(row[Arg4]));
        return time;
    }
};

// It takes the screen as soon as it is loaded, so it belongs at the head of a script.
class EffectAct_WhiteOut final : public EffectAct {
public:
    using EffectAct::EffectAct;

private:
    // The length is fixed, and the seconds in the row have no effect.
    static constexpr float SECONDS = 5.4f;

    Task Prepare() override
    {
        Stage().ShowFlare(true);
        co_return;
    }

    float Play(ObjectManager& objMgr) override
    {
        objMgr.advClass->flareObject->At<Animator>().Play("Flare");
        PlaySound("Voice_Op_mir_001_0002");
        return SECONDS;
    }

    void Finish(ObjectManager& objMgr) override
    {
        // Takes back both what `Prepare` showed and the voice that `Play` began.
        objMgr.ShowFlare(false);
        Share::Get().soundMgr->StopVoice();
    }
};

// It ends at once. With "TapStep", the tap that closes the panel leads on.
class EffectAct_GetItem : public EffectAct {
public:
    using EffectAct::EffectAct;

protected:
    // Names the state in which the panel opens; a derived act changes only this.
    virtual std::string StateName() const { return "GetItem"; }

private:
    Task Prepare() override
    {
        const std::string& itemName = row[Arg3];
        // The name serves twice, as the end of the path and as the asset: "key" is looked for as
        // "key" under "image/adv_item/key".
        picture = co_await CoLoadTexture(PictureAddress::In("image/adv_item/" + itemName, itemName));
        // A missing picture is only reported. `Play` still opens the panel, with a null picture.
        if (!picture)
            ReportFault("画像が見つかりません", itemName);
    }

    float Play(ObjectManager& objMgr) override
    {
        AdvUI& ui = objMgr.GetAdvUI();
        // Name and message are emptied first, so that the line before doesn't stay beside the
        // panel.
        ui.ChangeNameText("");
        ui.ChangeMainText("", 1);
        ui.getItem->Open(StateName(), picture, row[Arg9]);
        return 0;
    }

    std::shared_ptr<engine::Texture> picture;
};

class EffectAct_PopUpItem final : public EffectAct_GetItem {
public:
    using EffectAct_GetItem::EffectAct_GetItem;

private:
    std::string StateName() const override
    {
        // Blanks and line breaks alone count as no text: " \n" gives "PopUpItem", and "A key"
        // gives "PopUpItemAndText".
        return StringExtension::RemoveNewLineAndWhiteSpace(row[Arg9]).empty() ? "PopUpItem" : "PopUpItemAndText";
    }
};

// Picks the act by the exact name in "Sub", so upper and lower case matter. An unknown name gives
// the plain act, which ends after 0 seconds.
std::shared_ptr<Command> MakeEffect(ScriptRow row)
{
    constexpr std::pair<std::string_view, CommandGenerator::Make> ACTS[] = {
        {"Color", MakeCommand<EffectAct_Color>},
        {"Move", MakeCommand<EffectAct_Move>},
        {"Shake", MakeCommand<EffectAct_Shake>},
        {"Image", MakeCommand<EffectAct_Image>},
        {"WhiteOut", MakeCommand<EffectAct_WhiteOut>},
        {"GetItem", MakeCommand<EffectAct_GetItem>},
        {"PopUpItem", MakeCommand<EffectAct_PopUpItem>},
    };
    for (const auto& [name, make] : ACTS) {
        // The row is moved from only after a match, so it is still whole for the next comparison
        // and for the fallback.
        if (row[CommandParam::Sub] == name)
            return make(std::move(row));
    }
    return MakeCommand<EffectAct>(std::move(row));
}

// Registers the maker during static initialisation; the comma turns the call into a value for the
// constant. All else here is local, so this is the only way in.
const bool registered = (CommandGenerator::Register("Effect", MakeEffect), true);

} // namespace
} // namespace game::adv
