// The operator's notices: a list to choose from with the chosen one's page on top of it, or one given page alone.
// Every opening of the list asks the server anew.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class InfoDescriptionArea;
class InfoListArea;
class MainManager;

class InfoWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("InfoWindow");
    static constexpr int LIST = -1; // in place of a notice's id
    static constexpr int KEEP_COUNT = -1;

    // `onComplete` gets false only if the one notice asked for has ended. It comes as the player closes the window,
    // or after a link has closed it.
    void Open(Callback<bool> onComplete, int id = LIST, bool sound = true, int newNum = KEEP_COUNT);
    void OnClickClose() override;

    // For the list and the page.
    void OpenDescription(int id);
    void OnDescriptionRead(int id, bool wasNew);
    void OnDescriptionEnded();
    void CloseForJump();

    Ref<MainManager> MainMgr; // for the links that lead to a page of the game
    int newNum = 0; // of unread notices, for the opener to read after the closing

private:
    Task CoLoadList();
    void ShowDescription(bool shown);
    void OnCloseDescription();

    Ref<Text> textTitle;
    Ref<InfoListArea> listArea;
    Ref<InfoDescriptionArea> descriptionArea;
    Ref<Object> returnButton, closeButton; // under the page: one with a list behind it, one without

    Callback<bool> complete;
    TaskHandle loading;
    bool isDetailOnly = false;

    DESCRIBE(
        InfoWindow, (UIWindowBase), textTitle, listArea, descriptionArea, returnButton, closeButton, OnCloseDescription)
};

} // namespace game
