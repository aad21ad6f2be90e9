"""The pictures of the sample game, drawn as SVG by code."""

# Whatever a drawing may be made from.
HEIGHTS = "content/tables/quests/AdvCharacterData.tsv"
INPUTS = ["content/art/**/*", "content/resources/ui/*.svg", "tools/pack/art/**/*.py", HEIGHTS]
