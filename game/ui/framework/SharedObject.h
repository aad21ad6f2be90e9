// Makes a class one of the windows and panels that the pages share (MainShareManager.h), by a public line such as:
//
//     static constexpr SharedObject SHARED{.path = "Prefab/Main/Menu/MainMenuWindow"};
#pragma once

namespace game {

struct SharedObject {
    enum class RootType {
        Upper, // above header and footer
        Lower, // among the pages
    };

    const char* path; // of the template
    RootType rootType = RootType::Upper;
    bool dontDestroy = false; // only a forced release takes it away
};

} // namespace game
