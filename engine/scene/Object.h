// An object of the world: a name, a place, ordered children (the drawing order) and components.
//
// Its parent owns it, or the world does. It goes only by `Destroy`, at the frame's next destruction step, so a pointer
// or reference is good for the present step; keep a `Ref` for longer. A template's dormant tree is made of objects too:
// they can be read, changed and copied, but are never shown and get no hooks.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Placement.h"

namespace engine {

struct Scene;

ENUM(Layer, Default = 0, NoHits = 2, UI = 5, Unit = 8, Monster, Map, Tandem, CutinEffect)

enum class Keep { LocalPlacement, WorldPlacement };
enum class Hidden { Included, Skipped };

class Object final : public Referent, public Placement {
public:
    std::string name;
    Layer layer = Layer::UI;

    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    ~Object() override;

    // "Root/Child/Name", for messages.
    std::string Path() const;
    // A text that no other living object has.
    std::string Key() const;

    bool IsActive() const { return active; } // its own flag
    bool IsShown() const { return shown; } // it and all above it are active, in a scene
    void SetActive(bool active);
    bool IsDormant() const { return Root().scene == nullptr; }
    // True from `Destroy` on, also when that was meant for an ancestor.
    bool IsDoomed() const;
    void SetLayerBelow(Layer layer);

    Object* Parent() const { return static_cast<Object*>(above); }
    Object& Root() const;
    bool IsBelow(const Object& other) const; // or is `other` itself
    // Comes last among the new siblings. Without a parent it belongs to the active scene.
    void SetParent(Object* parent, Keep keep = Keep::LocalPlacement);
    // Makes it a root that survives every change of scene.
    void MakePersistent();

    // Copy the list before a loop that adds, moves or removes children.
    const std::vector<Object*>& Children() const { return children; }
    int ChildCount() const { return static_cast<int>(children.size()); }
    Object& ChildAt(int index) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MoveToFront(); // drawn last
    void MoveToBack();
    void SortChildrenByName();

    // "Body/Title": each name is a child, or else the first of that name further down. ".." is the parent, "/Name"
    // a root of the world, and an empty path the object itself.
    Object* Find(std::string_view path) const;
    Object& At(std::string_view path) const;
    Object* FindChild(std::string_view name) const; // direct children only
    Object* FindBelow(std::string_view name, Hidden hidden = Hidden::Included) const; // depth first
    std::vector<Object*> AllContaining(std::string_view partOfName) const;

    // Components are found by class, base or interface: on the object at `path`, below this one (itself included,
    // depth first), or above it (itself included).
    const std::vector<Component*>& Components() const { return components; }
    template <class T>
    T* Find(std::string_view path = {}) const;
    template <class T>
    T& At(std::string_view path = {}) const;
    template <class T>
    T* FindBelow(Hidden hidden = Hidden::Included) const;
    template <class T>
    std::vector<T*> AllBelow(Hidden hidden = Hidden::Included) const;
    template <class T>
    T* FindAbove() const;

    template <class T, class... Args>
    T& Add(Args&&... args);
    template <class T>
    T& FindOrAdd();
    Component& Add(std::unique_ptr<Component> component);

    // Calls the operation on every live component that has it, and answers whether any did.
    bool Call(std::string_view operation, std::string_view argument = {});

private:
    friend class Copier;
    friend class Template;
    friend class TemplateBuilder;
    friend class World;
    friend Object& NewObject(std::string name, Object* parent);
    friend void Destroy(Object* object);

    using Cast = void* (*)(Component*);
    template <class T>
    static void* CastTo(Component* component)
    {
        return dynamic_cast<T*>(component);
    }
    void* FindComponent(Cast cast) const;
    void* ComponentAt(std::string_view path, Cast cast, const std::type_info& type) const;
    void CollectBelow(Cast cast, Hidden hidden, size_t limit, std::vector<void*>& found) const;

    explicit Object(std::string name);
    std::vector<Object*>& Siblings() const;
    Object& AddDormantChild(std::string name);
    Component& AddDormant(std::unique_ptr<Component> component);
    void Attach(Object* parent, Scene* scene);
    void Detach();
    void CatchUp();
    void SpreadShown(std::vector<Component*>& affected);
    void Retire();

    bool active = true, shown = false, doomed = false, dying = false;
    std::vector<Object*> children;
    std::vector<Component*> components;
    Scene* scene = nullptr; // of a root
    mutable size_t scratch = 0; // an index into the tables of the builder or copier at work
};

// An empty object, last under `parent` or else a root of the active scene.
Object& NewObject(std::string name, Object* parent = nullptr);

// A copy of the tree and of its components' described members, named "…(Clone)". Links within the tree point into the
// copy, others stay; tasks and listeners set by code start fresh.
Object& Copy(const Object& original, Object* parent = nullptr);
Component& CopyHostOf(const Component& original, Object* parent);

template <std::derived_from<Component> T>
T& Copy(const T& original, Object* parent = nullptr)
{
    return static_cast<T&>(CopyHostOf(original, parent));
}

// These do nothing with an empty `Ref`. Given a component, showing and hiding concern its host.
void SetActive(Object* object, bool active);
void SetActive(const Component* component, bool active);
void Destroy(Object* object);
void Destroy(Object& object);
void DestroyChildren(Object& parent); // they leave the parent at once
void RemoveComponent(Component* component); // at the next destruction step

template <class T>
void Show(const T& target)
{
    SetActive(target, true);
}

template <class T>
void Hide(const T& target)
{
    SetActive(target, false);
}

inline void Show(Object& object)
{
    object.SetActive(true);
}

inline void Hide(Object& object)
{
    object.SetActive(false);
}

template <class T>
T* Object::Find(std::string_view path) const
{
    const Object* object = path.empty() ? this : Find(path);
    return object ? static_cast<T*>(object->FindComponent(CastTo<T>)) : nullptr;
}

template <class T>
T& Object::At(std::string_view path) const
{
    return *static_cast<T*>(ComponentAt(path, CastTo<T>, typeid(T)));
}

template <class T>
T* Object::FindBelow(Hidden hidden) const
{
    std::vector<void*> found;
    CollectBelow(CastTo<T>, hidden, 1, found);
    return found.empty() ? nullptr : static_cast<T*>(found.front());
}

template <class T>
std::vector<T*> Object::AllBelow(Hidden hidden) const
{
    std::vector<void*> found;
    CollectBelow(CastTo<T>, hidden, SIZE_MAX, found);
    std::vector<T*> all;
    for (void* component : found)
        all.push_back(static_cast<T*>(component));
    return all;
}

template <class T>
T* Object::FindAbove() const
{
    for (const Object* object = this; object; object = object->Parent()) {
        if (T* found = object->Find<T>())
            return found;
    }
    return nullptr;
}

template <class T, class... Args>
T& Object::Add(Args&&... args)
{
    return static_cast<T&>(Add(std::unique_ptr<Component>(new T(std::forward<Args>(args)...))));
}

template <class T>
T& Object::FindOrAdd()
{
    T* found = Find<T>();
    return found ? *found : Add<T>();
}

template <class T>
T* Component::Find(std::string_view path) const
{
    return host->Find<T>(path);
}

template <class T>
T& Component::At(std::string_view path) const
{
    return host->At<T>(path);
}

} // namespace engine
