/*
 * Queues requests to load and unload scenes and carries them out in `Step`, which the world runs
 * in its scene phase. A step first removes what is to be unloaded, then lets in each request that
 * is prepared and not held; the others go back into the queue. Letting in copies the template's
 * tree, moves its roots into the new `Scene` and shows them last. Caller and request share a
 * `SceneLoad`, which tells the outcome.
 */
#include "engine/scene/Scenes.h"

#include "engine/base/Service.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Preparer.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

namespace engine {

class SceneLoader {
public:
    struct Request {
        std::string name;
        std::shared_ptr<Template> scene;
        Scenes::Mode mode;
        std::shared_ptr<SceneLoad> load = std::make_shared<SceneLoad>();
    };

    SceneLoader()
    {
        world.AddSystem(World::Phase::Scenes, [this] { Step(); });
    }

    std::string ActiveName() const { return world.activeScene->name; }
    const std::list<Scene>& All() const { return world.scenes; }

    std::vector<Request> requests;
    std::vector<std::string> unloads;
    Event<std::string> loaded;

private:
    void Step()
    {
        for (const std::string& name : std::exchange(unloads, {}))
            Remove([&](const Scene& scene) { return scene.name == name; });
        // Taking the queue out first lets waiting requests, and those added meanwhile, gather for
        // the next step. One that waits doesn't hold up those behind it.
        for (Request& request : std::exchange(requests, {})) {
            if (!Prepare(request) || request.load->held)
                requests.push_back(std::move(request));
            else
                LetIn(request);
        }
    }

    // A scene whose preparation fails is let in as it is.
    static bool Prepare(const Request& request)
    {
        bool isReady = true;
        if (request.scene)
            Try([&] { isReady = IsPrepared(*request.scene); });
        return isReady;
    }

    void LetIn(const Request& request)
    {
        request.load->isDone = true;
        request.load->failed = !request.scene;
        // Ends here before anything is destroyed, and neither `onLetIn` nor `loaded` is called.
        if (!request.scene)
            return Log::Error("There is no scene \"{}\"", request.name);

        if (request.mode == Scenes::Mode::Replace) {
            for (const Scene& old : world.scenes)
                world.DestroyScene(old);
        }
        Scene& scene = world.scenes.emplace_back(request.name);
        if (request.mode == Scenes::Mode::Replace) {
            world.activeScene = &scene;
            // The old entries can go only now: `Remove` spares the active scene, which was one of
            // them until the line above.
            Remove([](const Scene&) { return true; });
        }
        Try([&] { Populate(scene, request.scene->Root()); });
        request.load->onLetIn();
        loaded(request.name);
    }

    // The whole scene is copied as one tree, so that its roots can link to each other, and shown only when all stand.
    void Populate(Scene& scene, Object& original)
    {
        const bool wasActive = original.IsActive();
        // The copy takes over this flag, so it starts hidden and no root is shown before it has
        // its scene. The template is shared, hence the flag is put back afterwards.
        original.SetActive(false);
        Object& whole = Copy(original);
        original.SetActive(wasActive);
        whole.name = original.name;

        // A list of its own, since moving the roots out changes the children of `whole`.
        const std::vector<Object*> roots = whole.Components().empty() ? whole.Children() : std::vector{&whole};
        std::vector<Object*> toShow;
        for (Object* root : roots) {
            // `whole` was copied inactive, so its real state is in `wasActive`; the children have
            // kept theirs.
            if (root == &whole ? wasActive : root->IsActive())
                toShow.push_back(root);
            root->SetActive(false);
            world.PutInScene(*root, scene);
        }
        // The container goes only after its children have been moved out, or they would go with
        // it.
        if (whole.Components().empty())
            Destroy(whole);
        for (Object* root : toShow)
            root->SetActive(true);
    }

    // The active scene is never removed.
    void Remove(const std::function<bool(const Scene&)>& isMeant)
    {
        world.scenes.remove_if([&](const Scene& scene) {
            if (&scene == world.activeScene || !isMeant(scene))
                return false;
            world.DestroyScene(scene);
            return true;
        });
    }

    World& world = World::Get();
};

namespace Scenes {

std::shared_ptr<SceneLoad> Load(std::string name, Mode mode)
{
    std::shared_ptr<Template> scene = Resources::Load<Template>("Scene/" + name);
    return Load(std::move(name), std::move(scene), mode);
}

std::shared_ptr<SceneLoad> Load(std::string name, std::shared_ptr<Template> scene, Mode mode)
{
    return Service<SceneLoader>()
        .requests.emplace_back(SceneLoader::Request{std::move(name), std::move(scene), mode})
        .load;
}

void Unload(std::string name)
{
    // The name is compared in the next step: all added scenes that bear it go, the active one
    // stays.
    Service<SceneLoader>().unloads.push_back(std::move(name));
}

std::string ActiveName()
{
    return Service<SceneLoader>().ActiveName();
}

std::vector<std::string> LoadedNames()
{
    std::vector<std::string> names;
    for (const Scene& scene : Service<SceneLoader>().All()) {
        if (!scene.name.empty())
            names.push_back(scene.name);
    }
    return names;
}

bool IsLoaded(std::string_view name)
{
    return std::ranges::count(LoadedNames(), name) > 0;
}

Event<std::string>& Loaded()
{
    return Service<SceneLoader>().loaded;
}

} // namespace Scenes
} // namespace engine
