// The stage of a story: its layers, the message window, and the pictures that commands share.
//
// A picture is held under a key of kind and name. Every row that names it takes a hold as it loads and gives that back
// when it is left, and the picture is destroyed with the last hold. Until a row puts it on a layer it is not drawn.
#pragma once

#include "engine/graphics/Effect.h"
#include "game/story/player/stage/AdvBaseObject.h"
#include "game/story/player/stage/FaceManager.h"

namespace game {
class Adv;
}

namespace game::adv {

class AdvUI;
class CommandPlayer;
class SpriteCharacter;

// The names of the commands that make them.
namespace StageKind {
constexpr std::string_view CHARACTER = "Character", BG = "Bg", TEXTURE = "Texture";
}

class ObjectManager : public Component {
public:
    void Init(Adv& scene, CommandPlayer& player);
    void StopAll();

    static std::string GetKey(std::string_view kind, std::string_view name);
    // Takes a hold. `object` may be null, and is only adopted under a new key.
    void AddObject(const std::string& key, Object* object);
    void RemoveOject(const std::string& key);
    bool ContainsObject(const std::string& key) const { return dict.contains(key); }
    Object* GetObject(const std::string& key) const; // or null
    template <class T>
    T* Find(const std::string& key) const;

    void ChangeLayer(AdvBaseObject& object, Layer layer);
    LayerObject& GetLayerObject(Layer layer) const { return *layers.at(layer); }
    AdvUI& GetAdvUI() const { return *ui; }

    // Brings the speaker to the front and dims the one before.
    void SetCurrentTalker(SpriteCharacter& picture);
    // Someone without a standing picture speaks.
    void SetMobTalker();

    // Of two that are on, the later shows.
    void SetEnableImageEffect(engine::Effect effect, bool flag);
    // A white-out's flare takes the place of both cameras and of the skip button.
    void ShowFlare(bool flare);

    Ref<Adv> advClass;
    FaceManager faceMgr;

private:
    struct ObjectData {
        int holds = 0;
        Ref<Object> go;
    };

    void CreateLayer();

    Ref<AdvUI> ui;
    std::map<std::string, ObjectData> dict;
    std::map<Layer, Ref<LayerObject>> layers;
    Ref<SpriteCharacter> curSprChara;
    bool mobTalkFlag = false;
    std::vector<engine::Effect> imageEffects;

    DESCRIBE(ObjectManager, (Component))
};

// One row's hold on a picture. It gives back only what it took, and once; a row that is played again still finds the
// picture if others have kept it.
class StageHold {
public:
    StageHold(std::string_view kind, std::string_view name) : key(ObjectManager::GetKey(kind, name)) {}

    // Tells whether an earlier row has made the picture.
    bool Take(ObjectManager& stage);
    void Add(ObjectManager& stage, Object* object);
    void Release(ObjectManager& stage);

    template <class T>
    T* Find(const ObjectManager& stage) const
    {
        return wasTaken ? stage.Find<T>(key) : nullptr;
    }

private:
    std::string key;
    bool wasTaken = false, isHeld = false;
};

template <class T>
T* ObjectManager::Find(const std::string& key) const
{
    const Object* object = GetObject(key);
    return object ? object->Find<T>() : nullptr;
}

} // namespace game::adv
