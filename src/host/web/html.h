#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace host {

// A cell of a table on a web page.
struct HtmlCell {
    std::string Text;  // the whole text of the cell, without tags
    std::vector<std::string> Classes;
};

// Returns the rows of all tables, in the order of the page. Errors in the page are handled as browsers do.
std::vector<std::vector<HtmlCell>> ReadHtmlRows(std::string_view page);

}  // namespace host
