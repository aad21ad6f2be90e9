// The base of the game's one global state object: made on first use, on an object that survives every change of scene,
// and initialised once. Whoever asks for it during its own `Init` gets it as far as it has come.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Kro::Private {

class BaseShare : public Component {
protected:
    template <class T>
    static T& Get()
    {
        if (!instance)
            CreateInstance(std::unique_ptr<BaseShare>(new T));
        return static_cast<T&>(*instance);
    }

    virtual void Init();

private:
    static void CreateInstance(std::unique_ptr<BaseShare> share);

    static Ref<BaseShare> instance;
};

} // namespace game::Kro::Private
