/*
 * Hands the address to SDL, and only logs a warning if this fails.
 */
#include "host/browser.h"

#include <SDL.h>

#include "host/base/log.h"

namespace host {

void OpenInBrowser(const std::string& url) {
    if (SDL_OpenURL(url.c_str()) != 0) {
        LogWarning(std::string("no browser opens: ") + SDL_GetError(), url);
    }
}

}  // namespace host
