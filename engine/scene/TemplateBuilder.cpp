/*
 * Turns parsed XML into a dormant tree of objects in two passes. The first walks the elements: it
 * makes objects and components, applies the template named by `from` before the element's own
 * attributes, and sets plain members at once. Members that refer to other objects are put off, as
 * their targets may not exist yet. The second pass reorders siblings, numbers the tree, resolves
 * those references and links by name. Meanwhile an object's `scratch` is its index in `objects`, a
 * component's `placeInWorld` its index in `components`, and a level counts the uses between an
 * element's file and the outermost one.
 */
#include "engine/scene/TemplateBuilder.h"

#include "engine/base/Event.h"
#include "engine/base/Service.h"
#include "engine/format/Strings.h"
#include "engine/layout/Measurable.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

// Bounds both how deep templates use each other and how deep `HoldsReferences` follows nested
// records.
constexpr int MAX_LEVEL = 16;
// A larger `repeat` is cut to this without complaint, while going past the limit on objects, depth
// or elements raises and ends the build.
constexpr int MAX_COPIES = 256;
constexpr size_t MAX_OBJECTS = 20000;
constexpr int MAX_TREE_DEPTH = 128;
// Repeats and uses multiply, so a small file can ask for any amount of work.
constexpr int MAX_ELEMENTS = 100000;

// The files that templates use, parsed once for the world.
struct UsedFiles {
    // Callers keep the reference, and elements that point into the file, while further files are
    // added, so the container must not move its entries; a `std::map` doesn't. A file that is
    // missing or fails to parse leaves no entry and is tried again at the next use.
    const XmlFile& At(const std::string& path)
    {
        if (const auto found = files.find(path); found != files.end())
            return found->second;
        const std::optional<Bytes> bytes = Resources::ReadFile(path + ".xml");
        if (!bytes)
            Raise("there is no template \"{}\"", path);
        return files.try_emplace(path, path + ".xml", std::string(AsText(*bytes))).first->second;
    }

    std::map<std::string, XmlFile> files;
};

// Looks for a link or event inside records and lists too, since one of them is enough to put off
// the whole member. `depth` ends the search in a record that holds a list of itself; it grows only
// at records, as a circle of types has to pass through one.
bool HoldsReferences(const ValueType& type, int depth = 0)
{
    if (type.kind == Kind::Record) {
        return depth < MAX_LEVEL
            && std::ranges::any_of(
                type.record().fields, [&](const Field& field) { return HoldsReferences(*field.type, depth + 1); });
    }
    return type.kind == Kind::Link || type.kind == Kind::Event
        || (type.element && HoldsReferences(type.element(), depth));
}

std::string Numbered(std::string_view text, int number)
{
    return Replace(text, "{i}", std::to_string(number));
}

// So that the member `title` finds the object "Title".
bool IsSameName(std::string_view a, std::string_view b)
{
    // Setting the bit 0x20 folds the case of an ASCII letter: 'T' is 0x54 and becomes 0x74, 't'.
    // The rest must match exactly, so `title` doesn't find "TITLE".
    return a.size() == b.size() && !a.empty() && (a[0] | 0x20) == (b[0] | 0x20) && a.substr(1) == b.substr(1);
}

// Links to the object, or to its first component of the link's class.
bool Link(void* link, const ValueType& type, Object& object)
{
    // If nothing fits, the link keeps what it held, so `LinkByName` can try a named object first
    // and the host after it.
    const auto linkTo = [&](Referent* target) {
        void* cast = type.cast(target);
        if (cast)
            *static_cast<RefBase*>(link) = RefBase(cast, target);
        return cast != nullptr;
    };
    return linkTo(&object) || std::ranges::any_of(object.Components(), linkTo);
}

template <class T>
void Parse(T& value, std::string_view text, const XmlElement& element)
{
    if (!ParseValue(&value, ValueTypeOf<T>(), text))
        element.Complain(fmt::format("cannot read \"{}\"", text));
}

