// Graphics drivers keep what they allocate at load until the process ends; that is not ours to free.
extern "C" const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() {
    return "leak:libEGL\nleak:libGLX\nleak:libgallium\nleak:swrast_dri\nleak:libLLVM\nleak:libdbus-1\n";
}
