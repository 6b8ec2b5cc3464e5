#pragma once

#include <string>

namespace host {

// Shows a page in the player's own browser, if there is one.
void OpenInBrowser(const std::string& url);

}  // namespace host
