/*
 * Writes the two numbers of a page display and switches its arrows. The constructor only stores
 * paths, so Initialize must run before Refresh; another call finds the objects again under a new
 * root.
 */
#include "ui/framework/pager.h"

#include <stdexcept>

#include "framework/text.h"
#include "host/scene/object.h"

namespace pellorin {
namespace {

Object& PartAt(const Object& root, const std::string& path) {
    Object* part = root.Find(path);
    if (!part) {
        throw std::invalid_argument("a pager has no '" + path + "'");
    }
    return *part;
}

}  // namespace

Pager2::Pager2(std::string prev, std::string next, std::string currentPage, std::string maxPage)
    : _prevPath(std::move(prev)),
      _nextPath(std::move(next)),
      _currentPagePath(std::move(currentPage)),
      _maxPagePath(std::move(maxPage)) {}

void Pager2::Initialize(const Object& uiRoot) {
    _prev = PartAt(uiRoot, _prevPath);
    _next = PartAt(uiRoot, _nextPath);
    _currentPage = PartAt(uiRoot, _currentPagePath).Get<Text>();
    _maxPage = PartAt(uiRoot, _maxPagePath).Get<Text>();
}

void Pager2::Refresh(int currentPage, int maxPage) {
    _currentPage->Words = ToStringCache(currentPage);
    _maxPage->Words = ToStringCache(maxPage);
    // On page 2 of 5 both arrows are visible, on 1 of 1 neither. With no pages, this one stays
    // hidden even if currentPage is above 1.
    _prev->SetActive(maxPage != 0 && currentPage > 1);
    _next->SetActive(currentPage < maxPage);
}

}  // namespace pellorin
