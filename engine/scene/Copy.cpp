/*
 * Clones an object with everything below it, using the registered type descriptions to copy
 * members one by one. CopyShape builds the new tree without running hooks and notes each pair of
 * original and copy; CopyRecord then fills the members, and Counterpart uses the pairs to turn
 * links within the tree to the copies. Attaching comes last, so the first hooks find a complete
 * object. A Copier keeps its pairs, so each copy gets a new one.
 */
#include "engine/base/Event.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {

// Copies in two passes: the tree first, so that every link finds its partner, then the members.
class Copier {
public:
    Object& CopyTree(const Object& original, Object* parent)
    {
        // Owned here until it is attached: if CopyShape raises on an unregistered component, the
        // half-built tree is deleted.
        std::unique_ptr<Object> root(new Object(original.name + "(Clone)"));
        CopyShape(original, *root);
        // Fields are found by their place in the whole object, so both pointers are cast to its
        // start, which a Component pointer need not be.
        for (const auto& [from, to, type] : components)
            CopyRecord(dynamic_cast<void*>(to), dynamic_cast<const void*>(from), *type);
        Object& copy = *root.release();
        copy.Attach(parent, World::Get().activeScene);
        return copy;
    }

    Referent* Counterpart(Referent* target) const
    {
        auto* component = dynamic_cast<Component*>(target);
        const Object* object = component ? &component->Host() : dynamic_cast<Object*>(target);
        // `scratch` may be left over from an earlier copy: an object numbered 3 then would pass
        // for the fourth one here, so the pair must also name this very object. Targets outside
        // the tree are returned unchanged, and the copy shares them with the original.
        if (!object || object->scratch >= objects.size() || objects[object->scratch].first != object)
            return target;
        Object* copy = objects[object->scratch].second;
        if (!component)
            return copy;
        // CopyShape adds the components in the original's order, so the same index finds the
        // partner.
        const size_t index = std::ranges::find(object->components, component) - object->components.begin();
        return copy->components[index];
    }

private:
    void CopyShape(const Object& from, Object& to)
    {
        from.scratch = objects.size();
        objects.emplace_back(&from, &to);
        to.CopyPlacement(from);
        to.active = from.active;
        to.layer = from.layer;
        for (const Component* component : from.components) {
            const TypeInfo* type = component->Type();
            if (!type)
                Raise("{} cannot be copied: {} is not registered", from.Path(), typeid(*component).name());
            std::unique_ptr<Component> made(static_cast<Component*>(type->make()));
            made->SetEnabled(component->IsEnabled());
            components.emplace_back(component, &to.AddDormant(std::move(made)), type);
        }
        to.children.reserve(from.children.size());
        for (const Object* child : from.children)
            CopyShape(*child, to.AddDormantChild(child->name));
    }

    void CopyRecord(void* to, const void* from, const TypeInfo& type)
    {
        for (const Field& field : type.fields)
            CopyValue(field.In(to), field.In(from), *field.type);
    }

    void CopyValue(void* to, const void* from, const ValueType& type)
    {
        switch (type.kind) {
        case Kind::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
        case Kind::Bytes: *static_cast<Bytes*>(to) = *static_cast<const Bytes*>(from); break;
        case Kind::Record: CopyRecord(to, from, type.record()); break;
        case Kind::List:
        case Kind::Array:
        case Kind::Maybe: CopyList(to, from, type); break;
        case Kind::Map: CopyMap(to, from, type); break;
        case Kind::Link: CopyLink(*static_cast<RefBase*>(to), *static_cast<const RefBase*>(from), type); break;
        case Kind::Asset: type.setAsset(to, type.getAsset(from)); break;
        case Kind::Event: CopyEvent(*static_cast<EventBase*>(to), *static_cast<const EventBase*>(from)); break;
        // The remaining kinds are copied as raw bytes; a new kind that owns memory needs a case of
        // its own above.
        default: std::memcpy(to, from, type.size);
        }
    }

    void CopyList(void* to, const void* from, const ValueType& type)
    {
        if (type.parse) // a vector or a colour
            return void(std::memcpy(to, from, type.size));
        // A Maybe passes through here as a list of none or one. An array has no `resize`, and its
        // count is fixed.
        const size_t count = type.count(from);
        if (type.resize)
            type.resize(to, count);
        for (size_t i = 0; i < count; ++i)
            CopyValue(type.at(to, i), type.At(from, i), type.element());
    }

    void CopyMap(void* to, const void* from, const ValueType& type)
    {
        // Empties the map first, since the component's constructor may have put in entries that
        // the original lacks.
        type.resize(to, 0);
        for (size_t i = 0; i < type.count(from); ++i) {
            auto copyKey = [&](void* key) { CopyValue(key, type.keyAt(from, i), type.key()); };
            // `insert` takes a plain function and a pointer, so the capturing lambda travels as
            // the pointer and is called back to fill the key.
            void* value =
                type.insert(to, [](void* key, void* copy) { (*static_cast<decltype(copyKey)*>(copy))(key); }, &copyKey);
            CopyValue(value, type.At(from, i), type.element());
        }
    }

    void CopyLink(RefBase& to, const RefBase& from, const ValueType& type)
    {
        // With no target, the link stays as the constructor left it.
        if (Referent* target = Counterpart(from.Owner()))
            to = RefBase(type.cast(target), target);
    }

    void CopyEvent(EventBase& to, const EventBase& from)
    {
        to.bindings = from.bindings;
        // Handlers on objects within the tree move to the copies; others still call the same
        // target as the original's.
        for (EventBase::Binding& binding : to.bindings)
            binding.target = Counterpart(binding.target);
    }

    std::vector<std::pair<const Object*, Object*>> objects;
    std::vector<std::tuple<const Component*, Component*, const TypeInfo*>> components;
};

Object& Copy(const Object& original, Object* parent)
{
    return Copier().CopyTree(original, parent);
}

Component& CopyHostOf(const Component& original, Object* parent)
{
    const std::vector<Component*>& siblings = original.Host().Components();
    // The copy has its components in the same order, and those that its hooks add come after them,
    // so the index still holds.
    const size_t index = std::ranges::find(siblings, &original) - siblings.begin();
    return *Copy(original.Host(), parent).Components()[index];
}

} // namespace engine
