#include "content/stages/stage_base.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "components/camera_prisoner.h"
#include "content/display/battle_hud.h"
#include "content/hero/fight_looks.h"
#include "content/hero/hero_template.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "scene/camera_controller.h"
#include "scene/scene_host.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

// kScreenHalfSize: half the size of what the screen shows, in units. The hero always stays inside kView,
// which is a little smaller, so he is completely visible even at its edge. kMargin: units between kView and
// the edge of the stage. Without them the screen would show what is behind the outer walls.
constexpr Vec2 kScreenHalfSize = kView * (4.75f / 4), kMargin{0.5f, 0.42f};
// Units from the hero up to the middle of the view. With this value a quarter of the screen shows the ground.
constexpr float kCameraRise = 1.1f;
// units by which the hero can jump or fall before the camera follows; so small that the screen still shows
// the ground after a fall
constexpr float kCameraBand = 0.8f;
constexpr float kCameraAhead = 105 * kView.x * 2 / host::kScreenSize.x;  // in units; see CameraController
constexpr float kCameraDown = 150 * kView.x * 2 / host::kScreenSize.x;
// seconds that the camera needs to reach a place that a script has set
constexpr float kCameraGlideTime = 0.6f;

struct Shake {
    const char* Name;
    float Strength;  // units
    float Seconds;
};
constexpr Shake kShakes[] = {
    {"Hit", 0.03f, 0.12f},
    {"CameraShakeExplode", 0.09f, 0.35f},
    {"CameraShakeSpellBreak", 0.12f, 0.7f},
    {"CameraBoneLadder", 0.05f, 2},
};

const host::Clip* ShakeClip(const Shake& shake) {
    constexpr int kSwingCount = 8;
    constexpr std::array<Vec2, 4> kDirections{Vec2{1, 0.6f}, {-0.8f, -1}, {0.5f, -0.7f}, {-1, 0.9f}};
    std::vector<host::Key<Vec2>> keys{{0, {}}};
    for (int i = 0; i < kSwingCount; ++i) {
        const float left = 1 - static_cast<float>(i + 1) / kSwingCount;
        keys.push_back({shake.Seconds * (1 - left),
                        kDirections[static_cast<size_t>(i) % kDirections.size()] * shake.Strength * left});
    }
    return host::KeepClip(host::Clip(shake.Name).Move("", keys));
}

// `BattleManager::CameraShake` plays these states by their names.
const host::AnimatorPlan* ShakePlan() {
    host::AnimatorPlan plan("Camera shakes");
    plan.State("None");
    for (const Shake& shake : kShakes) {
        plan.State(shake.Name, ShakeClip(shake)).GoAtEnd("None");
    }
    return host::KeepPlan(std::move(plan));
}

redev::quastel::CameraController& BuildCamera(const host::Area& bounds) {
    Object& carrier = host::CreateObject("CameraRoot");
    auto& controller = carrier.Add<redev::quastel::CameraController>();
    Object& shaker = host::CreateObject("Shaker", &carrier);
    shaker.Add<host::Animator>().Plan = ShakePlan();
    Object& camera = host::CreateObject("Main Camera", &shaker);
    camera.Add<host::Camera>().OrthographicSize = kScreenHalfSize.y;
    AddDizziness(camera);

    auto& clamper = carrier.Add<redev::quastel::ClampHeroInsideCamera>();
    clamper.TopRightMarker = host::CreateObject("TopRight", &carrier);
    clamper.TopRightMarker->SetLocalPosition(kView);
    clamper.LeftBotMarker = host::CreateObject("BottomLeft", &carrier);
    clamper.LeftBotMarker->SetLocalPosition(kView * -1);
    controller.Clamper = clamper;
    controller.Rise = kCameraRise;
    controller.PaddingY = kCameraBand;
    controller.Ahead = kCameraAhead;
    controller.Down = kCameraDown;
    controller.GlideSeconds = kCameraGlideTime;

    auto& room = host::CreateObject("CameraPrisoner").Add<redev::CameraPrisoner>();
    // This is negative if the room is smaller than the view. Such a room has no margin.
    const Vec2 spare = bounds.Size() * 0.5f - kView;
    const Vec2 margin{std::clamp(spare.x, 0.0f, kMargin.x), std::clamp(spare.y, 0.0f, kMargin.y)};
    room.BottomLeft = bounds.min + margin;
    room.TopRight = bounds.max - margin;
    return controller;
}

}  // namespace

void BuildStageBase(Vec2 start, const host::Area& bounds) {
    BuildCurtain();
    host::CreateObject("[StartPoint]").SetPosition(start);
    host::CreateObject("OneWayColliders").Add<redev::quastel::OneWayColliders>();
    redev::quastel::CameraController& camera = BuildCamera(bounds);
    auto& stage = host::CreateObject("BattleManager").Add<redev::quastel::ComponentBattleManager>();
    stage.MainHeroPrefab = HeroTemplate();
    stage.Battle().CameraController = camera;
    stage.Battle().cameraShake = camera.Owner().Find("Shaker")->Get<host::Animator>();
}

}  // namespace content
