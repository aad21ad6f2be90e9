// Small questions about texts, flags and objects that screens ask everywhere.
#pragma once

#include "game/Prelude.h"

namespace game::ObxExtensions {

inline bool IsNullOrEmpty(std::string_view self)
{
    return self.empty();
}

bool IsNullOrWhiteSpace(std::string_view self);

// Whether every bit of `flag` is set.
template <class Flags>
    requires std::is_enum_v<Flags>
constexpr bool HasFlag(Flags self, Flags flag)
{
    return (static_cast<uint64_t>(self) & static_cast<uint64_t>(flag)) == static_cast<uint64_t>(flag);
}

// All descendants, depth first.
std::vector<Object*> GetChildren(const Object& self, bool includeInactive = false);
std::vector<Object*> GetChildren(const Component& self, bool includeInactive = false);

// They stay where they are until the frame's destruction step.
void DeleteChildren(Object& self);

} // namespace game::ObxExtensions
