#include "stages/final_boss/lost_items.h"

#include "engine/extension.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/scene/scene.h"

namespace pellorin::final_boss {
namespace {

constexpr float kBurstSpeed = 5;  // how fast the icon flies away from the hero, in units per second
constexpr float kArrivalDistanceSquared = 0.01f;  // in square units; at this distance the icon has arrived
constexpr int kOrderBehindHero = -4;
constexpr Color kTrail{0, 1, 1, 0};  // cyan, the colour of magic

Sprite& Show(const Picture* icon, std::string_view name, int order, Object& group) {
    auto& sprite = CreateObject(name, &group).Add<Sprite>();
    sprite.Image = icon;
    sprite.Order = order;
    return sprite;
}

}  // namespace

LosingCuisine::LosingCuisine(const Picture* icon, Vec2 from, Vec2 target, const LosingCusine& data)
    : _data(data),
      _position(from),
      _targetPosition(target),
      _velocity(RandomInDisc().Normalized() * kBurstSpeed),
      _startingDuration(data.startingDuration),
      _group(CreateObject("Lost")),
      _root(Show(icon, "Lost", 0, *_group).Owner()) {
    _group->Add<host::SortingGroup>().Order = kOrderBehindHero;
    _root->SetPosition(from);
    for (size_t i = 0; i < kPostImageCount; ++i) {
        _postImages[i] = Show(icon, "Lost, a moment ago", -1 - static_cast<int>(i), *_group);
        _postImages[i]->Tint = kTrail;
    }
}

LosingCuisine::~LosingCuisine() {
    if (_group) {
        Destroy(_group.Get());
    }
}

void LosingCuisine::UpdateActive(float dt) {
    if (_startingDuration > 0) {
        _startingDuration -= dt;
        _velocity = _velocity * _data.damp;
    } else {
        const Vec2 way = _targetPosition - _position;
        if (way.LengthSquared() < kArrivalDistanceSquared) {
            Active = false;
            return;
        }
        _velocity = SlerpDirection(_velocity, way, _data.lerpping);
    }
    _position += _velocity * dt;
    if (_root && IsValid(_position)) {
        _root->SetLocalPosition(_position);
    }
}

void LosingCuisine::Update(float dt) {
    _counter -= dt;
    if (_counter <= 0) {
        _counter = _data.postImageUpdateRate;
        MovePostImages();
    }
}

// Moves the oldest copy in the icon's trail to the icon. This copy becomes visible in the next call. The
// older a copy is, the paler and smaller it is.
void LosingCuisine::MovePostImages() {
    _index = (_index + 1) % kPostImageCount;
    if (_postImages[_index]) {
        _postImages[_index]->Owner().SetPosition(_position);
    }
    for (size_t i = 0; i < kPostImageCount; ++i) {
        if (Sprite* image = _postImages[(i + _index) % kPostImageCount].Get()) {
            const float shown = static_cast<float>(i) / kPostImageCount;
            image->Tint = kTrail.WithAlpha(shown);
            image->Owner().SetLocalScale({shown, shown, shown});
        }
    }
}

}  // namespace pellorin::final_boss
