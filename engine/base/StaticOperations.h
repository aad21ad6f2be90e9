// Static operations that can be called by the names of their class and themselves, for names that come from data.
// Each takes a text to write to, which may be null. In the source file:
//
//     REGISTER_STATIC(Tools, ClearCache)
#pragma once

#include "engine/base/Describe.h"

namespace engine {

using StaticOperation = void (*)(std::string* log);

// Null if there is none.
StaticOperation FindStaticOperation(std::string_view className, std::string_view name);

// For a static initialiser. The names must outlast the program's main().
bool RegisterStaticOperation(std::string_view className, std::string_view name, StaticOperation operation);

} // namespace engine

#define REGISTER_STATIC(Class, Name)                                                                                   \
    [[maybe_unused]] static const bool ENGINE_JOIN(registered, __COUNTER__) =                                          \
        ::engine::RegisterStaticOperation(#Class, #Name, &Class::Name);
