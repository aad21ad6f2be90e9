/*
 * Fetches asset bundles through the one loader that Share holds. CoLoad and CoLoad2 share a
 * pattern: wait until the loader is idle, send one request, then sleep on a Signal that the
 * loader's callbacks fire, so their bundles come strictly one after another. The unit download
 * instead sends its requests in waves, lets Answers count the replies, and begins a wave only when
 * the one before has been answered. It ends by handing the units' model ids to CoLoad.
 */
#include "game/core/tasks/CoUtils.h"

#include "engine/assets/Bundle.h"
#include "engine/format/Strings.h"
#include "engine/scene/Waits.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

struct Model {
    // `camera` is only ever filled for a summon, and stays null if its bundle lists none in time.
    std::shared_ptr<Asset> asset, camera;
};

DataLoader& Loader()
{
    return *Share::Get().dataloader;
}

bool IsLoaderBusy()
{
    return Loader().IsLoading();
}

// A summon's model is its bundle's first template, and only a camera listed before that counts.
Model TakeSummon(Bundle& bundle)
{
    Model model;
    for (const std::string& name : bundle.AssetNames()) {
        std::filesystem::path path = name;
        if (path.extension() == ".prefab") {
            model.asset = bundle.Load(name, AssetKind::Template);
            break;
        }
        // If several camera controllers come before the template, the last of them wins.
        if (path.extension() == ".controller" && Contains(path.stem().string(), "camera"))
            model.camera = bundle.Load(name, AssetKind::Controller);
    }
    return model;
}

// Counts the answers to requests that run side by side.
class Answers {
public:
    // Counts up at once, before the request is sent, so even an immediate answer finds its place.
    // The callback shares ownership of the counter and may outlive this object.
    Callback<> Expect()
    {
        ++*open;
        return [open = open] { --*open; };
    }

    // The count is back at 0 after each wave, so one object serves several waves in turn.
    auto All() const
    {
        return Until([open = open] { return *open <= 0; });
    }

private:
    std::shared_ptr<int> open = std::make_shared<int>(0);
};

} // namespace

// The arguments are taken by value because they must outlive the caller's own across the waits.
Task CoUtils::CoLoad(std::vector<int> ids, std::string folder, OnLoadObject onLoadObject, OnComplete onComplete,
    Callback<> onFailed, bool isHeavyCheck)
{
    bool isSummon = folder == SUMMON_MODELS;
    for (int index = 0; index < std::ssize(ids); ++index) {
        int64_t id = ids[index];
        // An empty slot: -1 for summons, 0 for the rest. It is skipped without a callback, and
        // later objects keep the index of their place in `ids`.
        if (id == (isSummon ? -1 : 0))
            continue;
        // A negative monster id stands for a unit's model: -101 loads 101 from the unit folder.
        // The 64-bit id keeps the negation from overflowing.
        bool borrowsUnit = folder == MONSTER_MODELS && id < 0;
        std::string name = std::to_string(borrowsUnit ? -id : id);
        std::string path = BundleName((borrowsUnit ? UNIT_MODELS : folder) + "/" + name);

        Signal<bool> complete;
        auto onLoaded = [=](std::shared_ptr<Bundle> bundle) {
            Model model = isSummon ? TakeSummon(*bundle) : Model{bundle->LoadAny(name)};
            // Only after the model has been taken out of the bundle.
            Loader().UnLoadRequest(path);
            complete(true);
            onLoadObject(index, model.asset, model.camera);
        };
        co_await While(IsLoaderBusy);
        Loader().LoadRequest(path, onLoaded, [complete] { complete(false); }, isHeavyCheck);
        // The first failure ends the whole list: `onComplete` is not called, but objects already
        // handed over stay with the caller.
        if (!co_await complete) {
            onFailed();
            co_return;
        }
    }
    onComplete();
    co_await NextFrame();
}

// An empty bundle or a failed request ends the task too, just without a call to `onComplete2`.
Task CoUtils::CoLoad2(std::string bundlePath, OnComplete2 onComplete2)
{
    Signal<> complete;
    auto onLoaded = [=](std::shared_ptr<Bundle> bundle) {
        if (!bundle->AssetNames().empty())
            onComplete2(bundle->LoadFirst());
        Loader().UnLoadRequest(bundlePath);
        complete();
    };
    co_await While(IsLoaderBusy);
    Loader().LoadRequest(bundlePath, onLoaded, complete, false);
    co_await complete;
    co_await NextFrame();
}

Task CoUtils::CoDownLoadUnitAssetBundles(std::vector<int> unitIds)
{
    // All rows are looked up before the first request. The pointers are used again after each
    // wait, so the rows must stay in place until then.
    std::vector<const UnitListData*> units;
    for (int id : unitIds)
        units.push_back(&Tables().GetUnitListDataTable().At(id));

    Answers answers;
    for (const UnitListData* unit : units) {
        const std::string titleCall = "sound/voice/" + unit->identification_name, otherLines = BundleName(titleCall);
        Loader().LoadRequest(titleCall, answers.Expect());
        Loader().LoadRequest(otherLines, answers.Expect());
    }
    co_await answers.All();

    for (const UnitListData* unit : units)
        Loader().Atlas().GetUnitWholeBody(unit->id, answers.Expect());
    co_await answers.All();

    std::vector<int> charaIds;
    for (const UnitListData* unit : units) {
        if (unit->is_adv_download)
            Loader().LoadRequest("image/adv_face/" + unit->identification_name, answers.Expect());
        // Models go by `chara_id`, unlike the pictures above, which go by the unit's own id.
        charaIds.push_back(unit->chara_id);
    }
    co_await answers.All();
    co_await CoLoad(charaIds, UNIT_MODELS, {});
}

} // namespace game
