#include "lies.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <deque>
#include <map>
#include <memory>

#include "bullets/spell_card.h"
#include "combat/attack_formula.h"
#include "combat/damage_numbers.h"
#include "combat/defensive.h"
#include "combat/faction.h"
#include "combat/spared_health.h"
#include "cuisine/debuff.h"
#include "dangers.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"
#include "older_bosses/boss_bars.h"
#include "picture.h"
#include "prey.h"
#include "stages/final_boss/final_stage.h"
#include "state.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/glass_lid.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using pellorin::Monster;
using redev::quastel::AttackFormulaBelt;
using redev::quastel::DamageTypes;
using redev::quastel::Defensive;

constexpr double kRestoringTime = 0.05;  // seconds after a blow, in which an effect may still restore health
constexpr float kMaxEmptyTime = 1;       // seconds for which a bar may be empty
constexpr float kMaxFruitlessTime = 2.5f;    // seconds of blows without effect or explanation
constexpr double kFallingTime = 0.3;         // seconds for which a beaten foe may still take blows
constexpr float kMaxEmptyFraction = 0.004f;  // of a bar: less than a point on the screen

std::vector<std::string> told;

void Tell(const std::string& who, std::string_view clip, const std::string& what) {
    static std::vector<std::string> known;
    const std::string key = who + what.substr(0, what.find('('));
    if (std::ranges::find(known, key) != known.end()) {
        return;
    }
    known.push_back(key);
    told.push_back(fmt::format("{}, '{}', at {:.1f} s: {}", who, clip, host::Time().UnscaledNow, what));
    fmt::print("a fight lies: {}\n", told.back());
    std::fflush(stdout);
}

// --- Fighters ---

struct Fighter {
    std::string Name;
    std::string Clip;
};

Fighter Known(const Monster& monster) {
    const host::Clip* clip = ClipOf(monster);
    return {monster.SpellCard ? fmt::format("{}, card {}", monster.MonsterData.Key(), monster.spellCardIndex)
                              : monster.MonsterData.Key(),
            clip ? clip->Name() : ""};
}

// The same for a fighter who isn't a `Monster`. For older bosses the name includes the step of their fight.
Fighter Known(const host::Object& body) {
    const host::Json elder = StateAt("elder");
    if (elder.Type() == host::Json::Kind::Object) {
        return {fmt::format("{}, step {}{}", StateAt("elder.key").ToText(), StateAt("elder.step").Write(),
                            StateAt("elder.card").ToBool() ? ", card" : ""),
                StateAt("elder.clip").ToText()};
    }
    auto* animator = body.GetBelow<host::Animator>();
    return {body.Path(), animator ? std::string(animator->StateName()) : ""};
}

Fighter Known(const Defensive& defender) {
    return defender.Monster ? Known(*defender.Monster) : Known(defender.Owner());
}

// Walls, shields and the like aren't fighters, and needn't show why blows don't hurt them.
bool IsFighter(const Defensive& defender) {
    return defender.Monster || defender.Owner().GetBelow<redev::quastel::HealthBar>(true);
}

// --- Explanations why blows have no effect ---

bool IsToldWhy() {
    const auto* lid = redev::FindOnce<pellorin::GlassLid>().Get();
    const auto* line = redev::FindOnce<pellorin::BossAdvice>().Get();
    return (lid && lid->Lid->IsActive()) || (line && line->Words->IsActive());
}

// Whether a visible effect absorbs the blows on the defender, such as the shield of another monster.
bool IsSeenSheltered(const Defensive& defender) {
    return std::ranges::any_of(defender.DeBuffs(), [](const std::shared_ptr<pellorin::DeBuff>& each) {
        return each->FxDuring && each->DefensiveModule && each->DefensiveModule->Result.Sum() <= 0;
    });
}

// --- Numbers ---

std::vector<redev::quastel::DamageNumberManager*> Numbers() {
    std::vector<redev::quastel::DamageNumberManager*> all;
    host::CollectAll(all);
    return all;
}

int CountNumbers() {
    int sum = 0;
    for (const auto* manager : Numbers()) {
        sum += manager->index;
    }
    return sum;
}

// The numbers that have appeared over foes since the last frame.
std::vector<int> NewNumbers() {
    static std::map<uint64_t, int> seen;
    const auto* managers = redev::quastel::DamageNumberManagers::Instance();
    std::vector<int> all;
    for (const auto* manager : Numbers()) {
        if (managers && manager == managers->Hero.Get()) {
            continue;
        }
        const int most = static_cast<int>(manager->Numbers.size());
        int& last = seen[manager->Sequence()];
        while (last != manager->index) {
            last = last % most;
            all.push_back(manager->Numbers[static_cast<size_t>(last++)]);
        }
    }
    return all;
}

