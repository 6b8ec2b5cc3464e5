#include "content/bosses/spell_card_looks.h"

#include <algorithm>
#include <array>
#include <string>
#include <string_view>
#include <utility>

#include "bullets/boss_effects.h"
#include "bullets/bullet_hits.h"
#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/ready_picture.h"
#include "host/drawing/sprite.h"
#include "host/drawing/swarm.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr float kSweepTime = 0.7f;  // seconds that the ring needs to cross the screen
constexpr float kMaxRingWidth = 14, kRingPictureWidth = 2.3f;  // units
constexpr int kOrder = 20;                                     // in front of the fighters, behind the bullets
constexpr int kBehindFight = 1000;  // in front of all background layers of the stage

// --- The background of a spell card ---

struct CardRow {
    const char *Scene, *Picture;
};
constexpr CardRow kCards[] = {
    {"CancerMonsters", "meat_turret"},
    {"PlantBoss 2", "plant_boss_orange"},
    {"PlantBoss 3", "plant_boss_strawberry"},
    {"NickleBoss", "drone_boss"},
    {"BossSimmer", "simmer"},
    {"BossSimmerPyro", "simmer_pyro"},
    {"CancerMonsters_2", "ruin_cleric"},
    {"ConeBoss", "cone"},
    {"CancerMonsters_3", "putrid"},
    {"SpellCardGolem", "vine_golem"},
    {"SpellCardGrill", "grill_king"},
    {"SpellCardWanCai", "wancai"},
    {"SpellCardShawama", "shawama"},
};

// A boss who has no scene of his own for his spell cards. They use the scene of another boss, but with
// another image.
struct Guest {
    std::string_view Scene, Key;
    const char* Picture;
};
constexpr Guest kGuests[] = {{"PlantBoss 2", "PlantBoss_1", "plant_boss"},
                             {"BossSimmerPyro", "SimmerArmy_General", "simmer_general"},
                             {"BossSimmerPyro", "SimmerArmy_Warlock", "simmer_warlock"}};

const host::Picture* CardPicture(std::string_view name) {
    return host::FindPicture("boss/card/" + std::string(name));
}

void MakeReady(const host::Picture* card) {
    auto& ready = host::CreateObject("Ready").Add<host::ReadyPicture>();
    ready.Image = card;
    ready.IsSheet = true;
}

// The colours of the background: day for the first spell card of a fight, dusk for the second, night for the
// third. So players see that a new spell card begins.
constexpr std::array<host::Color, 3> kLights{{{1, 1, 1}, {1, 0.68f, 0.55f}, {0.5f, 0.56f, 0.95f}}};

class CardBackground : public host::Component {
public:
    const char* Usual = "";

    void OnEnable() override {
        const pellorin::Monster* boss = pellorin::Monster::FightingBoss();
        const auto* guest = std::ranges::find_if(
            kGuests, [boss](const Guest& each) { return boss && boss->MonsterData.Key() == each.Key; });
        auto& sheet = *Owner().Get<host::Backdrop>();
        sheet.Image = CardPicture(guest != std::end(kGuests) ? guest->Picture : Usual);
        sheet.Tint = kLights[std::min(_cards++, kLights.size() - 1)];
    }

private:
    size_t _cards = 0;  // number of spell cards in this fight until now
};

// Builds the background of a spell card. It opens like a page of a book.
void BuildCard(std::string_view scene) {
    for (const CardRow& row : kCards) {
        if (row.Scene != scene) {
            continue;
        }
        Object& card = host::CreateObject("SpellCardBackground");
        auto& sheet = card.Add<host::Backdrop>();
        sheet.Image = CardPicture(row.Picture);
        sheet.Depth = 1;
        sheet.Order = kBehindFight;
        sheet.Repeats = false;
        card.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
            Clip("Card unfolds").Scale("", {{0, {1, 0.02f}}, {0.16f, {1, 1.04f}}, {0.24f, {1, 1}}})));
        card.SetActive(false);
        card.Add<CardBackground>().Usual = row.Picture;
        MakeReady(sheet.Image);
        for (const Guest& guest : kGuests) {
            if (guest.Scene == scene) {
                MakeReady(CardPicture(guest.Picture));
            }
        }
    }
}

// --- Bursts ---

Object& Piece(Object& parent, std::string_view name, std::string_view picture, int order) {
    Object& piece = PlaceProp(picture, {}, order, 0, &parent);
    piece.SetName(name);
    piece.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    piece.SetActive(false);
    return piece;
}

