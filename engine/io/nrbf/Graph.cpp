/*
 * Reads a whole stream into Nodes. The constructor loops over the top-level records: ReadNode
 * takes one, ReadObject picks its form, and ReadMembers and ReadElements come back to ReadNode for
 * what lies inside. Finished objects are filed by id in `objects`, while references stay ids until
 * Resolve looks them up, so an object can be named before it is read. Names and data are views
 * into the stream, which has to outlive the graph.
 */
#include "engine/io/nrbf/Graph.h"

namespace engine::nrbf {
namespace {

// A value takes a byte at least and is paid for twice, when read and when stored. Only nulls come cheaper.
constexpr size_t VALUES_PER_BYTE = 4;
// For 100 bytes the budget is 400 + 16384 values, so a short stream may still hold an array mostly
// of nulls.
constexpr size_t SPARE_VALUES = 1 << 14;

[[noreturn]] void Damaged(std::string_view reason)
{
    Raise("MS-NRBF: {}", reason);
}

} // namespace

size_t SizeOf(Primitive primitive)
{
    // The stream can deliver any byte as a Primitive, and this is where one without a fixed size
    // here raises.
    switch (primitive) {
        using enum Primitive;
    case Bool:
    case Byte:
    case SignedByte: return 1;
    case Int16:
    case UInt16: return 2;
    case Int32:
    case UInt32:
    case Float: return 4;
    case Int64:
    case UInt64:
    case Double:
    case TimeSpan:
    case DateTime: return 8;
    default: Damaged("an unknown primitive");
    }
}

template <class T>
T Graph::Read()
{
    T value;
    // Copied because a value may lie at any address. The bytes keep their order, so the machine
    // has to be little-endian like the format.
    std::memcpy(&value, Take(sizeof value).data(), sizeof value);
    return value;
}

Graph::Graph(ByteView stream) : rest(stream), budget(stream.size() * VALUES_PER_BYTE + SPARE_VALUES)
{
    if (Read<Record>() != Record::Header)
        Damaged("no header");
    root = {.form = Node::Form::Reference, .target = Read<int32_t>()};
    Read<int32_t>(); // the id of the headers, which only remote calls have
    if (Read<int32_t>() != 1 || Read<int32_t>() != 0)
        Damaged("an unknown version");
    for (Record tag = ReadTag(); tag != Record::End; tag = ReadTag())
        ReadNode(tag, 0);
}

const Node& Graph::Resolve(const Node& node) const
{
    if (node.form != Node::Form::Reference)
        return node;
    // One step is enough: ReadObject returns no references, so `objects` holds none.
    const auto found = objects.find(node.target);
    if (found == objects.end())
        Damaged("a reference to nothing");
    return found->second;
}

void Graph::Spend(size_t values)
{
    if (values > budget)
        Damaged("more values than the stream can hold");
    budget -= values;
}

ByteView Graph::Take(size_t count)
{
    if (count > rest.size())
        Damaged("cut short");
    return std::exchange(rest, rest.subspan(count)).first(count);
}

size_t Graph::ReadCount()
{
    const auto count = Read<int32_t>();
    if (count < 0)
        Damaged("a negative count");
    return count;
}

std::string_view Graph::ReadText()
{
    size_t length = 0;
    // Seven bits a byte, lowest first, and a set top bit means that more follow: 0xAC 0x02 is 44 +
    // (2 << 7) = 300. Five bytes are the limit.
    for (int shift = 0; shift < 32; shift += 7) {
        const auto byte = Read<uint8_t>();
        length |= static_cast<size_t>(byte & 0x7F) << shift;
        if (byte < 0x80)
            return AsText(Take(length));
    }
    Damaged("a text without a length");
}

// A library may be announced in front of any record. We have no use for its name.
Record Graph::ReadTag()
{
    Record tag;
    while ((tag = Read<Record>()) == Record::Library) {
        Read<int32_t>();
        ReadText();
    }
    return tag;
}

SlotType Graph::ReadSlotDetails(Slot slot)
{
    if (slot > Slot::PrimitiveArray)
        Damaged("an unknown type of member");
    if (slot == Slot::Primitive || slot == Slot::PrimitiveArray)
        return {slot, Read<Primitive>()};
    if (slot == Slot::SystemClass || slot == Slot::Class)
        ReadText();
    if (slot == Slot::Class)
        Read<int32_t>();
    return {slot};
}

Node Graph::ReadNode(Record tag, int depth)
{
    // Nulls and typed primitives carry no id, so they have to return before one is read.
    if (tag == Record::Null)
        return {};
    if (tag == Record::TypedPrimitive)
        return ReadPrimitive(Read<Primitive>());
    const auto id = Read<int32_t>();
    if (tag == Record::Reference)
        return {.form = Node::Form::Reference, .target = id};
    if (depth >= MAX_DEPTH)
        Damaged("nested too deeply");
    const Node node = ReadObject(tag, id, depth + 1);
    if (!objects.emplace(id, node).second)
        Damaged("an id is used twice");
    return node;
}

Node Graph::ReadObject(Record tag, int32_t id, int depth)
{
    switch (tag) {
    case Record::Text: return {.form = Node::Form::Text, .data = AsBytes(ReadText())};
    case Record::Class:
    case Record::SystemClass: return ReadMembers(ReadLayout(id, tag == Record::Class), depth);
    case Record::ClassWithId:
        if (const auto layout = layouts.find(Read<int32_t>()); layout != layouts.end())
            return ReadMembers(layout->second, depth);
        Damaged("an object of an unknown class");
    case Record::Array: return ReadGeneralArray(depth);
    case Record::ObjectArray:
    case Record::TextArray: return ReadElements(ReadCount(), {}, depth);
    case Record::PrimitiveArray: {
        // Read in a statement of its own, because the order of function arguments is not fixed and
        // the count comes first in the stream.
        const size_t count = ReadCount();
        return ReadElements(count, ReadSlotDetails(Slot::Primitive), depth);
    }
    default: Damaged("an unknown record");
    }
}

Node Graph::ReadPrimitive(Primitive primitive)
{
    return {.form = Node::Form::Primitive, .primitive = primitive, .data = Take(SizeOf(primitive))};
}

const ClassLayout& Graph::ReadLayout(int32_t id, bool inLibrary)
{
    ClassLayout layout{.name = ReadText()};
    const size_t count = ReadCount();
    while (layout.memberNames.size() < count)
        layout.memberNames.push_back(ReadText());
    // The type bytes of all members come first and their details after, so Take has to move past
    // the bytes before ReadSlotDetails runs.
    for (uint8_t slot : Take(count))
        layout.memberTypes.push_back(ReadSlotDetails(static_cast<Slot>(slot)));
    if (inLibrary)
        Read<int32_t>();
    // Filed before the members are read, so an object can contain others of its own class through
    // ClassWithId.
    return layouts.emplace(id, std::move(layout)).first->second;
}

Node Graph::ReadMembers(const ClassLayout& layout, int depth)
{
    // Paid before memory is reserved: a ClassWithId record names no members itself, yet asks for
    // as many as its class has.
    Spend(layout.memberTypes.size());
    // Nested objects add to `lists` while this reference is in use, so `lists` has to keep its
    // elements in place as it grows.
    std::vector<Node>& members = lists.emplace_back();
    members.reserve(layout.memberTypes.size());
    for (const SlotType& type : layout.memberTypes)
        members.push_back(type.slot == Slot::Primitive ? ReadPrimitive(type.primitive) : ReadNode(ReadTag(), depth));
    return {.form = Node::Form::Class, .layout = &layout, .children = members};
}

Node Graph::ReadGeneralArray(int depth)
{
    // Neither accepted shape is followed by lower bounds, and with one dimension there is a single
    // length to read.
    if (Read<ArrayShape>() > ArrayShape::Jagged || Read<int32_t>() != 1)
        Damaged("an array of several dimensions");
    const size_t count = ReadCount();
    return ReadElements(count, ReadSlotDetails(Read<Slot>()), depth);
}

Node Graph::ReadElements(size_t count, SlotType type, int depth)
{
    // One view covers all the values and no nodes are made for them, so nothing is spent.
    if (type.slot == Slot::Primitive)
        return {.form = Node::Form::Array, .primitive = type.primitive, .data = Take(count * SizeOf(type.primitive))};
    Spend(count);
    std::vector<Node>& elements = lists.emplace_back();
    while (elements.size() < count) {
        const Record tag = ReadTag();
        if (tag != Record::FewNulls && tag != Record::ManyNulls) {
            elements.push_back(ReadNode(tag, depth));
            continue;
        }
        const size_t nulls = tag == Record::FewNulls ? Read<uint8_t>() : ReadCount();
        // Compared with the room left, which cannot wrap around: with 5 elements announced and 2
        // read, a run of 3 fits and one of 4 raises.
        if (nulls > count - elements.size())
            Damaged("nulls past the end of an array");
        elements.resize(elements.size() + nulls);
    }
    return {.form = Node::Form::Array, .children = elements};
}

} // namespace engine::nrbf
