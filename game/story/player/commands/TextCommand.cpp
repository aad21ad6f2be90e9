// A line in the message window: the command of every row that names none.
#include "engine/format/Numbers.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/Command.h"
#include "game/story/player/stage/ObjectManager.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {
namespace {

class Text final : public Command {
public:
    // A line of text waits for a tap unless its TapStep cell says otherwise. Commands that never
    // call ReadTapStep have no tap step, whatever the cell says.
    explicit Text(ScriptRow source) : Command(std::move(source)) { ReadTapStep(true); }

    Task Load() override
    {
        if (IsPlace() || character.empty())
            co_return;
        // Keeps the speaker's picture from going while this line still needs it. The line never
        // loads a picture itself, so the result does not matter here.
        hold.Take(Stage());
        if (!facialExp.empty())
            co_await Stage().faceMgr.Load(character, facialExp);
    }

    void Do(ObjectManager& objMgr) override
    {
        AdvUI& ui = objMgr.GetAdvUI();
        // A place name leaves the speaker, the name and the main text as they were.
        if (IsPlace())
            return ui.ChangePlaceText(message);
        PresentSpeaker(objMgr, ui);
        ui.ChangeNameText(row[Arg1]);
        // An empty message keeps the text already in the window. Without a number in Arg8, 1 is
        // passed.
        if (!message.empty())
            ui.ChangeMainText(message, ParseFloat(row[Arg8]).value_or(1));
        ui.OnTextChange();
    }

    void Teminate(ObjectManager& objMgr) override
    {
        hold.Release(objMgr);
        Share::Get().soundMgr->StopVoice();
        Share::Get().soundMgr->StopSe();
    }

private:
    bool IsPlace() const { return SubName() == "Place"; }

    void PresentSpeaker(ObjectManager& objMgr, AdvUI& ui) const
    {
        const std::shared_ptr<Sprite> face = objMgr.faceMgr.GetFace(character, facialExp);
        if (character.empty()) {
            ui.ClearFace();
        } else if (auto* picture = hold.Find<SpriteCharacter>(objMgr)) {
            ui.DimFace();
            picture->ChangeFace(facialExp, face);
            // A character that the tables know but that has no picture on the stage fits none of
            // these branches, and the face and the talker stay unchanged.
            objMgr.SetCurrentTalker(*picture);
        } else if (!FindCharacter(character)) {
            objMgr.SetMobTalker();
            if (!facialExp.empty())
                ui.ChangeFace(face);
        }
    }

    const std::string &character = row[Arg2], &facialExp = row[Arg3], &message = row[Arg9];
    StageHold hold{StageKind::CHARACTER, character};
};

const CommandClass<Text> text("Text");

} // namespace
} // namespace game::adv
