#pragma once

#include <string>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// Shows the page number, such as "2 / 5", with an arrow on each side. The constructor takes the paths of the
// four objects, and `Initialize` finds the objects below the page's canvas.
class Pager2 {
public:
    Pager2(std::string prev, std::string next, std::string currentPage, std::string maxPage);

    // Throws if one of the four objects is missing.
    void Initialize(const Object& uiRoot);
    void Refresh(int currentPage, int maxPage);  // the first page has the number 1

private:
    std::string _prevPath, _nextPath, _currentPagePath, _maxPagePath;
    Ref<Object> _prev, _next;
    Ref<Text> _currentPage, _maxPage;
};

}  // namespace pellorin
