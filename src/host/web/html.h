#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace host {

// A table cell of a web page.
struct HtmlCell {
    std::string Text;  // of all that is in it, without its tags
    std::vector<std::string> Classes;
};

// The rows of all tables, in the page's order. A broken page is read as browsers do.
std::vector<std::vector<HtmlCell>> ReadHtmlRows(std::string_view page);

}  // namespace host
