// A parsed XML file that can say where an element stands. Only the template reader's own files include this.
#pragma once

#include <pugixml.hpp>

#include <string>

namespace engine {

class XmlFile {
public:
    // Raises, with the line, unless `text` is XML with one root and a sane depth.
    XmlFile(std::string name, std::string text);

    pugi::xml_node Root() const { return document.document_element(); }
    std::string Where(ptrdiff_t offset) const;

private:
    std::string name, text;
    pugi::xml_document document;
};

struct XmlElement {
    const XmlFile* file;
    pugi::xml_node node;

    XmlElement Child(pugi::xml_node child) const { return {file, child}; }
    // Logs "file:line: Parent/Child: problem".
    void Complain(std::string_view problem) const;
};

} // namespace engine