bool RisesOver(const Area& body, int number) {
    constexpr float kMaxSideDistance = 0.2f, kMaxHeightAboveBody = 0.5f;  // units
    std::vector<redev::quastel::DamageNumber*> shown;
    host::CollectAll(shown);
    const std::string digits = std::to_string(number);
    return std::ranges::any_of(shown, [&](const redev::quastel::DamageNumber* each) {
        const Vec2 place = each->Owner().Position().XY();
        return each->Text->Text == digits && std::abs(place.x - body.Center().x) < kMaxSideDistance &&
               place.y > body.max.y && place.y < body.max.y + kMaxHeightAboveBody;
    });
}

// Whether the display says "One more blow!" for this foe.
bool IsCalledFor(const Defensive& who) {
    const pellorin::BossFight* fight = pellorin::BossDisplay::Shown();
    return fight && fight->NeedsOneBlow() && who.Bounds().Contains(fight->Body.Center());
}

struct Blow {
    host::Ref<Defensive> Who;
    Fighter Fighter;
    float Before = 0;          // the foe's health
    int Number = 0;            // the damage that rises over the foe; 0 if none does
    bool IsSheltered = false;  // by a visible effect
    double At = 0;
    Vec2 Place;
    bool IsLast = false;  // the last blow for which the display asked, to break a spell card
};
std::vector<Blow> blows;
std::map<uint64_t, double> beaten;  // since when these foes have no health left

// Records the blows on all foes that can be struck.
class Feels : public redev::quastel::DefensiveModule {
public:
    DamageTypes Calculate(DamageTypes input, redev::quastel::Offensive& /*attack*/,
                          redev::quastel::Defensive& who) override {
        _before = who.CurrentHealth.value;
        _numbers = CountNumbers();
        return input;
    }
    void HitCallback(const AttackFormulaBelt& belt) override {
        redev::quastel::Defensive* who = belt.defensive.Get();
        const bool isSensor =
            who && who->Monster && who->Monster->Defensive.Get() != who;  // it only notices blows to dodge
        if (!who || who->isSandBag || who->IsCorpse || isSensor) {
            return;
        }
        if (pellorin::IsHeroDown() && belt.Result.Sum() > 0 && !who->IsHero) {
            const Fighter known = Known(*who);
            Tell(known.Name, known.Clip, "he takes blows behind the death card");
        }
        if (!redev::quastel::HeroManager::CanControlled()) {
            return;  // the blow itself may have begun a cutscene
        }
        const int number = static_cast<int>(std::ceil(belt.Result.Sum()));
        if (_before <= 0 && number > 0 && IsFighter(*who) &&
            host::Time().Now - beaten.try_emplace(who->Sequence(), host::Time().Now).first->second >
                kFallingTime) {
            const Fighter known = Known(*who);
            Tell(known.Name, known.Clip, "he is beaten, and still takes blows");
        }
        if (number <= 0 && belt.effectiveness >= 100) {
            return;  // it wasn't meant to hurt
        }
        const bool rises = number > 0 && CountNumbers() != _numbers && RisesOver(who->Bounds(), number);
        blows.push_back({*who, Known(*who), _before, rises ? number : 0, IsSeenSheltered(*who),
                         host::Time().Now, who->WolrdPosition(), IsCalledFor(*who)});
    }

private:
    float _before = 0;
    int _numbers = 0;
};

// Since when blows on each foe have had no effect.
std::map<uint64_t, double> inVain;

// Whether it is the health of the last stage's clock: it sinks with time, and is so large that a weak blow is
// lost in the rounding.
bool IsClock(float health) {
    constexpr float kMaxPlausibleHealth = 1e9f;
    return health > kMaxPlausibleHealth && std::isfinite(health);
}

// Whether this is the last boss while no spell card runs. His friends feed him then, or a spell card has just
// ended: his bar sinks and rises again at once, and players see why.
bool IsFed(const Defensive& who) {
    const auto* stage = dynamic_cast<const pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    return stage && who.Owner().Name() == "Putrid" && !stage->Shaft().IsSpellCardActive();
}

// Returns whether this boss's spell card can't be broken yet. Then a blow may show damage without costing
// health.
bool IsHeld(const Defensive& who) {
    const auto* stage = dynamic_cast<const pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    return who.Monster ? !who.Monster->CanBreakCard()
                       : stage && who.Owner().Name() == "Putrid" && stage->Shaft().IsSpellCardActive();
}

