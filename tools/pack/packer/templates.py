"""Templates and controllers that are written by code. content/README.md tells what they may say.

    Element("Image", "Glow", sprite="ui/star", scale=2).add(child, [more, children])

A tuple becomes a vector, a list a list, and None leaves the attribute out. `from_` stands for "from".
"""

from xml.sax.saxutils import quoteattr


class Element:
    def __init__(self, tag, name=None, /, **attributes):
        self.tag = tag
        self.name = name
        self.attributes = attributes
        self.children = []

    def add(self, *children):
        for child in children:
            if isinstance(child, Element):
                self.children.append(child)
            elif child:
                self.add(*child)
        return self

    def xml(self, indent=""):
        attributes = {"name": self.name, **self.attributes}
        head = indent + f"<{self.tag}"
        for key, value in attributes.items():
            if value is not None:
                head += f" {key.rstrip('_')}={quoteattr(_spelt(value))}"
        if not self.children:
            return head + "/>\n"
        return f"{head}>\n{''.join(child.xml(indent + '    ') for child in self.children)}{indent}</{self.tag}>\n"


def node(name, /, **attributes):
    return Element("Object", name, **attributes)


def state(name, length, *tracks, loop=None):
    return Element("states", name, length=length, loop=loop).add(tracks)


def track(target, what, keys, ease=None):
    """`keys` maps seconds to values, or lists values that are spread evenly. A `what` in small letters is a member."""
    times, values = (list(keys), list(keys.values())) if isinstance(keys, dict) else (None, list(keys))
    is_member = what[0].islower()
    return Element(
        "tracks",
        target=target or None,
        property="Member" if is_member else what,
        member=what if is_member else None,
        times=times,
        ease=ease,
        **{"colors" if what == "Color" else "values": values},
    )


def playing(length, *tracks, name="Play", loop=None):
    """An animator, as one more component, that plays whenever its object is shown."""
    return Element("Animator", start=name).add(state(name, length, tracks, loop=loop))


def template_bundle(pack, folder, root, assets=None):
    """A bundle named as the template, which comes first in it. It is fetched when it is first needed."""
    pack.bundle(f"{folder}/{root.name}", {f"{root.name}.prefab": root.xml(), **(assets or {})})


def _spelt(value):
    if isinstance(value, bool):
        return str(value).lower()
    if isinstance(value, float):
        return f"{value:.6f}".rstrip("0").rstrip(".")
    if isinstance(value, (tuple, list)):
        return (" " if isinstance(value, tuple) else ", ").join(map(_spelt, value))
    return str(value)