// Adds pieces of paper or china to `parent`. During the clip they fly apart, spin and fall.
void Scatter(Clip& clip, Object& parent, std::span<const char* const> pictures, int count, float speed,
             float seconds) {
    for (int i = 0; i < count; ++i) {
        const std::string name = "Piece" + std::to_string(i);
        Piece(parent, name, pictures[static_cast<size_t>(i) % pictures.size()], kOrder + 1);
        const float arc = 2 * host::kPi * (static_cast<float>(i) + 0.3f) / static_cast<float>(count);
        const Vec2 way = Vec2{std::cos(arc), std::sin(arc)} * speed;
        const Vec2 top = way * 0.5f + Vec2{0, 0.4f}, end = way + Vec2{0, -0.9f};
        clip.Switch(name, 0, seconds)
            .Move(name, {{0, {}}, {seconds * 0.4f, top}, {seconds, end}})
            .Turn(name, {{0, 0}, {seconds, i % 2 == 0 ? 420.0f : -380.0f}})
            .Scale(name, {{0, {0.3f, 0.3f}}, {0.08f, {1, 1}}, {seconds * 0.7f, {1, 1}}, {seconds, {0, 0}}});
    }
}

void Play(Object& effect, Clip clip) {
    effect.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(std::move(clip)));
    effect.SetActive(false);
}

// Builds a ring that grows over the screen. Each bullet that it touches becomes experience.
Object& BuildSweep(std::string_view name, Object* parent) {
    constexpr const char* kShards[] = {"fx/card_shard_1", "fx/card_shard_2", "fx/card_shard_3"};
    Object& effect = host::CreateObject(name, parent);
    Object& sphere = host::CreateObject("Sphere", &effect);
    sphere.SetLocalScale({0, 0, 1});
    sphere.Add<pellorin::BulletClearer>();
    Piece(effect, "Ring", "fx/card_ring", kOrder);
    Clip clip(name);
    const float ring = kMaxRingWidth / kRingPictureWidth;
    clip.Scale("Sphere", {{0, {}}, {kSweepTime, {kMaxRingWidth, kMaxRingWidth}}, {kSweepTime + 0.02f, {}}});
    clip.Switch("Ring", 0, kSweepTime).Scale("Ring", {{0, {0.1f, 0.1f}}, {kSweepTime, {ring, ring}}});
    clip.Turn("Ring", {{0, 0}, {kSweepTime, 40}});
    Scatter(clip, effect, kShards, 9, 2.2f, 0.9f);
    Play(effect, std::move(clip));
    return effect;
}

Object& BuildBlast(Object& parent) {
    constexpr const char* kScraps[] = {"fx/beaten_scrap_1", "fx/beaten_scrap_2", "fx/beaten_scrap_3"};
    constexpr float kSeconds = 0.19f;
    Object& effect = host::CreateObject("Burst", &parent);
    Piece(effect, "Blast", "fx/blast", kOrder);
    Clip clip("Boss bursts");
    clip.Switch("Blast", 0, kSeconds)
        .Scale("Blast", {{0, {0.4f, 0.4f}}, {0.06f, {1.5f, 1.5f}}, {kSeconds, {0.2f, 0.2f}}})
        .Turn("Blast", {{0, 0}, {kSeconds, 50}});
    Scatter(clip, effect, kScraps, 6, 1.3f, kSeconds);
    Play(effect, std::move(clip));
    return effect;
}

// Adds rays of light to the effect that plays where a boss has fallen. The rays are gone before anybody
// speaks.
void AddRays(Object& sweep) {
    constexpr float kSeconds = 1.9f;
    constexpr int kBehindAll = -7;  // behind all figures, but in front of the ground
    Object& effect = host::CreateObject("Glory", &sweep);
    Piece(effect, "Rays", "fx/beaten_rays", kBehindAll).Get<host::Sprite>()->Sorting =
        host::SortingLayer::Default;
    Clip clip("Rays where a boss fell");
    clip.Switch("Rays", 0, kSeconds)
        .Scale("Rays", {{0, {}}, {0.2f, {1, 1}}, {kSeconds - 0.3f, {1, 1}}, {kSeconds, {}}})
        .Turn("Rays", {{0, 0}, {kSeconds, 30}});
    Play(effect, std::move(clip));
    effect.SetActive(true);  // Play has switched it off; now it plays when `sweep` is switched on
}

}  // namespace

void BuildBossEffects() {
    auto& cards = host::CreateObject("SpellCardFx").Add<pellorin::SpellCardFx>();
    cards.SpellBreakFx = BuildSweep("SpellBreakFx", nullptr);
    constexpr float kMaxScale =
        kMaxRingWidth / kRingPictureWidth * host::kPointsPerUnit / host::kFileUnitsPerUnit;
    // The ring grows. Its pixels are made in advance for some of its sizes, because this takes longer than a
    // frame.
    for (const float scale : {0.5f, 1.0f, kMaxScale}) {
        auto& ring = cards.Owner().Add<host::ReadyPicture>();
        ring.Image = host::FindPicture("fx/card_ring");
        ring.Scale = scale;
    }
    Object& beaten = host::CreateObject("BossDefeatFx");
    auto& defeat = beaten.Add<pellorin::BossDefeatFx>();
    defeat.Burst = BuildBlast(beaten);
    defeat.FxBreak = BuildSweep("FxBreak", &beaten);
    AddRays(*defeat.FxBreak);
}

void RegisterSpellCards() {
    for (const CardRow& row : kCards) {
        host::RegisterScene(row.Scene, BuildCard);
    }
}

}  // namespace content
