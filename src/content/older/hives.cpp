/*
 * Turns wild animals into allies of the hero and hangs up the hives that bring them. AddHives asks
 * AllyTemplate for the template of one kind, and the first request runs the builder of that kind.
 * The builder starts from the wild animal and sends it through MakeAlly, which changes its side,
 * health, behaviour and attacks. Later requests find the template in a static table. The spawner
 * of each hive refers to that template, and a describer on the dish lists the hives if the kind
 * has one.
 */
#include "content/older/hives.h"

#include <algorithm>
#include <stdexcept>

#include "bullets/older/bullet_attacks.h"
#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "content/wildlife/creature_parts.h"
#include "framework/creature_states.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/hives.h"
#include "wildlife/ribbons.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

// Makes an animal an ally of the hero, and gives the animal a red scarf. The animal attacks the hero's
// enemies, and they can hit it.
LightCreature& MakeAlly(Object& creature, std::string_view name, float health) {
    creature.SetName(name);
    auto& ally = *creature.Get<LightCreature>();
    ally.Side = &HeroSide();
    ally.Health.SetMax(health);
    ally.Health.SetRate(1);
    // The list gets replaced and not extended, so the new Predator is the only behaviour left in
    // it.
    DestroyNow(creature.Get<BasicAI_mod>());
    creature.Get<redev::StateTalking>()->Monos = {creature.Add<Predator>()};

    // Health is kept twice, in the creature and in its Defensive, so both must get the same
    // maximum. BuildWaspAlly fetches this Defensive afterwards.
    auto& defender = ally.DamageReciever->Owner().Add<Defensive>();
    defender.Collider = ally.DamageReciever;
    defender.IsHero = true;
    defender.CurrentHealth.SetMax(health);
    defender.CurrentHealth.SetRate(1);

    std::vector<TriggerAttack_2*> stings;
    creature.CollectBelow(stings, true);
    for (const TriggerAttack_2* sting : stings) {
        // GetOrAdd keeps a single component when an object has several stings, or already has the
        // component.
        sting->Owner().GetOrAdd<NewOffensiveToOldIDefensive>().OffensiveFaction = ally.Side;
    }

    Object& scarf = PlaceProp("monster/ally_scarf", {}, 3, 0, creature.Find("Face/Figure/Body"));
    scarf.SetLocalPosition({});
    scarf.SetLocalScale({0.5f, 0.5f, 1});
    return ally;
}

Object& BuildWaspAlly() {
    Object& wasp = wild::BuildWasp();
    const LightCreature& ally = MakeAlly(wasp, "Wasp_Hero_pelko", 5);
    auto& bears = wasp.Add<FlyRibbonDefensive>();
    bears.Defensive = *ally.DamageReciever->Owner().Get<Defensive>();
    bears.FlyRibbon = *wasp.Get<FlyRibbon>();
    return wasp;
}

Object& BuildFairyAlly() {
    Object& fairy = wild::BuildFairy();
    MakeAlly(fairy, "RedRibbon_Hero", 10);
    // This reaches the bullets that exist now, so it must run after BuildFairy has made them.
    for (const auto& bullet : fairy.Get<RedRibbon>()->Bullets.Instances) {
        BulletOffensive::AddTo(*bullet, HeroSide());
        // otherwise the fairies would hit each other, because they fly close together
        bullet->Excluding.push_back(&HeroSide());
    }
    return fairy;
}

Object& BuildMosquitoAlly() {
    Object& mosquito = wild::BuildMosquito();
    MakeAlly(mosquito, "MozzieHero", 1);
    return mosquito;
}

struct Ally {
    std::string_view Name;
    Object& (*Build)();
    host::Ref<Object> Template = {};
};

}  // namespace

Object& AllyTemplate(std::string_view name) {
    static Ally allies[] = {
        {"Wasp_Hero_pelko", BuildWaspAlly},
        {"RedRibbon_Hero", BuildFairyAlly},
        {"MozzieHero", BuildMosquitoAlly},
    };
    // The name must match exactly. An unknown name throws, so callers never get an empty template.
    const auto ally = std::ranges::find(allies, name, &Ally::Name);
    if (ally == std::end(allies)) {
        throw std::out_of_range("no such ally: " + std::string(name));
    }
    if (!ally->Template) {
        ally->Template = ally->Build();
    }
    return *ally->Template;
}

void AddHives(Object& dish, Object& place, std::string_view ally, int count) {
    constexpr float kCallInterval = 12;  // seconds after which a hive brings its ally back to the hero
    constexpr Vec2 kHiveDistance{0.35f, 0.1f};
    Object& called = AllyTemplate(ally);
    // The cast gives both branches a common pointer type. An ally with neither ribbon gets no
    // describer, and its hives are not listed.
    HiveDescriber* describer = called.Get<RedRibbon>()
                                   ? static_cast<HiveDescriber*>(&dish.Add<RedRibbonDescriber>())
                               : called.Get<FlyRibbon>() ? &dish.Add<HiveBuffDescriber>()
                                                         : nullptr;
    for (int i = 0; i < count; ++i) {
        // Centres the row on `place` and raises its ends. With a count of 3, side is -1, 0 and 1,
        // so x is -0.35, 0 and 0.35, and y is 1.1, 1 and 1.1.
        const float side = static_cast<float>(i) - static_cast<float>(count - 1) / 2;
        Object& hive = Child(place, "Hive", {side * kHiveDistance.x, 1 + std::abs(side) * kHiveDistance.y});
        auto& spawner = hive.Add<Spawner_Vruna_HiveBuff>();
        spawner.ToSpawn = called;
        spawner.GunPoint = hive;
        spawner.Cooldown = kCallInterval;
        if (describer) {
            describer->Hives.emplace_back(spawner);
        }
    }
}

}  // namespace content
