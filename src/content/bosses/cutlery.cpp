#include "content/bosses/cutlery.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <memory>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "combat/offensive.h"
#include "content/paper/beam.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "stages/final_boss/coded_actions.h"
#include "stages/final_boss/final_stage.h"
#include "weapons/attack_data2.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using pellorin::SceneDataFinalStage;

// A blow along a straight line. In the blow's own directions x points from the waiting hand to the target.
struct Blow {
    const char *Name, *Grip, *Picture;  // `Grip`: the part of the boss that holds the fork or the knife
    float Length, Width;                // of the area that the blow hits, in units
};
constexpr size_t kFork = 0, kKnife = 1;
constexpr Blow kBlows[] = {
    {"Fork strikes", "BackGrip", "boss/putrid/fork", 2.5f, 0.42f},  // down on the hero's place
    {"Knife strikes", "Grip", "boss/putrid/knife", 8.8f, 0.3f},     // across the view, at the hero's height
};
constexpr float kTipDistance = 1.4f;  // from the hand, in units

struct Eye {
    const char *White, *Pupil;
};
constexpr Eye kEyes[] = {{"BackEye", "BackEye/BackPupil"}, {"Eye", "Eye/Pupil"}};

// Seconds from the beginning of a blow: until it strikes, until it no longer hurts, and until the hand goes
// back. At both ends of the blow the hand flies between the boss and the waiting place.
constexpr float kWarningTime = 1, kHitEnd = 1.2f, kStayEnd = 1.4f, kEnd = 1.65f, kFlightTime = 0.25f;

struct Course {
    int Stage, Card;  // `Card`: 0 between spell cards
    std::vector<size_t> Blows;
    float Interval;  // seconds from blow to blow
};
// The first spell card has no blows, because its own arms reach every place.
const std::vector<Course>& Courses() {
    using namespace pellorin::final_boss;
    static const std::vector<Course> courses{
        {kWithTurrets, 0, {kFork}, 5},   {kWithTurrets, 2, {kFork}, 3}, {kWithTurrets, 3, {kKnife}, 3},
        {kAlone, 0, {kFork, kKnife}, 4}, {kAlone, 1, {kFork}, 3},       {kAlone, 2, {kKnife, kFork}, 2.5f}};
    return courses;
}

Object& MakeBlow(const Blow& blow) {
    constexpr int kDamage = 8, kOrder = 10;
    constexpr float kWaitingPlace = 0.15f, kSwingBack = 0.15f, kTrembling = 4;  // units, units, degrees
    constexpr float kUpright = -90;  // turns the pictures, which point upwards, into the blow's direction
    Object& root = host::CreateObject(blow.Name);
    auto& area = root.Add<host::BoxCollider>();
    area.Size = {blow.Length, blow.Width};
    area.Offset = {blow.Length / 2, 0};
    area.IsTrigger = true;
    area.SetEnabled(false);
    auto attack = std::make_shared<pellorin::AttackData2>(kDamage);
    redev::quastel::Offensive::Create(area, false, kDamage).Apply(std::move(attack));
    LayLights(Child(root, "Tear"), "stage/laser_aim_strong", blow.Length, kOrder - 1);
    Object& hand = Child(root, "Hand");
    for (auto [name, picture, order] :
         {std::tuple{"Piece", blow.Picture, kOrder}, {"Grip", "boss/putrid/grip", kOrder + 1}}) {
        AddSheet(hand, name, picture, {}, order).Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    }
    AddSwitchedSound(root, "Warns", "event:/Putrid/Warn_Melee");
    AddSwitchedSound(root, "Strikes", "event:/Putrid/Melee_0_Swing");

    const Vec2 waits{kWaitingPlace, 0}, strikes{blow.Length - kTipDistance, 0};
    std::vector<host::Key<float>> trembles{{0, kUpright}, {kFlightTime, kUpright}};
    for (float time = kFlightTime; time < kWarningTime; time += 0.05f) {
        trembles.push_back({time, kUpright + (trembles.size() % 2 == 0 ? kTrembling : -kTrembling)});
    }
    trembles.push_back({kWarningTime, kUpright});
    Clip clip(std::string("Putrid: ") + blow.Name);
    clip.Switch("Tear", kFlightTime / 2, kWarningTime)
        .Move("Hand", {{0, waits},
                       {kWarningTime - 0.2f, waits},
                       {kWarningTime - 0.05f, waits - Vec2{kSwingBack, 0}},
                       {kWarningTime + 0.1f, strikes},
                       {kStayEnd, strikes}})
        .Turn("Hand", trembles)
        .Enable<host::Collider>("", kWarningTime, kHitEnd)
        .Switch("Warns", 0, kWarningTime)
        .Switch("Strikes", kWarningTime, kEnd)
        .Lasts(kEnd);
    root.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(std::move(clip)));
    root.SetActive(false);
    return root;
}

class Cutlery : public host::Component {
public:
    void Start() override {
        for (const Blow& blow : kBlows) {
            _blows.emplace_back(MakeBlow(blow));
        }
        for (const Eye& eye : kEyes) {
            _pupils.push_back(Owner().Find(eye.Pupil)->LocalPosition().XY());
        }
    }
    void OnDisable() override { End(); }

