// A fixed pool of copies of one object, for damage numbers and the like. A member is free while it is hidden: its user
// shows it, and it hides itself when it is done.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game::Kro {

class ObjectManager : public Component {
public:
    // Members of an earlier call leave the pool but stay in the scene.
    void Create(int count);

    // When no member is free, the original serves as one more.
    template <class T>
    T* FindFree() const
    {
        const Object* member = FirstFree();
        return (member ? *member : *cloneObj).template Find<T>();
    }

    template <class T>
    T* FindFreeNull() const
    {
        const Object* member = FirstFree();
        return member ? member->Find<T>() : nullptr;
    }

    Ref<Object> cloneObj;
    bool cloneObjHidden = true;
    std::vector<Ref<Object>> list;

private:
    void OnStart() override;
    Object* FirstFree() const;

    DESCRIBE(ObjectManager, (), cloneObj, cloneObjHidden)
};

} // namespace game::Kro