// "x y z", or with z taken from `rest` "x y" or one number for both.
Vec3 ParseVector(std::string_view text, Vec3 rest, const XmlElement& element)
{
    Vec2 flat;
    if (ParseValue(&flat, ValueTypeOf<Vec2>(), text))
        return {flat, rest.z};
    Parse(rest, text, element);
    return rest;
}

} // namespace

void TemplateBuilder::Build(const XmlFile& file, Object& root)
{
    root.name = file.Root().attribute("name").as_string(file.Root().name());
    ApplyElement(Note(root, 0), {&file, file.Root()}, 0, -1);
    // References come first, so that `OnLoad` finds its links and handlers filled in. Boxes come
    // last, so that a `Measurable` has loaded before it is asked for its natural size.
    ReadPostponed();
    for (const Mention& mention : components)
        Try([&] { mention.component->OnLoad(); });
    for (const ObjectNote& note : objects)
        Place(note);
}

// Has to be called for the parent before the child, as the depth is the parent's plus one. Parents
// therefore stand before their children in `objects`, and `Build` places them in that order.
Object& TemplateBuilder::Note(Object& object, int level)
{
    if (objects.size() == MAX_OBJECTS)
        Raise("more than {} objects", MAX_OBJECTS);
    const int depth = object.Parent() ? objects[object.Parent()->scratch].depth + 1 : 0;
    if (depth > MAX_TREE_DEPTH)
        Raise("objects nested deeper than {}", MAX_TREE_DEPTH);
    object.scratch = objects.size();
    objects.push_back({&object, level, depth});
    return object;
}

// The root element of a used template is applied to this same object by a nested call, ahead of
// this element's attributes and children, so what the using file says overrides what it uses. A
// `copyNumber` of -1 means there is no `repeat` and leaves "{i}" in the attributes as it is; child
// elements don't receive the number.
void TemplateBuilder::ApplyElement(Object& object, const XmlElement& element, int level, int copyNumber)
{
    if (++elementsApplied > MAX_ELEMENTS)
        Raise("more than {} elements, with all that is repeated and used", MAX_ELEMENTS);
    // The component is made before the used template is applied. If this tag is a class derived
    // from the one at the used root, that root then finds it present and sets its members instead
    // of adding a second component.
    const Mention mention = MentionComponent(object, element, level);
    ApplyUsedTemplate(object, element, level);
    // An object that an outer file mentions counts as that file's own in `FindNamed`, even if a
    // used template made it.
    objects[object.scratch].level = std::min(objects[object.scratch].level, level);
    objects[object.scratch].box.BeginElement();

    for (const pugi::xml_attribute attribute : element.node.attributes()) {
        const std::string_view name = attribute.name();
        const std::string numbered = copyNumber < 0 ? std::string() : Numbered(attribute.value(), copyNumber);
        const std::string_view value = copyNumber < 0 ? std::string_view(attribute.value()) : numbered;
        // An object attribute goes before a member of the same name: `scale` is the object's,
        // while `my.scale` reaches the component's member.
        if (!ApplyObjectAttribute(object, name, value, element))
            ApplyMember(mention, name.starts_with("my.") ? name.substr(3) : name, value);
    }

    // Taken after the used template is applied and before this element adds children, so a child
    // with a lower index came from the template.
    const size_t inherited = objects.size();
    for (const pugi::xml_node child : element.node) {
        if (child.type() != pugi::node_element)
            element.Complain("loose text");
        else if (std::islower(static_cast<unsigned char>(child.name()[0])) && !FindType(child.name()))
            ApplyEntry(mention, element.Child(child));
        else if (child.attribute("name"))
            ApplyChild(object, inherited, element.Child(child), level);
        else
            ApplyExtraComponent(object, element.Child(child), level);
    }
}

void TemplateBuilder::ApplyUsedTemplate(Object& object, const XmlElement& element, int level)
{
    const pugi::xml_attribute from = element.node.attribute("from");
    if (!from)
        return;
    // No list of open files is kept, so a circle is noticed only by its depth. What was applied on
    // the way down stays.
    if (level == MAX_LEVEL)
        return element.Complain("templates use each other in a circle");
    const XmlFile* used = nullptr;
    // A file that cannot be had costs only this use: the element's own attributes and children
    // still apply.
    try {
        used = &Service<UsedFiles>().At(from.value());
    } catch (const Error& error) {
        return element.Complain(error.what());
    }
    ApplyElement(object, {used, used->Root()}, level + 1, -1);
}

