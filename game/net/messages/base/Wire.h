// Bodies and their records are MessagePack arrays without names: only a value's position tells what it is.
//
// A described record needs no code: it is the array of its fields. Any other layout is written down as it looks, braces
// for a nested array:
//
//     Wire::Read(body, {subResult, {unixTime, maxAp, nowAp, costAp}, Wire::Each(itemList, ParseStockItem)});
//
// Positions beyond the last one wanted are ignored. A missing position, a value of another type or a number that does
// not fit raises `Unreadable`, which tells where but never what: the value may be a secret. Nil is an empty text. A
// list is replaced, a fixed array needs all its elements, and a pointer or an optional always gets a value.
#pragma once

#include "engine/io/MessagePack.h"
#include "game/net/messages/base/ReceiveServerClass.h"

namespace game::Wire {

class Unreadable : public Error {
public:
    Unreadable(size_t position, const std::exception& cause);

    size_t position; // in the outermost array
};

// What to do with one position, or a few. Good only inside the call it is written in.
struct Slot {
    enum class Rule { Value, Nested, NestedOrEmpty, Skip, Narrow, Optional, Spread, Rest, Partial, Stop, Custom };

    template <class Field>
        requires(!std::is_const_v<Field> && !std::is_same_v<Field, Slot>)
    Slot(Field& field) : Slot(Rule::Value, field)
    {
    }
    Slot(std::initializer_list<Slot> nested) : rule(Rule::Nested), nested(nested) {}

    template <class Field>
    Slot(Rule rule, Field& field) : rule(rule), field(&field), type(&ValueTypeOf<Field>())
    {
    }
    explicit Slot(Rule rule) : rule(rule) {}

    Rule rule;
    void* field = nullptr;
    const ValueType* type = nullptr;
    std::initializer_list<Slot> nested;
    int64_t limit = 0; // Narrow: the largest number; Stop: the code
    bool stopsAtLimit = false;
    void (*parser)() = nullptr; // Custom: `apply` knows its type
    void (*apply)(const Slot& slot, const PackValue& value) = nullptr;
};

void Read(const PackValue& array, std::initializer_list<Slot> slots);
void ReadValue(const PackValue& value, void* field, const ValueType& type);
void ReadRecord(const PackValue& array, void* record, const TypeInfo& fields, BodyShape shape);

template <class Field>
void ReadValue(const PackValue& value, Field& field)
{
    ReadValue(value, &field, ValueTypeOf<Field>());
}

// A position that must be there and may hold anything.
Slot Skip();

// A nested array that is either empty or whole.
Slot IfAny(std::initializer_list<Slot> nested);
Slot IfAny(bool& isThere, std::initializer_list<Slot> nested);

// A number that travels narrower than it is kept.
template <class Width, class Field>
Slot As(Field& field)
{
    Slot slot(Slot::Rule::Narrow, field);
    slot.limit = std::numeric_limits<Width>::max();
    return slot;
}

// A position that the array may end before.
template <class Field>
Slot Optional(Field& field)
{
    return Slot(Slot::Rule::Optional, field);
}

// One position for each element of a fixed array.
template <class Element, size_t count>
Slot Spread(std::array<Element, count>& array)
{
    return Slot(Slot::Rule::Spread, array);
}

// All remaining positions, as a list.
template <class List>
Slot Rest(List& list)
{
    return Slot(Slot::Rule::Rest, list);
}

// A list that fills a fixed array from its start. It may be shorter, but not longer.
template <class Element, size_t count>
Slot Partial(std::array<Element, count>& array)
{
    return Slot(Slot::Rule::Partial, array);
}

// A code that, when it is `last`, ends its array.
template <class Code>
Slot StopAt(Code& code, Code last)
{
    Slot slot(Slot::Rule::Stop, code);
    slot.limit = static_cast<int64_t>(last);
    slot.stopsAtLimit = true;
    return slot;
}

// A result that, unless it is 0, ends its array.
template <class Code>
Slot StopAtRefusal(Code& result)
{
    return Slot(Slot::Rule::Stop, result);
}

namespace detail {

template <class Field, class Record>
Slot Custom(Field& field, Record (*parser)(const PackValue&), void (*apply)(const Slot&, const PackValue&))
{
    Slot slot(Slot::Rule::Custom);
    slot.field = &field;
    slot.parser = reinterpret_cast<void (*)()>(parser);
    slot.apply = apply;
    return slot;
}

template <class Record>
Record Parse(const Slot& slot, const PackValue& value)
{
    return reinterpret_cast<Record (*)(const PackValue&)>(slot.parser)(value);
}

void ForEach(const Slot& slot, const PackValue& list, void (*apply)(const Slot&, const PackValue&));

} // namespace detail

// A position with a parser of its own.
template <class Field, class Record>
Slot By(Field& field, Record (*parser)(const PackValue&))
{
    return detail::Custom(field, parser, [](const Slot& slot, const PackValue& value) {
        *static_cast<Field*>(slot.field) = detail::Parse<Record>(slot, value);
    });
}

// A list whose elements have a parser of their own. They are added to what the list holds.
template <class Record>
Slot Each(std::vector<Record>& list, Record (*parser)(const PackValue&))
{
    return detail::Custom(list, parser, [](const Slot& slot, const PackValue& elements) {
        detail::ForEach(slot, elements, [](const Slot& slot, const PackValue& element) {
            static_cast<std::vector<Record>*>(slot.field)->push_back(detail::Parse<Record>(slot, element));
        });
    });
}

// The same for an array that is the list itself.
template <class Record>
void ReadEach(const PackValue& elements, std::vector<Record>& list, Record (*parser)(const PackValue&))
{
    const Slot slot = Each(list, parser);
    slot.apply(slot, elements);
}

// The parser of a list whose elements are bare ids, each to become a record of that one field.
template <class Record>
std::shared_ptr<Record> FromId(const PackValue& id)
{
    return std::make_shared<Record>(Record{id.Int()});
}

// The element that a number counted from 1 names. Raises if there is none.
template <class Element, size_t count>
Element& Numbered(std::array<Element, count>& array, int number)
{
    if (number < 1 || static_cast<size_t>(number) > count)
        Raise("A number outside 1 to {}", count);
    return array[number - 1];
}

void WriteValue(PackWriter& writer, const void* field, const ValueType& type);
Bytes PackRecord(const void* record, const TypeInfo& fields, BodyShape shape);

// Builds a body that is not simply a request's fields in order.
class Body {
public:
    template <class... Fields>
    Body& Add(const Fields&... fields)
    {
        (WriteValue(values, &fields, ValueTypeOf<Fields>()), ...);
        count += sizeof...(fields);
        return *this;
    }

    // One position for each element.
    template <class List>
    Body& Spread(const List& list)
    {
        for (const auto& element : list)
            Add(element);
        return *this;
    }

    Body& Nest(Body& nested);
    Bytes Pack();

private:
    PackWriter values;
    size_t count = 0;
};

} // namespace game::Wire
