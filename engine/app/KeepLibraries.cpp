// The graphics driver holds a few allocations in its own statics. Unloaded with the last window, it would leave them to
// be reported as leaks, under the name of whichever library has come to lie at its address, so that no suppression
// fits. A sanitized program therefore unloads nothing, and needs no suppression that could hide a leak of ours.
#if __has_feature(address_sanitizer)

extern "C" int dlclose(void*) noexcept
{
    return 0;
}

#endif
