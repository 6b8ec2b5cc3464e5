#include "content/display/hints.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "combat/fight_rests.h"
#include "components/fx_items.h"
#include "content/paper/figure.h"
#include "content/people/company.h"
#include "engine/input_manager.h"
#include "framework/game_side.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "ui/chapter/papers.h"
#include "world/hazards.h"
#include "world/interactable.h"

namespace content {
namespace {

using host::Clip;
using host::Vec2;

// Returns the animation of a hint that pops up, and then moves gently up and down.
const host::AnimatorPlan* Floating(const std::string& name, Vec2 place, float height) {
    const Clip* pops =
        KeepClip(Clip(name + " pops up")
                     .Move("Hint", {{0, place - Vec2{0, 0.15f}}, {0.18f, place}})
                     .Scale("Hint", {{0, {0.3f, 0.3f}}, {0.12f, {1.15f, 1.15f}}, {0.18f, {1, 1}}}));
    const Clip* bobs =
        KeepClip(Clip(name + " floats")
                     .Loops()
                     .Move("Hint", {{0, place}, {0.7f, place + Vec2{0, height}}, {1.4f, place}})
                     .Turn("Hint", {{0, 0}, {0.35f, -3}, {1.05f, 3}, {1.4f, 0}}));
    host::AnimatorPlan plan(name);
    plan.State("Pops up", pops).GoAtEnd("Floats");
    plan.State("Floats", bobs);
    return host::KeepPlan(std::move(plan));
}

// Shows a line in the direction in which the hero aims, while the player uses a controller. The line is the
// first child. It is hidden while the fight is paused, because during a talk it would point at the speaker.
class ShownForController : public host::Component {
public:
    void Update(float) override {
        Owner().Child(0)->SetActive(redev::quastel::keys::IsUsingJoystick() && redev::IHero::Instance &&
                                    !redev::quastel::IsFightPaused());
    }
};

constexpr float kArrowHeight = 0.45f;  // height above the middle of a thing, in units

// Places the arrow above the thing that the interact key would use now. Above people to whom the hero can
// talk, the arrow becomes an icon that shows whether they have something new to say.
class MarksInteractable : public host::Component {
public:
    void LateUpdate(float) override {
        constexpr Vec2 kFloatRange{0, 0.1f};
        static const float kArrowsTip = host::FindPicture("ui/hint/arrow")->WorldArea().min.y;
        const auto* thing = redev::quastel::Interactable::InReach();
        const bool isShown = thing && !thing->Verb().empty() && redev::IGameManager::Instance->HeroCanMove();
        auto& picture = *Owner().Child(0)->Get<host::Sprite>();
        if (const auto* component = isShown ? dynamic_cast<const host::Component*>(thing) : nullptr) {
            const auto* company = component->Owner().Get<Company>();
            const std::string_view sign = company ? company->Sign() : "";
            const Vec2 aside{company ? company->Aside() : 0, 0};
            const Vec2 middle = redev::quastel::Interactable::Position + aside;
            picture.Show(sign.empty() ? "ui/hint/arrow" : sign);
            const float tip = picture.Image->WorldArea().min.y - kArrowsTip;
            Owner().SetPosition(middle + Vec2{0, Above(component->Owner(), middle, !sign.empty()) - tip});
        }
        const host::Area shown = picture.Image->WorldArea();
        const Vec2 place = Owner().Position().XY() + Vec2{0, kArrowHeight};
        const host::Area room{place + shown.min, place + shown.max + kFloatRange};
        Owner().Child(0)->SetActive(isShown && pellorin::AllowedOpacity(pellorin::Paper::Arrow, room) > 0);
    }

private:
    // Returns whether the sprite is a solid part of the thing, and not a light or something that flies around
    // it.
    static bool Stands(const host::Sprite& sheet) {
        const std::string_view picture = sheet.Image ? std::string_view(sheet.Image->Name()) : "";
        return picture.starts_with("npc/") || picture.starts_with("boss/") || picture.starts_with("prop/");
    }
    // Returns how much higher than usual the arrow must be, in units, so that it is above a tall thing or
    // above the prompt there.
    static float Above(const host::Object& thing, Vec2 middle, bool talks) {
        constexpr float kAboveTop = 0.12f, kAbovePrompt = 0.85f, kBesidePrompt = 0.95f, kRiseDistance = 0.2f,
                        kAboveRaised = 0.08f;
        std::vector<host::Sprite*> sheets;
        // Includes hidden sprites. So the arrow is already high enough when a person who lies on the ground
        // stands up.
        thing.CollectBelow(sheets, true);
        float higher = 0;
        for (const host::Sprite* sheet : sheets) {
            if (Stands(*sheet)) {
                higher = std::max(higher, sheet->Bounds().max.y - middle.y - kArrowHeight + kAboveTop);
            }
        }
        if (const host::Object* raised = thing.Find("Prompt")) {  // a car has such a child above its roof
            return std::max(higher, raised->Position().y - middle.y + kAboveRaised);
        }
        const float aside = std::abs(redev::IHero::Instance->WorldPosition().x - middle.x);
        const float prompt = kAbovePrompt * host::Clamp01((kBesidePrompt - aside) / kRiseDistance);
        return higher > 0 || talks ? std::max(higher, prompt) : 0;
    }
};

}  // namespace

void MakeHints(pellorin::AssetManager& assets) {
    assets.ExitHint = host::FindPicture("ui/hint/exit");
    assets.DialoguesHint = host::FindPicture("ui/hint/talk");
    assets.WeaponUIHint = host::FindPicture("ui/hint/weapon");
    assets.TelportingHint = host::FindPicture("ui/hint/teleport");
    assets.autoAsset.BossHint = host::FindPicture("ui/hint/boss");
    assets.autoAsset.richterCusines = {.sharpnessBlade = host::FindPicture("dish/aubergine"),
                                       .happyLeaf = host::FindPicture("dish/egg_toast"),
                                       .toadBuff = host::FindPicture("dish/shoot_soup")};
    assets.Interactee = {.HintController = Floating("Interaction hint", {}, 0.05f),
                         .NewHintAnimatorController = Floating("New hint", {0, -0.0628f}, 0.03f),
                         .NewHintSprite = host::FindPicture("ui/hint/new"),
                         .CuisineUIHintSprite = host::FindPicture("ui/hint/cook")};
}

host::Object& AddPointer(host::Object& thing, Vec2 place) {
    constexpr int kBeforeFigures = 20;
    static const Clip* const nods =
        KeepClip(Clip("Here").Loops().Scale("", {{0, {2, 2}}, {0.3f, {2.3f, 1.7f}}, {0.6f, {2, 2}}}));
    host::Object& arrow = PlaceProp("ui/hint/arrow", place, kBeforeFigures, 0, &thing);
    arrow.Add<host::Animator>().Plan = host::PlanOf(*nods);
    return arrow;
}

void BuildInteractionScanner() {
    auto& scanner = host::CreateObject("InteracableUpdater").Add<redev::quastel::InteracableUpdater>();
    // Seconds between two searches. The time is short, because a player who runs to a thing must see at once
    // what the hero can do there.
    scanner.Cooldown = 0.05f;
    host::Object& marker = host::CreateObject("CanInteracFx");
    host::Object& arrow = PlaceProp("ui/hint/arrow", {0, kArrowHeight}, 0, 0, &marker);
    arrow.SetName("Hint");
    arrow.Get<host::Sprite>()->Sorting = host::SortingLayer::UI;
    marker.Add<host::Animator>().Plan = Floating("Interaction arrow", {0, kArrowHeight}, 0.05f);
    marker.Add<redev::FxGameObject>().TheGameObject = marker;
    marker.Add<MarksInteractable>();
    marker.SetActive(false);
    scanner.CanInteracFx = marker.Add<redev::FxManager>();
}

void BuildAim() {
    host::Object& root = host::CreateObject("Aim");
    host::Object& hint = host::CreateObject("Hint", &root);
    host::Object& laser = host::CreateObject("Laser", &hint);
    auto& line = laser.Add<redev::quastel::LaserController>();
    line.Head = host::CreateObject("Head", &laser);
    line.End = host::CreateObject("End", &laser);
    line.End->SetPosition(Vec2{1, 0});
    line.Body = PlaceProp("fx/aim", {}, 0, 0, &laser);
    line.Body->Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    auto& ray = hint.Add<redev::quastel::HeroLookingRayHint>();
    ray.Laser = laser;
    ray.Head = line.Head;
    ray.End = line.End;
    hint.SetActive(false);
    root.Add<ShownForController>();
}

}  // namespace content
