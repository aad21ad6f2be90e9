/*
 * Writes a value as an MS-NRBF stream, led by its ValueType. Numbers, enumerators and texts go
 * inline into the object that holds them, while records, arrays and bytes leave a reference there
 * and join a queue, which Write empties object by object. One counter hands out the ids. The queue
 * keeps pointers to values and types, so both must stay unchanged in place until the call returns.
 */
#include "engine/io/Nrbf.h"

#include "engine/io/nrbf/Tags.h"

namespace engine::nrbf {
namespace {

constexpr int32_t ROOT_ID = 1;
// Ids 1 and 2 are taken from the start, so the first member that needs an id gets 3.
constexpr int32_t LIBRARY_ID = 2;
constexpr std::string_view LIBRARY_NAME = "Tandem";

const ValueType& WithoutMaybe(const ValueType& type)
{
    return type.kind == Kind::Maybe ? WithoutMaybe(type.element()) : type;
}

bool IsList(const ValueType& type)
{
    return type.kind == Kind::List || type.kind == Kind::Array;
}

// PrimitiveOf also answers for an enumeration, with the number beneath it, but that is written as
// a class and so must not pass here.
bool IsPrimitive(const ValueType& type)
{
    return type.kind != Kind::Enum && PrimitiveOf(type) != Primitive::None;
}

// Bytes are treated as a list of uint8_t without asking their type for an element.
const ValueType& ElementOf(const ValueType& list)
{
    return list.kind == Kind::Bytes ? ValueTypeOf<uint8_t>() : list.element();
}

// Empty for what is no class and no array of one.
std::string ClassName(const ValueType& declared)
{
    // Maybe is dropped at each level and each list adds a pair of brackets: a list of lists of
    // Item gives "Item[][]", a list of numbers nothing.
    const ValueType& type = WithoutMaybe(declared);
    if (type.kind == Kind::Record)
        return std::string(type.record().name);
    if (type.kind == Kind::Enum)
        return std::string(type.names ? type.names().name : "Enum");
    const std::string element = IsList(type) ? ClassName(type.element()) : "";
    return element.empty() ? "" : element + "[]";
}

Slot SlotOf(const ValueType& declared)
{
    // Asked before Maybe is dropped: an integer is a Primitive slot, but a Maybe of one ends as
    // Object, because its place may hold a null. PutMaybe then writes the primitive's type next to
    // the value.
    if (IsPrimitive(declared))
        return Slot::Primitive;
    const ValueType& type = WithoutMaybe(declared);
    if (type.kind == Kind::Text)
        return Slot::Text;
    if (!ClassName(type).empty())
        return Slot::Class;
    if (type.kind != Kind::Bytes && !IsList(type))
        return Slot::Object;
    if (IsPrimitive(ElementOf(type)))
        return Slot::PrimitiveArray;
    // The element keeps its Maybe here, so a list of optional texts becomes an ObjectArray.
    return ElementOf(type).kind == Kind::Text ? Slot::TextArray : Slot::ObjectArray;
}

// Records and arrays are written one after the other, and refer to each other by id.
class Writer {
public:
    Bytes Write(const void* root, const ValueType& type)
    {
        constexpr int32_t NO_HEADERS = -1, MAJOR_VERSION = 1, MINOR_VERSION = 0;
        Put(Record::Header, ROOT_ID, NO_HEADERS, MAJOR_VERSION, MINOR_VERSION);
        Put(Record::Library, LIBRARY_ID);
        PutText(LIBRARY_NAME);
        // The front is removed only after it is written; what it refers to queues up behind it.
        for (waiting.push_back({ROOT_ID, root, &type}); !waiting.empty(); waiting.pop_front())
            PutObject(waiting.front());
        Put(Record::End);
        // Gives the buffer away, so a Writer serves for one stream.
        return std::move(bytes);
    }

private:
    struct Object {
        int32_t id;
        const void* value;
        const ValueType* type;
    };

    void PutRaw(const void* data, size_t size)
    {
        const auto* first = static_cast<const uint8_t*>(data);
        bytes.insert(bytes.end(), first, first + size);
    }

    // Each argument takes as many bytes as its type has, in the order given, with no padding. The
    // types are thus part of the format: a Record and an int32_t make 5 bytes, and a size_t would
    // break the stream.
    void Put(auto... numbers) { (PutRaw(&numbers, sizeof numbers), ...); }

    void PutText(std::string_view text)
    {
        // The length in bytes goes first, seven bits at a time from the lowest, with the top bit
        // set while more follow: 300 becomes AC 02.
        size_t length = text.size();
        for (; length >= 0x80; length >>= 7)
            Put(static_cast<uint8_t>(length | 0x80));
        Put(static_cast<uint8_t>(length));
        PutRaw(text.data(), text.size());
    }

    void PutSlotDetails(const ValueType& type)
    {
        // The remaining slots say all there is to say and add nothing.
        const Slot slot = SlotOf(type);
        if (slot == Slot::Primitive) {
            Put(PrimitiveOf(type));
        } else if (slot == Slot::PrimitiveArray) {
            Put(PrimitiveOf(ElementOf(WithoutMaybe(type))));
        } else if (slot == Slot::Class) {
            PutText(ClassName(type));
            Put(LIBRARY_ID);
        }
    }

