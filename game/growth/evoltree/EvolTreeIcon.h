// The stars of a map and the lines between them. Which line leads from where to where is in the map's template.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"
#include "game/growth/evoltree/EvolTreeNode.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game::EvolTree {

class EvolTreeIcon;
class MainEvolTreeMap;

class EvolTreeIconLine : public Component {
public:
    enum class LineColorId { BLACK, BLUE, YELLOW };

    // YELLOW between two acquired icons, whatever is asked for.
    void SetAcquireLine(LineColorId id, bool isParentAcquire);
    void SetLineColor(LineColorId id);

    Ref<EvolTreeIcon> icon; // the one it leads to

private:
    Ref<Image> imageLine;
    Ref<Object> shine;
    std::vector<Color> colors;

    DESCRIBE(EvolTreeIconLine, (Component), icon, imageLine, shine, colors)
};

using LineColorId = EvolTreeIconLine::LineColorId;

// A frame and a picture. As it is, it beckons over the first icon of a map that is not begun.
class EvolTreeFirstIcon : public Component {
public:
    void Copy(const EvolTreeNode& nodeParam);

    EvolTreeNode node;

protected:
    Ref<MainEvolTreeMap> map;
    Ref<Image> frame, picture;

    DESCRIBE(EvolTreeFirstIcon, (Component), frame, picture)
};

class EvolTreeIcon : public EvolTreeFirstIcon {
public:
    // For every map shown. Under the all-acquired effect its name and badge are held back.
    void Init(const EvolTreeNode& nodeParam, bool isAllAcquireEffect);
    // The walk from the first icon, depth first, which links the nodes and colours icons and lines.
    void UpdateIcon(std::optional<EvolTreeParentNode> parentParam);

    void SetSelect(bool isSelect);
    void SetLineColor(LineColorId colorId);
    void UpdateLine(LineColorId colorId, int childIndex);
    void ChangeDrawIconNameFlag(bool flag);
    void ChangeDrawLineFlag(bool flag);
    void ChangeDrawPlusFlag(bool flag);
    // Without it an icon within reach looks like any other that is not acquired.
    void ChangeEvolIconColorAnimation(bool flag);

    // Lights the star; the node is acquired when it is done, or skipped.
    void PlayAcquire();
    void SkipAcquire();
    bool IsAcquireAnimation() const { return acquiring.IsRunning(); }

    bool isUpdate = false; // the present walk has been here

private:
    void OnClickIconButton();
    void Tint(bool isReachable);
    Task CoAcquire();
    void FinishAcquire();

    bool isDrawPlus = true, isEvolIconColorAnimation = true;
    TaskHandle acquiring;

    std::vector<Ref<EvolTreeIconLine>> iconLineArray;
    Ref<Object> acquireImage, selectLight, starlight, overlay, acquireEffect;
    Ref<Image> frameAlpha, pictureAlpha;
    Ref<Text> nameText;
    Color reachableColor, offColor, offPictureColor, kindlingColor;

    DESCRIBE(EvolTreeIcon, (EvolTreeFirstIcon), iconLineArray, acquireImage, selectLight, starlight, overlay,
        acquireEffect, frameAlpha, pictureAlpha, nameText, reachableColor, offColor, offPictureColor, kindlingColor,
        OnClickIconButton)
};

} // namespace game::EvolTree
