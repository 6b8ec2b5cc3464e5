/*
 * Compares the number of live objects and the heap bytes in use with a snapshot, and offers the
 * difference as a state section. Until MarkLevel takes the first snapshot, the base is zero and
 * the section shows totals.
 */
#include "growth.h"

#include <malloc.h>

#include "host/scene/world.h"
#include "state.h"

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#define HAS_SANITIZER
#endif
#endif

namespace player {
namespace {

struct Level {
    int64_t Objects = 0, Bytes = 0;
} marked;

Level Now() {
#ifdef HAS_SANITIZER
    const size_t bytes = __sanitizer_get_current_allocated_bytes();
#else
    const struct mallinfo2 heap = mallinfo2();
    // uordblks leaves out the blocks that malloc maps directly; hblkhd adds them.
    const size_t bytes = heap.uordblks + heap.hblkhd;
#endif
    return {host::ObjectCount(), static_cast<int64_t>(bytes)};
}

const StateSection kGrown("grown", [] {
    const Level now = Now();
    host::Json grown;
    grown.Add("objects", now.Objects - marked.Objects);
    grown.Add("kilobytes", (now.Bytes - marked.Bytes) / 1024);
    return grown;
});

}  // namespace

void MarkLevel() {
    marked = Now();
}

}  // namespace player
