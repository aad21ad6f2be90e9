// Mock-ups of a player's status, filled with random figures. No screen shows them, and they have no template.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class Dialog;

class MainUserWrongStatusObj : public Component {
public:
    void ChangeUserStatus();

protected:
    Ref<Text> textUserProfileName, textUserRank, textUserLoginTitle, textUserLogin, textUserAchievement,
        textUserGuildName;

    DESCRIBE(MainUserWrongStatusObj, (Component), textUserProfileName, textUserRank, textUserLoginTitle, textUserLogin,
        textUserAchievement, textUserGuildName)
};

class MainOtherPeopleObj : public MainUserWrongStatusObj {
public:
    void ChageUserStatus();
    void onCkickFrinedRequest();
    void onClickGuldRequest();

    DESCRIBE(MainOtherPeopleObj, (MainUserWrongStatusObj), onCkickFrinedRequest, onClickGuldRequest)
};

// Its name and comment can be typed, but are sent nowhere.
class MainMySelfStatusObj : public MainUserWrongStatusObj {
public:
    void ChageUserStatus();

private:
    void onClickCommentEdit();
    void onChangeValueCheckComment();
    void EndEditComment();
    void onClickPlayerNameEdit();
    void onChangeValueCheckPlayerName();
    void onClickUSerID();

    std::vector<Ref<Text>> textMySelfCoins;
    Ref<Text> textId;
    Ref<InputField> inputfieldComment, inputfieldPlayerName;
    Ref<Dialog> dialogFinishCopy;

    DESCRIBE(MainMySelfStatusObj, (MainUserWrongStatusObj), textMySelfCoins, textId, inputfieldComment,
        inputfieldPlayerName, dialogFinishCopy, onClickCommentEdit, onChangeValueCheckComment, EndEditComment,
        onClickPlayerNameEdit, onChangeValueCheckPlayerName, onClickUSerID)
};

} // namespace game
