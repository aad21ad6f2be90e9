// Changes the player's name or comment: it checks the text, sends it, and stores it when the server has agreed.
#pragma once

#include "game/data/kinds/SubResult.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class MainSendProfileWindow : public UIWindowBase {
public:
    static constexpr int NAME_MAX_LENGTH = 8, COMMENT_MAX_LENGTH = 40;

    enum class ProfileType { NAME, COMMENT };

    void Open(ProfileType newType, const std::string& before, Callback<std::string> onAccepted);

private:
    bool IsName() const { return type == ProfileType::NAME; }
    InputField& Field() const { return IsName() ? *inputFieldName : *inputFieldComment; }
    int MaxLength() const;
    std::string ObjectionTo(const std::string& text) const; // empty if there is none
    void OnEndEdit();
    Task OnClickOKButton();
    TaskOf<SubResult> CoSend(std::string text);

    ProfileType type{};
    Callback<std::string> callSend;

    Ref<Text> textTitle;
    Ref<Object> objName, objComment;
    Ref<InputField> inputFieldName, inputFieldComment;

    DESCRIBE(MainSendProfileWindow, (UIWindowBase), textTitle, objName, objComment, inputFieldName, inputFieldComment,
        OnEndEdit, OnClickOKButton)
};

} // namespace game
