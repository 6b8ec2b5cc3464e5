#include "content/monsters/bodies.h"

#include <array>

#include "content/figure.h"
#include "content/monsters/effects.h"
#include "content/monsters/figures.h"
#include "content/monsters/looks.h"
#include "content/monsters/moves.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "monsters/action_data2.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_needs.h"

namespace content {
namespace {

using host::Area;
using host::Object;
using host::Vec2;
using pellorin::BodyUse;
using pellorin::MonsterNeeds;

constexpr int kFigureOrder = 3;
constexpr Vec2 kScarf{6, 20};       // of an ally, points from the middle of its body
constexpr float kShotReach = 3.2f;  // units at which shooters begin
constexpr float kRushReach = 1.9f;
constexpr Vec2 kShotHeight{2.4f, 0};

// What the figure covers, as it stands.
Area Covered(Object& figure) {
    std::vector<host::Sprite*> sheets;
    figure.CollectBelow(sheets, true);
    Area all = sheets.front()->Bounds();
    for (const host::Sprite* sheet : sheets) {
        const Area box = sheet->Bounds();
        all.min = {std::min(all.min.x, box.min.x), std::min(all.min.y, box.min.y)};
        all.max = {std::max(all.max.x, box.max.x), std::max(all.max.y, box.max.y)};
    }
    return all;
}

host::BoxCollider& Box(Object& object, Vec2 size, Vec2 middle) {
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.Offset = middle;
    box.IsTrigger = true;
    return box;
}

// The object at a path, made with all that is missing on the way.
Object& At(Object& root, std::string_view path) {
    Object* at = &root;
    while (!path.empty()) {
        const size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        Object* child = at->Find(name);
        at = child ? child : &host::CreateObject(name, at);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    }
    return *at;
}

// Puts one kind together.
class BodyMaker {
public:
    BodyMaker(const pellorin::MonsterData2& kind, const MonsterLook& look)
        : _kind(kind),
          _look(look),
          _moves(look, MonsterFigure(look.Figure)),
          _asset(host::CreateObject(kind.Key())),
          _prefab(host::CreateObject("Prefab", &_asset)),
          _animated(host::CreateObject("Animated", &_prefab)) {
        _asset.SetActive(false);
        kind.AddNeeds(_needs);
    }

    Object& Make() {
        MakeFigure();
        MakeBody();
        for (const MonsterNeeds::Part& part : _needs.Parts) {
            MakePart(part);
        }
        MakeClips();
        _asset.Add<host::Sprite>().Show(MarkerPicture(_look));
        return _asset;
    }

private:
    void MakeFigure() {
        _animated.Add<host::Animator>();
        Object& look = host::CreateObject("Look", &_animated);
        Object& pose = host::CreateObject("Pose", &look);
        BuildFigure(pose, MonsterFigure(_look.Figure), kFigureOrder);
        if (_look.Ally) {
            Object& scarf = host::CreateObject("Scarf", &pose);
            scarf.SetLocalPosition(kScarf / host::kPointsPerUnit);
            auto& red = scarf.Add<host::Sprite>();
            red.Show("monster/ally_scarf");
            red.Order = 20;
        }
        _covered = Covered(pose);
        look.SetLocalScale({-_look.Size, _look.Size, 1});
        _covered.min = _covered.min * _look.Size;
        _covered.max = _covered.max * _look.Size;
    }

    void MakeBody() {
        const Vec2 size = _covered.Size(), middle = _covered.Center();
        Object& walks = host::CreateObject("MovingCollider", &_prefab);
        auto& feet = walks.Add<host::BoxCollider>();
        feet.Size = {size.x * 0.5f, size.y * 0.9f};
        feet.Offset = {0, _covered.min.y + size.y * 0.45f};
        Object& probe = host::CreateObject("GroundChecker", &_prefab);
        Box(probe, {size.x * 0.45f, 0.08f}, {0, _covered.min.y - 0.04f});
        Object& hurt = host::CreateObject("DamageReciever", &_prefab);
        Box(hurt, {size.x * 0.85f, size.y * 0.9f}, {-middle.x * 0.5f, middle.y});
        if (!_kind.Actions.empty()) {
            At(_animated, _kind.Jump.path).SetActive(false);
        }
    }

