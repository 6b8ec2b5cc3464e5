// "Pit_3_Bat": a stage with three monsters of that kind, a plank, a wall, and a pool of water. In
// "Pool_3_Piranha" they swim, in "Wall_3_Bat" they wait behind a wall, in "Step_3_Tomato" behind a low wall,
// in "Shut_1_Bat" a low wall shuts them out of an arena whose fight has begun, in "Ally_1_Tomato" a Hero_Swat
// helps the hero. The state has the number of living monsters, and the place and clip of the foe next to the
// hero. F1 gives the hero a scythe, which reaps souls, too; F2 lowers the drone boss's barrier; F4 begins a
// talk. The newer King of the Forest fires slow orbs at F3, lobs at F6, a charge at F7, and rings from F8 on.
// In "Cards_1_Ruin_Cleric" the boss has the spell cards that no other boss has, and in "Chain_1_SimmerBoss"
// she only throws her chain.

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>
#include <vector>

#include "bullets/spare_cards.h"
#include "bullets/spare_volleys.h"
#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "content/monsters/asset_scenes.h"
#include "content/monsters/looks.h"
#include "content/paper/paper_ground.h"
#include "content/paper/ponds.h"
#include "content/stages/stage_base.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "hero/animation_graph.h"
#include "host/drawing/particles.h"
#include "host/input/input.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/action_council.h"
#include "monsters/action_data2.h"
#include "monsters/drone_boss.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "progress/user_status.h"
#include "scene/scene_data.h"
#include "scene/script_starts.h"
#include "scene/start_actions.h"
#include "state.h"
#include "tables/scenes/script.h"
#include "weapons/weapon_data2.h"

namespace {

using host::Json;
using pellorin::Monster;

// The marks that the code looks up are @, where the stage base puts its start, and m, a place for
// a monster. The six places lie between the plank and the wall, and the pool is beyond the wall.
constexpr std::string_view kPit = R"(
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#.........................##...........#
#.........................##...........#
#....====.................##...........#
#..@....m.m.m.m.m.m.......##...........#
##############################~~~~~~~~##
##############################~~~~~~~~##
########################################
)";

// The six places are in the third row of water, so that swimmers start below the surface, while
// the start is on the bank.
constexpr std::string_view kPool = R"(
#......................................#
#......................................#
#......................................#
#......................................#
#......................................#
#..@...................................#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~m~m~m~m~m~m~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
#####~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~#
########################################
########################################
)";

// The wall is four rows high and the monsters begin right behind it. The "Shut" scenes use this
// map too, and the arena in FightBeforeWall is measured to fit it.
constexpr std::string_view kWall = R"(
#......................#
#......................#
#......................#
#......................#
#......................#
#......................#
#.........##...........#
#.........##...........#
#.........##...........#
#...@.....##mmmmmm.....#
########################
########################
)";

// Like kWall, but the wall is one row high.
constexpr std::string_view kStep = R"(
#......................#
#......................#
#......................#
#......................#
#......................#
#......................#
#...@.....##mmmmmm.....#
########################
########################
)";

// Goes by the prefix alone. "Pit", "Ally", "Cards" and "Chain" have no branch of their own and get
// kPit, as would a new prefix.
std::string_view MapOf(std::string_view scene) {
    const bool hasWall = scene.starts_with("Wall") || scene.starts_with("Shut");
    return scene.starts_with("Pool") ? kPool : scene.starts_with("Step") ? kStep : hasWall ? kWall : kPit;
}

// BuildPit creates the crate under this name, a spell card takes it away by the name, and the
// state section looks it up, so the three must agree.
constexpr std::string_view kCrate = "Crate";
constexpr std::string_view kAlly = "Hero_Swat", kAllyPlace = "AllyPoint";

