/*
 * Compiles a pattern with PCRE2 for each call, searches the text within fixed limits and logs
 * errors, but not a plain mismatch.
 */
#include "engine/data/Pattern.h"

// Has to precede the include, which picks the function names by it.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include <memory>

#include "engine/core/Log.h"

bool Pattern::Matches(std::string_view pattern, std::string_view text, bool ignoreCase) {
    auto units = [](std::string_view v) { return reinterpret_cast<PCRE2_SPTR>(v.data()); };
    uint32_t options = PCRE2_UTF | PCRE2_UCP | PCRE2_ALT_BSUX | (ignoreCase ? PCRE2_CASELESS : 0);
    int result = 0;
    size_t place = 0;
    std::unique_ptr<pcre2_code, decltype(&pcre2_code_free)> code(
        pcre2_compile(units(pattern), pattern.size(), options, &result, &place, nullptr), pcre2_code_free);
    if (code) {
        std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> found(
            pcre2_match_data_create(1, nullptr), pcre2_match_data_free);
        std::unique_ptr<pcre2_match_context, decltype(&pcre2_match_context_free)> limits(
            pcre2_match_context_create(nullptr), pcre2_match_context_free);
        pcre2_set_match_limit(limits.get(), 100000);
        // Counted in KiB, so 16 MiB.
        pcre2_set_heap_limit(limits.get(), 16 * 1024);
        result = pcre2_match(code.get(), units(text), text.size(), 0, 0, found.get(), limits.get());
        // 0 is a match too: it only means that found had no room for all groups.
        if (result >= 0) return true;
        if (result == PCRE2_ERROR_NOMATCH) return false;
    }
    PCRE2_UCHAR reason[200] = {};
    // result holds the error of either compiling or matching.
    pcre2_get_error_message(result, reason, sizeof reason);
    Log::Warning("no match for a pattern : " + std::string(reinterpret_cast<char*>(reason)));
    return false;
}
