// The button that opens a list's sort window. It shows what the list is sorted by, and a mark while it is filtered.
// The page places it, and listens to `buttonEx`.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ButtonEx;

struct SortButtonParam {
    std::shared_ptr<Sprite> sprSort;
    std::string label;
    bool flagFilter = false;
};

class SortButton : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("SortButton");

    void SetSortButton(const SortButtonParam& param);
    void SetSprite(std::shared_ptr<Sprite> sprite);

    Ref<ButtonEx> buttonEx;

private:
    Ref<Image> imageSortIcon;
    Ref<Text> label;
    Ref<Object> objOnFilter;

    DESCRIBE(SortButton, (Component), buttonEx, imageSortIcon, label, objOnFilter)
};

} // namespace game
