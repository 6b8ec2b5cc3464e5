/*
 * Registers a callback for the loss of an X11 display, looking up libX11 only at run time.
 */
#include "host/drawing/display_loss.h"

#include <SDL.h>

#include <string_view>

namespace host {
namespace {

// This is global because the handler must be a plain function pointer, so its lambda can't capture
// `end`.
void (*endOfProgram)() = nullptr;

}  // namespace

void OnDisplayLost(void (*end)()) {
    using Handler = int (*)(void* display);
    using SetHandler = Handler (*)(Handler);
    const char* driver = SDL_GetCurrentVideoDriver();
    void* library = driver && std::string_view(driver) == "x11" ? SDL_LoadObject("libX11.so.6") : nullptr;
    if (auto set = library ? reinterpret_cast<SetHandler>(SDL_LoadFunction(library, "XSetIOErrorHandler"))
                           : nullptr) {
        endOfProgram = end;
        set([](void*) {
            endOfProgram();
            return 0;
        });
    }
}

}  // namespace host
