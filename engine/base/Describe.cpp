/*
 * Keeps the registered classes and looks up their fields and operations by name. Register moves
 * each description into a list that owns it and enters it in two indexes, which FindType reads.
 * Inherit copies a base's members into a derived class with their offsets shifted, and
 * Operation::Call uses such an offset to find the part of the object it works on.
 */
#include "engine/base/Describe.h"

namespace engine {
namespace {

// Filled before main() and only read after.
struct Registry {
    // A deque, because adding at its end leaves the earlier elements in place; both maps point to
    // them.
    std::deque<TypeInfo> types;
    std::unordered_map<std::string_view, const TypeInfo*> byName;
    std::unordered_map<const std::type_info*, const TypeInfo*> byType;
};

// Made at first use, since registrations run while other source files' statics are still being set
// up, in no fixed order.
Registry& TheRegistry()
{
    static Registry registry;
    return registry;
}

// Searches from the back: the bases' members are listed first, so a derived class's member hides
// one of the same name.
template <class Member>
const Member* FindLast(const std::vector<Member>& members, std::string_view name)
{
    // Few names share their length and their last letter, so that hardly any is compared in full.
    const auto found = std::find_if(members.rbegin(), members.rend(), [&](const Member& member) {
        return member.name.size() == name.size() && member.name.back() == name.back() && member.name == name;
    });
    return found == members.rend() ? nullptr : &*found;
}

template <class Map, class Key>
const TypeInfo* FindIn(const Map& map, const Key& key)
{
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}

} // namespace

void Operation::Call(void* self, std::string_view argument) const
{
    if (!invoke(*this, static_cast<char*>(self) + offset, argument))
        Raise("{} cannot take \"{}\"", name, argument);
}

const Field* TypeInfo::FindField(std::string_view wanted) const
{
    return FindLast(fields, wanted);
}

const Operation* TypeInfo::FindOperation(std::string_view wanted) const
{
    return FindLast(operations, wanted);
}

// A base's list already holds the members of its own bases, so one pass is enough. A field at 8 in
// a base that lies at 16 ends up at 24.
void TypeInfo::Inherit(const TypeInfo& base, size_t offset)
{
    for (const Field& field : base.fields)
        fields.emplace_back(field).offset += offset;
    for (const Operation& operation : base.operations)
        operations.emplace_back(operation).offset += offset;
}

const TypeInfo* FindType(std::string_view name)
{
    return FindIn(TheRegistry().byName, name);
}

const TypeInfo* FindType(const std::type_info& type)
{
    return FindIn(TheRegistry().byType, &type);
}

void detail::Register(const std::type_info& type, TypeInfo info)
{
    Registry& registry = TheRegistry();
    const TypeInfo& registered = registry.types.emplace_back(std::move(info));
    registry.byType[&type] = &registered;
    if (!registry.byName.emplace(registered.name, &registered).second)
        Raise("Two classes are registered as {}", registered.name);
}

} // namespace engine
