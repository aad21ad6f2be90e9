// Offers on the options page to download every bundle at once. The download has a scene of its own, from which the
// player comes back to that page. Without room or a line there is only a dialog.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class BasePage;

class MainDataDownLoadWindow : public Component {
public:
    // Ends when the size is known and shown.
    Task CoInit();

private:
    void onClickDownLoadButton();
    void CheckDownload();
    Task CoDownload();

    Ref<BasePage> optionHome;
    Ref<Text> dataSizeText, downloadSpeedText;
    int dataSizeNum = 0; // megabytes

    DESCRIBE(MainDataDownLoadWindow, (Component), optionHome, dataSizeText, downloadSpeedText, onClickDownLoadButton)
};

} // namespace game
