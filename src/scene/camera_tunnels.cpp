/*
 * Limits what the camera may show, through a CameraPrisoner whose two corners act as the room.
 * BindCameraTunnels turns the stage's settings into nodes and makes one room that the tunnels
 * share. From then on, CameraTunnelUpdate pulls the closed sides of that room in behind the view,
 * frees the camera once the hero has left, and then looks for a tunnel that may take over through
 * Apply. The script nodes don't use the tunnels: they overwrite the corners of whichever room is
 * active, and keep the earlier corners in static fields until FreeCamera writes them back.
 */
#include "scene/camera_tunnels.h"

#include <limits>

#include "combat/battle_manager.h"
#include "framework/game_side.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "scene/camera_controller.h"
#include "scene/scene_data.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

// One side of a camera tunnel, and the same side of the `CameraPrisoner`, which limits what the camera can
// show.
struct SideKind {
    // Pointers to members let one loop handle all four sides. For the upper side, `Of` reads
    // `area.max.y`.
    Side CameraTunnelNodeData::* Settings;
    Vec2 Area::* Corner;
    float Vec2::* Axis;
    bool RightOrTop;

    float Of(const Area& area) const { return area.*Corner.*Axis; }
    // Returns true if an edge at `a` is further outside than an edge at `b`.
    bool IsBeyond(float a, float b) const { return RightOrTop ? a > b : a < b; }
    // Returns a reference, so that callers change the limit in the room itself.
    float& EdgeOf(CameraPrisoner& room) const { return (RightOrTop ? room.TopRight : room.BottomLeft).*Axis; }
    void Open(CameraPrisoner& room) const { EdgeOf(room) = Of(CameraPrisoner::kFree); }
};
// The columns of a row depend on each other: `max` needs `true` and `min` needs `false`. Otherwise
// the edge read from a tunnel and the edge written in the room would be opposite ones.
constexpr SideKind kSides[] = {
    {&CameraTunnelNodeData::Up, &Area::max, &Vec2::y, true},
    {&CameraTunnelNodeData::Right, &Area::max, &Vec2::x, true},
    {&CameraTunnelNodeData::Down, &Area::min, &Vec2::y, false},
    {&CameraTunnelNodeData::Left, &Area::min, &Vec2::x, false},
};

// Returns the area that the camera shows. Returns nothing if there is no `ClampHeroInsideCamera`.
std::optional<Area> View() {
    const ClampHeroInsideCamera* corners = ClampHeroInsideCamera::Instance.Get();
    return corners ? std::optional(Area{corners->BotttomLeft(), corners->TopRight()}) : std::nullopt;
}

// Without a saved game no conversation counts as held, so a tunnel with EnableAfter stays off and
// one with only DisableAfter stays on.
bool IsTalked(const Dialogues2& dialogue) {
    return ISavedGame::Instance && ISavedGame::Instance->IsTalked(dialogue);
}

// Only open sides count. A hero who gets past a closed side doesn't end the tunnel, and one
// exactly on the edge is still inside.
bool HasLeftTunnel(const CameraTunnelNode& tunnel, Vec2 hero) {
    return std::ranges::any_of(kSides, [&](const SideKind& side) {
        return (tunnel.Data->*side.Settings).IsOpen &&
               side.IsBeyond(hero.*side.Axis, side.Of(tunnel.Padding));
    });
}

// Moves an edge of the camera's room inwards to the edge of the view, so that the room shrinks without a jump
// of the camera. Unless `IsClamp` is set, this ends when the view is within the tunnel.
void CloseIn(const SideKind& side, const CameraTunnelNode& tunnel, const Area& view, CameraPrisoner& room) {
    const Side& settings = tunnel.Data->*side.Settings;
    const float seen = side.Of(view);
    float& edge = side.EdgeOf(room);
    // Example for a closed right side: the room ends at 100, the tunnel at 50 and the view at 70,
    // so the room now ends at 70. Once the view ends at 50 or less, the limit stays where it is,
    // unless IsClamp lets it follow the view further.
    if (!settings.IsOpen && side.IsBeyond(edge, seen) &&
        (settings.IsClamp || side.IsBeyond(seen, side.Of(tunnel.Padding)))) {
        edge = seen;
    }
}

}  // namespace

// --- The tunnels of a stage ---

