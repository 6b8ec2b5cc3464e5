#pragma once

#include <vector>

#include "engine/key_config_pages.h"
#include "engine/language_pages.h"
#include "engine/option_pages.h"
#include "host/animation/animator.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_parts.h"

namespace pellorin {

// The options menu: a list on the left, and on the right the page of the selected entry. `Ui` creates the
// menu once. It is hidden until it is pushed onto the NavQueue.
class SystemOptionsUiMainNav : public UINavigationGridIndexerCanvasgroup, public INavQueueItem {
public:
    static inline SystemOptionsUiMainNav* Instance = nullptr;

    // `menu` is a copy of the menu's template.
    SystemOptionsUiMainNav(Object& menu, pellorin::MainEngine& engine);
    ~SystemOptionsUiMainNav() override;

    // Call this in each frame, with unscaled time.
    void Update(float deltaTime);

    UINavigationGridIndexer& Navigation() override { return *this; }
    void Show() override;
    void Hide() override;
    void Confirm() override;
    void Cancel() override { NavQueue::Pop(); }
    void RefreshLite() override;
    void LateUpdate(UINavigatorInput&) override { FitCursor(); }
    // Updates every page to the current settings and language.
    void AllRefresh();

private:
    OptionSubPage* Chosen() const;
    void FitCursor() const;

    OwnCursor _cursor;
    Ref<Animator> _animator;
    std::vector<Ref<Rect>> _options;
    std::vector<TextLocalizer> _localizers;
    bool _shown = false;

    OptionSubPageKeyConfigCells _keys;
    OptionSubPageKeyConfig _keyCommands;
    OptionSubPageGraphic _graphic;
    Languages _languages;
    LanguageCommands _languageCommands;
    OptionSubPageSound _sound;
    // One page for each entry of the list, except for the last entry, which closes the menu.
    std::vector<OptionSubPage*> _subNavs;
    OptionSubPage* _last = nullptr;
};

}  // namespace pellorin
