#include "game/framework/kro/ObjectUtils.h"

#include "engine/format/Strings.h"
#include "engine/input/Input.h"
#include "game/framework/kro/Debug.h"

namespace game::Kro::Utils {
namespace {

struct Gate {
    bool input = true;
};

} // namespace

Object* Clone(const Object* original, Object* parent)
{
    if (!original) {
        Log::Message("Clone NG");
        return nullptr;
    }
    Object& copy = Copy(*original, parent);
    copy.name = Replace(copy.name, "(Clone)", "");
    return &copy;
}

void SendMessage(Object* object, std::string_view operation, std::string_view value)
{
    if (!object || operation.empty())
        return;
    if (!object->IsShown())
        Dev::Log(fmt::format("SendMessage WRN:{}.{}()", object->name, operation));
    else if (!object->Call(operation, value))
        Log::Error("{} has no operation {}", object->Path(), operation);
}

void SetMultiTouch(bool flag)
{
    Input::SetMultiTouch(flag);
}

void SetInput(bool open)
{
    Service<Gate>().input = open;
}

bool GetMouseButtonDown()
{
    return Service<Gate>().input && Input::WentDown();
}

bool GetMouseButton()
{
    return Service<Gate>().input && Input::IsHeld();
}

bool GetMouseButtonUp()
{
    return Service<Gate>().input && Input::WentUp();
}

} // namespace game::Kro::Utils
