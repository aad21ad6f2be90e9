// The message window of a story, "Prefab/Adv/AdvUI". A tap anywhere completes the line, or else asks the player for the
// next. Auto and skip exclude each other, and a tap ends both.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/records/quests/ScenarioData.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {
class ButtonEx;
class TextController;
} // namespace game

namespace game::adv {

class AdvGetItem;
class CommandPlayer;
class LogWindowRich;
class MangaController;

class AdvUI : public Component {
public:
    void Init(CommandPlayer& player);

    void ChangeNameText(const std::string& str);
    // Also goes into the backlog, under the present name.
    void ChangeMainText(const std::string& str, float speedRate);
    void ChangePlaceText(const std::string& str);
    // The arrow and the backlog's button come when the line is complete.
    void OnTextChange();
    bool IsCompleteDisplayText() const;

    // The small face of a speaker who has no standing picture.
    void ChangeFace(std::shared_ptr<Sprite> sprite);
    void DimFace();
    void ClearFace();

    void OnMessTap();
    void OnTapSkip();
    void OnTapAuto();
    void OnTapLog();

    ScenarioData::Mode mode{};
    std::shared_ptr<Sprite> bgTexture; // behind the backlog
    Ref<Object> arrow, skipButtonObj;
    Ref<AdvGetItem> getItem;
    Ref<MangaController> manga;

private:
    void ShowReady(bool ready);
    void ChangeAuto();
    void EndAuto();
    void EndSkip();
    Task CoTextCheck();
    Task CoAuto();

    Ref<CommandPlayer> cmdPlayer;
    Ref<TextController> mainText;
    Ref<engine::Text> nameText, placeText;
    Ref<Object> namePlate, faceFrame, autoLamp;
    Ref<Image> miniFace;
    Color dimmedFace;
    Ref<LogWindowRich> logWindow;
    Ref<ButtonEx> logButton;
    TaskHandle AutoTask, textCheck;

    DESCRIBE(AdvUI, (Component), arrow, skipButtonObj, getItem, manga, mainText, nameText, placeText, namePlate,
        faceFrame, autoLamp, miniFace, dimmedFace, logWindow, logButton, OnMessTap, OnTapSkip, OnTapAuto, OnTapLog)
};

} // namespace game::adv
