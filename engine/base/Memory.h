// What the process takes of the machine's memory: Service<Memory>(). A test may put figures of its own in its place.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>

namespace engine {

class Memory {
public:
    // In bytes; 0 where the system does not tell.
    struct Usage {
        int64_t reserved = 0, resident = 0; // the address space, and how much of it is in memory
        int64_t heapSize = 0, heapUsed = 0;
    };

    virtual ~Memory() = default;
    virtual Usage Measure();
    // Before any thread starts. What a worker has freed then serves all threads, and can be given back.
    static void ShareOneHeap();
    // Any thread. Hands the heap's free pages back to the system, which takes some milliseconds.
    static void GiveBackFreePages();

    // Any thread. A block whose pages are in memory already. Who lets it go and at once takes as much has them too.
    using Block = std::shared_ptr<char>;
    static Block TakePages(size_t size);
    // Lets the block go, and answers whether it is really these pages that the next to ask for as much will get. Once a
    // neighbour has been let go too, the heap may prefer others.
    static bool PassOn(Block& block, size_t size);

    int collections = 0; // how often the unused assets were let go
};

} // namespace engine
