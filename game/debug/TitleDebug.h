// "Prefab/Debug/TitleDebug", to be put over the title: it chooses the environments and resets the saves.
// A tap on its badge opens it, the next hides even the badge, the third brings that back.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/debug/ServerID.h"

namespace game {

class TitleDebug : public Component {
public:
    enum State { Collapsed, Open, Invisible };

    void SetUI(int index);
    // Each asks first. A new server, like a reset, forgets the account and ends in the title.
    Task SetServer(ServerID id);
    Task SetBundle(ServerID id);

private:
    void OnStart() override { SetUI(state); }
    void OnClickState() { SetUI(state + 1); }
    void OnClickServer() { ToggleList(serverWindow); }
    void OnClickBundle() { ToggleList(bundleWindow); }
    void OnClickNotificationButton() { ToggleList(notificationTest); }
    void OnClickTutorialButton();
    void OnClickStoreButton();
    Task OnClickSaveClearButton();
    void ToggleList(const Object* list);

    int state = Collapsed;
    bool tutorial = true;
    Ref<Image> badge;
    Ref<Text> stateText, bundleStateText, testTutorialText;
    Ref<Object> debugWindow, serverWindow, bundleWindow, notificationTest;

    DESCRIBE(TitleDebug, (Component), badge, stateText, bundleStateText, testTutorialText, debugWindow, serverWindow,
        bundleWindow, notificationTest, SetServer, SetBundle, OnClickState, OnClickServer, OnClickBundle,
        OnClickNotificationButton, OnClickTutorialButton, OnClickStoreButton, OnClickSaveClearButton)
};

} // namespace game
