// The sheet "monsters": two monsters of each kind, one on each side of the hero: resting, attacking, stunned,
// dying. Thin lines frame the hit boxes that hurt the hero.

#include "monster_sheets.h"

#include <fmt/format.h>

#include <algorithm>

#include "blows.h"
#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "components/game/gizmos.h"
#include "content/monsters/looks.h"
#include "hero/hero_manager.h"
#include "host/scene/world.h"
#include "monsters/action_council.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "monsters/targets.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using pellorin::Monster;
using pellorin::MonsterData2;
using redev::quastel::HeroManager;

// Fliers fall slowly, too.
bool Hovers(const Monster& monster) {
    constexpr float kMinFallingGravity = 0.5f;
    return monster.rigid2D->GravityScale < kMinFallingGravity;
}

// Keeps a monster where it was put, unless an attack moves it.
class Stays : public pellorin::MovingMethodBase {
public:
    void FixedUpdate(Monster& monster, Vec2, float) override {
        const bool hovers = Hovers(monster);
        if (hovers || monster.CanAct()) {
            monster.SetVelocity({0, hovers ? 0 : monster.Velocity().y});
        }
    }
};

// Frames a hit box, with its rotation.
void Frame(const host::Collider& shape, pellorin::GizmosList& lines) {
    const host::Color red = host::Color::Hex(0xff2030);
    const host::Object& place = shape.Owner();
    if (const auto* circle = dynamic_cast<const host::CircleCollider*>(&shape)) {
        lines.DrawCircle(place.ToWorld(circle->Offset).XY(), shape.Bounds().Size().x / 2, red);
        return;
    }
    std::vector<Vec2> corners;
    if (const auto* box = dynamic_cast<const host::BoxCollider*>(&shape)) {
        const Vec2 half = box->Size * 0.5f;
        corners = {-half, {half.x, -half.y}, half, {-half.x, half.y}};
    } else if (const auto* polygon = dynamic_cast<const host::PolygonCollider*>(&shape)) {
        corners = polygon->Points;
    }
    for (size_t i = 0; i < corners.size(); ++i) {
        const Vec2 next = corners[(i + 1) % corners.size()];
        lines.DrawLine(place.ToWorld(corners[i] + shape.Offset).XY(), place.ToWorld(next + shape.Offset).XY(),
                       red);
    }
}

// Two monsters of one kind, in a stage of their own, so that no attack leaves anything in another's pictures.
class Pair {
public:
    explicit Pair(const std::string& key);

    void Stand();
    bool Attack(size_t action);  // its warning, its blows and its end; false if there are fewer
    void Suffer();               // a stun, the death, and a second later

private:
    void Place(const pellorin::Action* act = nullptr);
    void Wait(float seconds);
    void Look(const std::string& name);

    std::shared_ptr<Monster> _pair[2];  // to the left of the hero and to the right
    pellorin::Action* _acts[2] = {};
    bool _swim, _moves;
    Vec2 _hero, _size;  // where the hero stands; the size of their bodies
    float _height = 0;  // above the hero, at which they hover or stand
    float _away = 0;    // from the hero
    pellorin::GizmosList _lines;
};

