// Settings for all programs that are built with the sanitizers.

extern "C" const char* __asan_default_options();
extern "C" const char* __ubsan_default_options();
extern "C" const char* __lsan_default_options();
extern "C" const char* __lsan_default_suppressions();

// The sanitizer guesses where the C library keeps the variables of threads. It guesses wrong now and then,
// and the search for leaks crashes. What is kept there is found without that guess.
const char* __asan_default_options() {
    return "detect_leaks=1:detect_stack_use_after_return=1:check_initialization_order=1:strict_init_order=1:"
           "intercept_tls_get_addr=0";
}

const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

const char* __lsan_default_options() {
    return "print_suppressions=0";
}

// Graphics drivers, and the D-Bus library that SDL uses for the screen saver, keep allocations until the
// process ends.
const char* __lsan_default_suppressions() {
    return "leak:libEGL\nleak:libGLX\nleak:libgallium\nleak:swrast_dri\nleak:libLLVM\nleak:libdbus-1\n";
}