void SceneData::BindCameraTunnels() {
    // This points to an element of `_cameraTunnels`, so it must be dropped before the list is
    // cleared.
    CurrentCameraTunnel = nullptr;
    _cameraPrisoner = nullptr;
    _cameraTunnels.clear();
    for (size_t i = 0; i < CameraTunnel.size(); ++i) {
        const Object* object = FindBelowActive(CameraTunnel[i].Path);
        Sprite* marker = object ? object->Get<Sprite>() : nullptr;
        if (!marker) {
            LogError("CameraTunnel path not found:" + CameraTunnel[i].Path, SceneName());
            continue;
        }
        const Area inner = marker->Bounds();
        // The priority is the index in the settings, not in `_cameraTunnels`, so an entry that was
        // skipped doesn't shift the others. The node keeps a pointer to its settings, which
        // therefore must stay in place.
        _cameraTunnels.push_back(
            {&CameraTunnel[i], marker, inner, {inner.min - Border, inner.max + Border}, static_cast<int>(i)});
    }
    if (!_cameraTunnels.empty()) {
        InitializeCameraTunnel();
    }
}

void SceneData::InitializeCameraTunnel() {
    constexpr float kFar = std::numeric_limits<float>::max();
    // Apply makes the tunnel's room the active one. The former room is put back at the end, so the
    // new one takes effect only with the first CameraTunnelUpdate.
    const Ref<CameraPrisoner> before = CameraPrisoner::TheActive;
    _cameraPrisoner = CreateObject("CameraTunnel").Add<CameraPrisoner>();
    // No tunnel reaches beyond these limits, so the first Apply can't move them outwards. CloseIn
    // later brings the closed sides in to the view.
    _cameraPrisoner->BottomLeft = {-kFar, -kFar};
    _cameraPrisoner->TopRight = {kFar, kFar};
    _cameraPrisoner->SetEnabled(false);
    if (IHero::Instance) {
        const Vec2 hero = IHero::Instance->WorldPosition();
        // Takes the first match in the list, which has the lowest priority. CameraTunnelUpdate
        // then lets a later one take over.
        const auto first = std::ranges::find_if(_cameraTunnels, [&](const CameraTunnelNode& tunnel) {
            return tunnel.Padding.Contains(hero) && IsOkay(tunnel);
        });
        if (first != _cameraTunnels.end()) {
            Apply(*first);
        }
    }
    CameraPrisoner::TheActive = before;
}

bool SceneData::IsOkay(const CameraTunnelNode& tunnel) {
    const CameraTunnelNodeData& data = *tunnel.Data;
    // DisableAfter wins: if both conversations were held, the tunnel is off.
    return !(data.DisableAfter && IsTalked(*data.DisableAfter)) &&
           (!data.EnableAfter || IsTalked(*data.EnableAfter));
}

// Extends the camera's limits to the tunnel. A limit never moves into the current view, because then the
// camera would jump.
void SceneData::Apply(const CameraTunnelNode& tunnel) {
    const std::optional<Area> view = View();
    // Without a view nothing changes, not even the current tunnel, so a later update can try
    // again.
    if (!view || !_cameraPrisoner) {
        return;
    }
    for (const SideKind& side : kSides) {
        const float wanted = side.Of(tunnel.Padding);
        float& edge = side.EdgeOf(*_cameraPrisoner);
        // Example for a right side with the room's edge at 40 and the view's at 38: a tunnel that
        // ends at 60 moves the limit to 60. One that ends at 30 leaves it at 40, and CloseIn sets
        // it to 38 at the next update if the side is closed.
        if (side.IsBeyond(wanted, edge) && side.IsBeyond(wanted, side.Of(*view))) {
            edge = wanted;
        }
        if ((tunnel.Data->*side.Settings).IsOpen) {
            side.Open(*_cameraPrisoner);
        }
    }
    CameraPrisoner::TheActive = _cameraPrisoner;
    CurrentCameraTunnel = &tunnel;
}

void SceneData::CameraTunnelUpdate(Vec2 hero) {
    const std::optional<Area> view = View();
    if (CurrentCameraTunnel && view && _cameraPrisoner) {
        CameraPrisoner::TheActive = _cameraPrisoner;
        for (const SideKind& side : kSides) {
            CloseIn(side, *CurrentCameraTunnel, *view, *_cameraPrisoner);
        }
        if (HasLeftTunnel(*CurrentCameraTunnel, hero)) {
            Free();
        }
    }
    for (const CameraTunnelNode& tunnel : _cameraTunnels) {
        // Read again for each tunnel, because Apply may just have changed it. If the hero is in
        // tunnels 1 and 3 and none is current, 1 is applied first and then replaced by 3.
        const CameraTunnelNode* current = CurrentCameraTunnel;
        // A tunnel with a lower index gets its turn only after the hero has left the current area,
        // and not if NoReturn is set. The current tunnel never replaces itself, since the hero
        // can't be both outside and inside it.
        const bool mayTakeOver = !current || tunnel.Priority > current->Priority ||
                                 (!current->Data->NoReturn && !current->Padding.Contains(hero));
        if (mayTakeOver && tunnel.Active && tunnel.Padding.Contains(hero) && IsOkay(tunnel)) {
            Apply(tunnel);
        }
    }
}

