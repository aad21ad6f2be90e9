/*
 * Reads MessagePack bodies into fields and writes fields as bodies, led by type descriptions.
 * `Read` follows a list of slots and `ReadRecord` a record's described fields; plain values go
 * through `ReadValue`, which picks by kind and comes back to itself through records and lists.
 * `WriteValue` is its counterpart for `PackRecord`. A failed read leaves the earlier fields
 * filled, so the caller has to drop the target.
 */
#include "game/net/messages/base/Wire.h"

namespace game::Wire {
namespace {

using Rule = Slot::Rule;

// Runs `read`, which counts `position` up as it goes, and adds that position to whatever it raises.
template <class Read>
void Locate(Read read)
{
    // Declared outside the `try` so that the handler sees how far `read` came; `read` must count
    // up only after a position is done.
    size_t position = 0;
    try {
        read(position);
    } catch (const Error& cause) {
        throw Unreadable(position, cause);
    }
}

void ReadInteger(int64_t number, void* field, const ValueType& type)
{
    if (!SetInteger(field, type, number))
        Raise("A number too large for its field");
}

void ReadElements(const PackValue& array, size_t count, void* field, const ValueType& type)
{
    Locate([&](size_t& position) {
        for (; position < count; position++)
            ReadValue(array[position], type.at(field, position), type.element());
    });
}

// Grows with what could be read, since an element can be far larger than the byte that announces it.
void ReadList(std::span<const PackValue> elements, void* list, const ValueType& type)
{
    // Drops old elements first, so reading into a used list replaces its content.
    type.resize(list, 0);
    Locate([&](size_t& position) {
        for (; position < elements.size(); position++) {
            type.resize(list, position + 1);
            ReadValue(elements[position], type.at(list, position), type.element());
        }
    });
}

void ReadNarrow(const PackValue& value, const Slot& slot)
{
    const int64_t number = value.Long();
    // The lower bound lies one further from zero: a limit of 32767 allows -32768 to 32767.
    if (number > slot.limit || number < -slot.limit - 1)
        Raise("A number too large for its position");
    ReadInteger(number, slot.field, *slot.type);
}

void ReadPartial(const PackValue& value, const Slot& slot)
{
    // The field's length is fixed, so a longer list is refused; a shorter one leaves the last
    // elements as they were.
    const size_t room = slot.type->count(slot.field);
    if (value.Size() > room)
        Raise("A list of more than {} elements", room);
    ReadElements(value, value.Size(), slot.field, *slot.type);
}

void ReadIfAny(const PackValue& value, const Slot& slot)
{
    // An empty array means that the block is absent, and the nested fields keep their values.
    // `field` is null when the caller did not ask for the flag.
    const bool isThere = value.Size() > 0;
    if (slot.field)
        *static_cast<bool*>(slot.field) = isThere;
    if (isThere)
        Read(value, slot.nested);
}

void ReadPosition(const PackValue& value, const Slot& slot)
{
    // `Optional` and `Stop` read like plain values and take the default branch; `ReadSlot` handles
    // `Rest` and `Spread` without coming here.
    switch (slot.rule) {
    case Rule::Skip: return;
    case Rule::Nested: return Read(value, slot.nested);
    case Rule::NestedOrEmpty: return ReadIfAny(value, slot);
    case Rule::Narrow: return ReadNarrow(value, slot);
    case Rule::Partial: return ReadPartial(value, slot);
    case Rule::Custom: return slot.apply(slot, value);
    default: return ReadValue(value, slot.field, *slot.type);
    }
}

// Answers whether the array goes on.
bool ReadSlot(const PackValue& array, size_t& position, const Slot& slot)
{
    // `position` stays at the end, so the slots that follow must be able to do without a value
    // too.
    if (slot.rule == Rule::Optional && position >= array.Size())
        return true;
    if (slot.rule == Rule::Rest) {
        ReadList(array.Items().subspan(position), slot.field, *slot.type);
        return false;
    }
    // The elements take positions of the outer array itself: a row of 3 at position 1 takes 1 to
    // 3, and the next slot starts at 4.
    if (slot.rule == Rule::Spread) {
        for (size_t index = 0; index < slot.type->count(slot.field); index++, position++)
            ReadValue(array[position], slot.type->at(slot.field, index), slot.type->element());
        return true;
    }
    ReadPosition(array[position], slot);
    position++;
    // `stopsAtLimit` chooses whether equality ends the array or lets it go on. With limit 0 and
    // `stopsAtLimit` false, 0 goes on and 3 stops; with it true, 0 stops and 3 goes on.
    return slot.rule != Rule::Stop || (GetInteger(slot.field, *slot.type) == slot.limit) != slot.stopsAtLimit;
}

void WriteRecord(PackWriter& writer, const void* record, const TypeInfo& fields)
{
    writer.Array(fields.fields.size());
    for (const Field& field : fields.fields)
        WriteValue(writer, field.In(record), *field.type);
}

void WriteList(PackWriter& writer, const void* list, const ValueType& type)
{
    const size_t count = type.count(list);
    writer.Array(count);
    for (size_t index = 0; index < count; index++)
        WriteValue(writer, type.At(list, index), type.element());
}

} // namespace

// An inner error already begins with its own position, so only the innermost adds the colon: a bad
// element 2 inside position 5 reads "[5][2]: cause".
Unreadable::Unreadable(size_t position, const std::exception& cause)
    : Error(fmt::format("[{}]{}{}", position, dynamic_cast<const Unreadable*>(&cause) ? "" : ": ", cause.what())),
      position(position)
{
}

void Read(const PackValue& array, std::initializer_list<Slot> slots)
{
    // Fields of slots after an early end keep their values. Positions beyond the last slot are
    // ignored.
    Locate([&](size_t& position) {
        for (const Slot& slot : slots) {
            if (!ReadSlot(array, position, slot))
                return;
        }
    });
}

void ReadValue(const PackValue& value, void* field, const ValueType& type)
{
    switch (type.kind) {
    case Kind::Bool: *static_cast<bool*>(field) = value.Bool(); return;
    case Kind::Integer:
    case Kind::Enum: return ReadInteger(value.Long(), field, type);
    case Kind::Float: *static_cast<float*>(field) = value.Float(); return;
    case Kind::Double: *static_cast<double*>(field) = value.Double(); return;
    case Kind::Text: *static_cast<std::string*>(field) = value.IsNil() ? "" : value.Text(); return;
    case Kind::Bytes: *static_cast<Bytes*>(field) = ToBytes(AsText(value.Binary())); return;
    case Kind::Record: return ReadRecord(value, field, type.record(), BodyShape::Positions);
    case Kind::List: return ReadList(value.Items(), field, type);
    case Kind::Array: return ReadElements(value, type.count(field), field, type);
    // The element must exist before `at` can point to it.
    case Kind::Maybe: type.resize(field, 1); return ReadValue(value, type.at(field, 0), type.element());
    default: Raise("A field of a kind that no body carries");
    }
}

void ReadRecord(const PackValue& array, void* record, const TypeInfo& fields, BodyShape shape)
{
    if (shape == BodyShape::List)
        return ReadValue(array, fields.fields.front().In(record), *fields.fields.front().type);

    Locate([&](size_t& position) {
        for (; position < fields.fields.size(); position++) {
            const Field& field = fields.fields[position];
            ReadValue(array[position], field.In(record), *field.type);
            // Tested once field 0 is read, which must be an integer or enum. For
            // `AccountKeyReply`, [3] ends here with an empty key, while a first 0 goes on to read
            // the key.
            if (position == 0 && shape == BodyShape::StopsAtRefusal && GetInteger(field.In(record), *field.type) != 0)
                return;
        }
    });
}

Slot Skip()
{
    return Slot(Rule::Skip);
}

Slot IfAny(std::initializer_list<Slot> nested)
{
    Slot slot(Rule::NestedOrEmpty);
    // Copies the list but not its slots, so the result has to be used within the caller's same
    // full expression.
    slot.nested = nested;
    return slot;
}

Slot IfAny(bool& isThere, std::initializer_list<Slot> nested)
{
    Slot slot = IfAny(nested);
    slot.field = &isThere;
    return slot;
}

void detail::ForEach(const Slot& slot, const PackValue& list, void (*apply)(const Slot&, const PackValue&))
{
    const std::span<const PackValue> elements = list.Items();
    Locate([&](size_t& position) {
        for (; position < elements.size(); position++)
            apply(slot, elements[position]);
    });
}

void WriteValue(PackWriter& writer, const void* field, const ValueType& type)
{
    switch (type.kind) {
    case Kind::Bool: return writer.Bool(*static_cast<const bool*>(field));
    case Kind::Integer:
    case Kind::Enum: return writer.Integer(GetInteger(field, type));
    case Kind::Float: return writer.Float(*static_cast<const float*>(field));
    case Kind::Double: return writer.Double(*static_cast<const double*>(field));
    case Kind::Text: return writer.Text(*static_cast<const std::string*>(field));
    case Kind::Bytes: return writer.Binary(*static_cast<const Bytes*>(field));
    case Kind::Record: return WriteRecord(writer, field, type.record());
    case Kind::List:
    case Kind::Array: return WriteList(writer, field, type);
    // An empty value still takes its position, as nil, so later fields do not shift.
    case Kind::Maybe: return type.count(field) ? WriteValue(writer, type.At(field, 0), type.element()) : writer.Nil();
    default: Raise("A field of a kind that no body carries");
    }
}

Bytes PackRecord(const void* record, const TypeInfo& fields, BodyShape shape)
{
    PackWriter writer;
    // A `List` message holding 1 and 2 is packed as [1, 2], not [[1, 2]]. `StopsAtRefusal` makes
    // no difference in writing.
    if (shape == BodyShape::List)
        WriteValue(writer, fields.fields.front().In(record), *fields.fields.front().type);
    else
        WriteRecord(writer, record, fields);
    return writer.Take();
}

Body& Body::Nest(Body& nested)
{
    // The nested body counts as one position, however many it holds.
    values.Packed(nested.Pack());
    count++;
    return *this;
}

Bytes Body::Pack()
{
    // An array's header comes first and needs the final count, so the values are gathered in a
    // writer of their own and put behind it here.
    PackWriter writer;
    writer.Array(std::exchange(count, 0));
    writer.Packed(values.Take());
    return writer.Take();
}

} // namespace game::Wire
