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

// The input state on the row of stops. It runs its page, and destroys it when another state gets the input.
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
    bool _dragging = false;  // the pointer has touched the row
    float _pointerX = 0;     // the pointer's place when it was last followed
};

// The travel page: all teleport stops in a row, and a screenshot and the monsters of the chosen one. The
// stops in the world open it.
class TeleportingUiRemake {
public:
    TeleportingUiRemake();

    // Opens the page with this stop chosen. If `stop` is null, the stop of the present stage is chosen, so
    // that a hasty second press doesn't take the hero away. Does nothing while the status page is open.
    static void Open(MainEngine& engine, const TelportingStopData* stop);
    // Travels there if the player knows the stop.
    static void Travel(TelportingStopData& stop);

    void Update();
    void Refresh();
    void Destroy();
    void SetZombieIndexPosition(const Rect& spot);  // makes the selector glide to this stop

    int IndexSelection = 0;
    const TelportingStopData* Here = nullptr;  // the stop of the present stage, or null
    Ref<Object> Root;                          // null until the page's scene is loaded
    std::vector<Ref<Rect>> Spots;
    Ref<Rect> Selector;
    Ref<Rect> Go;  // the button that travels; also shows the key for it

private:
    void Initialize();
    void BindSpots();
    void RefreshLegend() const;
    // Returns the name of the area in which the stop lies. Adds "You are here" if the hero is at this stop.
    std::string AreaWords(const TelportingStopData& stop) const;
    const Picture* SignOf(const Color& lamp) const;  // the legend's icon for this colour of lamp, or null

    std::array<SceneLoader, 3> _sceneLoaders;
    TextLocalizer _title, _story, _monsterInfoCaption;
    Ref<Image> _snap;
    std::vector<Ref<Image>> _monsterIcons;  // row by row
    std::vector<Ref<Image>> _lit;           // lamps of the known stops, over the spots
    Vec3 _indexTargetPosition, _vel;
    Vec2 _selectorOffset;  // of the selector from the spot that it marks
    bool _fistRefresh = false;
};

}  // namespace pellorin
