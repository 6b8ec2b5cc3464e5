#pragma once

#include <string>

#include "components/camera_prisoner.h"
#include "host/drawing/sprite.h"
#include "scene/scene_start.h"
#include "scene/script_nodes.h"

// Limits the part of a stage that the camera may show, called the camera's room. A stage can define tunnels:
// areas that are marked by a sprite. While the hero is in a tunnel, the room shrinks to the tunnel, but only
// as fast as the view moves, so that the view doesn't jump. Scripts can also keep the camera in an arena.
namespace pellorin {

class Dialogues2;

// The settings for one side of a tunnel.
struct Side {
    bool IsOpen = false;   // true: the view may go beyond this side, and the hero can leave the tunnel here
    bool IsClamp = false;  // true: after the view has moved away from this side, it can't move back
};

struct CameraTunnelNodeData {
    std::string Path;  // path of the sprite that covers the tunnel
    Side Up = {}, Right = {}, Down = {}, Left = {};
    bool NoReturn = false;  // true: the camera can't go back from here to a tunnel earlier in the list
    const Dialogues2* EnableAfter = nullptr;   // the tunnel is active after this conversation; null: always
    const Dialogues2* DisableAfter = nullptr;  // the tunnel is inactive after this conversation
};

// A tunnel of the present stage: an area that limits the view while the hero is in it.
struct CameraTunnelNode {
    const CameraTunnelNodeData* Data;
    Ref<Sprite> Marker;
    Area InnerRect;  // the area of the sprite
    Area Padding;    // `InnerRect` with a border; the hero is in the tunnel if he is in this area
    int Priority;    // index in the list of tunnels; tunnels with a higher index are preferred
    bool Active = true;
};

// --- In scripts ---

// Keeps the camera in an area. This ends with FreeCamera, or if another script starts before this one is
// finished.
class DetainCamera : public Deed {
public:
    static bool IsHeroLockedIn() {
        return _holder != nullptr;
    }  // returns true while the hero is locked in an arena
    // returns true if `place` is left or right of the hero's closed arena
    static bool IsOutsideArena(Vec2 place);

    // The limits of the camera before it was locked in the arena. `FreeCamera` restores them.
    static inline Vec2 LastBottomLeft = CameraPrisoner::kFree.min, LastTopRight = CameraPrisoner::kFree.max;

    void Enter(const TimelinePlace& place) override;
    void Abandon() override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    friend class FreeCamera;
    static inline const DetainCamera* _holder = nullptr;  // null: the camera is free
};

class FreeCamera : public Deed {
public:
    void Enter(const TimelinePlace&) override { Free(); }
    static void Free();
};

// Lets the camera follow the given object instead of its present target.
class Watch : public ITriggerTimelineNode {
public:
    explicit Watch(Object& target) : _target(target) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;

private:
    Ref<Object> _target;
};

// --- At a stage's start ---

// Each time that the hero revives in this stage, the left edge of the view becomes a limit: the camera can't
// go further left from then on.
class ReviveToCropCameraPrisonerLeft : public SceneStart {
public:
    void Start(SceneData& scene) override;
};

}  // namespace pellorin
