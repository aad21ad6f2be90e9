// A scene is the template "Scene/<name>", loaded in place of the others or beside them. If its root is a plain object,
// the root's children become roots of the world. Letting a scene in takes effect at the start of the next frame: first
// the old scenes' OnDestroy, then the new one's OnCreate. Persistent objects stay.
#pragma once

#include "engine/base/Event.h"

namespace engine {

class Template;

struct SceneLoad {
    bool held = false; // prepared, but not let in until this is cleared
    bool isDone = false;
    bool failed = false; // there is no such scene: logged, and nothing has changed
    Callback<> onLetIn;

    float Progress() const { return isDone ? 1 : 0.9f; }
};

namespace Scenes {

enum class Mode { Replace, Add };

std::shared_ptr<SceneLoad> Load(std::string name, Mode mode = Mode::Replace);
// A scene that came from a bundle.
std::shared_ptr<SceneLoad> Load(std::string name, std::shared_ptr<Template> scene, Mode mode);
// Takes an added scene away, in the next frame.
void Unload(std::string name);

// New roots belong to the active scene: the last one that replaced the others.
std::string ActiveName();
std::vector<std::string> LoadedNames();
bool IsLoaded(std::string_view name);

// Tells the name of each scene that was let in.
Event<std::string>& Loaded();

} // namespace Scenes
} // namespace engine
