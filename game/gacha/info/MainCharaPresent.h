// The page CharaPresent: the player picks so many of a campaign's units, and the server draws the prizes from those and
// sends them to the present box. Whoever has drawn sees the result again. Without a campaign the page leads back.
#pragma once

#include "game/data/records/shop/PresentCampaignData.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/page_inputs/CharaPresentInput.h"

namespace engine {
class Animator;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class IconGrid;
class IconGridCell;
class IconListDialog;
class UnitDetailWindow;

class MainCharaPresent : public LoadingPage, public CharaPresentInput {
public:
    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;

    bool IsFull() const { return std::ssize(listSelect) >= conf->selectable_count; }
    void DrawCell(IconGridCell& cell);
    void OnClickNode(int index);
    void OnClickClearButton();
    void SetSelectNum();
    std::vector<int> ChosenIds() const;
    Task OnClickOKButton();

    // Without any chosen it shows only the end.
    Task CoStartEffect(std::vector<int> chosen, std::vector<int> won);
    void PlaceIcons(Object& parent, const std::vector<int>& ids);
    Task onClickShare();

    std::optional<PresentCampaignConf> conf;
    std::vector<int> listUnit; // master ids
    std::vector<int> listSelect; // places in that list, in the order chosen
    bool hasDrawn = false;
    Ref<UnitDetailWindow> windowUnitDetail;

    Ref<IconGrid> grid;
    Ref<Text> textSelectNum;
    Ref<ButtonEx> buttonOK, buttonClear;
    Ref<IconListDialog> dialogIconList;
    Ref<Animator> animEffect;
    Ref<TextureImage> rawimageBG;
    Ref<Object> rootIcon, rootGetIcon, objButton;

    DESCRIBE(MainCharaPresent, (LoadingPage), grid, textSelectNum, buttonOK, buttonClear, dialogIconList, animEffect,
        rawimageBG, rootIcon, rootGetIcon, objButton, OnClickClearButton, OnClickOKButton, onClickShare)
};

} // namespace game
