/*
 * Answers small questions about texts and walks object trees by recursion, parents before children
 * when collecting and children before parents when destroying.
 */
#include "game/framework/obx/ObxExtensions.h"

#include "engine/format/Strings.h"
#include "engine/scene/Object.h"

namespace game::ObxExtensions {
namespace {

void Collect(const Object& parent, bool includeInactive, std::vector<Object*>& found)
{
    for (Object* child : parent.Children()) {
        // A hidden child takes its whole subtree with it, even descendants that are switched on
        // themselves, unless inactive ones are wanted.
        if (includeInactive || child->IsShown()) {
            found.push_back(child);
            Collect(*child, includeInactive, found);
        }
    }
}

} // namespace

bool IsNullOrWhiteSpace(std::string_view self)
{
    // Trimming one end is enough, since a text of nothing but white space has nothing left to stop
    // it.
    return TrimStart(self).empty();
}

std::vector<Object*> GetChildren(const Object& self, bool includeInactive)
{
    std::vector<Object*> found;
    Collect(self, includeInactive, found);
    return found;
}

std::vector<Object*> GetChildren(const Component& self, bool includeInactive)
{
    return GetChildren(self.Host(), includeInactive);
}

void DeleteChildren(Object& self)
{
    for (Object* child : self.Children()) {
        DeleteChildren(*child);
        Destroy(child);
    }
}

} // namespace game::ObxExtensions
