#include "engine/app/Memory.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/gfx/LazyTexture.h"

void Memory::Reserve() {
#ifdef __GLIBC__
    // Beside the pictures there are glyphs, tables, screens and the gaps between them.
    constexpr size_t kBytes = 4 * LazyTexture::kRoom;
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, 2 * kBytes);
    const auto page = static_cast<size_t>(getpagesize());
    void* block = std::aligned_alloc(page, kBytes);
    if (!block) return;
    madvise(block, kBytes, MADV_HUGEPAGE);
    for (size_t at = 0; at < kBytes; at += page) static_cast<volatile char*>(block)[at] = 0;
    std::free(block);
#endif
}