    void MakePart(const MonsterNeeds::Part& part) {
        const Vec2 size = _covered.Size(), middle = _covered.Center();
        const float front = size.x / 2;
        Object& object = At(pellorin::IsBelowAnimator(part.Use) ? _animated : _prefab, part.Path);
        switch (part.Use) {
            case BodyUse::Callback:
                object.SetActive(false);
                break;
            case BodyUse::HitBox:
                if (part.Strikes) {
                    const Vec2 reach{front + 0.3f, std::max(size.y * 0.85f, 0.5f)};
                    Box(object, reach, {reach.x / 2 + 0.05f, middle.y});
                    AddArc(object, reach, middle.y);
                }
                object.SetActive(false);
                break;
            case BodyUse::Muzzle: {
                object.SetLocalPosition({front + 0.05f, middle.y, 0});
                Object& glow = At(_animated, "Glow " + part.Path);
                glow.SetLocalPosition({front + 0.05f, middle.y, 0});
                auto& light = glow.Add<host::Sprite>();
                light.Show("bullet/soft_small");
                light.Order = 12;
                glow.SetActive(false);
                object.SetActive(false);
                break;
            }
            case BodyUse::Spike:
                if (!object.Get<host::Collider>()) {
                    Box(object, size * 0.8f, {0, middle.y});
                }
                break;
            case BodyUse::Sensor:
                Box(object, size * 1.5f, {0, middle.y});
                break;
            case BodyUse::Range:
                Box(object, RangeOf(part.Path), {RangeOf(part.Path).x / 2 - 0.1f, middle.y});
                object.SetActive(true);
                break;
            case BodyUse::Point:
                object.SetLocalPosition({front, middle.y, 0});
                break;
            default:
                BuildMonsterEffect(object, part, _look.Figure);
        }
    }

    // A paper arc as wide as the blow.
    static void AddArc(Object& hitBox, Vec2 reach, float height) {
        Object& arc = host::CreateObject("Arc", &hitBox);
        auto& swing = arc.Add<host::Sprite>();
        swing.Show("fx/swing");
        swing.Order = 11;
        const Area drawn = swing.Image->WorldArea();
        const Vec2 scale{reach.x / drawn.Size().x, reach.y / drawn.Size().y};
        arc.SetLocalScale({scale.x, scale.y, 1});
        arc.SetLocalPosition(Vec2{reach.x / 2 + 0.05f, height} - drawn.Center() * scale);
    }

    AttackParts PartsOf(std::string_view clip) const {
        AttackParts parts;
        for (const MonsterNeeds::Part& part : _needs.Parts) {
            if (part.Clip != clip) {
                continue;
            }
            if (part.Use == BodyUse::HitBox) {
                parts.HitBoxes.push_back(part.Path);
            } else if (part.Use == BodyUse::Muzzle) {
                parts.Muzzles.push_back(part.Path);
            } else if (part.Use == BodyUse::Callback) {
                parts.Callbacks.push_back(part.Path);
            }
        }
        for (const auto& action : _kind.Actions) {
            for (const auto& callback : action->OnEnableToCallback) {
                if (action->AnimationClipName == clip && callback->KeepsMoving()) {
                    parts.Moving.push_back(callback->Path);
                }
            }
        }
        return parts;
    }

    // An attack begins where it can land: a blow as far as it reaches, less a little.
    Vec2 RangeOf(std::string_view range) const {
        const Vec2 size = _covered.Size();
        for (const auto& action : _kind.Actions) {
            if (action->rangeNameRelativeToPrefabRoot == range) {
                const AttackParts parts = PartsOf(action->AnimationClipName);
                if (!parts.Moving.empty()) {
                    return {kRushReach, std::max(size.y, 0.9f)};
                }
                if (!parts.HitBoxes.empty()) {
                    return {size.x / 2 + 0.3f, std::max(size.y, 0.6f)};
                }
                break;
            }
        }
        return {kShotReach, kShotHeight.x};
    }

    void MakeClips() {
        auto keep = [this](std::string_view name, std::vector<const host::Clip*> clips) {
            host::CreateObject(name, &_asset).Add<pellorin::Clips>().Array = std::move(clips);
        };
        const host::Clip* move = _moves.Move();
        keep("Idle", {_moves.Idle()});
        keep("Move", {move});
        keep("Jump", {_moves.Jump()});
        keep("Die", {_moves.Die()});
        keep("Feint", {_moves.Feint()});
        std::vector<const host::Clip*> all;
        for (const std::string& name : _needs.Clips) {
            const AttackParts parts = PartsOf(name);
            const bool attacks =
                !parts.HitBoxes.empty() || !parts.Muzzles.empty() || !parts.Callbacks.empty();
            all.push_back(attacks ? _moves.Attack(name, parts) : _moves.Other(name, parts));
        }
        keep("Clips", all);
    }

    const pellorin::MonsterData2& _kind;
    const MonsterLook& _look;
    const MonsterMoves _moves;
    MonsterNeeds _needs;
    Object &_asset, &_prefab, &_animated;
    Area _covered;  // by the figure, facing right
};

}  // namespace

Object* BuildMonsterAsset(const pellorin::MonsterData2& kind) {
    const MonsterLook* look = LookOf(kind.Key());
    if (!look || MonsterFigure(look->Figure).empty()) {
        host::LogWarning("monster " + kind.Key() + " has no look");
        return nullptr;
    }
    return &BodyMaker(kind, *look).Make();
}

}  // namespace content
