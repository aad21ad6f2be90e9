"""The colours of the look. A pair is a gradient, light above and dark below."""

INK = "#3A2350"
DEEP_INK = "#2B1F4D"
SHADOW = "#0E0B26"
WHITE = "#FFFFFF"
STARLIGHT = "#FFF6C9"
LAMPLIGHT = "#FFD779"
BLUSH = "#FF7F8A"

BRASS = ("#FFF3CB", "#E9BE68", "#A86F2E")
CREAM = ("#FFFFFF", "#F6DFAE")
PAPER = ("#FFFBF1", "#F0DDB8")
NIGHT = ("#3F3A80", "#24204F")
GOLD = ("#FFE08A", "#EFA12E")
WOOD = ("#D9A066", "#96591F")
STEEL = ("#F4F9FF", "#8FAEE0")
STONE = ("#B9B2D6", "#6F6899")
RED = ("#FF8A66", "#D93A45")
ROSE = ("#FFB3CB", "#E0568C")
BLUE = ("#62B8FF", "#1F6FD6")
TEAL = ("#7FE3E6", "#2593B0")
GREEN = ("#63DB9B", "#178F5B")
VIOLET = ("#B184F0", "#5C2CAB")
GLASS = ("#F4FBFF", "#BFD6F5")
JEWEL_TONES = ("#FF8A66", "#FFD779", "#7FE3C8", "#8FB8FF", "#E79AE0")

# In the order in which the tables count them.
ELEMENTS = {
    "fire": ("#FF8A5C", "#DE3526"),
    "water": BLUE,
    "earth": ("#E0A65C", "#96591F"),
    "wind": GREEN,
    "light": ("#FFE680", "#EBA417"),
    "dark": VIOLET,
    "any": TEAL,
}
RARITIES = {
    "n": ("#D5DAE6", "#7C849B"),
    "r": ("#F2B98C", "#A85C30"),
    "sr": ("#F4F9FF", "#7F9FD1"),
    "ssr": ("#FFF0A8", "#EFA12E"),
    "ur": ("#FF9FC4", "#FFD67E", "#6FE6D0", "#8E6BFF"),
}
JOBS = ("knight", "warrior", "archer", "supporter", "mage", "healer")


def mix(one, other, share):
    """The colour that lies `share` of the way from one to the other."""
    channels = zip(bytes.fromhex(one[1:]), bytes.fromhex(other[1:]))
    return "#" + "".join(f"{round(start + (end - start) * share):02X}" for start, end in channels)