// The component that the element's tag means: one of that class which the object has already, or a new one.
TemplateBuilder::Mention TemplateBuilder::MentionComponent(Object& object, const XmlElement& element, int level)
{
    const std::string_view tag = element.node.name();
    const TypeInfo* type = FindType(tag);
    if (!type) {
        if (tag != "Object")
            element.Complain(fmt::format("there is no class {}", tag));
        return {nullptr, nullptr, element, level};
    }
    // Matching is by cast, so the tag of a base class also finds a derived component. The mention
    // then carries the type the component was made with, and with it the members of the derived
    // class.
    const auto present = std::ranges::find_if(object.components, type->cast);
    if (present == object.components.end()) {
        Component& made = object.AddDormant(std::unique_ptr<Component>(static_cast<Component*>(type->make())));
        made.placeInWorld = components.size(); // free while it is dormant
        return components.emplace_back(Mention{&made, type, element, level});
    }
    Mention& outermost = components[(*present)->placeInWorld];
    const Mention mention{*present, outermost.type, element, level};
    // `LinkByName` works from the stored mention, so the outermost file that names the component
    // decides which objects are preferred and where a complaint points.
    if (level < outermost.level)
        outermost = mention;
    return mention;
}

// Returns true for an attribute of objects even if its value cannot be read, so that `ApplyMember`
// doesn't complain about it again.
bool TemplateBuilder::ApplyObjectAttribute(
    Object& object, std::string_view name, std::string_view value, const XmlElement& element)
{
    if (BoxAttributes::IsBoxAttribute(name)) {
        if (!objects[object.scratch].box.Set(name, value))
            element.Complain(fmt::format("cannot read {}=\"{}\"", name, value));
    } else if (name == "active") {
        Parse(object.active, value, element);
    } else if (name == "pivot") {
        Parse(object.pivot, value, element);
    } else if (name == "z") {
        Parse(object.depth, value, element);
    } else if (name == "scale") {
        object.scale = ParseVector(value, Vec3(1), element);
    } else if (name == "rotation") {
        const Vec3 degrees = ParseVector(value, Vec3(0), element);
        // "45" turns about z: `ParseVector` gives 45 for both x and y, and x is used as the angle.
        // "10 20" has a space and stays (10, 20, 0).
        object.SetDegrees(value.find(' ') == value.npos ? Vec3(0, 0, degrees.x) : degrees);
    } else if (name == "layer") {
        Parse(object.layer, value, element);
        object.SetLayerBelow(object.layer);
    } else {
        // These are read outside the attribute loop; claiming them here keeps them from being
        // taken for members.
        return name == "name" || name == "from" || name == "repeat" || name == "before";
    }
    return true;
}

void TemplateBuilder::ApplyMember(const Mention& mention, std::string_view name, std::string_view value)
{
    const Field* field = mention.type ? mention.type->FindField(name) : nullptr;
    if (field && HoldsReferences(*field->type))
        postponed.push_back({mention, field, std::string(value)});
    else if (field)
        ReadValue(field->In(dynamic_cast<void*>(mention.component)), *field->type, value, mention.element);
    else if (mention.component && name == "enabled")
        Parse(mention.component->enabled, value, mention.element);
    else
        mention.element.Complain(fmt::format("{} has no member \"{}\"", mention.element.node.name(), name));
}

// A postponed entry stands in its mention in place of the enclosing element and has no `text`,
// which is how `ReadPostponed` tells it from an attribute.
void TemplateBuilder::ApplyEntry(const Mention& mention, const XmlElement& entry)
{
    const Field* field = mention.type ? mention.type->FindField(entry.node.name()) : nullptr;
    if (!field)
        entry.Complain(fmt::format("{} has no member \"{}\"", mention.element.node.name(), entry.node.name()));
    else if (HoldsReferences(*field->type))
        postponed.push_back({{mention.component, mention.type, entry, mention.level}, field});
    else
        ReadEntry(field->In(dynamic_cast<void*>(mention.component)), *field->type, entry);
}

