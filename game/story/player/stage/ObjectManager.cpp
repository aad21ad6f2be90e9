/*
 * Builds the layers of the stage, counts the holds on the pictures, and decides who stands in
 * front as the speaker. Init must run first, as the layers, the window and the camera are reached
 * through what it sets. Rows work through StageHold: Take joins a picture that is there, Add
 * brings a new one, and Release gives the hold back. ObjectManager destroys a picture when its
 * count reaches zero.
 */
#include "game/story/player/stage/ObjectManager.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/Template.h"
#include "game/story/player/Adv.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {

REGISTER(adv::ObjectManager) // the bare name is taken

void ObjectManager::Init(Adv& scene, CommandPlayer& player)
{
    advClass = scene;
    scene.advCamera->filter = engine::Effect::None;
    // The layers hang on the roots of advClass, and the window hangs on the UI layer, so the order
    // of these steps is fixed.
    CreateLayer();
    ui = Spawn<AdvUI>("Prefab/Adv/AdvUI", &GetLayerObject(Layer::UI).Host());
    ui->Init(player);
}

void ObjectManager::CreateLayer()
{
    for (Layer layer : ValuesOf<Layer>()) {
        if (layer == Layer::None)
            continue;
        Object& object = NewObject(NameOf(layer), layer == Layer::UI ? advClass->uiRootObj : advClass->advRootObj);
        object.FillParent();
        layers[layer] = object.Add<LayerObject>();
    }
    Spawn("Prefab/Adv/BackGround", &GetLayerObject(Layer::Bg).Host());
}

void ObjectManager::StopAll()
{
    StopTasks();
    // The maps are emptied before anything is destroyed, so a hold given back later finds no entry
    // and does nothing.
    for (const auto& [key, data] : std::exchange(dict, {}))
        Destroy(data.go);
    for (const auto& [layer, object] : std::exchange(layers, {}))
        Destroy(object->Host());
}

std::string ObjectManager::GetKey(std::string_view kind, std::string_view name)
{
    return fmt::format("adv.{}::{}", kind, name);
}

void ObjectManager::AddObject(const std::string& key, Object* object)
{
    // Under a known key only the count rises and the object given is ignored. Three rows that name
    // one picture make three holds, and the third RemoveOject destroys it.
    const auto [entry, isNew] = dict.try_emplace(key, ObjectData{.go = object});
    ++entry->second.holds;
    if (isNew && object)
        object->SetParent(&Host());
}

void ObjectManager::RemoveOject(const std::string& key)
{
    const auto entry = dict.find(key);
    // The count goes down within this condition, and only for a key that exists.
    if (entry == dict.end() || --entry->second.holds > 0)
        return;
    Destroy(entry->second.go);
    dict.erase(entry);
}

Object* ObjectManager::GetObject(const std::string& key) const
{
    const auto entry = dict.find(key);
    return entry == dict.end() ? nullptr : entry->second.go.Get();
}

void ObjectManager::ChangeLayer(AdvBaseObject& object, Layer layer)
{
    if (layer != Layer::None)
        object.ChangeLayer(layer, GetLayerObject(layer).Host());
}

void ObjectManager::SetCurrentTalker(SpriteCharacter& picture)
{
    // The speaker is kept through a mob's line, so that mobTalkFlag can tell a return from that
    // line, which lights the picture again, from a greying by the script.
    SpriteCharacter* last = std::exchange(curSprChara, picture);
    // One whom the script has greyed in the middle of a speech stays so.
    if (last == &picture && !mobTalkFlag && picture.IsDimmed())
        return;
    // One already dimmed is left out, because OffTalk shrinks from the present size: a second call
    // would take 0.99 to about 0.98.
    if (last && last != &picture && !last->IsDimmed()) {
        ChangeLayer(*last, last->HomeLayer());
        last->OffTalk();
    }
    ChangeLayer(picture, Layer::Character_Talk);
    picture.OnTalk();
    mobTalkFlag = false;
}

void ObjectManager::SetMobTalker()
{
    mobTalkFlag = true;
    if (curSprChara && !curSprChara->IsDimmed())
        curSprChara->OffTalk();
}

void ObjectManager::SetEnableImageEffect(engine::Effect effect, bool flag)
{
    // Erased first, so an effect is listed once at most and one switched on again becomes the
    // latest. With A and then B on, switching B off shows A again.
    std::erase(imageEffects, effect);
    if (flag)
        imageEffects.push_back(effect);
    advClass->advCamera->filter = imageEffects.empty() ? engine::Effect::None : imageEffects.back();
}

void ObjectManager::ShowFlare(bool flare)
{
    SetActive(ui->skipButtonObj, !flare);
    SetActive(advClass->advCamera, !flare);
    SetActive(advClass->uiCamera, !flare);
    SetActive(advClass->flareObject, flare);
}

bool StageHold::Take(ObjectManager& stage)
{
    // The null object is never stored here, as the key exists and only the count rises. False
    // tells the caller to make the picture and Add it.
    if (stage.ContainsObject(key))
        Add(stage, nullptr);
    return isHeld;
}

void StageHold::Add(ObjectManager& stage, Object* object)
{
    stage.AddObject(key, object);
    wasTaken = isHeld = true;
}

void StageHold::Release(ObjectManager& stage)
{
    if (std::exchange(isHeld, false))
        stage.RemoveOject(key);
}

} // namespace game::adv