void TrySpareVolleys() {
    constexpr const char* kGun = "[FireOrbKeyed]";
    Monster* king = Monster::FightingBoss();
    // These keys do nothing unless the boss being fought is this one, since the volleys are bound
    // to it and to its animator's object.
    if (!king || king->MonsterData.Key() != "BossGrillEx") {
        return;
    }
    // Takes the volley by value, so each key press works with a fresh one of its own type. Bind
    // has to come before OnEnable, because neither the constructor nor OnEnable is told whose
    // volley it is.
    const auto fire = [&](auto volley) {
        volley.Bind(*king, king->Animator->Owner(), nullptr);
        volley.OnEnable();
    };
    if (host::KeyDown(host::KeyCode::F6)) {
        fire(pellorin::ParabolaBullet(kGun, 5, "BossGrillBullet", 2));
    }
    if (host::KeyDown(host::KeyCode::F7)) {
        fire(pellorin::Shotgun(kGun));
    }
    if (host::KeyDown(host::KeyCode::F3)) {
        fire(pellorin::FireOrb(kGun, "BossGrillBullet"));
    }
    if (host::KeyDown(host::KeyCode::F8)) {
        // Unlike the volleys, this is a component that stays on the boss. GetOrAdd keeps a second
        // press from adding another.
        king->Animator->Owner().GetOrAdd<pellorin::HellBurstOrbMono>().Monster = *king;
    }
}

// Three spell cards: bombs and saws from above; skulls, with a crate that disappears when the card breaks;
// nets.
std::vector<std::shared_ptr<pellorin::SpellCardData>> SpareCards() {
    using namespace pellorin;
    // Wraps the updaters in a card that lasts at least 5 seconds.
    const auto card = [](std::vector<std::shared_ptr<SpellCardUpdator>> updaters) {
        return std::make_shared<SpellCardData>(
            SpellCardKind{.Updators = std::move(updaters), .MinDurationInSeconds = 5});
    };
    // Made apart from the others because it needs a position first. The mark is read from kPit,
    // which is also the map that MapOf picks for "Cards"; another map for those scenes would have
    // to be changed here, too.
    auto nets = std::make_shared<ConeBossSpellCard_ElectricNet>();
    nets->FirstNet = content::StageMap(kPit).Mark('@');
    return {card({std::make_shared<ConeBossSpellCard_DropBomb>(),
                  std::make_shared<ConeBossSpellCard_FlyingSaw>()}),
            card({std::make_shared<RuinClericSpellCard_FloatingSkull>(),
                  std::make_shared<DisableSceneObjectWhenBreak>(std::string(kCrate))}),
            card({nets})};
}

class PitKeys : public host::Component {
public:
    void Update(float) override {
        if (host::KeyDown(host::KeyCode::F1)) {
            auto& status = pellorin::UserStatus::Current();
            status.SetMainWeapon(pellorin::WeaponData2Base::FindByKey("Scythe"));
            // Refresh comes after the change of weapon, so that it works with the new one.
            status.Refresh();
        }
        if (host::KeyDown(host::KeyCode::F2)) {
            // The barrier is a static flag, so no boss has to be looked up, and nothing here
            // raises it again.
            pellorin::Lab_DroneBossData::Barrier = false;
        }
        if (host::KeyDown(host::KeyCode::F4)) {
            redev::quastel::TalkingUIManager::Instance->Talk(pellorin::Dialogues2::Named("Chat"));
        }
        TrySpareVolleys();
    }
};

// The arena ends at the far side of the wall, so that a monster that waits there is just off the screen.
std::shared_ptr<pellorin::SceneStart> FightBeforeWall() {
    constexpr std::string_view kArena = "Arena";
    host::Object& arena = host::CreateObject(kArena);
    // With the size below, the room reaches from -2 to 6 across and from -0.5 to 5.5 upwards. If
    // the wall in kWall moves, these numbers have to follow.
    arena.SetPosition({2, 2.5f});
    auto& room = arena.Add<host::BoxCollider>();
    room.IsTrigger = true;
    room.Size = {8, 6};
    auto fight = std::make_shared<pellorin::Scenario>();
    // The camera is held by the object's name, so the timeline and the object share kArena. After
    // the wait and Clear, the camera is freed.
    fight->Timeline = pellorin::Script().HoldCamera(kArena).Wait(1).Clear().FreeCamera().Steps();
    return fight;
}

