/*
 * Fills a value in memory from an MS-NRBF stream, led by the type the caller expects; names in the
 * stream are only compared with it. Graph takes the stream apart, then Filler goes down the type
 * and the nodes side by side, with Fill calling itself through FillRecord and FillList until it
 * reaches plain values. A mismatch raises. Nodes point into the stream, so its bytes must outlive
 * the filling.
 */
#include "engine/io/Nrbf.h"

#include "engine/io/nrbf/Graph.h"

namespace engine::nrbf {
namespace {

using Form = Node::Form;

void Expect(bool holds)
{
    if (!holds)
        Raise("MS-NRBF: not the record that was expected");
}

// "Outer+Inner" and "Space.Inner" are both the class Inner.
std::string_view OwnName(std::string_view name)
{
    // Without a separator the search gives npos, and npos + 1 wraps to 0, so the whole name is
    // kept.
    return name.substr(name.find_last_of("+.:") + 1);
}

void FillPrimitive(const Node& node, void* value, const ValueType& type)
{
    Expect(node.form == Form::Primitive && node.primitive == PrimitiveOf(type));
    // Each byte but 0 counts as true; copied as it is, a 2 would be no valid bool.
    if (type.kind == Kind::Bool)
        *static_cast<bool*>(value) = node.data[0] != 0;
    else
        std::memcpy(value, node.data.data(), type.size);
}

// Walks the expected type and takes each of its values from the graph.
class Filler {
public:
    explicit Filler(Graph& graph) : graph(graph) {}

    void Fill(const Node& link, void* value, const ValueType& type, int depth)
    {
        const Node& node = graph.Resolve(link);
        // A reference can lead back to an object that encloses it. Where the type contains itself
        // too, this ends the walk.
        Expect(depth < Graph::MAX_DEPTH);
        graph.Spend(1);
        switch (type.kind) {
        case Kind::Maybe:
            type.resize(value, node.form == Form::Null ? 0 : 1);
            if (node.form != Form::Null)
                Fill(node, type.at(value, 0), type.element(), depth + 1);
            break;
        case Kind::Text:
            Expect(node.form == Form::Text || node.form == Form::Null);
            graph.Spend(node.data.size());
            *static_cast<std::string*>(value) = AsText(node.data);
            break;
        case Kind::Bytes:
            Expect(node.form == Form::Array && node.primitive == Primitive::Byte);
            graph.Spend(node.data.size());
            static_cast<Bytes*>(value)->assign(node.data.begin(), node.data.end());
            break;
        case Kind::Enum:
            Expect(node.form == Form::Class && node.children.size() == 1 && node.layout->memberNames[0] == ENUM_MEMBER);
            FillPrimitive(node.children[0], value, type);
            break;
        case Kind::Record: FillRecord(node, value, type.record(), depth); break;
        case Kind::List:
        case Kind::Array: FillList(node, value, type, depth); break;
        default: FillPrimitive(node, value, type);
        }
    }

private:
    void FillRecord(const Node& node, void* record, const TypeInfo& info, int depth)
    {
        // Only the last part of the name has to agree, so the namespace may differ.
        Expect(node.form == Form::Class && OwnName(node.layout->name) == OwnName(info.name));
        Expect(node.children.size() == info.fields.size());
        const auto& names = node.layout->memberNames;
        for (size_t index = 0; index < info.fields.size(); ++index) {
            const Field& field = info.fields[index];
            // Members may come in another order: with fields A, B and names B, A, index 0 finds A
            // at place 1. A name that is missing gives names.size() and raises.
            const size_t place =
                names[index] == field.name ? index : std::ranges::find(names, field.name) - names.begin();
            Expect(place < names.size());
            Fill(node.children[place], field.In(record), *field.type, depth + 1);
        }
    }

    void FillList(const Node& node, void* list, const ValueType& type, int depth)
    {
        Expect(node.form == Form::Array);
        // Numbers lie packed in `data`, so 12 bytes of Int32 are 3 elements. Width 0 marks an
        // array whose elements are children.
        const size_t width = node.primitive == Primitive::None ? 0 : SizeOf(node.primitive);
        const size_t count = width > 0 ? node.data.size() / width : node.children.size();
        graph.Spend(count);
        // A type without `resize` has a fixed length, which the stream must match exactly.
        if (!type.resize)
            Expect(type.count(list) == count);
        for (size_t index = 0; index < count; ++index) {
            // One by one, since an element can be far larger than the null that claims to be one.
            if (type.resize)
                type.resize(list, index + 1);
            const Node packed{Form::Primitive, node.primitive, 0, node.data.subspan(index * width, width)};
            Fill(width > 0 ? packed : node.children[index], type.at(list, index), type.element(), depth + 1);
        }
        // Matters for a count of 0: the loop never ran, and elements the list held before would
        // stay.
        if (type.resize)
            type.resize(list, count);
    }

    Graph& graph;
};

} // namespace
} // namespace engine::nrbf

void engine::ReadNrbf(ByteView bytes, void* record, const ValueType& type)
{
    nrbf::Graph graph(bytes);
    nrbf::Filler(graph).Fill(graph.Root(), record, type, 0);
}