void Judge(const Blow& blow) {
    constexpr float kMaxMoveDistance = 1;  // units; a foe that is farther away has died and come back
    // A foe with more health than before has been healed meanwhile.
    const bool isHurt =
        !blow.Who || !blow.Who->Active ||  // the foe has fallen, maybe by another blow of that frame
        blow.Who->CurrentHealth.value != blow.Before ||
        Distance(blow.Who->WolrdPosition(), blow.Place) > kMaxMoveDistance ||
        Known(*blow.Who).Name != blow.Fighter.Name ||  // a spell card has begun or ended
        (blow.Before > 0 && blow.Number >= blow.Before) || IsClock(blow.Before) || IsHeld(*blow.Who);
    if (!isHurt && blow.Number > 0 && !IsFed(*blow.Who)) {
        Tell(blow.Fighter.Name, blow.Fighter.Clip,
             fmt::format("a number rises, and nothing is lost ({} of {:.0f})", blow.Number, blow.Before));
    }
    if (!blow.Who || !IsFighter(*blow.Who)) {
        return;
    }
    if (blow.IsLast && IsCalledFor(*blow.Who)) {
        Tell(blow.Fighter.Name, blow.Fighter.Clip, "one more blow wasn't enough");
    }
    const uint64_t who = blow.Who->Sequence();
    if (isHurt || blow.IsSheltered || IsToldWhy()) {
        inVain.erase(who);
        return;
    }
    const double since = inVain.try_emplace(who, blow.At).first->second;
    if (blow.At - since > kMaxFruitlessTime) {
        Tell(blow.Fighter.Name, blow.Fighter.Clip, "blows come to nothing, and nothing says why");
    }
}

void JudgeBlows() {
    static const auto feels = std::make_shared<Feels>();
    for (const host::Ref<Defensive>& who : Defensive::GetFaction(false)) {
        if (who) {
            who->AddModuleDistinctly(feels);
            if (who->IsAlive()) {
                beaten.erase(who->Sequence());
            }
        }
    }
    const auto counts = [](const Blow& blow) { return host::Time().Now - blow.At < kRestoringTime; };
    const auto waiting = std::ranges::find_if(blows, counts);
    const std::vector<Blow> due(blows.begin(), waiting);
    blows.erase(blows.begin(), waiting);
    std::ranges::for_each(due, Judge);
}

// --- Bars, as they are drawn ---

struct Bar {
    Fighter Fighter;
    float Filled = 0;
    host::Ref<const host::Collider> Body{};  // blows on it make the bar sink
};

void AddBoss(std::vector<Bar>& bars) {
    const auto* display = redev::FindOnce<pellorin::BossDisplay>().Get();
    const host::Collider* body = BodyOfBoss();
    if (!display || !display->Card->IsActive() || !body) {
        return;
    }
    const Monster* boss = Monster::FightingBoss();
    const Fighter who = boss ? Known(*boss) : Known(body->Owner());
    bars.push_back({who, display->Health->Filled, body});
    if (display->Steel->Filled > 0 || (boss && boss->SpellCard && boss->SpellCard->Runs())) {
        bars.push_back({{who.Name + ", his lid", who.Clip}, display->Steel->Filled, body});
    }
}

// The bars over the heads of older bosses, as long as they fight.
void AddOlder(std::vector<Bar>& bars) {
    for (const Prey& prey : OlderPrey()) {
        const auto* body = prey.IsBoss ? dynamic_cast<const host::Object*>(prey.Who) : nullptr;
        const auto* bar = body ? body->GetBelow<redev::quastel::HealthBar>(true) : nullptr;
        if (bar) {
            const Fighter who = Known(*body);
            bars.push_back(
                {{who.Name + ", the bar over him", who.Clip}, bar->HealthBarValue->LocalScale().x});
        }
    }
}

// The bars of the last boss and of his friends' tins. A tin that can't be struck any more has fallen.
void AddLast(std::vector<Bar>& bars) {
    struct Last {
        const char *Who, *Bar;
    };
    constexpr Last kAll[] = {{"FinalBossStage01_SimmerTurret_0000", "LeftHealthBar"},
                             {"Putrid", "CenterHealthBar"},
                             {"FinalBossStage01_GrillTurret_0000", "RightHealthBar"}};
    const auto* stage = dynamic_cast<const pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    if (!stage || pellorin::SceneDataFinalStage::PutridStage >= pellorin::final_boss::kArena) {
        return;
    }
    const std::string card =
        stage->Shaft().IsSpellCardActive() ? fmt::format(", card {}", stage->Shaft().SpellIndex() + 1) : "";
    for (const Last& each : kAll) {
        const host::Object *who = host::Find(each.Who), *bar = host::Find(each.Bar);
        const auto* defender = who ? who->Get<Defensive>() : nullptr;
        if (defender && defender->Active && bar && bar->IsActive()) {
            const Fighter known = Known(*who);
            const float filled = bar->LocalScale().x;
            const bool rises =  // also from a heart, when a spell card begins
                IsFed(*defender) || filled < defender->CurrentHealth.rate();
            // True for the last boss if the spell card's time has to run out before the next blow counts. A
            // glass lid shows this.
            const bool isWorn = redev::quastel::IsLastBlow(defender->CurrentHealth.value);
            bars.push_back({{known.Name + card, known.Clip},
                            filled,
                            rises || isWorn ? nullptr : defender->OwnCollider()});
        }
    }
}

