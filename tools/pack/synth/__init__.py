"""A small synthesiser: reads the scores of content/sounds (see the README there) and plays them into samples."""