Pair::Pair(const std::string& key) {
    constexpr float kSettlingTime = 2;  // seconds, in which they take their height
    constexpr Vec2 kFloorPlace{8, 1.7f}, kDeepPlace{10, 2.5f};
    MonsterData2& kind = MonsterData2::FindByString(key);
    _swim = dynamic_cast<pellorin::FloatingInWater*>(kind.MovingMethodData.get());
    _moves = !dynamic_cast<pellorin::DontMove*>(kind.MovingMethodData.get());
    Do(fmt::format("load {}_0_{}", _swim ? "Pool" : "Pit", key));
    Do("until 20 hero.can_move == true");
    HeroManager::Instance->Defender()->isSandBag = true;
    HeroManager::Instance->SetWorldPosition(_swim ? kDeepPlace : kFloorPlace);
    Do("wait 1");
    _hero = HeroManager::Instance->WorldPosition();
    for (int side = 0; side < 2; ++side) {
        _pair[side] = std::make_shared<Monster>(key, kind);
        if (!_pair[side]->IsValid()) {
            throw std::runtime_error("it can't be made");
        }
        pellorin::ActionCouncil3::Remove(_pair[side]->AllActions);
        const Vec2 place = _hero + Vec2{side == 0 ? -1.2f : 1.2f, 0.4f};
        _pair[side]->SetWorldPosition(place);
        const float above = _moves ? 0 : content::StanceOf(*content::LookOf(key)).AboveGround;
        if (above > 0) {  // the monster stands at its usual height, and doesn't hang from above
            pellorin::PlaceOnFeet(*_pair[side], {place.x, pellorin::GroundBelow(place)->y + above});
        }
    }
    _size = _pair[0]->DamageReciever->Bounds().Size();
    Wait(kSettlingTime);
    _height = _pair[0]->WorldPosition().y - _hero.y;
    for (const auto& monster : _pair) {
        if (!dynamic_cast<pellorin::DontMoveInstance*>(monster->MovingMethod2.get())) {
            monster->MovingMethod2 = std::make_shared<Stays>();
        }
    }
}

void Pair::Wait(float seconds) {
    for (float time = 0; time < seconds; time += host::kFrameSeconds) {
        if (_swim) {
            HeroManager::Instance->SetWorldPosition(_hero);  // otherwise the hero would sink
        }
        for (pellorin::Action* act : _acts) {
            if (act) {
                act->ActiveUpdateWith(host::kFrameSeconds);
            }
        }
        StepFrame();
    }
}

// Puts them beside the hero, or where an attack needs them, so that he is in its range.
void Pair::Place(const pellorin::Action* act) {
    constexpr float kTouchDistance = 0.15f, kCloseDistance = 0.4f, kMaxDistance = 1.6f;  // units
    constexpr Vec2 kReachMargin{0.15f, 0.15f};
    const float half = _size.x / 2;
    _away = half + kCloseDistance;
    float height = _height;
    const auto* attack = dynamic_cast<const pellorin::CustomeAction2*>(act);
    if (attack && attack->Range) {
        const Vec2 middle = attack->RangeCenterOffset,
                   reach = attack->Range->Bounds().Size() / 2 - kReachMargin;
        _away = std::clamp(middle.x, half + kTouchDistance, half + kMaxDistance);
        if (_moves && Hovers(*_pair[0]) && reach.y > 0) {
            height = std::clamp(height, -middle.y - reach.y, -middle.y + reach.y);
        }
    }
    for (int side = 0; side < 2; ++side) {
        Monster& monster = *_pair[side];
        const Vec2 place = _hero + Vec2{side == 0 ? -_away : _away, height},
                   way = place - monster.WorldPosition();
        for (const auto& link : monster.ChainNodes) {
            link->SetPosition(link->Position() + host::Vec3{way.x, way.y, 0});
        }
        monster.SetWorldPosition(place);
        if (!Hovers(monster)) {
            pellorin::PlaceOnFeet(monster, {place.x, pellorin::GroundBelow(place)->y});
        }
        monster.SetVelocity({});
        monster.FaceToTarget(0);
    }
}

// All cells have one shape, so that they lie in rows. Monsters that have moved a little are still seen.
void Pair::Look(const std::string& name) {
    constexpr float kHeightPerWidth = 0.62f;
    constexpr float kMargin = 0.3f, kMaxStrayDistance = 1.2f;  // units
    const float below = _swim ? 1 : 0.5f;
    const Vec2 now = _pair[0]->WorldPosition() - _hero;
    const float away =
        std::clamp(std::abs(now.x), _away, _away + kMaxStrayDistance) + _size.x * 0.8f + kMargin;
    const float above = std::max(now.y, _height) + _size.y * 0.6f + kMargin;
    const float wide = std::max(2 * away, (above + below) / kHeightPerWidth);
    _lines.Begin();
    for (const redev::quastel::TriggerAttack_2* edge : Edges(true)) {
        Frame(*edge->Collider, _lines);
    }
    Cell(name, Area{_hero - Vec2{wide / 2, below}, _hero + Vec2{wide / 2, wide * kHeightPerWidth - below}});
    _lines.Begin();
}