// The attributes here can only mean members, so no `my.` prefix is taken off.
void TemplateBuilder::ApplyExtraComponent(Object& object, const XmlElement& element, int level)
{
    const Mention mention = MentionComponent(object, element, level);
    for (const pugi::xml_attribute attribute : element.node.attributes())
        ApplyMember(mention, attribute.name(), attribute.value());
    for (const pugi::xml_node entry : element.node)
        ApplyEntry(mention, element.Child(entry));
}

// The objects noted before `inherited` came from a used template: an element that names one of them overrides it.
void TemplateBuilder::ApplyChild(Object& parent, size_t inherited, const XmlElement& element, int level)
{
    const pugi::xml_attribute repeat = element.node.attribute("repeat");
    // `as_int` gives 0 for text that is no number, so such a `repeat` makes nothing, just like
    // "0". With "3", the name "Cell{i}" becomes Cell0, Cell1 and Cell2.
    const int copies = repeat ? std::clamp(repeat.as_int(), 0, MAX_COPIES) : 1;
    for (int copy = 0; copy < copies; ++copy) {
        std::string name = Numbered(element.node.attribute("name").value(), copy);
        const bool isPath = name.find('/') != name.npos;
        Object* child = isPath ? parent.Find(name) : nullptr;
        // `scratch` is an index into `objects` only within this tree, so an object found outside
        // it must not be applied to.
        if (isPath && (!child || !child->IsBelow(parent.Root())))
            return element.Complain("there is no such object to override");
        // Relies on inherited children standing before those that this element adds: if the first
        // one is new, the search by name can be skipped.
        if (!isPath && !parent.children.empty() && parent.children.front()->scratch < inherited)
            child = parent.FindChild(name);
        // A namesake that this same element has made is no override, so siblings may share a name.
        if (!child || (!isPath && child->scratch >= inherited))
            child = &Note(parent.AddDormantChild(std::move(name)), level);
        ApplyElement(*child, element, level, repeat ? copy : -1);

        // The move is only noted, as the sibling may come later in the file.
        if (const pugi::xml_attribute before = element.node.attribute("before"))
            moves.push_back({child, before.value(), element});
    }
}

void TemplateBuilder::ReadPostponed()
{
    for (const auto& [object, before, element] : moves) {
        // Leaving its old place first keeps the object from shifting the index asked for next,
        // whichever side of the sibling it was on. Without such a sibling it stays where this call
        // puts it.
        object->MoveToFront();
        if (const Object* sibling = object->Parent()->FindChild(before))
            object->SetSiblingIndex(sibling->SiblingIndex());
        else
            element.Complain(fmt::format("there is no sibling \"{}\"", before));
    }
    // Places follow the order of siblings, so the moves must be done by now.
    ListByName(*objects.front().object);

    // Of several attributes for one member only the last counts; an earlier one may name what no longer exists.
    std::unordered_map<const void*, const Postponed*> lastAttribute;
    // A used template's attributes were noted before those of the element that uses it, so the
    // last one for a member is the outermost. Entries are left out of the map, and all of them are
    // read in order.
    for (const Postponed& member : postponed) {
        if (member.text)
            lastAttribute[member.field->In(dynamic_cast<void*>(member.by.component))] = &member;
    }
    for (const Postponed& member : postponed) {
        // `ReadHandler` and `FindLinked` search from this mention's component, so it must be set
        // before a value is read.
        reading = &member.by;
        void* value = member.field->In(dynamic_cast<void*>(member.by.component));
        if (!member.text)
            ReadEntry(value, *member.field->type, member.by.element);
        else if (lastAttribute[value] == &member)
            ReadValue(value, *member.field->type, *member.text, member.by.element);
    }
    for (const Mention& mention : components) {
        for (const Field& field : mention.type->fields) {
            // An attribute that is present but empty is in the map too, so `title=""` keeps a link
            // from being filled by name.
            if (field.type->kind == Kind::Link
                && !lastAttribute.contains(field.In(dynamic_cast<void*>(mention.component))))
                LinkByName(mention, field);
        }
    }
}

