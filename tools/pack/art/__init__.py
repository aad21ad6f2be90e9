"""The pictures of the sample game, drawn as SVG by code."""

HEIGHTS = "content/tables/quests/AdvCharacterData.tsv"
# Whatever a drawing may be made from.
INPUTS = ["content/art/**/*", "content/resources/ui/*.svg", "tools/pack/art/**/*.py", HEIGHTS]
