/*
 * Parses XML, refuses what is not fit to read, and turns offsets into file and line for messages.
 */
#include "engine/scene/XmlFile.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr int MAX_DEPTH = 64;

// The root has depth 1. Text inside an element is a node too and counts as a level, so an element
// at depth 64 may stand empty but not hold text.
bool IsTooDeep(pugi::xml_node node, int depth)
{
    return depth > MAX_DEPTH
        || std::any_of(node.begin(), node.end(), [&](pugi::xml_node child) { return IsTooDeep(child, depth + 1); });
}

std::string ChainOf(pugi::xml_node node)
{
    const std::string own = node.attribute("name").as_string(node.name());
    return node.parent().type() == pugi::node_element ? ChainOf(node.parent()) + "/" + own : own;
}

} // namespace

// The text is kept after parsing, because Where counts its line breaks.
XmlFile::XmlFile(std::string fileName, std::string xml) : name(std::move(fileName)), text(std::move(xml))
{
    const pugi::xml_parse_result result =
        document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result)
        Raise("{}: {}", Where(result.offset), result.description());
    if (Root().next_sibling())
        Raise("{}: a second root", Where(Root().next_sibling().offset_debug()));
    if (IsTooDeep(Root(), 1))
        Raise("{}: nested deeper than {}", name, MAX_DEPTH);
}

std::string XmlFile::Where(ptrdiff_t offset) const
{
    const auto end = text.begin() + std::clamp<ptrdiff_t>(offset, 0, std::ssize(text));
    return fmt::format("{}:{}", name, 1 + std::count(text.begin(), end, '\n'));
}

void XmlElement::Complain(std::string_view problem) const
{
    Log::Error("{}: {}: {}", file->Where(node.offset_debug()), ChainOf(node), problem);
}

} // namespace engine
