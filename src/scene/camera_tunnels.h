#pragma once

#include <string>

#include "components/camera_prisoner.h"
#include "host/drawing/sprite.h"
#include "scene/scene_start.h"
#include "scene/script_nodes.h"

// The part of a stage that the camera may show. Its description can divide the stage into tunnels: areas
// drawn as pictures, around which the camera's room closes, without a jump, while the hero is in them.
// Scripts hold the camera on an arena and let it go.
namespace pellorin {

class Dialogues2;

// The behaviour of the room at one side of a tunnel.
struct Side {
    bool IsOpen = false;   // the view may pass it, and a hero who goes out there leaves the tunnel
    bool IsClamp = false;  // it follows the view inwards from wherever the view is
};

struct CameraTunnelNodeData {
    std::string Path;  // of the picture that covers it
    Side Up = {}, Right = {}, Down = {}, Left = {};
    bool NoReturn = false;  // tunnels that come before it in the description don't replace it
    const Dialogues2* EnableAfter = nullptr;   // active once this was heard; null: always
    const Dialogues2* DisableAfter = nullptr;  // and until this was heard
};

// A tunnel in this visit of the stage.
struct CameraTunnelNode {
    const CameraTunnelNodeData* Data;
    Ref<Sprite> Marker;
    Area InnerRect;  // that of the picture
    Area Padding;    // with a border around it; in there the hero is in the tunnel
    int Priority;    // its place in the description; the highest wins
    bool Active = true;
};

// --- In scripts ---

// Holds the camera on an area until FreeCamera, or until another script takes over.
class DetainCamera : public Deed {
public:
    static bool Holds() { return _holder != nullptr; }  // whether an arena is shut, until its fight is over
    static bool ShutsOut(Vec2 place);  // whether the place is beside the arena, behind its shutters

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

// Lets the camera follow somebody else.
class Watch : public ITriggerTimelineNode {
public:
    explicit Watch(Object& target) : _target(target) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;

private:
    Ref<Object> _target;
};

// --- At a stage's start ---

// Keeps the camera from going back to the left after each revival in this visit.
class ReviveToCropCameraPrisonerLeft : public SceneStart {
public:
    void Start(SceneData& scene) override;
};

}  // namespace pellorin
