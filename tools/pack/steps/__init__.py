"""One module a step. Each has INPUTS, the glob patterns it reads, and build(pack)."""
