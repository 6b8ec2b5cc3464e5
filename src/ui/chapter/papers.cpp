#include "ui/chapter/papers.h"

#include <algorithm>
#include <utility>

#include "combat/defensive.h"
#include "combat/faction.h"
#include "combat/fight_rests.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "hero/stands_out.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "host/ui/graphics.h"
#include "monsters/boss_face.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "scene/camera_tunnels.h"
#include "scene/timeline.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/new_hints.h"
#include "world/key_item_pickup.h"

namespace pellorin {
namespace {

struct ShownPanel {
    Paper Is;
    Area Place;
    long Frame;  // the frame in which AllowedOpacity was last called

    bool IsThere() const { return Frame == Time().Frame || Frame == Time().Frame - 1; }
};
std::vector<ShownPanel> lying;  // areas of all panels

// --- What a panel may have to make way for ---

template <Paper kOther>
bool Lies(const Area& place) {
    return std::ranges::any_of(lying, [&place](const ShownPanel& other) {
        return other.Is == kOther && other.IsThere() && other.Place.Overlaps(place);
    });
}

bool Hero(const Area& place) {
    const Collider* hero = IHero::Instance ? IHero::Instance->Trigger() : nullptr;
    return hero && hero->Bounds().Overlaps(place);
}

bool FaceOfBoss(const Area& place) {
    const Area face = BossFace::Place();
    return face.Size().x > 0 && face.Overlaps(place);
}

// Returns true if there is a wall or a floor between the hero and this position, so that he can't fight
// there.
bool IsWalledOff(Vec2 place) {
    static std::vector<RayHit> between;  // static, to reuse its memory
    between.clear();
    const Vec2 hero = IHero::Instance ? HeroPlace() : place, way = place - hero;
    CastRay(hero, way, way.Length(), between, GroundFilter);
    return std::ranges::any_of(between, [](const RayHit& wall) {
        return !wall.Hit->Owner().Get<OneWayPlatform>() && !wall.Hit->Owner().GetAbove<Body>();
    });
}

// Returns true for the hero's allies. Panels may hide them, because the player doesn't have to see them.
bool IsFriend(const Collider& body) {
    const auto* friendly = quastel::FactionManager::Instance().Hero.GetOrDefault(body);
    return friendly && friendly->Monster;
}

// Returns true if this area hides somebody whom the player must see: the hero, an enemy or an animal, but not
// a chest. Nobody counts as hidden if only their feet are covered.
bool Fighters(const Area& place) {
    // The feet are `kFeetShare` of the body's height. If the area also covers the ground below the body, it
    // may hide `kSoleHeight` units more.
    constexpr float kFeetShare = 0.15f, kSoleHeight = 0.18f;
    static std::vector<Collider*> behind;  // kept to save allocations
    behind.clear();
    OverlapArea(place, behind, ReceiverFilter);
    return std::ranges::any_of(behind, [&place](const Collider* each) {
        const Area body = each->Bounds();
        const float hidden = std::min(body.max.y, place.max.y) - std::max(body.min.y, place.min.y);
        const float seen = kFeetShare * body.Size().y + (body.min.y > place.min.y ? kSoleHeight : 0);
        return hidden > seen && each->Owner().GetAbove<Body>() && !IsFriend(*each) &&
               !IsWalledOff(body.Center());
    });
}

// Like `Fighters`, but returns false if the hero is almost dead, because the player must see his health then.
bool FightersWhileWell(const Area& place) {
    return !DyingHint::IsHeroAlmostDead() && Fighters(place);
}

// Like `Fighters`, but returns false while the hero isn't in a fight. Then the panel may hide an animal that
// passes by.
bool FightersInFight(const Area& place) {
    return IsHeroFighting() && Fighters(place);
}

// Returns true if this area hides a key item that the hero can still take.
bool KeyItems(const Area& place) {
    static std::vector<Collider*> behind;  // kept to save allocations
    behind.clear();
    OverlapArea(place, behind, {.Layers = 1u << redev::GroundLayer});
    return std::ranges::any_of(
        behind, [](const Collider* each) { return each->Owner().Get<ImportantItemPicker>() != nullptr; });
}

// --- What may make a panel fade, wherever it lies ---

constexpr auto IsTalking = TalkingUIManager::Showing;

bool HasPage() {
    return TimeScale() == 0;
}
bool HasPageOrBoss() {
    return HasPage() || Monster::FightingBoss();
}

// The conditions in which a kind of panel fades. Panels that are important in a fight stay readable. Panels
// that appear again later disappear completely.
struct Rule {
    Paper Is;
    float Stays;  // opacity of the panel while any condition in `Behind` or `While` is met
    bool (*Behind[2])(const Area& place){};  // conditions for what is behind the panel
    bool (*While[4])(){};                    // conditions that don't depend on the panel's position
};

constexpr Rule kRules[] = {
    {Paper::Card, 0.5f, {Fighters}},
    {Paper::HealthCard, 0.5f, {FightersWhileWell, KeyItems}},
    {Paper::Notice, 0, {}, {IsTalking}},
    {Paper::Advice, 0, {}, {IsTalking, IsHeroDown, HasPage}},
    {Paper::StageName,
     0,
     {Lies<Paper::Bubble>, Lies<Paper::Card>},
     {IsTalking, HasPageOrBoss, DetainCamera::IsHeroLockedIn, IsHeroDown}},
    {Paper::Marks, 0, {}, {Timeline::IsAnyPlaying}},
    {Paper::Prompt, 0.2f, {Lies<Paper::Loss>}},
    {Paper::Arrow, 0, {Lies<Paper::Bubble>}, {IsHeroFighting}},
    {Paper::Bubble,
     0.3f,
     {Hero, Lies<Paper::Prompt>},
     {IsHeroFighting, IsTalking, BattleUiManager::InCutScene}},
    {Paper::BubbleWords, 0.3f, {Hero, FightersInFight}},
    {Paper::Slip, 0, {}, {IsHeroFighting, IsTalking, HasPageOrBoss, BattleUiManager::InCutScene}},
    {Paper::SmallBar, 0.25f, {Hero, FaceOfBoss}},
    {Paper::DishSigns,
     0.25f,
     {Fighters},
     {BattleUiManager::ShowingInteractHint, IsTalking, IsHeroOverlapped}},
};

}  // namespace

float AllowedOpacity(Paper paper, const Area& place) {
    const auto free = std::ranges::find_if_not(lying, &ShownPanel::IsThere);
    (free == lying.end() ? lying.emplace_back() : *free) = {paper, place, Time().Frame};
    const auto rule = std::ranges::find(kRules, paper, &Rule::Is);
    const bool givesWay =
        rule != std::end(kRules) &&
        (std::ranges::any_of(rule->While, [](auto* now) { return now && now(); }) ||
         std::ranges::any_of(rule->Behind, [&place](auto* behind) { return behind && behind(place); }));
    return givesWay ? rule->Stays : 1;
}

// Returns the area of a panel in the world. For a text this is the area of its letters, which may be smaller
// than its Rect.
Area PlaceOf(const Rect& paper) {
    Vec3 corners[4];
    paper.WorldCorners(corners);
    Area place{corners[0].XY(), corners[2].XY()};
    if (const Text* words = paper.Owner().Get<Text>()) {
        place = Area::Around(place.Center(), words->Layout().Size());
    }
    const Camera* camera = Camera::Main();
    return !camera || paper.Owner().GetAbove<Canvas>()->IsInWorld()
               ? place
               : Area{camera->ScreenToWorld(place.min).XY(), camera->ScreenToWorld(place.max).XY()};
}

void GivesWay::LateUpdate(float) {
    constexpr float kFadePerSecond = 4;
    // `Fighters` doesn't find the hero while he dodges. So the panel becomes opaque again only slowly,
    // because otherwise it would flicker at each dodge.
    constexpr float kReturnPerSecond = 1;
    float stays = 1;
    for (const Ref<Rect>& place : Places) {
        stays = place->IsActive() ? std::min(stays, AllowedOpacity(Is, PlaceOf(*place))) : stays;
    }
    _shown = MoveTowards(_shown, stays,
                         (stays < _shown ? kFadePerSecond : kReturnPerSecond) * Time().UnscaledDelta);
    for (const Ref<CanvasGroup>& layer : Layers) {
        layer->Alpha = _shown;
    }
}

void FadeOverOthers(Object& paper, Paper is, std::vector<Ref<Rect>> places) {
    auto& gives = paper.Add<GivesWay>();
    gives.Is = is;
    gives.Places = places.empty() ? std::vector<Ref<Rect>>{paper.GetOrAdd<Rect>()} : std::move(places);
    gives.Layers = {paper.GetOrAdd<CanvasGroup>()};
}

}  // namespace pellorin
