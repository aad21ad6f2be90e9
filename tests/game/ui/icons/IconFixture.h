// A logged-in game that can load pictures, and the means to read an icon.
#pragma once

#include "engine/ui/Image.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/MyNumber.h"
#include "tests/game/assets/LoaderFixture.h"

namespace game {

class IconFixture : public LoaderFixture {
public:
    template <class Icon>
    Icon& NewIcon()
    {
        return Spawn<Icon>(Icon::PATH, &Ui());
    }

    static bool Shows(const Component* part) { return part->Host().IsShown(); }
    // Empty while hidden.
    static std::string Read(const MyNumber* number) { return Shows(number) ? number->Shown() : ""; }
    static std::string SpriteOf(const Image* image) { return Shows(image) ? image->sprite->name : ""; }

    // The sprite that the loader hands out for that id.
    std::shared_ptr<Sprite> Picture(void (AtlasAccessor::*get)(int, AtlasAccessor::CallbackObject), int masterId)
    {
        Signal<AtlasAccessor::Param> loaded;
        (Loader().Atlas().*get)(masterId, loaded);
        StepUntil([&] { return loaded.HasCome(); });
        return loaded.Result().AsSprite();
    }

protected:
    void Start() override
    {
        LoaderFixture::Start();
        LogIn();
    }
};

} // namespace game
