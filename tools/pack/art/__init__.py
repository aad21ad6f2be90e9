"""The pictures of the sample game, drawn as SVG by code."""
