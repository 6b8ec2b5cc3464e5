#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/extension.h"
#include "engine/input_state.h"
#include "host/ui/controls.h"
#include "localization/text_localizer.h"
#include "progress/teleport_stops.h"

namespace pellorin {

class TeleportingUiRemake;

// The input state for the row of stops. It updates the page, and destroys it when another state receives the
// input.
class TeleportingNavi : public UserInputState {
public:
    explicit TeleportingNavi(std::unique_ptr<TeleportingUiRemake> ui);
    ~TeleportingNavi() override;

    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect&, pellorin::MainEngine& engine) override { Confirm(engine); }

private:
    void FollowPointer();
    void SelectAt(float pointer);
    void Confirm(pellorin::MainEngine& engine);

    std::unique_ptr<TeleportingUiRemake> _ui;
    Ref<Scene> _stage = ActiveScene();
    bool _dragging = false;  // true: the pointer was pressed on the row
    float _pointerX = 0;     // x of the pointer when it last chose a stop
};

// The travel page. It shows all teleport stops in a row. For the chosen stop it also shows a screenshot and
// the monsters. The player opens the page at a teleport stop.
class TeleportingUiRemake {
public:
    TeleportingUiRemake();

    // Opens the page with this stop chosen. Null: the stop of the present stage is chosen, so that a quick
    // second press doesn't send the hero away. Does nothing while the status page is open.
    static void Open(MainEngine& engine, const TelportingStopData* stop);
    // Sends the hero to the stop if the player knows it.
    static void Travel(TelportingStopData& stop);

    void Update();
    void Refresh();
    void Destroy();
    void SetZombieIndexPosition(const Rect& spot);  // lets the selector move to this stop

    int IndexSelection = 0;
    const TelportingStopData* Here = nullptr;  // the stop of the present stage, or null
    Ref<Object> Root;                          // null until the page's scene is loaded
    std::vector<Ref<Rect>> Spots;
    Ref<Rect> Selector;
    Ref<Rect> Go;  // the button that starts to travel; it also shows the key that does the same

private:
    void Initialize();
    void BindSpots();
    void RefreshLegend() const;
    // Returns the name of the stop's area. If the hero is at this stop, "You are here" is added.
    std::string AreaWords(const TelportingStopData& stop) const;
    // returns the icon that the legend shows beside lamps of this colour, or null
    const Picture* SignOf(const Color& lamp) const;

    std::array<SceneLoader, 3> _sceneLoaders;
    TextLocalizer _title, _story, _monsterInfoCaption;
    Ref<Image> _snap;
    std::vector<Ref<Image>> _monsterIcons;  // row by row
    std::vector<Ref<Image>> _lit;           // lit lamps, each in front of the dark lamp in `Spots`
    Vec3 _indexTargetPosition, _vel;
    Vec2 _selectorOffset;  // position of the selector relative to the spot that it marks
    bool _fistRefresh = false;
};

}  // namespace pellorin
