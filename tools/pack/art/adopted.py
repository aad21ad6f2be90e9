"""Drawings as other programs save them, made like our own: only so can they be pieces and layers of other pictures."""

import re
import zlib
from xml.etree import ElementTree

SVG = "{http://www.w3.org/2000/svg}"
LINK = "{http://www.w3.org/1999/xlink}href"
SIZE = ("width", "height", "data-density", "data-slice")
SIGNS_OF_OTHERS = re.compile(r"xmlns:|<!DOCTYPE|<style|rgb\(")
NOT_FOR_SHAPES = {"id", "x", "y", "version", "baseProfile", "preserveAspectRatio", "viewBox", *SIZE}


def adopted(svg):
    """What its style sheet and its root element say is said by the shapes, colours read #RRGGBB, and names have a mark,
    as two drawings may use one for two things. One of our own stays as it is."""
    root = ElementTree.fromstring(svg)
    size = {name: root.get(name).removesuffix("px") for name in SIZE if name in root.attrib}
    frame = " ".join(["0 0", *size.values()][:3])
    if (
        not SIGNS_OF_OTHERS.search(svg)
        and root.attrib.keys() <= {"viewBox", *SIZE}
        and root.get("viewBox", frame) == frame
    ):
        return svg

    mark = f"a{zlib.crc32(svg.encode()):x}"
    rules = [rule for sheet in root.iter(f"{SVG}style") for rule in _rules(sheet.text or "")]
    for element in root.iter():
        element[:] = [child for child in element if child.tag.startswith(SVG) and child.tag != f"{SVG}style"]
        _dress(element, rules)
        _rename(element, mark)
    drawing = ElementTree.Element(f"{SVG}svg", size)
    look = {name: value for name, value in root.attrib.items() if name not in NOT_FOR_SHAPES}
    ElementTree.SubElement(drawing, f"{SVG}g", {**look, "transform": _fitting(root)}).extend(root)
    ElementTree.register_namespace("", SVG.strip("{}"))
    return ElementTree.tostring(drawing, encoding="unicode")


def _rules(sheet):
    """The classes and the declarations of each rule."""
    for selectors, declarations in re.findall(r"([^{}]+)\{([^{}]*)\}", re.sub(r"(?s)/\*.*?\*/", "", sheet)):
        names = [name.strip() for name in selectors.split(",")]
        if not all(re.fullmatch(r"\.[\w-]+", name) for name in names):
            raise ValueError(f'its style sheet has "{selectors.strip()}", but may speak of classes alone')
        yield {name[1:] for name in names}, declarations.strip("; \n\t")


def _dress(element, rules):
    classes = set(element.get("class", "").split())
    styles = [declarations for names, declarations in rules if names & classes]
    if styles:
        element.set("style", "; ".join([*styles, element.get("style", "")]))
        element.set("class", " ".join(classes.difference(*(names for names, _ in rules))))


def _rename(element, mark):
    for name, value in list(element.attrib.items()):
        value = re.sub(r"rgb\(([\d.]+%?)[, ]+([\d.]+%?)[, ]+([\d.]+%?)\)", _hexadecimal, value)
        value = re.sub(r"""url\(['"]?#(.*?)['"]?\)""", rf"url(#{mark}\1)", value)
        if name.startswith("{"):
            del element.attrib[name]
        if name == "id":
            value = mark + value
        elif name in (LINK, "href"):
            name, value = "href", re.sub("^#", f"#{mark}", value)
        if not name.startswith("{"):
            element.set(name, value)


def _hexadecimal(colour):
    shares = (float(part.rstrip("%")) * (2.55 if "%" in part else 1) for part in colour.groups())
    return "#" + "".join(f"{round(share):02X}" for share in shares)


def _fitting(root):
    """From the drawing's own units to those of its size, if that is in plain numbers."""
    left, top, across, _ = map(float, re.split("[ ,]+", root.get("viewBox", "0 0 1 1").strip()))
    width = root.get("width", "").removesuffix("px")
    scale = float(width) / across if "viewBox" in root.attrib and re.fullmatch(r"[\d.]+", width) else 1
    return f"scale({scale:g}) translate({0 - left:g} {0 - top:g})"