// Numbers the tree depth first, so that whatever is below an object has a place after its own and
// up to `lastPlaceBelow`. If the root holds A and C, and A holds B, the root spans 0 to 3, A 1 to
// 2, B is 2 and C is 3. `scratch` cannot serve for this: it follows the order of making, which
// overrides and moves upset.
void TemplateBuilder::ListByName(Object& object)
{
    ObjectNote& note = objects[object.scratch];
    note.place = objectsListed++;
    // The first letter is left out of the key because its case doesn't count: "Title" is listed
    // under "itle". The key is a view into the object's name, which must not change while the map
    // is in use.
    if (!object.name.empty())
        namesakes[std::string_view(object.name).substr(1)].push_back(&object);
    for (Object* child : object.children)
        ListByName(*child);
    note.lastPlaceBelow = objectsListed - 1;
}

// A link without an attribute takes the object of its own name, or else a fitting component of its own host.
void TemplateBuilder::LinkByName(const Mention& mention, const Field& field)
{
    Object& host = mention.component->Host();
    void* link = field.In(dynamic_cast<void*>(mention.component));
    if (Object* named = FindNamed(host, field.name, mention.level); named && Link(link, *field.type, *named))
        return;
    // The host is no fallback for a link that could hold the object itself, nor for one that the
    // linking component fits, as that component might then be linked to itself.
    const bool wantsObject = field.type->cast(&host) != nullptr;
    const bool fitsItself = field.type->cast(mention.component) != nullptr;
    if (!wantsObject && !fitsItself && Link(link, *field.type, host))
        return;
    if (!field.type->isOptional)
        mention.element.Complain(fmt::format("{}::{} finds no partner", mention.type->name, field.name));
}

void TemplateBuilder::ReadReference(
    void* value, const ValueType& type, std::string_view text, const XmlElement& element)
{
    if (type.kind == Kind::Link) {
        ReadLink(value, type, text, element);
    } else if (type.kind == Kind::Event) {
        // Handlers are added to those the event already has. Since `ReadPostponed` reads just the
        // last attribute for a member, a used template's handlers don't pile up with these.
        for (const std::string_view handler : Split(text, ';'))
            ReadHandler(value, handler, element);
    } else {
        ReadLinks(value, type, text, element);
    }
}

void TemplateBuilder::ReadLinks(void* list, const ValueType& type, std::string_view text, const XmlElement& element)
{
    size_t count = 0;
    // Hands out the next slot. A resizable list is set to `count + 1` entries each time, so one
    // that held three shrinks to one at the first path and grows from there; a fixed one complains
    // once it is full.
    const auto next = [&]() -> void* {
        if (type.resize)
            type.resize(list, count + 1);
        if (count < type.count(list))
            return type.at(list, count++);
        element.Complain(fmt::format("\"{}\" has more than {} entries", text, count));
        return nullptr;
    };
    for (const std::string_view path : Split(text, ',')) {
        if (!path.ends_with("/*")) {
            // The slot is taken before the path is looked up, so a path that fails still uses one
            // and later entries keep their positions.
            if (void* link = next())
                ReadLink(link, type.element(), path, element);
        } else if (const Object* parent = FindLinked(path.substr(0, path.size() - 2))) {
            for (Object* child : parent->children) {
                RefBase fitting;
                // The child is tried on a spare link first, so that one without a fitting
                // component takes no slot.
                if (void* link = Link(&fitting, type.element(), *child) ? next() : nullptr)
                    *static_cast<RefBase*>(link) = fitting;
            }
        } else {
            element.Complain(fmt::format("there is no \"{}\"", path));
        }
    }
}

void TemplateBuilder::ReadLink(void* link, const ValueType& type, std::string_view path, const XmlElement& element)
{
    if (path.empty())
        return;
    Object* target = FindLinked(path);
    if (!target)
        element.Complain(fmt::format("there is no \"{}\"", path));
    else if (!Link(link, type, *target))
        element.Complain(fmt::format("\"{}\" has no component of the class linked to", path));
}

