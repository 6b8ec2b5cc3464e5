#pragma once

#include <string>

namespace host {

// Opens a web page in the player's own browser, if there is one.
void OpenInBrowser(const std::string& url);

}  // namespace host
