// What pages remember across changes of page and scene: values of any type under a name. A new login empties it.
#pragma once

#include <any>
#include <map>
#include <string>

namespace game {

using Cookies = std::map<std::string, std::any>;

struct MainSceneData {
    Cookies cookie;

    void Clear() { cookie.clear(); }
    void SetCookie(const std::string& key, std::any value) { cookie[key] = std::move(value); }

    // Nothing when the key is missing or holds another type. Good until that key is set or removed.
    template <class T>
    T* GetCookie(const std::string& key)
    {
        auto found = cookie.find(key);
        return found == cookie.end() ? nullptr : std::any_cast<T>(&found->second);
    }
};

} // namespace game
