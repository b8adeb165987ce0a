#pragma once

/// What a sanitized program tells its sanitizers, which ask for these functions by name. One file of the program
/// includes this.

/// The font library, which text in an SVG picture starts, keeps its configuration until the program ends.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }

/// The sanitizer's own view of other libraries' thread variables can misread where they lie, and then the search for
/// leaks crashes when all else is over.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