    // A class is spelt out for its first object only. Answers whether this is that one.
    bool BeginClass(int32_t id, const ValueType& type, size_t memberCount)
    {
        // The key is the address of the type, not its name. When this answers true, the caller
        // must go on with the member names, slots, details and library id before any value.
        const auto [first, isNew] = firstOfClass.try_emplace(&type, id);
        if (isNew) {
            Put(Record::Class, id);
            PutText(ClassName(type));
            Put(static_cast<int32_t>(memberCount));
        } else {
            Put(Record::ClassWithId, id, first->second);
        }
        return isNew;
    }

    void PutRecord(const Object& object)
    {
        const std::vector<Field>& fields = object.type->record().fields;
        if (BeginClass(object.id, *object.type, fields.size())) {
            // Three passes, since the format wants all names together, then all slots, then all
            // details. The values must follow in the same order of fields.
            for (const Field& field : fields)
                PutText(field.name);
            for (const Field& field : fields)
                Put(SlotOf(*field.type));
            for (const Field& field : fields)
                PutSlotDetails(*field.type);
            Put(LIBRARY_ID);
        }
        for (const Field& field : fields)
            PutMember(field.In(object.value), *field.type);
    }

    // Nothing refers to an enumerator, which its negative id says.
    void PutEnumerator(const void* value, const ValueType& type)
    {
        // Later enumerators of the type still name this id to share its class: after a first one
        // with -3, the next may be ClassWithId, -4, -3.
        if (BeginClass(-++lastId, type, 1)) {
            PutText(ENUM_MEMBER);
            Put(Slot::Primitive, PrimitiveOf(type), LIBRARY_ID);
        }
        PutRaw(value, type.size);
    }

    void PutArray(const Object& object)
    {
        const ValueType& element = object.type->element();
        const auto count = static_cast<int32_t>(object.type->count(object.value));
        const Slot slot = SlotOf(*object.type);
        if (slot == Slot::PrimitiveArray) {
            Put(Record::PrimitiveArray, object.id, count, PrimitiveOf(element));
        } else if (slot == Slot::Class) {
            constexpr int32_t RANK = 1;
            // For a list of lists of Item the shape is Jagged, and the details below name the
            // element's class, "Item[]".
            const ArrayShape shape = IsList(element) ? ArrayShape::Jagged : ArrayShape::Single;
            Put(Record::Array, object.id, shape, RANK, count, Slot::Class);
            PutSlotDetails(element);
        } else {
            Put(slot == Slot::TextArray ? Record::TextArray : Record::ObjectArray, object.id, count);
        }
        // Primitive elements come out here as bare bytes, since the array's head has given their
        // type; others bring a record of their own.
        for (int32_t index = 0; index < count; ++index)
            PutMember(object.type->At(object.value, index), element);
    }

    void PutObject(Object object)
    {
        if (object.type->kind == Kind::Record)
            return PutRecord(object);
        if (IsList(*object.type))
            return PutArray(object);
        // PutMember queues whatever it can't write inline, so unsupported kinds end up here, as
        // does a root that is a bare number or text.
        if (object.type->kind != Kind::Bytes)
            Raise("MS-NRBF: a member of this type cannot be stored");
        const Bytes& content = *static_cast<const Bytes*>(object.value);
        Put(Record::PrimitiveArray, object.id, static_cast<int32_t>(content.size()), Primitive::Byte);
        PutRaw(content.data(), content.size());
    }

    void PutMaybe(const void* value, const ValueType& type)
    {
        if (type.count(value) == 0)
            return Put(Record::Null);
        // The slot of an optional primitive is only Object, so the type has to stand before the
        // value. Other values begin with a record that tells what they are.
        if (IsPrimitive(type.element()))
            Put(Record::TypedPrimitive, PrimitiveOf(type.element()));
        PutMember(type.At(value, 0), type.element());
    }

    void PutMember(const void* value, const ValueType& type)
    {
        if (IsPrimitive(type)) {
            PutRaw(value, type.size);
        } else if (type.kind == Kind::Enum) {
            PutEnumerator(value, type);
        } else if (type.kind == Kind::Maybe) {
            PutMaybe(value, type);
        } else if (type.kind == Kind::Text) {
            Put(Record::Text, ++lastId);
            PutText(*static_cast<const std::string*>(value));
        } else {
            // Each use gets a new id, so a value is never shared between two references. Queueing
            // it instead of writing it here keeps its record out of the middle of this one.
            Put(Record::Reference, ++lastId);
            waiting.push_back({lastId, value, &type});
        }
    }

    Bytes bytes;
    int32_t lastId = LIBRARY_ID;
    std::deque<Object> waiting;
    std::unordered_map<const ValueType*, int32_t> firstOfClass;
};

} // namespace
} // namespace engine::nrbf

engine::Bytes engine::WriteNrbf(const void* record, const ValueType& type)
{
    return nrbf::Writer().Write(record, type);
}
