/*
 * Turns a comment into one table cell and reads it back; a release vote replaces the text with a
 * marker.
 */
#include "progress/comments.h"

#include <algorithm>

namespace redev {

std::string Comment::Export() const {
    if (Vote == Vote::ReadyForSale) {
        return std::string(ReadyForSale);
    }
    std::string cell = Text;
    std::ranges::replace_if(cell, [](char c) { return c == '\t' || c == '\n' || c == '\r'; }, ' ');
    return cell;
}

void Comment::Import(std::string_view text) {
    // The marker isn't a text, so the old `Text` stays.
    if (text != ReadyForSale) {
        Text = text;
    }
}

}  // namespace redev
