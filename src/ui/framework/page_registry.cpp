/*
 * Passes the scene's root and the engine to each page in list order, and keeps the list for
 * HideAll.
 */
#include "ui/framework/page_registry.h"

namespace pellorin {

void UIPagesBase::Initialize(Object& uiRoot, MainEngine& engine, std::vector<IPage*> pages) {
    _pages = std::move(pages);
    for (IPage* page : _pages) {
        page->Initialize(uiRoot, engine);
    }
}

void UIPagesBase::HideAll() {
    for (IPage* page : _pages) {
        page->SetShowing(false);
    }
}

}  // namespace pellorin
