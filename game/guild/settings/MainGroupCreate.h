// Founds a guild in two steps: its name, then its play style. An entry that was never sent waits in the cookie.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/guild/settings/MainGroupPlaystyleWindow.h"
#include "game/social/common/PopUpPage.h"

namespace game {

class ButtonEx;

class MainGroupCreate : public PopUpPage {
public:
    enum class Step { Name, PlayStyle };

    struct Cookie {
        static constexpr auto KEY = SubPage::GroupCreate;

        Step status{};
        PlayStyleParam playStyleParam;
    };

    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    void ShowStep(Step step);
    void OnValueChanged();
    void OnClick_NextButton();
    void OnClickBack() override;
    Task CallBack_CreateGroup();

    Step createStatus{};
    bool inputEnd = false; // a request has been made

    Ref<Object> nameStep, styleStep;
    Ref<ButtonEx> nextButton;
    Ref<MainGroupPlaystyleWindow> playStyleWindow;

    DESCRIBE(MainGroupCreate, (PopUpPage), nameStep, styleStep, nextButton, playStyleWindow, OnValueChanged,
        OnClick_NextButton, CallBack_CreateGroup)
};

} // namespace game
