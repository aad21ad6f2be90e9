// Introduces the characters one by one while the player waits. It moves on by itself, or at a tap, round and round.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class DownloadSlideShow : public Component {
public:
    static constexpr float TIME_OUT = 15; // seconds a slide stays
    static constexpr float TIME = 0.5f; // seconds of each fade

    // Fetches the pictures of all slides, and tells whether they came. The data loader reports it if not.
    TaskOf<bool> FirstDownloadImages();
    void InitChara();

    bool IsMoving() const override { return switching.IsRunning(); }

private:
    struct DownloadChara {
        std::string charaName, actor, info;
        bool speaks = true; // has a picture of a spoken line, and a voice credit
        std::shared_ptr<Texture> charaImage, serifImage;
        DESCRIBE(DownloadChara, (), charaName, actor, info, speaks)
    };

    void OnUpdate() override;
    void RequestPicture(std::string_view kind, size_t index, std::shared_ptr<Texture> DownloadChara::* picture);
    void SetChara();
    Task CoFadeIn();
    Task CoMoveOn();

    int missingPictures = 0;
    bool isFailed = false;
    bool isLoadedChara = false;
    size_t charaNum = 0;
    float timeElapsed = 0;
    TaskHandle switching;

    std::vector<DownloadChara> charaFile;
    Ref<Object> windowFlame;
    Ref<TextureImage> charaImage, serifImage;
    Ref<Text> nameText, actorText, infoText;
    DESCRIBE(
        DownloadSlideShow, (Component), charaFile, windowFlame, charaImage, serifImage, nameText, actorText, infoText)
};

} // namespace game