void Pair::Stand() {
    for (const auto& [name, clip] :
         {std::pair{"stands", &pellorin::MonsterAsset::Idle}, {"moves", &pellorin::MonsterAsset::Move}}) {
        if (_pair[0]->Asset.*clip) {
            std::ranges::for_each(_pair,
                                  [clip](const auto& monster) { monster->Play(monster->Asset.*clip); });
            Place();
            Wait(0.3f);
            Look(name);
        }
    }
}

bool Pair::Attack(size_t action) {
    constexpr float kMovingTime = 0.1f, kSignTime = 0.35f, kMaxTime = 6;  // seconds; at first it hardly moves
    constexpr float kBlowDelay = 0.07f, kBlowInterval = 0.15f;            // seconds
    constexpr float kPatterTime = 0.2f;  // seconds between the sounds of a volley's bullets
    constexpr int kMaxBlows = 3;
    if (action >= _pair[0]->AllActions.size()) {
        return false;
    }
    Place(_pair[0]->AllActions[action].get());
    Blows blows(true);
    for (int side = 0; side < 2; ++side) {
        Monster& monster = *_pair[side];
        monster.CurrentAction = _acts[side] = monster.AllActions[action].get();
        _acts[side]->Execute();
    }
    const host::Clip* clip = _pair[0]->Graph->Playable().Current(0).Played();
    const std::string name = clip ? clip->Name() : _acts[0]->Name;
    bool moves = false, signs = false;
    int struck = 0;
    float next = 0;
    for (float time = 0; time < kMaxTime && !(signs && _acts[0]->IsDone() && _acts[1]->IsDone());
         time += host::kFrameSeconds) {
        Wait(host::kFrameSeconds);
        if (time >= kMovingTime && !std::exchange(moves, true)) {
            Moment(name + " sign", 2 * kMovingTime);
        }
        if (time >= kSignTime && !std::exchange(signs, true)) {
            Look(name + " sign");
        }
        if (blows.Begin() && time >= next && struck < kMaxBlows) {
            const std::string blow = fmt::format("{} blow {}", name, ++struck);
            Moment(blow, kPatterTime);
            Wait(kBlowDelay);
            time += kBlowDelay;
            next = time + kBlowInterval;
            Look(blow);
        }
    }
    Look(name + " end");
    return true;
}

void Pair::Suffer() {
    Place();
    for (const auto& monster : _pair) {  // from now on they move and fall as usual
        if (const auto& moves = monster->MonsterData.MovingMethodData) {
            monster->MovingMethod2 = moves->CreateMovingMethod();
        }
        monster->Defensive->TryStun(1);
    }
    Wait(0.5f);
    Look("stunned");
    for (const auto& monster : _pair) {
        monster->Kill();
        if (monster->SpellCard) {
            monster->SpellCard->durationCounter = 0;  // otherwise it would live until the spell card ends
        }
    }
    Wait(0.4f);
    Look("dies");
    Wait(1);
    Look("a second later");
}

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        if (!kind->SpellCards) {
            keys.push_back(kind->Key());
        }
    }
    return keys;
}

const Sheet kMonsters("monsters", Keys, ShowBesideHero);

}  // namespace

void ShowBesideHero(const std::string& monster) {
    Do("until 5 scene == _title");  // by then the tables are filled
    Pair(monster).Stand();
    for (size_t i = 0; Pair(monster).Attack(i); ++i) {
    }
    Pair(monster).Suffer();
}

}  // namespace player
