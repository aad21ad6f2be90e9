// The speech box of the guide, who tells the player what to do next. It lies over the Main scene and takes every touch:
// a tap writes the line out, the next shows the following line or ends the part.
#pragma once

#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "engine/scene/Waits.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class TextController;

class TutorialSerif : public Component, public PressHandler {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialSerif");

    enum class Part {
        Present_1 = 10,
        Present_2,
        EquipChange_1 = 20,
        EquipChange_2,
        SupportSelect_1 = 30,
        EvolTree_1 = 40,
        EvolTree_2,
        EvolTree_3,
        EvolTree_4,
        EvolTree_5,
        Finish = 99
    };

    void Init();
    // Takes the place of a running part. `onComplete` comes with the tap after the last line, before the box goes.
    void Enable(Part part, Callback<> onComplete);
    // The same for a task: `co_await guide->Say(Part::Finish);`
    Signal<> Say(Part part);
    // All parts from this one on, round and round. It needs `isLoop`.
    void Loop(Part part);
    void SetBG(bool flag);
    void Release();
    bool IsSpeaking() const;

    bool isLoop = false; // the box stays after the last line

private:
    void OnPointerDown(const PointerEvent& event) override;
    void OnUpdate() override;
    Task CoOpen();
    void UpdateUI();
    void ShowFace();
    void CheckNext();

    Ref<Object> obj, darkBG, nextMark;
    Ref<TextController> controller;
    Ref<Text> nameText;
    Ref<Image> charaFace;
    Callback<> onComplete;
    TaskHandle opening;
    size_t lineIndex = 0; // among the lines of all parts
    bool isOnce = false;

    DESCRIBE(TutorialSerif, (Component), obj, darkBG, nextMark, controller, nameText, charaFace, isLoop)
};

} // namespace game
