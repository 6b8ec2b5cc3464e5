#include "content/stages/stage_parts.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <stdexcept>
#include <vector>

#include "content/paper/figure.h"
#include "content/stages/stage_actors.h"
#include "content/stages/stage_base.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/director.h"
#include "host/base/log.h"
#include "host/drawing/drawings.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;
using pellorin::NeededObject;
using pellorin::Use;

void LogPart(std::string_view fault, const Object& part) {
    host::LogWarning(fault, part.InScene().Name() + ": " + part.Path());
}

// Areas in which the camera stays during a fight. If the map doesn't have them, they are created without a
// warning.
constexpr std::string_view kUsualRooms[] = {"DetainCameraRange", "CameraPrisoner"};

void MakeArena(Object& object) {
    // FightView needs the height of the floor, which is the lower edge of the collider that starts the fight.
    // `begins` is null if a script has a spelling mistake in the room's name.
    const Object* fight = object.Parent();
    const auto* begins = fight ? fight->Get<host::BoxCollider>() : nullptr;
    const host::Area view = FightView({0, begins ? begins->Offset.y - begins->Size.y / 2 : 0});
    auto& area = object.GetOrAdd<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = view.Size();
    area.Offset = view.Center();
}

void Equip(Object& object, Use use) {
    switch (use) {
        case Use::Area:
        case Use::Platform:
            if (!object.Get<host::Collider>()) {
                object.Add<host::BoxCollider>().IsTrigger = use == Use::Area;
            }
            break;
        case Use::CameraRange:
            if (!object.Get<host::Sprite>() && !object.Get<host::Collider>()) {
                if (std::ranges::find(kUsualRooms, object.Name()) == std::end(kUsualRooms)) {
                    LogPart("the map has no such room for the camera, or a script misspells it", object);
                }
                MakeArena(object);
            }
            break;
        case Use::Tunnel:
            object.GetOrAdd<host::Sprite>();
            break;
        case Use::Director:
            object.GetOrAdd<host::Director>().PlaysAtOnce = false;
            break;
        case Use::Particles:
            object.GetOrAdd<host::Particles>();
            break;
        default:
            break;
    }
}

bool HasPicture(const Object& actor) {
    std::vector<host::Sprite*> pictures;
    actor.CollectBelow(pictures, true);
    return !pictures.empty();
}

// Logs a spawn point without a position, and a cut-scene without content. Such an object only exists because
// a script names it: nobody has built it, or the script misspells its name.
void LogUnplacedPart(const Object& part, Use use) {
    const auto* film = use == Use::Director ? part.Get<host::Director>() : nullptr;
    const bool isPlaced = !part.Parent() || part.LocalPosition().XY() != Vec2{};
    if ((use == Use::SpawnPoint && !isPlaced) || (film && !film->Motion && film->Cues.empty())) {
        LogPart("nobody has made this, or a script misspells it", part);
    }
}

// Some states of the script have no clip for this actor. Adds these states; the actor does nothing in them.
void MakeActor(Object& object, const std::vector<std::string>& states) {
    auto& animator = object.GetOrAdd<host::Animator>();
    if (object.Parent() && !animator.Plan && !HasPicture(object)) {
        LogPart("nobody has drawn this actor, or a script misspells him", object);
    }
    const auto isKnown = [&](const std::string& state) { return animator.HasState(state); };
    if (animator.Plan && std::ranges::all_of(states, isKnown)) {
        return;
    }
    const std::string name = object.InScene().Name() + ":" + object.Path();
    host::AnimatorPlan plan(name);
    if (animator.Plan) {
        plan = *animator.Plan;
        plan.Name = name;
    } else {
        plan.State("Waits");
    }
    for (const std::string& state : states) {
        if (!isKnown(state)) {
            if (animator.Plan) {
                LogPart("an actor lacks this state, or a script misspells it: " + state, object);
            }
            plan.State(state);
        }
    }
    animator.Plan = host::KeepPlan(std::move(plan));
}

}  // namespace

// Finds each part of the path separately, because `host::Find` can't search a scene that is being built.
Object* FindOrMakePart(host::Scene& stage, std::string_view path) {
    const size_t last = path.rfind('/');
    if (last == path.npos) {
        const auto roots = stage.Roots();
        const auto root = std::ranges::find(roots, path, &Object::Name);
        return root != roots.end() ? *root : nullptr;
    }
    Object* parent = FindOrMakePart(stage, path.substr(0, last));
    const std::string_view name = path.substr(last + 1);
    Object* part = parent ? parent->Find(name) : nullptr;
    if (parent && !part) {
        part = &host::CreateObject(name, parent);
        part->SetLocalPosition({});
    }
    return part;
}

