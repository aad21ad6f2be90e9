// Builds one template's dormant tree. A template that it uses (`from`) is applied to the same object first and then
// overridden, so links and handlers are looked up only once, in the finished tree.
#pragma once

#include "engine/scene/BoxAttributes.h"
#include "engine/scene/MemberReader.h"
#include "engine/scene/Object.h"

namespace engine {

class TemplateBuilder final : MemberReader {
public:
    using MemberReader::MemberReader;

    void Build(const XmlFile& file, Object& root);

private:
    // `level` counts the uses between an element and the template being built, whose own elements have 0.
    struct ObjectNote {
        Object* object;
        int level, depth;
        BoxAttributes box;
        size_t place = 0, lastPlaceBelow = 0; // in the finished tree, depth first
    };
    struct Mention {
        Component* component;
        const TypeInfo* type;
        XmlElement element;
        int level;
    };
    // A member that holds links or handlers somewhere inside: it is read when the tree stands.
    struct Postponed {
        Mention by;
        const Field* field;
        std::optional<std::string> text; // without one, `by.element` is an entry
    };

    void ApplyElement(Object& object, const XmlElement& element, int level, int copyNumber);
    void ApplyUsedTemplate(Object& object, const XmlElement& element, int level);
    bool ApplyObjectAttribute(Object& object, std::string_view name, std::string_view value, const XmlElement& element);
    void ApplyMember(const Mention& mention, std::string_view name, std::string_view value);
    void ApplyEntry(const Mention& mention, const XmlElement& entry);
    void ApplyExtraComponent(Object& object, const XmlElement& element, int level);
    void ApplyChild(Object& parent, size_t inherited, const XmlElement& element, int level);
    Mention MentionComponent(Object& object, const XmlElement& element, int level);
    Object& Note(Object& object, int level);

    void ReadPostponed();
    void ListByName(Object& object);
    void LinkByName(const Mention& mention, const Field& field);
    void ReadReference(void* value, const ValueType& type, std::string_view text, const XmlElement& element) override;
    void ReadLinks(void* list, const ValueType& type, std::string_view text, const XmlElement& element);
    void ReadLink(void* link, const ValueType& type, std::string_view path, const XmlElement& element);
    void ReadHandler(void* event, std::string_view text, const XmlElement& element);
    Object* FindLinked(std::string_view path);
    Object* FindNamed(const Object& below, std::string_view name, int level) const;
    void Place(const ObjectNote& note);

    std::deque<ObjectNote> objects;
    std::vector<Mention> components; // each one's outermost mention
    std::vector<Postponed> postponed;
    std::vector<std::tuple<Object*, std::string_view, XmlElement>> moves; // each goes before the sibling named
    std::unordered_map<std::string_view, std::vector<Object*>> namesakes; // by the name without its first letter
    size_t objectsListed = 0;
    const Mention* reading = nullptr;
    int elementsApplied = 0;
};

} // namespace engine
