#pragma once

#include "components/fx_manager.h"
#include "progress/teleport_stops.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/master_cells.h"
#include "ui/framework/small_widgets.h"

// The older page with all teleport stops. Nothing opens it any more, but each battle still has one, because
// other pages use it to send the hero to a stop.
namespace redev::quastel {

class TelportingUIController;

// Shows the names of the stops that the hero knows.
class TelportingUIListController : public UIDatasGeneratorComponent<TelportingTempleData*> {
protected:
    std::unique_ptr<UIDatasGenerator<TelportingTempleData*>> AllocGenerator() override;
    TelportingTempleData* RefreshData(int index) override;
};

// Shows the name and a screenshot of the chosen stop.
class DetailRefresh : public Component {
public:
    DetailRefresher<TelportingTempleData*> TelportingTempleDataDetailRefresher;
    const Picture* DefaultIcon = nullptr;  // for a stop that the hero doesn't know

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

class TelportingUIListNavigator : public UINavigationGrid {
public:
    Ref<FlowStep> Root;
    Ref<quastel::TelportingUIListController> TelportingUIListController;
    Ref<DetailRefresh> DetailRefresher;
    Ref<quastel::TelportingUIController> TelportingUIController;  // its `_curveIn` darkens the screen
    Ref<FxManager> _invalidOperation;                             // played if the hero doesn't know the stop
    Ref<quastel::UITimeSlow> UITimeSlow;
    Ref<FxManager> _readyToTelport;

    void Fields(FieldList& fields) override;
    void Refresh() override;
    void Close() override;
    void NextPage() override;
    void PrePage() override;
    void Debug_Delete() override;  // removes the stop from the older part of the saved game

    void Use() override;
    // Sends the hero to a stop. Other pages call this after they have checked that the hero knows the stop.
    void Use(pellorin::TelportingStopData& stop);

private:
    void Execute(const TelportingTempleData& record);

    TelportingTempleData _tempData;  // the stop that was chosen on another page
};

class TelportingUIOPener : public Component {
public:
    static inline Ref<TelportingUIOPener> Instance;  // the page that was created last

    Ref<quastel::TelportingUIListController> TelportingUIListController;
    Ref<quastel::TelportingUIListNavigator> TelportingUIListNavigator;

    void Fields(FieldList& fields) override;
    void Start() override { Instance = *this; }

    static bool Showing();
    static void SetShowing(bool showing);
    void GotoPage(const TelportingTempleData* record);  // opens the page of a stop, with the cursor on it
};

}  // namespace redev::quastel
