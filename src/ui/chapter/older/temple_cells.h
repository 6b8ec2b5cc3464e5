#pragma once

#include "components/fx_manager.h"
#include "host/base/curve.h"
#include "localization/text_localizer.h"
#include "progress/teleport_stops.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/cells.h"
#include "ui/framework/older_grid.h"
#include "ui/framework/small_widgets.h"

// The older page of temples: a column of those that the older part of the saved game knows. Stages that need
// the page enable it. All kinds of travel use its curve for the black cover.
namespace redev::quastel {

class TelportingUICell : public Component {
public:
    Ref<Text> _name;
    Ref<CellAnimator> _animator;

    void Fields(FieldList& fields) override { fields.Add("_name", _name).Add("_animator", _animator); }
    void Refresh(std::string_view name, bool selected, bool enabled, bool pressed);

private:
    TextLocalizer _textLocalizer;
};

class TelportingUIController;

// The column of temples, one of which is chosen.
class TelportingUICellsController : public Component, public ICellsManager {
public:
    static constexpr std::string_view DefaultName = "--";
    static constexpr int kMaxTemples = 10;

    int Selection = 0;
    Ref<Cells> _cellsManager;
    std::vector<Ref<TelportingUICell>> _cells;
    Ref<TelportingUIController> _TelportingUIController;

    void Fields(FieldList& fields) override;
    void Start() override { _cellsManager->Init(*this); }

    // The temples in the order in which they became known. Valid until the next call.
    const std::vector<TelportingTempleData*>& Datas();
    void Refresh();
    void CellDown(int index) override;
    void CellHover(int index) override;

private:
    void Refresh(int index, bool selected, bool pressed);

    std::vector<TelportingTempleData*> _datas;
};

// Lets the player choose a temple, and sends the hero there a second later. If the page is hidden during that
// second, the hero travels at once, unless the player leaves for the title.
class TelportingUIController : public Component {
public:
    Ref<FlowStep> _step;  // the page itself; when it is shown, all other pages are hidden
    Ref<Image> _snap;
    Ref<Text> _name;
    Ref<UINavigationKeyboudMouse> _navigation;
    Ref<TelportingUICellsController> _TelportingUICellsController;
    // Effects when the player chooses a temple, and when he chooses an empty cell.
    Ref<FxManager> _readyToTelport, _invalidOperation;
    Curve _curveIn = Curve::EaseInOut(0, 0, 1, 1);  // opacity of the black cover before the hero travels
    Ref<quastel::UITimeSlow> UITimeSlow;
    const Picture* _defaultSnap = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // Returns true if the hero is about to travel, and no other temple can be chosen.
    bool Locked() const { return _counter > 0; }
    void Refresh();
    void Execute();

private:
    void ReadInput();
    void Telport();

    TextLocalizer _nameLocalizer;
    pellorin::TelportingStopData* _target = nullptr;
    float _counter = 0;  // seconds until the hero travels
};

}  // namespace redev::quastel
