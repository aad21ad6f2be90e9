// The page LabyrinthHome. Every visit asks the server how the season stands, and brings the model up to date. Out of
// season only the stones, the exchange and the help are open.
#pragma once

#include "game/net/messages/labyrinth/LabyrinthMessages.h"
#include "game/ui/framework/BasePageStagind.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class HelpWindow;
class MainLabyrinthMapSelectWindow;

class MainLabyrinthHome : public BasePageStagind {
public:
    void Init(PageParam param) override;
    void Exit(PageParam param) override;

private:
    Task CoInit(PageParam param);
    Task CoLoadPictures();
    void SetElseParam();
    void ShowCorps();

    void Open(SubPage page, PageParam param = {});
    Task CoOfferElection();
    Task OnClick_MapButton();
    void OnClick_UnitButton();
    Task OnClick_UnitRecoveryButton();
    Task CoResetElection();
    void OnClick_MagicStoneList() { Open(SubPage::StigmaList); }
    void OnClick_MagicStoneEnhance() { Open(SubPage::StigmaSelect); }
    Task OnClick_PartyEdit();
    void OnClick_Exchange();
    void OnClick_Help();

    ReceiveLabyrinthTop::LabrynthTopStatus labyrinthStatus;
    SubResult subResult = SubResult::NO_OPEN; // of the last reply
    Ref<HelpWindow> helpWindow;

    Ref<MainLabyrinthMapSelectWindow> selectWindow;
    Ref<ButtonEx> unitButton, unitRecoveryButton, partyEditButton;
    Ref<Text> unitButtonText, unitRecoveryButtonText, unitNumText, elseCrystalText, elseLightStoneText;
    Ref<Image> elseCrystalIcon, elseLightStoneIcon;
    Ref<TextureImage> topBanner;
    std::vector<std::string> unitButtonLabels; // before the election, and after
    Color openColor, closedColor;

    DESCRIBE(MainLabyrinthHome, (BasePageStagind), selectWindow, unitButton, unitRecoveryButton, partyEditButton,
        unitButtonText, unitRecoveryButtonText, unitNumText, elseCrystalText, elseLightStoneText, elseCrystalIcon,
        elseLightStoneIcon, topBanner, unitButtonLabels, openColor, closedColor, OnClick_MapButton, OnClick_UnitButton,
        OnClick_UnitRecoveryButton, OnClick_MagicStoneList, OnClick_MagicStoneEnhance, OnClick_PartyEdit,
        OnClick_Exchange, OnClick_Help)
};

} // namespace game
