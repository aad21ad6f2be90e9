/*
 * Keeps the tree of objects and decides when their components learn of a change. Each object hangs
 * from a parent, or is a root with a scene, or has neither and is the top of a template. Changes
 * of place go through Attach, and these and changes of `active` end in CatchUp, which recomputes
 * `shown` downwards and then runs the hooks. Destroying only puts things on the world's lists, so
 * that pointers hold while hooks run.
 */
#include "engine/scene/Object.h"

#include "engine/scene/World.h"

#include <cxxabi.h>

namespace engine {
namespace {

std::string ReadableName(const std::type_info& type)
{
    // The demangled name comes from malloc, hence the free. It is null on failure, and the raw
    // name serves then.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
    return name ? name.get() : type.name();
}

} // namespace

Object::Object(std::string name) : name(std::move(name)) {}

// Expires the object and its components before anything is deleted, so that destructors don't take
// a dying neighbour for a living one. It doesn't leave its parent's list: whoever deletes a child
// by itself must detach it first.
Object::~Object()
{
    Expire();
    for (Component* component : components)
        component->Expire();
    for (Object* child : children)
        delete child;
    for (Component* component : components)
        delete component;
}

std::string Object::Path() const
{
    return above ? Parent()->Path() + "/" + name : name;
}

std::string Object::Key() const
{
    return fmt::format("{}@{}", name, fmt::ptr(this));
}

void Object::SetActive(bool value)
{
    if (std::exchange(active, value) != value)
        CatchUp();
}

bool Object::IsDoomed() const
{
    // Destroy marks only the top object, so those below it learn of it by looking up.
    return doomed || (above && Parent()->IsDoomed());
}

void Object::SetLayerBelow(Layer value)
{
    layer = value;
    for (Object* child : children)
        child->SetLayerBelow(value);
}

Object& Object::Root() const
{
    return above ? Parent()->Root() : const_cast<Object&>(*this);
}

bool Object::IsBelow(const Object& other) const
{
    // An object counts as below itself, which also lets SetParent refuse an object as its own
    // parent.
    return this == &other || (above && Parent()->IsBelow(other));
}

void Object::SetParent(Object* parent, Keep keep)
{
    if (parent && parent->IsBelow(*this))
        Raise("{} cannot go below itself", Path());
    if (IsDormant() != (parent && parent->IsDormant()) || (!above && !scene))
        Raise("{} cannot move between a template and a scene: copy it", Path());
    if (keep == Keep::LocalPlacement)
        return Attach(parent, World::Get().activeScene);

    // Taken before Attach, because the new parent changes what these answer. Hooks that Attach
    // runs still see the old local placement under the new parent.
    const Vec3 position = WorldPosition(), worldScale = WorldScale();
    const Quat worldRotation = WorldRotation();
    const Vec2 measured = MeasuredSize();
    Attach(parent, World::Get().activeScene);
    SetWidth(measured.x);
    SetHeight(measured.y);
    SetWorldPosition(position);
    SetWorldRotation(worldRotation);
    const Vec3 parentScale = parent ? parent->WorldScale() : Vec3(1);
    // World scale 2 below a parent of scale 4 becomes a local 0.5. On an axis where the parent's
    // scale is 0 no local value could restore it, so the old one stays.
    for (int axis = 0; axis < 3; ++axis)
        scale[axis] = parentScale[axis] != 0 ? worldScale[axis] / parentScale[axis] : scale[axis];
}

void Object::MakePersistent()
{
    if (IsDormant())
        Raise("{} is a template", Path());
    Attach(nullptr, &World::Get().persistent);
}

Object& Object::ChildAt(int index) const
{
    if (index < 0 || index >= ChildCount())
        Raise("{} has no child {}", Path(), index);
    return *children[index];
}

std::vector<Object*>& Object::Siblings() const
{
    if (!above && !scene)
        Raise("{} is a template and has no siblings", name);
    // All roots share one list whatever their scene, so a root's sibling index counts those of
    // other scenes too.
    return above ? Parent()->children : World::Get().roots;
}

int Object::SiblingIndex() const
{
    return static_cast<int>(std::ranges::find(Siblings(), this) - Siblings().begin());
}

void Object::SetSiblingIndex(int index)
{
    std::vector<Object*>& siblings = Siblings();
    std::erase(siblings, this);
    // The limit is taken after the erase, so it counts only the others: among four siblings, index
    // 10 becomes 3, the last place.
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
}

void Object::MoveToFront()
{
    SetSiblingIndex(std::numeric_limits<int>::max());
}

void Object::MoveToBack()
{
    SetSiblingIndex(0);
}

void Object::SortChildrenByName()
{
    std::ranges::stable_sort(children, {}, &Object::name);
}

Object* Object::Find(std::string_view path) const
{
    Object* found = const_cast<Object*>(this);
    const bool fromRoot = path.starts_with('/');
    // A leading slash starts the walk at 1, and the first step then names a root: "/Main/Icon"
    // looks up the root "Main", then "Icon" from there. An empty path answers the object itself,
    // and a step that finds nothing ends the walk with null.
    for (size_t start = fromRoot; found && start < path.size();) {
        const std::string_view step = path.substr(start, path.find('/', start) - start);
        if (fromRoot && start == 1)
            found = World::Get().FindRoot(step);
        else if (step == "..")
            found = found->Parent();
        else if (Object* child = found->FindChild(step))
            found = child;
        else if (step != ".")
            found = found->FindBelow(step);
        start += step.size() + 1;
    }
    return found;
}

Object& Object::At(std::string_view path) const
{
    if (Object* found = Find(path))
        return *found;
    Raise("{} has no \"{}\"", Path(), path);
}

Object* Object::FindChild(std::string_view wanted) const
{
    const auto found = std::ranges::find(children, wanted, &Object::name);
    return found == children.end() ? nullptr : *found;
}

Object* Object::FindBelow(std::string_view wanted, Hidden hidden) const
{
    for (Object* child : children) {
        // Skips all that lies below the inactive child as well. The object that the search starts
        // from isn't tested.
        if (hidden == Hidden::Skipped && !child->active)
            continue;
        if (Object* found = child->name == wanted ? child : child->FindBelow(wanted, hidden))
            return found;
    }
    return nullptr;
}

std::vector<Object*> Object::AllContaining(std::string_view partOfName) const
{
    std::vector<Object*> found;
    for (Object* child : children) {
        if (child->name.find(partOfName) != std::string::npos)
            found.push_back(child);
        std::ranges::copy(child->AllContaining(partOfName), std::back_inserter(found));
    }
    return found;
}

void* Object::FindComponent(Cast cast) const
{
    for (Component* component : components) {
        if (void* found = cast(component))
            return found;
    }
    return nullptr;
}

void* Object::ComponentAt(std::string_view path, Cast cast, const std::type_info& type) const
{
    const Object& object = At(path);
    if (void* found = object.FindComponent(cast))
        return found;
    Raise("{} has no {}", object.Path(), ReadableName(type));
}

void Object::CollectBelow(Cast cast, Hidden hidden, size_t limit, std::vector<void*>& found) const
{
    // The limit is tested on entering an object, so it stops the walk but doesn't cut short the
    // matches of the object at hand.
    if (found.size() >= limit || (hidden == Hidden::Skipped && !active))
        return;
    for (Component* component : components) {
        if (void* match = cast(component))
            found.push_back(match);
    }
    for (const Object* child : children)
        child->CollectBelow(cast, hidden, limit, found);
}

Component& Object::Add(std::unique_ptr<Component> component)
{
    Component& added = AddDormant(std::move(component));
    // If the object is shown, OnCreate and OnEnable run before Add returns; otherwise they wait
    // until it is.
    added.CatchUp();
    return added;
}

Component& Object::AddDormant(std::unique_ptr<Component> component)
{
    // Sets the host without running any hook, which leaves the component silent until a CatchUp
    // reaches it.
    component->host = this;
    return *components.emplace_back(component.release());
}

Object& Object::AddDormantChild(std::string childName)
{
    Object& child = *children.emplace_back(new Object(std::move(childName)));
    child.above = this;
    child.layer = layer;
    return child;
}

bool Object::Call(std::string_view operationName, std::string_view argument)
{
    bool called = false;
    // Goes by index, because an operation may add components and so move the vector's storage.
    // Those added are asked too.
    for (size_t i = 0; i < components.size(); ++i) {
        Component* component = components[i];
        const TypeInfo* type = component->IsLive() ? component->Type() : nullptr;
        if (const Operation* operation = type ? type->FindOperation(operationName) : nullptr) {
            Try([&] { operation->Call(dynamic_cast<void*>(component), argument); });
            called = true;
        }
    }
    return called;
}

void Object::Attach(Object* parent, Scene* rootScene)
{
    Detach();
    above = parent;
    // Only a root holds a scene. This and `above` must be set before Siblings, which picks the
    // list by them and raises if both are null.
    scene = parent ? nullptr : rootScene;
    Siblings().push_back(this);
    CatchUp();
}

void Object::Detach()
{
    // Must come before the two are cleared, since they tell which list holds the object. `shown`
    // is left alone, so a move between two shown parents runs no hooks.
    if (above || scene)
        std::erase(Siblings(), this);
    above = nullptr;
    scene = nullptr;
}

// All flags change before the first hook runs, so that a parent's hook finds its children shown.
void Object::CatchUp()
{
    std::vector<Component*> affected;
    SpreadShown(affected);
    // Tasks of everything newly hidden end before the first OnDisable, so no task is left running
    // on a hidden object while the hooks work.
    for (Component* component : affected) {
        if (!component->Host().shown)
            component->StopTasks();
    }
    for (Component* component : affected)
        component->CatchUp();
}

void Object::SpreadShown(std::vector<Component*>& affected)
{
    const bool now = active && !dying && (above ? Parent()->shown : scene != nullptr);
    // What is below depends on this flag, so if it stays the same the walk can end here. An
    // inactive child, for one, keeps its whole branch hidden when its parent appears.
    if (std::exchange(shown, now) == now)
        return;
    // Parents are listed before their children, and so their hooks run first.
    affected.insert(affected.end(), components.begin(), components.end());
    for (Object* child : children)
        child->SpreadShown(affected);
}

// A hook may still take a child away, as a page does with its pooled icons; that child then lives on.
void Object::Retire()
{
    // By index, as a hook may add a component while this runs.
    for (size_t i = 0; i < components.size(); ++i)
        components[i]->Retire();
    // Walks a copy of the list, as a hook may change the real one; the test of `above` then passes
    // over children that have left.
    for (Object* child : std::vector(children)) {
        if (child->above == this)
            child->Retire();
    }
}

Object& NewObject(std::string name, Object* parent)
{
    Object& object = *new Object(std::move(name));
    // AddDormantChild passes the layer on by itself, but an object made here gets it only from
    // this line.
    if (parent)
        object.layer = parent->layer;
    object.Attach(parent, World::Get().activeScene);
    return object;
}

void SetActive(Object* object, bool active)
{
    if (object)
        object->SetActive(active);
}

void SetActive(const Component* component, bool active)
{
    if (component)
        component->Host().SetActive(active);
}

void Destroy(Object* object)
{
    if (object && !object->above && !object->scene)
        Raise("{} is a template and cannot be destroyed", object->name);
    // The object lives on until the world works through its list. The exchange keeps a second call
    // from listing it twice.
    if (object && !std::exchange(object->doomed, true))
        World::Get().doomedObjects.emplace_back(object);
}

void Destroy(Object& object)
{
    Destroy(&object);
}

void DestroyChildren(Object& parent)
{
    // A copy, because SetParent takes each child out of the list being walked.
    for (Object* child : std::vector(parent.Children())) {
        if (child->Parent() != &parent) // an earlier one's hook has taken it away
            continue;
        // Must precede SetParent: a child of a hidden parent would otherwise become shown as a
        // root, and its hooks would run just before its end.
        child->SetActive(false);
        // Empties the parent at once, though the children themselves are deleted later.
        child->SetParent(nullptr);
        Destroy(child);
    }
}

void RemoveComponent(Component* component)
{
    if (component)
        World::Get().doomedComponents.emplace_back(component);
}

} // namespace engine
