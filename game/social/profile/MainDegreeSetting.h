// The titles in three tabs, with the progress towards each. A finished one can be put on, which leads back to the
// profile. Titles that the tables lack are left out.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/DegreeType.h"
#include "game/social/common/PopUpPage.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class ButtonEx;
class RecordList;

struct DegreeSettingParam {
    bool IsFinished() const { return val >= valMax; }

    int degreeId = 0;
    int val = 0, valMax = 0;
    int subVal = 0; // the number worn with it
    int sort = 0;
    std::string desc;
    std::optional<int64_t> timeEvent; // the end of an event's title
};

class MainDegreeSettingNode : public Component {
public:
    void UpdateItem(const DegreeSettingParam& degree);

private:
    Ref<TextureImage> rawimageDegree;
    Ref<Text> textTime, textDesc, textVal, textDegreeVal;
    Ref<Image> gauge;
    Ref<Object> objComp;
    Ref<ButtonEx> changeButton;

    DESCRIBE(MainDegreeSettingNode, (Component), rawimageDegree, textTime, textDesc, textVal, textDegreeVal, gauge,
        objComp, changeButton)
};

class MainDegreeSettingWindow : public UIWindowBase {
public:
    // Calls back, when it has closed, if the title was put on.
    void Open(const DegreeSettingParam& degree, Callback<> onSet);

private:
    Task OnClick_OK();

    int degreeId = 0;
    Callback<> callback;

    Ref<TextureImage> rawimageDegree;
    Ref<Text> textDegree;

    DESCRIBE(MainDegreeSettingWindow, (UIWindowBase), rawimageDegree, textDegree, OnClick_OK)
};

class MainDegreeSetting : public PopUpPage {
    struct Tab {
        std::vector<DegreeSettingParam> degrees;
        float scrollPosition = 0;
    };

    Task CoLoad(PageParam param) override;
    void OnClickBack() override;
    void OnClickChangeScroll();
    void ShowTab(DegreeType type);

    std::map<DegreeType, Tab> dicDegree;
    DegreeType typeTab{};
    std::vector<DegreeSettingParam> shown;

    Ref<RecordList> list;
    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<MainDegreeSettingWindow> windowDegree;

    DESCRIBE(MainDegreeSetting, (PopUpPage), list, tabs, windowDegree, OnClickChangeScroll)
};

} // namespace game
