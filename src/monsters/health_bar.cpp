#include "monsters/health_bar.h"

#include <algorithm>
#include <utility>

#include "host/base/smooth.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "ui/chapter/papers.h"

namespace pellorin {
namespace {

// How many seconds the bar is visible after the health has changed. It fades in the second half of this time.
constexpr float kShowTime = 4;
constexpr int kOrder = 10;  // drawing order: in front of the figures
constexpr Color kBack{0, 0, 0, 0.5f}, kHealth{1, 0.35f, 0.24f, 1}, kFriend{0.56f, 0.8f, 0.32f, 1};
constexpr Vec3 kScale{30, 2, 1}, kPlace{-0.183f, -0.206f, 0};

Color Faded(Color color, float share) {
    return {color.r * share, color.g * share, color.b * share, color.a * share};
}

// Returns how far a bar must move up so that it doesn't overlap the bars that were already placed in this
// frame.
float OffsetAboveOtherBars(const Sprite& bar, Area place) {
    constexpr float kStepScale = 1.5f;  // each step moves the bar up by 1.5 times its height
    constexpr int kMaxSteps = 12;       // limits how far the bar can move up from its monster
    static std::vector<Area> taken;     // places of the bars that were already placed in this frame
    static long frame = 0;
    if (std::exchange(frame, Time().Frame) != frame) {
        taken.clear();
    }
    if (!bar.Enabled() || bar.Tint.a <= 0) {
        return 0;
    }
    const Vec2 step{0, place.Size().y * kStepScale};
    const float first = place.min.y;
    const auto isTaken = [&] {
        return std::ranges::any_of(taken, [&](const Area& other) { return other.Overlaps(place); });
    };
    for (int steps = 0; steps < kMaxSteps && isTaken(); ++steps) {
        place = {place.min + step, place.max + step};
    }
    taken.push_back(place);
    return place.min.y - first;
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

bool HealthBarUpdater::Update(float dt, float rate) {
    _counter -= dt;
    if (_bar) {
        const float share = Clamp01(_counter * 2 / kShowTime);
        _bar->Tint = Faded(kBack, share);
        _value->Tint = Faded(_valueColor, share);
        _value->Owner().SetLocalScale({rate, 1, 1});
    }
    if (rate != _lastRate) {
        _counter = kShowTime;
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

void StaysLevelAboveBody::Start() {
    std::vector<Sprite*> sprites;
    Owner().CollectBelow(sprites, true);
    for (Sprite* sprite : sprites) {
        _sheets.push_back({*sprite, sprite->Tint, sprite->Tint});
    }
}

void StaysLevelAboveBody::Fade(float dt, float wanted) {
    constexpr float kFadePerSecond = 4;
    _alpha = MoveTowards(_alpha, wanted, kFadePerSecond * dt);
    for (Sheet& sheet : _sheets) {
        Color& tint = sheet.Shown->Tint;
        sheet.Own = tint == sheet.Now ? sheet.Own : tint;
        sheet.Now = tint = sheet.Own.WithAlpha(sheet.Own.a * _alpha);
    }
}

void StaysLevelAboveBody::LateUpdate(float dt) {
    const Area body = Body->Bounds();
    if (body.Size().x == 0) {
        return;  // the monster is out of view, or can't be hit at the moment
    }
    const auto& bar = *Owner().Get<Sprite>();
    if (!_below) {
        _below = Body->Owner().ToLocal({bar.Bounds().Center().x, body.Center().y, 0}).XY();
        _above = Owner().Position().y - body.max.y;
    }
    Owner().SetAngles({});
    if (Owner().ToWorld({1, 0, 0}).x < Owner().Position().x) {
        const Vec3 mirrored = Owner().LocalScale();
        Owner().SetLocalScale({-mirrored.x, mirrored.y, mirrored.z});
    }
    constexpr float kStepSpeed = 1.5f;  // units per second; how fast the bar avoids other bars
    const Vec2 size = bar.Bounds().Size(), middle{Body->Owner().ToWorld(*_below).x, body.max.y + _above};
    _steppedUp =
        MoveTowards(_steppedUp, OffsetAboveOtherBars(bar, Area::Around(middle, size)), kStepSpeed * dt);
    Owner().SetPosition({middle.x - size.x / 2, middle.y + _steppedUp, Owner().Position().z});
    Fade(dt, AllowedOpacity(Paper::SmallBar, bar.Bounds()));
}

}  // namespace pellorin
