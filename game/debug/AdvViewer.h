// The scenario mode of "Scene/TestAdv": every scenario of the table, by chapter. One that is chosen is played, and
// the viewer then stands in its chapter again.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/Prelude.h"

namespace game {

struct ScenarioData;

class AdvViewer : public Component {
public:
    void Init(); // at the chapter that was remembered, or else at the list of them
    void OnButtonClick(std::string value); // a chapter's group, and within one a scenario's key
    Task CoQuestScenario(std::string key);

private:
    void OnDestroy() override;
    void CreateUIChapter();
    void CreateUISection();
    void ClearUI();
    void CloneButton(std::string caption, std::string value);
    std::string Introduce(const ScenarioData& first);
    Task CoPlayHere(std::string key);

    std::string chapter; // "" in the list of chapters
    bool loadAdv = false; // the scene is left for a scenario
    Ref<Object> baseButton, buttonRoot, returnButton, switchButton, screen;
    Ref<TextureImage> charaImage, faceImage;
    Ref<Image> serverImage;
    Ref<Text> windowText, serverText;

    DESCRIBE(AdvViewer, (Component), baseButton, buttonRoot, returnButton, switchButton, screen, charaImage, faceImage,
        serverImage, windowText, serverText, CreateUIChapter)
};

} // namespace game
