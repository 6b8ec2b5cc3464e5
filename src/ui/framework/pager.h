#pragma once

#include <string>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// Shows "2 / 5" with an arrow on each side. Its four objects are found by their paths below the page's
// canvas. A page's description holds one for each list with pages; the pager that players see is an
// initialized copy.
class Pager2 {
public:
    Pager2(std::string prev, std::string next, std::string currentPage, std::string maxPage);

    // Throws if a part is missing.
    void Initialize(const Object& uiRoot);
    void Refresh(int currentPage, int maxPage);  // the first page is 1

private:
    std::string _prevPath, _nextPath, _currentPagePath, _maxPagePath;
    Ref<Object> _prev, _next;
    Ref<Text> _currentPage, _maxPage;
};

}  // namespace pellorin
