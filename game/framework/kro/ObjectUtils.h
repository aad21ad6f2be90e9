// The part of the framework's toolbox that concerns objects and the pointer.
#pragma once

#include "engine/scene/World.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game::Kro::Utils {

// A copy that bears the original's name and keeps its local placement. A missing original is logged and gives null.
Object* Clone(const Object* original, Object* parent = nullptr);

using engine::SetActive;

// Calls the operation on the components of an object that is shown; it is an error if none has it.
void SendMessage(Object* object, std::string_view operation, std::string_view value = {});

// The component of the first shown object of that name.
template <class T>
T* Find(std::string_view name)
{
    const Object* object = World::Get().FindShown(name);
    return object ? object->Find<T>() : nullptr;
}

// Switch the boxes that rays hit: of one object, of all shown below it too, or of all shown ones but two.
void SetBoxCollider(Object& object, bool flag);
void SetBoxColliderInChildren(Object& object, bool flag);
void SetBoxColliderAll(const Object* spared, const Object* alsoSpared, bool flag);

// The point that the flat camera sees where the perspective one sees `point`. Point2d has z = 0.
Vec3 Point2d(Vec3 point, const Camera& perspective, const Camera& flat);
Vec3 Point3d(Vec3 point, const Camera& perspective, const Camera& flat);

void SetMultiTouch(bool flag);
// While the gate is shut, the three questions below answer false.
void SetInput(bool open);
bool GetMouseButtonDown();
bool GetMouseButton();
bool GetMouseButtonUp();

} // namespace game::Kro::Utils
