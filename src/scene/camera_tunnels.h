#pragma once

#include <string>

#include "components/camera_prisoner.h"
#include "host/drawing/sprite.h"
#include "scene/scene_start.h"
#include "scene/script_nodes.h"

// The part of a stage that the camera may show, which is called the camera's room. The stage's description
// can define tunnels: areas, each marked by a sprite. While the hero is in a tunnel, the room closes in
// around it, without a jump of the view. Scripts can also hold the camera on an arena.
namespace pellorin {

class Dialogues2;

// How the camera's room behaves at one side of a tunnel.
struct Side {
    bool IsOpen = false;   // the view may pass this side, and a hero who goes out there leaves the tunnel
    bool IsClamp = false;  // the room's edge follows the view inwards at once
};

struct CameraTunnelNodeData {
    std::string Path;  // of the sprite that covers the tunnel
    Side Up = {}, Right = {}, Down = {}, Left = {};
    bool NoReturn = false;                     // tunnels earlier in the description don't replace this one
    const Dialogues2* EnableAfter = nullptr;   // active after this conversation; null: always
    const Dialogues2* DisableAfter = nullptr;  // inactive after this conversation
};

// A tunnel of the loaded stage.
struct CameraTunnelNode {
    const CameraTunnelNodeData* Data;
    Ref<Sprite> Marker;
    Area InnerRect;  // the area of the marker's sprite
    Area Padding;    // `InnerRect` with a border; a hero inside is in the tunnel
    int Priority;    // index in the description; the highest wins
    bool Active = true;
};

// --- In scripts ---

// Holds the camera on an area until FreeCamera, or until another script takes over.
class DetainCamera : public Deed {
public:
    static bool Holds() { return _holder != nullptr; }  // true while the hero is locked in an arena
    static bool ShutsOut(Vec2 place);  // whether the place is to the left or right of that arena

    // The corners of the previous room.
    static inline Vec2 LastBottomLeft = CameraPrisoner::kFree.min, LastTopRight = CameraPrisoner::kFree.max;

    void Enter(const TimelinePlace& place) override;
    void Abandon() override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    friend class FreeCamera;
    static inline const DetainCamera* _holder = nullptr;  // null while the camera isn't held
};

class FreeCamera : public Deed {
public:
    void Enter(const TimelinePlace&) override { Free(); }
    static void Free();
};

// Makes the camera follow the given object instead of its current target.
class Watch : public ITriggerTimelineNode {
public:
    explicit Watch(Object& target) : _target(target) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;

private:
    Ref<Object> _target;
};

// --- At a stage's start ---

// Whenever the hero revives in this stage, stops the camera from going farther left than its current view.
class ReviveToCropCameraPrisonerLeft : public SceneStart {
public:
    void Start(SceneData& scene) override;
};

}  // namespace pellorin