// "OnTap", "OnTap(1)" or "Name.OnTap(1)". Without a name the nearest component that has the operation is meant.
void TemplateBuilder::ReadHandler(void* event, std::string_view text, const XmlElement& element)
{
    std::string_view name = text.substr(0, text.find('('));
    std::optional<std::string> constant;
    // In "OnTap(1)" the name has 5 characters and the text 8, so the constant is the one character
    // at position 6, "1". "OnTap()" gives an empty constant, which is not the same as none.
    if (name.size() < text.size() && text.ends_with(')'))
        constant = text.substr(name.size() + 1, text.size() - name.size() - 2);

    Object* object = &reading->component->Host();
    // The name was cut at the bracket, so a dot in a constant such as "1.5" doesn't count here.
    if (const size_t dot = name.rfind('.'); dot != name.npos) {
        object = FindLinked(name.substr(0, dot));
        name.remove_prefix(dot + 1);
    }
    // An object named before the dot is just the starting point: its parents are searched too. The
    // first component with the operation settles it, even if it cannot take the constant. If the
    // named object wasn't found, the loop is skipped and the complaint below follows.
    for (; object; object = object->Parent()) {
        for (Component* component : object->components) {
            const Operation* operation = component->Type() ? component->Type()->FindOperation(name) : nullptr;
            if (!operation)
                continue;
            if (constant && !operation->Takes(*constant))
                return element.Complain(fmt::format("{} cannot take \"{}\"", name, *constant));
            return static_cast<EventBase*>(event)->bindings.push_back({component, operation, constant});
        }
    }
    element.Complain(fmt::format("nobody has the operation \"{}\"", text));
}

// "@path" is another template. A name is looked for below the linking component, then ever further out.
Object* TemplateBuilder::FindLinked(std::string_view path)
{
    if (path.starts_with('@'))
        return FindTemplate(path.substr(1));
    Object& host = reading->component->Host();
    if (path.starts_with('.'))
        return host.Find(path);

    const std::string_view first = path.substr(0, path.find('/'));
    // For "Title", `first.size() + 1` is 6, beyond the length of 5, and `substr` would throw; the
    // smaller value gives an empty `rest`. "Panel/Title" leaves "Title".
    const std::string_view rest = path.substr(std::min(first.size() + 1, path.size()));
    for (Object* scope = &host; scope; scope = scope->Parent()) {
        // `FindNamed` leaves out the scope itself, hence the second test. If `rest` isn't found
        // below the match, the search goes on one parent further out.
        Object* found = FindNamed(*scope, first, reading->level);
        if (!found && scope->name == first)
            found = scope;
        if (Object* target = found ? found->Find(rest) : nullptr)
            return target;
    }
    return nullptr;
}

// The linking template's own objects come before those of the templates it uses.
Object* TemplateBuilder::FindNamed(const Object& below, std::string_view name, int level) const
{
    const auto found = name.empty() ? namesakes.end() : namesakes.find(name.substr(1));
    if (found == namesakes.end())
        return nullptr;
    const ObjectNote& scope = objects[below.scratch];
    // Namesakes are listed in tree order. For a link written at level 0, an object of level 1 is
    // only remembered, and the first such one is returned if no object of level 0 turns up within
    // the scope.
    Object* foreign = nullptr;
    for (Object* object : found->second) {
        const ObjectNote& note = objects[object->scratch];
        if (note.place <= scope.place || note.place > scope.lastPlaceBelow || !IsSameName(object->name, name))
            continue;
        if (note.level <= level)
            return object;
        foreign = foreign ? foreign : object;
    }
    return foreign;
}

void TemplateBuilder::Place(const ObjectNote& note)
{
    // Only a box without a size of its own has its object searched for a `Measurable`; if there is
    // none, the natural size counts as zero.
    Measurable* measurable = note.box.LacksSize() ? note.object->Find<Measurable>() : nullptr;
    note.box.ApplyTo(*note.object, measurable ? measurable->NaturalSize() : Vec2(0));
}

} // namespace engine
