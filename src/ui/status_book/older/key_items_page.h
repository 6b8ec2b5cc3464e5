#pragma once

#include <vector>

#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "ui/framework/page_parts.h"

namespace pellorin {

class ImportantItem2;
class UIStatus;

// All key items of the game, with nine in each row. Items that the player hasn't found are black shapes
// without a name.
class UiImportantItems {
public:
    std::vector<Ref<Rect>> Grids;

    explicit UiImportantItems(const Object& page);
    void Refresh();
    void RefreshDetail(int index);

private:
    int _selected = 0;
    std::vector<ImpGridCell> _cells;
    Ref<Image> _icon;
    TextLocalizer _name, _description;
};

class UiInputStateImportatnItems : public UserInputState {
public:
    UiInputStateImportatnItems(UIStatus& ui, UiImportantItems& page) : _ui(ui), _targetPage(page) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Debug() const;

    UIStatus& _ui;
    UiImportantItems& _targetPage;
    int _hoverIndex = 0;
};

}  // namespace pellorin
