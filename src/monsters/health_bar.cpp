#include "monsters/health_bar.h"

#include <utility>

#include "host/scene/object.h"

namespace pellorin {
namespace {

constexpr float kShown = 4;  // seconds after a change; it fades in the second half
constexpr int kOrder = 10;   // before the figures
constexpr Color kBack{0, 0, 0, 0.5f}, kHealth{1, 0.35f, 0.24f, 1}, kFriend{0.56f, 0.8f, 0.32f, 1};
constexpr Vec3 kScale{30, 2, 1}, kPlace{-0.183f, -0.206f, 0};

Color Faded(Color color, float share) {
    return {color.r * share, color.g * share, color.b * share, color.a * share};
}

}  // namespace

std::shared_ptr<HealthBarUpdater> HealthBarUpdater::CreateHealthBar(Object& root) {
    auto& bar = CreateObject("HealthBar", &root).Add<Sprite>();
    bar.Show("fx/dot_left");
    bar.Tint = kHealth;
    bar.Owner().SetLocalScale(kScale);
    bar.Owner().SetLocalPosition(kPlace);
    return std::make_shared<HealthBarUpdater>(bar);
}

HealthBarUpdater::HealthBarUpdater(Sprite& healthBar) : _bar(healthBar) {
    healthBar.Owner().GetOrAdd<SortingGroup>().Order = kOrder;
    Object& value = Copy(healthBar.Owner(), &healthBar.Owner());
    value.SetLocalPosition({});
    value.SetLocalRotation({});
    value.SetLocalScale({1, 1, 1});
    _value = *value.Get<Sprite>();
    _value->Order = 1;
    _foeColor = _valueColor = _value->Tint;
    Hide();
}

// A change shows fully from the next step on.
bool HealthBarUpdater::Update(float dt, float rate) {
    _counter -= dt;
    if (_bar) {
        const float share = Clamp01(_counter * 2 / kShown);
        _bar->Tint = Faded(kBack, share);
        _value->Tint = Faded(_valueColor, share);
        _value->Owner().SetLocalScale({rate, 1, 1});
    }
    if (rate != _lastRate) {
        _counter = kShown;
    }
    return rate < std::exchange(_lastRate, rate);
}

std::optional<float> HealthBarUpdater::Height() const {
    return _bar->Enabled() ? std::optional(_bar->Owner().Position().y) : std::nullopt;
}

void HealthBarUpdater::Hide() {
    if (_bar) {
        _bar->Tint = _value->Tint = {0, 0, 0, 0};
        _value->Owner().SetLocalScale({0, 1, 1});
    }
}

void HealthBarUpdater::SetSide(bool isHeros) {
    _value->White = isHeros;
    _valueColor = isHeros ? kFriend : _foeColor;
}

}  // namespace pellorin
