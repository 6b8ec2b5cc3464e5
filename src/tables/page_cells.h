#pragma once

#include <fmt/format.h>

#include <span>

#include "host/base/log.h"
#include "ui/remake/page_frame.h"

namespace pellorin {

// Tells of a chapter's dishes or weapons for which its page has no cell left: nobody could ever make them.
template <class Row>
void TellOfNoCell(std::span<const Row> chapter) {
    if (chapter.size() > kGridCells) {
        host::LogError(fmt::format("the chapter's page has {} cells, all of them taken", kGridCells),
                       chapter[kGridCells].Key);
    }
}

}  // namespace pellorin
