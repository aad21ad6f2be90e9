// What pages remember across changes of page and scene. A new login empties it.
//
// A cookie is a record that carries its key, a page's id or a text:
//
//     struct Cookie {
//         static constexpr auto KEY = SubPage::QuestList;
//         float scrollPosition = 0;
//     };
//
// A key holds one type: asking for it as another raises. A record is good until it is removed.
#pragma once

#include "game/data/kinds/SubPage.h"

#include <any>
#include <map>
#include <string>

namespace game {

class MainSceneData {
public:
    template <class T>
    T* Find()
    {
        const auto found = cookies.find(KeyOf(T::KEY));
        return found == cookies.end() ? nullptr : &std::any_cast<T&>(found->second);
    }

    template <class T>
    T& FindOrAdd()
    {
        T* found = Find<T>();
        return found ? *found : cookies[KeyOf(T::KEY)].template emplace<T>();
    }

    template <class T>
    void Remove()
    {
        cookies.erase(KeyOf(T::KEY));
    }

    void Clear() { cookies.clear(); }

private:
    static std::string KeyOf(SubPage page) { return NameOf(page); }
    static std::string KeyOf(const char* name) { return name; }

    std::map<std::string, std::any> cookies;
};

} // namespace game
