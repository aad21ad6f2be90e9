// An MS-NRBF stream taken apart into inert nodes, which point into the stream. No name in it makes anything happen.
#pragma once

#include "engine/io/nrbf/Tags.h"

namespace engine::nrbf {

struct SlotType {
    Slot slot = Slot::Object;
    Primitive primitive = Primitive::None;
};

struct ClassLayout {
    std::string_view name;
    std::vector<std::string_view> memberNames;
    std::vector<SlotType> memberTypes;
};

struct Node {
    enum class Form : uint8_t { Null, Reference, Primitive, Text, Class, Array };

    Form form = Form::Null;
    Primitive primitive = Primitive::None; // also of an array of them, which has `data` and no `children`
    int32_t target = 0; // of a reference
    ByteView data;
    const ClassLayout* layout = nullptr;
    std::span<const Node> children; // members or elements
};

class Graph {
public:
    static constexpr int MAX_DEPTH = 64;

    // Raises when the stream is damaged.
    explicit Graph(ByteView stream);
    Graph(const Graph&) = delete;

    const Node& Root() const { return Resolve(root); }
    const Node& Resolve(const Node& node) const; // what a reference stands for, or else the node itself

    // Bounds the work that a small stream can cause with runs of nulls and shared references: raises when it is used
    // up.
    void Spend(size_t values);

private:
    ByteView Take(size_t count);
    template <class T>
    T Read();
    size_t ReadCount();
    std::string_view ReadText();
    Record ReadTag();
    SlotType ReadSlotDetails(Slot slot);

    Node ReadNode(Record tag, int depth);
    Node ReadObject(Record tag, int32_t id, int depth);
    Node ReadPrimitive(Primitive primitive);
    const ClassLayout& ReadLayout(int32_t id, bool inLibrary);
    Node ReadMembers(const ClassLayout& layout, int depth);
    Node ReadGeneralArray(int depth);
    Node ReadElements(size_t count, SlotType type, int depth);

    ByteView rest;
    size_t budget;
    Node root;
    std::unordered_map<int32_t, Node> objects;
    std::map<int32_t, ClassLayout> layouts;
    std::deque<std::vector<Node>> lists;
};

size_t SizeOf(Primitive primitive);

} // namespace engine::nrbf
