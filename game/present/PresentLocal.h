// Books what the server has granted into the model, so that no reload is needed.
#pragma once

#include "game/model/present/ReceiveObject.h"

namespace game::Present::Object::PresentLocal {

// Units and summons are left to whoever stages them.
void AddObject(const ReceiveObject& group);

// The group's entries of that class.
template <class Entry>
std::vector<Entry> EntriesOf(const ReceiveObject& group)
{
    std::vector<Entry> entries;
    for (const auto& base : group.baseObjectList) {
        if (const Entry* entry = base->As<Entry>())
            entries.push_back(*entry);
    }
    return entries;
}

} // namespace game::Present::Object::PresentLocal
