/*
 * Parses a page with Gumbo and walks the tree recursively to collect its table rows. AddRows opens
 * a list for each tr element, AddCells fills it with the td elements at any depth below, and
 * ReadCell copies out text and classes. The results own their strings, so the tree can be freed on
 * return.
 */
#include "host/web/html.h"

#include <gumbo.h>

#include <memory>
#include <span>
#include <sstream>

namespace host {
namespace {

std::span<GumboNode*> ChildrenOf(const GumboNode& node) {
    // The node's data is a union, and its element part is only valid for this type. Text and
    // comments count as having no children.
    if (node.type != GUMBO_NODE_ELEMENT) {
        return {};
    }
    const GumboVector& children = node.v.element.children;
    return {reinterpret_cast<GumboNode**>(children.data), children.length};
}

bool Is(const GumboNode& node, GumboTag tag) {
    return node.type == GUMBO_NODE_ELEMENT && node.v.element.tag == tag;
}

void AddText(const GumboNode& node, std::string& text) {
    if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE || node.type == GUMBO_NODE_CDATA) {
        text += node.v.text.text;
    }
    for (const GumboNode* child : ChildrenOf(node)) {
        AddText(*child, text);
    }
}

HtmlCell ReadCell(const GumboNode& node) {
    HtmlCell cell;
    AddText(node, cell.Text);
    if (const GumboAttribute* classes = gumbo_get_attribute(&node.v.element.attributes, "class")) {
        std::istringstream names(classes->value);
        // Splits at whitespace, so "odd  big" gives two classes.
        for (std::string name; names >> name;) {
            cell.Classes.push_back(name);
        }
    }
    return cell;
}

void AddCells(const GumboNode& node, std::vector<HtmlCell>& cells) {
    for (const GumboNode* child : ChildrenOf(node)) {
        // Header cells (th) aren't collected, so a row with nothing else stays empty.
        if (Is(*child, GUMBO_TAG_TD)) {
            cells.push_back(ReadCell(*child));
        }
        AddCells(*child, cells);
    }
}

void AddRows(const GumboNode& node, std::vector<std::vector<HtmlCell>>& rows) {
    if (Is(node, GUMBO_TAG_TR)) {
        // The new row must be filled before the recursion below, which may grow `rows` and
        // invalidate the reference.
        AddCells(node, rows.emplace_back());
    }
    for (const GumboNode* child : ChildrenOf(node)) {
        AddRows(*child, rows);
    }
}

}  // namespace

std::vector<std::vector<HtmlCell>> ReadHtmlRows(std::string_view page) {
    const auto destroy = [](GumboOutput* output) { gumbo_destroy_output(&kGumboDefaultOptions, output); };
    const std::unique_ptr<GumboOutput, decltype(destroy)> read(
        gumbo_parse_with_options(&kGumboDefaultOptions, page.data(), page.size()), destroy);
    std::vector<std::vector<HtmlCell>> rows;
    AddRows(*read->root, rows);
    return rows;
}

}  // namespace host