void BuildPit(std::string_view name) {
    // Cuts the name at its first two underscores. In "Cards_1_Ruin_Cleric" count is 6 and kind is
    // 8, so the key is "Ruin_Cleric", and later underscores stay part of it. A name needs both
    // underscores and a number between them, or stoi throws.
    const size_t count = name.find('_') + 1, kind = name.find('_', count) + 1;
    // Static, because the event table takes its address. Each later pit uses the same data again,
    // which is why Starts is cleared further down.
    static pellorin::SceneData pit;
    static std::string scene;
    // Assigned apart from the declaration, since the initializer of a static runs only once and
    // the name differs from scene to scene.
    scene = name;
    const pellorin::SceneEvent::Named events[] = {{scene, &pit}};
    pellorin::SceneEvent::Initialize(events);
    // The key is copied into a string, because the name is only a view and this function runs
    // later. The ally's assets are built for every pit, not just for "Ally".
    host::RegisterScene(scene + "_MonsterAsset", [key = std::string(name.substr(kind))](std::string_view) {
        content::BuildMonsterAssets(key);
        content::BuildMonsterAssets(kAlly);
    });
    const content::StageMap map(MapOf(name));
    const content::Region& region = content::FindRegion("tunnels");
    content::BuildGround(map, region);
    content::BuildPonds(map, region);
    if (name.starts_with("Cards")) {
        // Set on the data that monsters of the kind share, and before PlaceMonster makes one.
        pellorin::MonsterData2::FindByString(name.substr(kind)).SpellCards = SpareCards;
        // The crate stands at the first monster's place.
        host::CreateObject(kCrate).SetPosition(map.Marks('m').front());
    }
    for (const auto& action : pellorin::MonsterData2::FindByString(name.substr(kind)).Actions) {
        // Written for each action in every pit, not only in "Chain", so that a flag set by an
        // earlier scene with the same kind is cleared again.
        action->Solo = name.starts_with("Chain") && action->AnimationClipName == "LaunchChain";
    }
    const std::vector<host::Vec2> places = map.Marks('m');
    // The conversion stops at the underscore: "3_Bat" gives 3.
    const int monsters = std::stoi(scene.substr(count));
    const content::MonsterLook* look = content::LookOf(name.substr(kind));
    // A kind without a look counts as one that doesn't hang.
    const bool hangs = look && content::StanceOf(*look).AboveGround == 0;  // needs a free cell below it
    for (int i = 0; i < monsters; ++i) {
        // The places are used in turn: with six marks, the seventh monster shares the first one's
        // place. A map therefore needs at least one m. Hanging kinds are put one cell higher.
        content::PlaceMonster(name.substr(kind), places[static_cast<size_t>(i) % places.size()] +
                                                     host::Vec2{0, hangs ? content::StageMap::kCell : 0});
    }
    pit.Starts.clear();
    if (name.starts_with("Ally")) {
        // The ally is told the name of its place, not a position. The object of that name is made
        // just below, a little to the right of the start and above it.
        pit.Starts = {
            std::make_shared<pellorin::Ally>(std::string(kAlly), std::vector{std::string(kAllyPlace)})};
        host::CreateObject(kAllyPlace).SetPosition(map.Mark('@') + host::Vec2{0.8f, 0.4f});
    }
    if (name.starts_with("Shut")) {
        pit.Starts = {FightBeforeWall()};
    }
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    host::CreateObject("Keys").Add<PitKeys>();
}

const player::BeforeGame kScenes([] {
    for (std::string_view name :
         {"Pit_*", "Pool_*", "Wall_*", "Step_*", "Shut_*", "Ally_*", "Cards_*", "Chain_*"}) {
        // One builder serves every pattern, because it reads the count and the key from the full
        // name it is given.
        host::RegisterScene(name, BuildPit);
    }
});

// The cone boss's flame thrower, which he uses between his attacks.
bool Burns(const Monster& boss) {
    // Looks only at particles below the boss's own animator. The flame thrower may be there
    // without burning, so its name isn't enough and it must be playing as well.
    std::vector<host::Particles*> flames;
    boss.Animator->Owner().CollectBelow(flames);
    return std::ranges::any_of(flames, [](const host::Particles* flame) {
        return flame->Owner().Name() == "FlameThrower" && flame->IsPlaying();
    });
}