Object& NeededPart(host::Scene& stage, std::string_view path) {
    Object* part = FindOrMakePart(stage, path);
    return part ? *part : throw std::out_of_range(fmt::format("the stage's map has no '{}'", path));
}

host::Area FightView(Vec2 floor) {
    // In units: height of the view's middle above the floor, and additional height for a hero on planks.
    constexpr float kViewMiddle = 1, kRoomForPlanks = 0.35f;
    return {floor + Vec2{0, kViewMiddle} - kView, floor + Vec2{0, kViewMiddle + kRoomForPlanks} + kView};
}

Object& FindOrMakeRoot(host::Scene& stage, std::string_view name) {
    Object* root = FindOrMakePart(stage, name);
    return root ? *root : host::CreateObject(name);
}

void AddWall(Object& gate, Vec2 size) {
    constexpr float kSkinWidth = 0.1f;  // units; keeps the hero from the wall inside, which he could climb
    const auto add = [&](Object& thing, float width) {
        auto& wall = thing.Add<host::BoxCollider>();
        wall.Size = {width, size.y};
        wall.Offset = {0, size.y / 2};
    };
    add(gate, size.x - 2 * kSkinWidth);
    Object& skin = host::CreateObject("Skin", &gate);
    skin.Layer = redev::EdgeLayer;
    add(skin, size.x);
}

host::SoundEmitter& AddSwitchedSound(Object& thing, std::string_view name, std::string_view event) {
    Object& sound = host::CreateObject(name, &thing);
    sound.SetActive(false);
    auto& emitter = sound.Add<host::SoundEmitter>();
    emitter.Event = event;
    return emitter;
}

host::Sprite& AddPlainSheet(Object& object, host::Color tint) {
    // Small, because it is rendered in the middle of a fight, and a large image would stall the game.
    static const host::Picture& plain =
        host::KeepDrawing("plain", R"(<svg width="16" height="9" viewBox="0 0 16 9">
<rect width="16" height="9" fill="#fff"/></svg>)");
    auto& sheet = object.Add<host::Sprite>();
    sheet.Image = &plain;
    sheet.Tint = tint;
    return sheet;
}

void ShowPictures(const Object& company, bool on) {
    std::vector<host::Sprite*> pictures;
    company.CollectBelow(pictures, true);
    std::ranges::for_each(pictures, [on](host::Sprite* picture) { picture->SetEnabled(on); });
}

constexpr const char* kSmoke = "Smoke";

void AddSmoke(Object& actor, int order) {
    AddSheet(actor, kSmoke, "fx/puff", {}, order).SetActive(false);
}

void BurstIntoSmoke(host::Clip& clip, Vec2 place, float at) {
    constexpr float kGrowTime = 0.1f, kStayTime = 0.15f, kFadeTime = 0.5f;
    constexpr Vec2 kMiddle{0, 0.6f};  // above the ground, as high as the middle of a large monster
    const float start = std::max(at - kGrowTime, 0.0f), end = at + kStayTime + kFadeTime;
    clip.Switch(kSmoke, start, end)
        .Move(kSmoke, {{0, place + kMiddle}})
        .Scale(kSmoke, {{start, {0.5f, 0.5f}}, {start + kGrowTime, {2.2f, 2.2f}}, {end, {2.9f, 2.9f}}})
        .Drive(kSmoke, &host::Sprite::Tint, {{at + kStayTime, {1, 1, 1, 1}}, {end, {1, 1, 1, 0}}});
}

void StandOnGround(Object& thing) {
    thing.SetPosition(thing.Position().XY() - kHeroCenter);
}

void StandOnFloor(Object& actor) {
    const Object* area = actor.Parent();
    if (const auto* box = area ? area->Get<host::BoxCollider>() : nullptr) {
        const float foot = area->Position().y + box->Offset.y - box->Size.y / 2;
        actor.SetPosition({actor.Position().x, foot, 0});
    }
}

void AddNeededParts(host::Scene& stage, const pellorin::StageNeeds& needs) {
    std::map<host::Ref<Object>, std::vector<std::string>> actors;
    for (const NeededObject& need : needs.Objects) {
        Object* object = FindOrMakePart(stage, need.Path);
        if (!object) {
            continue;
        }
        Equip(*object, need.Use);
        if (!need.State.empty() && (need.Use == Use::Animator || need.Use == Use::Step)) {
            actors[object].push_back(need.State);
        }
    }
    DressActors(stage);
    for (const NeededObject& need : needs.Objects) {
        if (const Object* object = FindOrMakePart(stage, need.Path)) {
            LogUnplacedPart(*object, need.Use);
        } else if (need.Use == Use::Animator) {
            host::LogWarning("the map has no such actor, or a script misspells him",
                             stage.Name() + ": " + need.Path);
        }
    }
    for (const auto& [object, states] : actors) {
        MakeActor(*object, states);
    }
}

}  // namespace content
