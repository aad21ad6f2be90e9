// What keeps the leak check of a sanitized program from blaming it for the system's libraries.
#if __has_feature(address_sanitizer)

// The graphics driver holds a few allocations in its own statics. Unloaded with the last window, it would leave them to
// be reported under the name of whichever library has come to lie at its address, so that no suppression fits.
extern "C" int dlclose(void*) noexcept
{
    return 0;
}

// SDL leaves one message of the desktop's bus behind, and newer drivers what they told of the screen. We call neither.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libdbus-1.so\nleak:libGLX_mesa.so\n";
}

extern "C" const char* __lsan_default_options()
{
    return "print_suppressions=0";
}

#endif
