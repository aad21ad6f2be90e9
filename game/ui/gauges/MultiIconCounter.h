// Rows of small icons that count something. They make their icons themselves, as children named "0", "1" …, and leave
// the placing to a layout on the same object. See "ui/IconCounter" and "ui/PageDots".
#pragma once

#include "engine/ui/Image.h"
#include "game/Prelude.h"

namespace game {

class MultiIconBase : public Component {
protected:
    // In the place of those made before, each of the sprite's size.
    void MakeIcons(const std::shared_ptr<Sprite>& sprite);
    // The child that is the icon, or its frame.
    Object& UnitOf(const Image& icon) const;

    std::vector<Ref<Image>> icons; // described, so that a copy knows those it came with
    std::shared_ptr<Sprite> spriteTrue, spriteFalse;
    std::shared_ptr<Sprite> spriteFrame; // behind each icon, if set
    int maxIconNum = 0;

    DESCRIBE(MultiIconBase, (Component), icons, spriteTrue, spriteFalse, spriteFrame, maxIconNum)
};

class MultiIconCounter : public MultiIconBase {
public:
    static constexpr int ALL = -1;

    void Init();
    // Shows `limit` icons, the first `cnt` of them counted.
    void SetNumber(int cnt, int limit = ALL);

protected:
    void OnStart() override { Init(); }

private:
    bool flagInvisible = false; // only the counted ones are shown

    DESCRIBE(MultiIconCounter, (MultiIconBase), flagInvisible)
};

class MultiIconAddCounter : public MultiIconCounter {
public:
    // The counted icons are followed by `cntAdd` of another look.
    void SetAddNumber(int cntON, int cntAdd, int limit = ALL);

private:
    std::shared_ptr<Sprite> spriteAdd;

    DESCRIBE(MultiIconAddCounter, (MultiIconCounter), spriteAdd)
};

// The dots under a strip of pages.
class MultiPageInfoIcon : public MultiIconBase {
public:
    void Init(int maxNum);
    // An index without a dot marks none.
    void SetNumber(int index);

    DESCRIBE(MultiPageInfoIcon, (MultiIconBase))
};

} // namespace game
