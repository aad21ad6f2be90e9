// The picture and the tip that cover a change of scene or a download. A tap anywhere shows the next tip.
// While it is up the busy sign stays away, and it holds its picture no longer than that.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/records/app/TipsData.h"

namespace engine {
class Animator;
class Group;
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;

// One page of tips.
struct TipsParam {
    int id = 0;
    Tips::TipsCategory category = Tips::TipsCategory::NONE;
    std::string title;
    bool imageFlag = false;
    std::string imagePath, text;
};

class TipsView : public Component {
public:
    enum class TIPS_CATEGORY { NONE, BATTLE, TRAINING, EXPEDITION, ETC, UNION };

    static void Shuffle(std::vector<std::string>& list);

    // Picks the tips and loads a picture for the next `Show`. After 3 seconds it goes on without one.
    Task Init();
    // `onComplete` comes when it has faded in.
    void Show(Callback<> onComplete = {});
    void Hide();
    bool IsShow() const;

    // The line of a union battle's entry, which that battle shows itself.
    void SetReadyText(int readyCount, int entryCount, int countDownTime);

    // For colour animations, of whose colour only the alpha counts.
    void OnColorUpdated(Color color);

    bool IsMoving() const override { return fade.IsRunning(); }

    bool isUnion = false; // the next `Init` takes the tips for union battles, and clears this
    Ref<Text> readyText;

private:
    void OnUpdate() override;
    void ShowTip(size_t index);
    static TaskOf<std::shared_ptr<Texture>> CoLoadBackground();
    Task CoFade(float alphaTarget, int frame, Callback<> onComplete);

    Ref<Object> obj;
    Ref<Group> canvasGroup;
    Ref<TextureImage> windowFlame;
    Ref<Text> mainText;
    Ref<Animator> card;
    Ref<AnimatorWrapper> loading, ring;

    std::vector<std::string> tipsParam;
    size_t tipsCount = 0; // the one on show
    bool isInited = false;
    TaskHandle fade;

    DESCRIBE(TipsView, (Component), obj, canvasGroup, windowFlame, mainText, card, loading, ring, readyText)
};

} // namespace game