// The cone boss's saw that is closest to the ground, from the hero's height.
std::optional<float> LowestSaw() {
    // Gives nothing if there is no saw or no hero. A saw below the hero has a negative height.
    std::vector<host::Body*> bodies;
    host::CollectAll(bodies);
    std::optional<float> lowest;
    for (const host::Body* body : bodies) {
        // Compares only the start of the name, so that saws with a suffix count too.
        if (body->Owner().Name().starts_with("RigidSaw") && redev::IHero::Instance) {
            const float height = body->Owner().Position().y - redev::IHero::Instance->WorldPosition().y;
            // For the first saw, value_or gives its own height, so it becomes the lowest. Heights
            // of 2.5 and then 1.25 leave 1.25.
            lowest = std::min(lowest.value_or(height), height);
        }
    }
    return lowest;
}

const player::StateSection kBoss("boss", [] {
    Json state;
    // Without a boss the section is an empty object, so a script finds no "key" at all.
    if (const Monster* boss = Monster::FightingBoss()) {
        const host::Clip* clip = boss->Graph->Playable().Current(0).Played();
        state.Add("key", boss->MonsterData.Key());
        state.Add("health", boss->Defensive->CurrentHealth.value);
        state.Add("y", boss->WorldPosition().y);
        // Between spell cards both the index and the shield read 0.
        state.Add("card", boss->SpellCard ? boss->spellCardIndex : 0);
        state.Add("shield", boss->SpellCard ? boss->SpellCard->ShieldRate() : 0.0f);
        state.Add("clip", clip ? clip->Name() : std::string());
        state.Add("crate", host::Find(kCrate) != nullptr);
        state.Add("burns", Burns(*boss));
        // Left out if there is no saw, so that it can't be mistaken for a saw at the hero's
        // height.
        if (const std::optional<float> saw = LowestSaw()) {
            state.Add("saw", *saw);
        }
    }
    return state;
});

const player::StateSection kMonsters("monsters", [] {
    // Without a hero, distances are measured from the origin.
    const host::Vec2 hero = redev::IHero::Instance ? redev::IHero::Instance->WorldPosition() : host::Vec2{};
    const Monster* nearest = nullptr;
    // Infinity lets the first foe win whatever its distance.
    float least = std::numeric_limits<float>::infinity();
    int living = 0;
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        // The references can be empty, so that is tested before the monster is asked anything.
        if (!monster || monster->IsDead()) {
            continue;
        }
        // Counted before the faction is checked: a living helper of the hero in this list raises
        // the count, but is never the nearest.
        ++living;
        // Squared lengths order the same way as lengths, so no root is needed. At equal distance
        // the earlier one in the list stays.
        const float distance = (monster->WorldPosition() - hero).LengthSquared();
        if (distance < least && !monster->isHeroFaction()) {
            least = distance;
            nearest = monster.Get();
        }
    }
    Json state;
    state.Add("count", living);
    state.Add("acting", static_cast<int>(pellorin::ActionCouncil3::Monster.Acting().size()));
    // The whole entry is missing when no living foe is left.
    if (nearest) {
        Json one;
        one.Add("key", nearest->MonsterData.Key());
        one.Add("x", nearest->WorldPosition().x);
        one.Add("y", nearest->WorldPosition().y);
        one.Add("health", nearest->Defensive->CurrentHealth.value);
        one.Add("stun", nearest->Defensive->StunDuration);
        const host::Clip* clip = nearest->Graph->Playable().Current(0).Played();
        one.Add("clip", clip ? clip->Name() : std::string());
        one.Add("facing", std::string(nearest->FaceToRight() ? "right" : "left"));
        if (const host::Object* bar = nearest->RotatingRoot->Find("HealthBar(Clone)")) {
            // The vertical part of the bar's own right direction is 0 while the bar is level.
            // Tilted either way it gives a positive number: -0.034 becomes 3.
            one.Add("bar_askew", static_cast<int>(std::lround(std::abs(bar->Right().y) * 100)));
        }
        // A sum, not a list, so it tells how much was eaten but not what. The cast makes the
        // shield count as one if there is one.
        one.Add("dishes", nearest->SharpnessBlade + nearest->HappyLeaf + nearest->ToadBuff +
                              static_cast<bool>(nearest->WaterShield) + nearest->CanFireFireBall +
                              nearest->DashingAttack + nearest->SnipperBuff);  // those eaten by Richter
        state.Add("nearest", std::move(one));
    }
    return state;
});

}  // namespace