// Returns none during a talk or a cutscene, because these count as the next part of the fight.
std::vector<Bar> BarsInSight() {
    std::vector<Bar> bars;
    if (redev::quastel::HeroManager::Instance && redev::quastel::HeroManager::CanControlled()) {
        AddBoss(bars);
        AddOlder(bars);
        AddLast(bars);
    }
    return bars;
}

void JudgeEmptyOnes(const std::vector<Bar>& bars) {
    static std::map<std::string, float> empty;  // seconds
    std::map<std::string, float> still;
    for (const Bar& bar : bars) {
        if (bar.Filled > kMaxEmptyFraction) {
            continue;
        }
        const std::string& who = bar.Fighter.Name;
        still[who] = empty[who] + host::Time().Delta;
        if (still[who] > kMaxEmptyTime) {
            Tell(who, bar.Fighter.Clip, "his bar is empty, and he fights on");
        }
    }
    empty = std::move(still);
}

// The bars of the foe over whom the number rises, as they were drawn a moment ago.
std::vector<Bar> BarsBelow(int number, const std::vector<Bar>& then) {
    const auto isAnothers = [number](const host::Collider* body) {
        return std::ranges::any_of(blows, [&](const Blow& blow) {
            return blow.Number == number && blow.Who && blow.Who->OwnCollider() != body;
        });
    };
    std::vector<Bar> his;
    std::ranges::copy_if(then, std::back_inserter(his), [&](const Bar& bar) {
        return bar.Body && RisesOver(bar.Body->Bounds(), number) && !isAnothers(bar.Body.Get());
    });
    return his;
}

// If a number rises over a foe, its bar has to sink, or the lid on the bar. A foe that falls may take two
// blows at once. If a bar rises, the foe was healed meanwhile, or has just begun a spell card.
void JudgeSinking(const std::vector<Bar>& bars) {
    constexpr size_t kMaxNumberDelay = 3;  // frames by which a number may come after its blow
    struct Struck {
        int Number = 0;
        std::vector<Bar> Before;
        double At = 0;
    };
    static std::vector<Struck> struck;
    static std::deque<std::vector<Bar>> past;
    for (const int number : NewNumbers()) {
        if (number > 0 && !past.empty()) {
            struck.push_back({number, BarsBelow(number, past.front()), host::Time().Now});
        }
    }
    const auto stays = [&bars](const Bar& old) {
        return std::ranges::any_of(bars, [&old](const Bar& bar) {
            return bar.Fighter.Name == old.Fighter.Name && bar.Filled == old.Filled && bar.Body &&
                   bar.Body->Enabled();
        });
    };
    std::erase_if(struck, [&](const Struck& each) {
        if (host::Time().Now - each.At < kRestoringTime) {
            return false;
        }
        if (!each.Before.empty() && std::ranges::all_of(each.Before, stays)) {
            const Fighter& who = each.Before.front().Fighter;
            Tell(who.Name, who.Clip, fmt::format("a number rises, and his bar stays ({})", each.Number));
        }
        return true;
    });
    past.push_back(bars);
    if (past.size() > kMaxNumberDelay) {
        past.pop_front();
    }
}

// --- Bosses that blows pass through ---

void JudgeBodies() {
    constexpr float kMaxUntouchableTime = 4;  // seconds
    static float spent = 0;
    const host::Collider* body = BodyOfBoss();
    const host::Camera* camera = host::Camera::Main();
    const bool isThere = body && body->Owner().IsActive() && camera &&
                         redev::quastel::HeroManager::Instance &&
                         redev::quastel::HeroManager::CanControlled() &&
                         camera->VisibleArea().Contains(body->Owner().Position().XY());
    spent = isThere && !body->Enabled() && !IsToldWhy() ? spent + host::Time().Delta : 0;
    if (spent > kMaxUntouchableTime) {
        const Fighter who = Known(body->Owner());
        const Monster* boss = Monster::FightingBoss();
        Tell(boss ? Known(*boss).Name : who.Name, boss ? Known(*boss).Clip : who.Clip,
             "blows pass through him, and nothing says why");
    }
}

const StateSection kLies("lies", [] { return host::Json(fmt::format("{}", fmt::join(told, "; "))); });

}  // namespace

void WatchForLies() {
    JudgeBlows();
    const std::vector<Bar> bars = BarsInSight();
    JudgeEmptyOnes(bars);
    JudgeSinking(bars);
    JudgeBodies();
}

const std::vector<std::string>& ToldLies() {
    return told;
}

}  // namespace player