void SceneData::Free() {
    CurrentCameraTunnel = nullptr;
    if (_cameraPrisoner) {
        _cameraPrisoner->FreeBorder();
    }
    CameraPrisoner::TheActive = nullptr;
}

void SceneData::LeaveCameraTunnel() {
    for (CameraTunnelNode& tunnel : _cameraTunnels) {
        // Switches the current tunnel off until BindCameraTunnels builds the nodes again, so that
        // the next update doesn't apply it at once. This must come before Free, which forgets
        // which tunnel is current.
        tunnel.Active = tunnel.Active && &tunnel != CurrentCameraTunnel;
    }
    Free();
}

// --- In scripts ---

namespace {

void GlideToRoom() {
    if (auto* camera = dynamic_cast<CameraController*>(BattleManager::Instance().CameraController.Get())) {
        camera->GlideToTarget();
    }
}

}  // namespace

void DetainCamera::Enter(const TimelinePlace& place) {
    // The root is only a fallback, and only its collider counts. With a target, the sprite's
    // bounds are preferred to the collider's.
    const Object* holder = place.target ? place.target : place.root;
    const Sprite* picture = place.target ? place.target->Get<Sprite>() : nullptr;
    const Collider* area = holder ? holder->Get<Collider>() : nullptr;
    if (!picture && !area) {
        LogError("a script holds the camera on an object that has no area", holder ? holder->Path() : "");
        return;
    }
    if (CameraPrisoner::TheActive) {
        LastBottomLeft = CameraPrisoner::TheActive->BottomLeft;
        LastTopRight = CameraPrisoner::TheActive->TopRight;
    } else {
        // The lines below write through TheActive, so they rely on the new component becoming the
        // active room.
        CreateObject("DetainCamera").Add<CameraPrisoner>();
        LastBottomLeft = CameraPrisoner::kFree.min;
        LastTopRight = CameraPrisoner::kFree.max;
    }
    const Area bounds = picture ? picture->Bounds() : area->Bounds();
    CameraPrisoner::TheActive->BottomLeft = bounds.min;
    CameraPrisoner::TheActive->TopRight = bounds.max;
    _holder = this;
    GlideToRoom();
}

void DetainCamera::Abandon() {
    // If another DetainCamera has taken over, or the camera is already free, this one must not
    // undo that.
    if (_holder == this) {
        FreeCamera::Free();
    }
}

bool DetainCamera::IsOutsideArena(Vec2 place) {
    const CameraPrisoner* arena = IsHeroLockedIn() ? CameraPrisoner::TheActive.Get() : nullptr;
    // Compares only the horizontal position; a place exactly on a limit is inside.
    return arena && (place.x < arena->BottomLeft.x || place.x > arena->TopRight.x);
}

void DetainCamera::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::CameraRange, path);
}

void FreeCamera::Free() {
    DetainCamera::_holder = nullptr;
    if (CameraPrisoner* room = CameraPrisoner::TheActive.Get()) {
        room->BottomLeft = DetainCamera::LastBottomLeft;
        room->TopRight = DetainCamera::LastTopRight;
        GlideToRoom();
    }
}

bool Watch::CanNext(float) {
    if (ICameraController* camera = BattleManager::Instance().CameraController.Get()) {
        // Set here and not in Enter. The script goes on at once, without waiting for the camera to
        // arrive.
        camera->SetTarget(_target.Get());
    }
    return true;
}

// --- At a stage's start ---

namespace {

void ToCropCameraLeft() {
    const std::optional<Area> view = View();
    if (view && CameraPrisoner::TheActive) {
        // Uses the view at the moment of the revival and changes only the left limit. Without an
        // active room nothing happens.
        CameraPrisoner::TheActive->BottomLeft.x = view->min.x;
    }
}

void Unsubscribe() {
    std::erase_if(HeroManager::Revived, [](const std::function<void()>& callback) {
        // Instances of std::function can't be compared with each other, so this looks for the
        // stored function pointer. For other kinds of callbacks `target` returns null, and they
        // stay in the list.
        const auto* function = callback.target<void (*)()>();
        return function && *function == &ToCropCameraLeft;
    });
}

class OnDestroyToUnsubscribe : public Component {
public:
    void OnDestroy() override { Unsubscribe(); }
};

}  // namespace

void ReviveToCropCameraPrisonerLeft::Start(SceneData&) {
    // Removes an earlier entry first, so that the callback is never in the list twice.
    Unsubscribe();
    HeroManager::Revived.emplace_back(&ToCropCameraLeft);
    CreateObject("OnDestroyToUnsubscrive").Add<OnDestroyToUnsubscribe>();
}

}  // namespace pellorin