    void LateUpdate(float dt) override {
        const auto* stage = dynamic_cast<const SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        if (!stage || pellorin::Timeline::IsAnyPlaying() || stage->Shaft().IsBossStunned()) {
            _course = nullptr;
            return End();
        }
        const int card = stage->Shaft().SpellCardRuns() ? stage->Shaft().SpellIndex() + 1 : 0;
        const auto course = std::ranges::find_if(Courses(), [card](const Course& each) {
            return each.Stage == SceneDataFinalStage::PutridStage && each.Card == card;
        });
        if (course == Courses().end()) {
            return End();
        }
        if (std::exchange(_course, &*course) != &*course) {
            _rest = course->Interval;
            _next = 0;
        }
        _rest -= dt;
        // Arms show signs of their own. Players should never have to watch two signs at once.
        if (card == 0 && dynamic_cast<const pellorin::final_boss::Hand*>(stage->CurrentAction())) {
            return _time < kWarningTime ? End() : Strike(dt);
        }
        if (!_isStriking && _rest <= 0) {
            _rest = course->Interval;
            Begin(course->Blows[_next++ % course->Blows.size()]);
        }
        Strike(dt);
    }

private:
    void Begin(size_t blow) {
        _isStriking = true;
        _now = blow;
        _time = 0;
        const auto& view = *redev::quastel::ClampHeroInsideCamera::Instance;
        const Vec2 hero = SceneDataFinalStage::HeroPosition();
        const float middle = (view.BotttomLeft().x + view.TopRight().x) / 2;
        // The knife comes from the side that is farther from the hero.
        const float side = hero.x > middle ? -1.0f : 1.0f;
        Object& root = *_blows[blow];
        if (blow == kFork) {
            root.SetPosition(hero - kHeroCenter + Vec2{0, kBlows[blow].Length});
            root.SetLocalAngles({0, 0, -90});
        } else {
            root.SetPosition(Vec2{middle + side * kBlows[blow].Length / 2, hero.y});
            root.SetLocalAngles({0, 0, side > 0 ? 180.0f : 0.0f});
        }
        root.SetActive(true);
        Grip().SetActive(false);
    }

    // Until the blow strikes, it goes down together with the platform on which the hero stands.
    void Strike(float dt) {
        if (!_isStriking) {
            return;
        }
        _time += dt;
        Object& root = *_blows[_now];
        const Vec2 place = root.Position().XY();
        const float height = _now == kFork ? kBlows[_now].Length - kHeroCenter.y : 0;
        if (_time < kWarningTime) {
            root.SetPosition(
                Vec2{place.x, std::min(place.y, SceneDataFinalStage::HeroPosition().y + height)});
        }
        if (_time >= kEnd) {
            return End();
        }
        const float away = host::Clamp01(std::min(_time, kEnd - _time) / kFlightTime);
        Object& hand = *root.Find("Hand");
        hand.SetPosition(Lerp(Grip().Position().XY(), hand.Position().XY(), away));
        const float turned = root.LocalAngles().z + hand.LocalAngles().z;
        hand.SetAngles({0, 0, (turned > 135 ? turned - 360 : turned) * away});
        StareAt(SceneDataFinalStage::HeroPosition());
    }

    // The boss opens his eyes wide, and looks at the place that he will strike.
    void StareAt(Vec2 target) const {
        constexpr float kPupilDistance = 0.1f, kWideScale = 1.25f;
        for (const Eye& eye : kEyes) {
            Object& white = *Owner().Find(eye.White);
            const Vec2 middle = white.Position().XY();
            white.SetLocalScale({kWideScale, kWideScale, 1});
            Owner().Find(eye.Pupil)->SetPosition(middle + (target - middle).Normalized() * kPupilDistance);
        }
    }
    void LookDown() const {
        for (size_t i = 0; i < std::size(kEyes); ++i) {
            Owner().Find(kEyes[i].White)->SetLocalScale({1, 1, 1});
            Owner().Find(kEyes[i].Pupil)->SetLocalPosition(_pupils[i]);
        }
    }

    void End() {
        if (_blows.empty() || !std::exchange(_isStriking, false)) {
            return;
        }
        LookDown();
        if (const host::Ref<Object>& blow = _blows[_now]) {
            blow->Get<host::Collider>()->SetEnabled(false);  // otherwise it would hit as the next blow begins
            blow->SetActive(false);
        }
        Grip().SetActive(true);
    }

    Object& Grip() const { return *Owner().Find(kBlows[_now].Grip); }

    std::vector<host::Ref<Object>> _blows;
    std::vector<Vec2> _pupils;  // their usual places
    const Course* _course = nullptr;
    bool _isStriking = false;
    float _time = 0;  // seconds since this blow began
    float _rest = 0;  // seconds until the next blow
    size_t _now = 0, _next = 0;
};

}  // namespace

void AddCutlery(Object& putrid) {
    putrid.Add<Cutlery>();
}

}  // namespace content
