#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace host {

// A table cell of a web page.
struct HtmlCell {
    std::string Text;  // all text in the cell, without tags
    std::vector<std::string> Classes;
};

// The rows of all tables, in the page's order. An invalid page is read as browsers do.
std::vector<std::vector<HtmlCell>> ReadHtmlRows(std::string_view page);

}  // namespace host
