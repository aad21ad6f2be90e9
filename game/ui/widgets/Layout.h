// Hands out the parts that a view's template lists, by their objects' names: <Layout parts="Name, Stock, Button"/>.
// It has nothing to do with engine::Layout, which arranges children.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class Layout : public Component {
public:
    // The names are read on first use. Call this after changing `parts` or renaming one.
    void Init();

    // Null when there is no such part.
    Object* GetParts(const std::string& key);
    template <class T>
    T* GetParts(const std::string& key)
    {
        const Object* part = GetParts(key);
        return part ? part->Find<T>() : nullptr;
    }
    bool Contain(const std::string& key) { return GetParts(key) != nullptr; }

    std::vector<Ref<Object>> parts;

private:
    std::map<std::string, Ref<Object>> dic;
    bool once = false;

    DESCRIBE(Layout, (Component), parts)
};

} // namespace game
