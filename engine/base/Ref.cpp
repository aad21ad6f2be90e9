#include "engine/base/Ref.h"

#include "engine/base/Error.h"

namespace engine {

Referent::~Referent()
{
    Expire();
    if (--life->holders == 0)
        delete life;
}

void Referent::Expire()
{
    // The record stays, so that a `Ref` made between now and the destructor is empty too.
    if (!life)
        life = new Life{nullptr, 1};
    life->owner = nullptr;
}

RefBase::RefBase(void* target, const Referent* owner) : target(target)
{
    if (!owner)
        return;
    if (!owner->life)
        owner->life = new Referent::Life{const_cast<Referent*>(owner), 1};
    life = owner->life;
    ++life->holders;
}

RefBase::RefBase(const RefBase& other) : target(other.target), life(other.life)
{
    if (life)
        ++life->holders;
}

RefBase& RefBase::operator=(const RefBase& other)
{
    RefBase copy(other);
    std::swap(target, copy.target);
    std::swap(life, copy.life);
    return *this;
}

RefBase::~RefBase()
{
    if (life && --life->holders == 0)
        delete life;
}

void* RefBase::Required(const char* function) const
{
    if (void* found = Target())
        return found;
    // The compiler's name for the caller ends in "[T = …]", which names even an incomplete type.
    const std::string_view name = function;
    Raise("Use of an empty Ref {}", name.substr(std::min(name.rfind('['), name.size())));
}

} // namespace engine
