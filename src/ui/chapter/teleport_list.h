#pragma once

#include "components/fx_manager.h"
#include "progress/teleport_stops.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/master_cells.h"
#include "ui/framework/small_widgets.h"

// The older page that lists all teleport stops. Nothing in the game opens it. Each battle still has one,
// because other pages use its navigator to send the hero away.
namespace redev::quastel {

class TelportingUIController;

// Shows the names of the stops that the player knows.
class TelportingUIListController : public UIDatasGeneratorComponent<TelportingTempleData*> {
protected:
    std::unique_ptr<UIDatasGenerator<TelportingTempleData*>> AllocGenerator() override;
    TelportingTempleData* RefreshData(int index) override;
};

// Shows the name and a screenshot of the chosen stop.
class DetailRefresh : public Component {
public:
    DetailRefresher<TelportingTempleData*> TelportingTempleDataDetailRefresher;
    const Picture* DefaultIcon = nullptr;  // for a place that the hero doesn't know

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

class TelportingUIListNavigator : public UINavigationGrid {
public:
    Ref<FlowStep> Root;
    Ref<quastel::TelportingUIListController> TelportingUIListController;
    Ref<DetailRefresh> DetailRefresher;
    Ref<quastel::TelportingUIController> TelportingUIController;  // has the curve for the black cover
    Ref<FxManager> _invalidOperation;                             // plays if the hero doesn't know the place
    Ref<quastel::UITimeSlow> UITimeSlow;
    Ref<FxManager> _readyToTelport;

    void Fields(FieldList& fields) override;
    void Refresh() override;
    void Close() override;
    void NextPage() override;
    void PrePage() override;
    void Debug_Delete() override;  // removes the stop from the older part of the saved game

    void Use() override;
    // Sends the hero to the stop. Called by other pages, which have checked that he knows it.
    void Use(pellorin::TelportingStopData& stop);

private:
    void Execute(const TelportingTempleData& record);

    TelportingTempleData _tempData;  // the stop that another page has chosen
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
    void GotoPage(const TelportingTempleData* record);  // turns to that stop's page, with the cursor on it
};

}  // namespace redev::quastel
