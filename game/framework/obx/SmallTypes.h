// The framework's odds and ends: a table that can be stored, classes by name, and a named object that lasts. Nothing in
// the game uses them yet.
#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/Prelude.h"

#include <map>

namespace game::Obx {

template <class TKey, class TValue>
struct KeyAndValue {
    TKey Key{};
    TValue Value{};

    DESCRIBE(KeyAndValue, (), Key, Value)
};

// Stored as a list. The newest entry of a key is its only one, and comes last.
template <class TKey, class TValue>
class SerializeDictionary {
public:
    using Type = KeyAndValue<TKey, TValue>;

    void Add(Type val)
    {
        Remove(val.Key);
        list.push_back(std::move(val));
    }
    void Remove(const TKey& key)
    {
        std::erase_if(list, [&](const Type& entry) { return entry.Key == key; });
    }
    void Clear() { list.clear(); }
    bool Conteins(const Type& obj) const { return std::ranges::count(list, obj.Key, &Type::Key) > 0; }

    // Of a stored list that repeats a key, the entries before the repetition.
    std::map<TKey, TValue> GetTable() const
    {
        std::map<TKey, TValue> table;
        for (const Type& entry : list) {
            if (!table.emplace(entry.Key, entry.Value).second)
                break;
        }
        return table;
    }

protected:
    std::vector<Type> list;

    DESCRIBE(SerializeDictionary, (), list)
};

using CmnDefinePair = KeyAndValue<std::string, std::string>;
using CmnDefineDictionary = SerializeDictionary<std::string, std::string>;

namespace Util::WrapClass {

// A registered class, with or without dotted names before its own; or null.
inline const TypeInfo* GetType(std::string_view typeName)
{
    return FindType(typeName.substr(typeName.rfind('.') + 1));
}

} // namespace Util::WrapClass

namespace Attribute {

// What an editor would check a text against.
struct RegexAttribute {
    const std::string Pattern, HelpMessage;
};

} // namespace Attribute

namespace Private {

class BaseShare : public Component {
public:
    static const std::string& GetObjectName() { return Service<Made>().objectName; } // "" before one was made

protected:
    // Nothing happens if an object of that name is there.
    template <class T>
    static void CreateInstance(const std::string& objectName = "__ShareObject")
    {
        if (World::Get().FindShown(objectName))
            return;
        Object& host = NewObject(objectName);
        host.MakePersistent();
        Service<Made>() = {host.Add<T>(), objectName};
    }

    struct Made {
        Ref<Component> obj;
        std::string objectName;
    };
};

} // namespace Private

} // namespace game::Obx
