#pragma once

#include "components/fx_manager.h"
#include "host/base/curve.h"
#include "localization/text_localizer.h"
#include "progress/teleport_stops.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/cells.h"
#include "ui/framework/older_grid.h"
#include "ui/framework/small_widgets.h"

// The older page on which the player chooses a temple. It only shows temples from the older part of the saved
// game. The older list of travel stops in teleport_list.h uses this page's curve for the black cover.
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

// The list of temples, in which one is chosen.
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

    // Returns the temples in the order in which the hero found them. The result is valid until the next call.
    const std::vector<TelportingTempleData*>& Datas();
    void Refresh();
    void CellDown(int index) override;
    void CellHover(int index) override;

private:
    void Refresh(int index, bool selected, bool pressed);

    std::vector<TelportingTempleData*> _datas;
};

// Lets the player choose a temple, and sends the hero there one second later. If the page is hidden before
// that, the hero travels at once, unless the player returns to the title.
class TelportingUIController : public Component {
public:
    Ref<FlowStep> _step;  // the page itself; showing it hides all other pages
    Ref<Image> _snap;
    Ref<Text> _name;
    Ref<UINavigationKeyboudMouse> _navigation;
    Ref<TelportingUICellsController> _TelportingUICellsController;
    // Effects for the choice of a temple, and for the choice of an empty cell.
    Ref<FxManager> _readyToTelport, _invalidOperation;
    Curve _curveIn = Curve::EaseInOut(0, 0, 1, 1);  // opacity of the black cover before the hero travels
    Ref<quastel::UITimeSlow> UITimeSlow;
    const Picture* _defaultSnap = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // Returns true if the hero is about to travel. No other temple can be chosen then.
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
