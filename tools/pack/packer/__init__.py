"""The frame of the pack tool: steps, their output, the cache, pictures and bundles."""
