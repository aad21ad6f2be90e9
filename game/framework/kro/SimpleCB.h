// Runs a callback once after a delay, never inside the call. A change of scene drops what is pending.
//
// Each pending callback lives on a pooled object below "SimpleCB_Manager". Whoever may be gone by then passes
// `Guard(this, …)`.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Kro {

class SimpleCB : public Component {
public:
    enum class UpdateMode {
        NORMAL, // scaled time
        UNSCALEDTIME, // the same, but if the clock stands still at the call, a fixed step a frame
    };

    static constexpr std::string_view OBJNAME = "SimpleCB_";

    // Both answer an id for Cancel.
    static int Invoke(Callback<> callback, float delay, UpdateMode mode = UpdateMode::NORMAL);

    template <class T>
        requires(!std::is_same_v<T, UpdateMode>)
    static int Invoke(
        std::type_identity_t<Callback<T>> callback, float delay, T argument, UpdateMode mode = UpdateMode::NORMAL)
    {
        return Invoke([callback, argument] { callback(argument); }, delay, mode);
    }

    static void Cancel(int id);
    static void SetFixDeltaTime(float step);

    bool use = false;

private:
    void Set(Callback<> callback, float delay, UpdateMode mode);
    Task CoWait(float delay);
    void OnUpdate() override;
    void Fire();

    Callback<> call;
    std::optional<float> countdown;
};

} // namespace game::Kro
