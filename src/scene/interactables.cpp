/*
 * Turns tagged scene objects into things the hero can use, and decides which of them he is
 * touching. The constructors give an object its icons and, if it has none, a collider. `Keep` then
 * registers the collider in `_items` and takes over the opener. `CheckInteracable` looks up the
 * hero's overlaps in that map and stores the nearest item in `_last`. `Interact` works on `_last`
 * alone, so the check has to run before it.
 */
#include "scene/interactables.h"

#include <cmath>
#include <limits>

#include "dialogue/talking_ui_manager.h"
#include "dialogue/written.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "progress/teleport_stops.h"
#include "progress/user_status.h"
#include "scene/camera_tunnels.h"
#include "ui/chapter/older/weapon_grid_page.h"
#include "ui/legacy/older_pages.h"
#include "ui/remake/teleport_page.h"
#include "world/teleport.h"

namespace pellorin {
namespace {

constexpr Vec3 kHintPlace{0, 0.63f, 0};
constexpr Vec3 kNewHintPlace{-0.53f, 0.71f, 0};
constexpr Vec3 kNewHintPicturePlace{0, -0.0628f, 0};
constexpr int kHintOrder = 100;  // in front of the scenery

constexpr std::string_view kCuisineStation = "[CuisineUIOpener]";
constexpr std::string_view kWeaponStation = "[WeaponUIOpener]";
constexpr std::string_view kTeleportStop = "[TelportingStop]";
constexpr std::string_view kTalker = "[Talker]";

// Without an asset manager this gives an empty set, so the constructors can read its fields
// without a check of their own.
InteracteeAsset Looks() {
    const AssetManager* assets = AssetManager::Instance;
    return assets ? assets->Interactee : InteracteeAsset{};
}

// Takes a pointer to the member instead of the picture, so that the manager is tested for null
// before it is read.
const Picture* HintOf(const Picture* AssetManager::* hint) {
    return AssetManager::Instance ? AssetManager::Instance->*hint : nullptr;
}

Object* FindPlaceholder(const Object& root, const Picture* picture) {
    // A child with this name wins over the search by picture.
    if (Object* child = root.Find("InteracteeHint")) {
        return child;
    }
    if (!picture) {
        return nullptr;
    }
    std::vector<Sprite*> sprites;
    root.CollectBelow(sprites);
    for (Sprite* sprite : sprites) {
        // The root's own sprite doesn't count. The caller may destroy the placeholder, and that
        // must not be the station itself.
        if (sprite->Image == picture && &sprite->Owner() != &root) {
            return &sprite->Owner();
        }
    }
    return nullptr;
}

// Creates an animated sprite as a child of the root. If there is a placeholder, the sprite gets its position.
Animator& MakeHint(Object& root, std::string_view name, Vec3 place, const Object* placeholder) {
    Object& hint = CreateObject(name, &root);
    hint.SetLocalPosition(placeholder ? placeholder->LocalPosition() : place);
    hint.SetLocalRotation({});
    hint.SetLocalScale(placeholder ? placeholder->LocalScale() : Vec3{1, 1, 1});
    return hint.Add<Animator>();
}

Sprite& AddPicture(Animator& hint, const Picture* picture) {
    auto& sprite = CreateObject("Hint", &hint.Owner()).Add<Sprite>();
    sprite.Image = picture;
    return sprite;
}

// A text without a speaker. The prompt says "read" instead of "talk".
class Notice : public SimpleTalkerTrigger {
public:
    using SimpleTalkerTrigger::SimpleTalkerTrigger;
    std::string_view Verb() const override { return "閱讀"; }
};

// Returns true if the hero's movement is stopped for a moment after a hit. His body isn't simulated then, so
// it touches nothing.
bool IsStopped(const IHero& hero) {
    // A hero without a trigger or a body counts as not stopped.
    const Body* body = hero.Trigger() ? hero.Trigger()->OwnBody() : nullptr;
    return body && !body->Simulated;
}

std::string Without(std::string_view tag, std::string name) {
    // Removes each occurrence of the tag and keeps the rest as the key: "[Talker]cook" becomes
    // "cook". Searching again from the start also catches a tag that forms when the text around an
    // erased one closes up.
    for (size_t at = name.find(tag); at != std::string::npos; at = name.find(tag)) {
        name.erase(at, tag.size());
    }
    return name;
}

}  // namespace

// Returns all objects with this tag in their names. Callers may add objects to the scene while they go
// through the result.
std::vector<Object*> FindTagged(std::string_view tag, bool inactiveToo) {
    std::vector<Object*> found;
    auto collect = [&](auto&& self, Object& object) -> void {
        // The walk ends here, so active children below an inactive object are left out as well.
        if (!inactiveToo && !object.IsActive()) {
            return;
        }
        if (object.Name().find(tag) != std::string::npos) {
            found.push_back(&object);
        }
        // Children come after their parent, and a tagged object is still searched for tagged
        // children.
        for (Object* child : object.Children()) {
            self(self, *child);
        }
    };
    for (Object* root : ActiveScene().Roots()) {
        collect(collect, *root);
    }
    return found;
}

HoverHintInteractable::HoverHintInteractable(Object& root, const Picture* picture) {
    Object* placeholder = FindPlaceholder(root, picture);
    // A placeholder that already has an animator becomes the hint itself. Otherwise it only lends
    // its place, scale and picture to a new hint and is then destroyed.
    Animator* hint = placeholder ? placeholder->Get<Animator>() : nullptr;
    if (!hint) {
        hint = &MakeHint(root, "InteracteeHint", kHintPlace, placeholder);
        // Read before the placeholder is destroyed. Its own picture is preferred to the one passed
        // in.
        const Sprite* own = placeholder ? placeholder->Get<Sprite>() : nullptr;
        AddPicture(*hint, own ? own->Image : picture).Order = kHintOrder;
        Destroy(placeholder);
    }
    hint->Plan = Looks().HintController;
    InteraceeHint = hint;
    // Hides the icon until the hero comes near. The call names the class because overrides in
    // derived classes can't run yet during this constructor.
    HoverHintInteractable::Exit();
}

void HoverHintInteractable::Enter(MainEngine& /*engine*/) {
    if (InteraceeHint) {
        InteraceeHint->Owner().SetActive(true);
        Latest = InteraceeHint;
    }
}

void HoverHintInteractable::Exit() {
    if (InteraceeHint) {
        InteraceeHint->Owner().SetActive(false);
    }
}

UIOpenerComponent::UIOpenerComponent(Object& root, const Picture* picture)
    : HoverHintInteractable(root, picture), Collider(root.Get<host::Collider>()) {
    // A collider that is already there keeps its settings here; `Interactables::Add` makes it a
    // trigger later.
    if (!Collider) {
        Collider = &root.Add<BoxCollider>();
        Collider->IsTrigger = true;
    }
    NewHint = &CreateOrGetNewHint(root);
}

Animator& UIOpenerComponent::CreateOrGetNewHint(Object& root) {
    Object* placeholder = root.Find("NewHint");
    Animator* hint = placeholder ? placeholder->Get<Animator>() : nullptr;
    if (!hint) {
        hint = &MakeHint(root, "NewHint", kNewHintPlace, placeholder);
        AddPicture(*hint, Looks().NewHintSprite).Owner().SetLocalPosition(kNewHintPicturePlace);
        Destroy(placeholder);
    }
    hint->Plan = Looks().NewHintAnimatorController;
    // Starts hidden, also when an existing hint is reused. Whoever asked for the hint has to show
    // it when there is something new.
    hint->Owner().SetActive(false);
    return *hint;
}

void UIOpenerComponent::Update(bool anyNewRecipe) {
    // Compares first, so that `SetActive` is called on a change and not in each frame.
    if (NewHint && NewHint->Owner().ActiveSelf() != anyNewRecipe) {
        NewHint->Owner().SetActive(anyNewRecipe);
    }
}

SimpleTalkerTrigger::SimpleTalkerTrigger(Object& root)
    : UIOpenerComponent(root, HintOf(&AssetManager::DialoguesHint)) {}

void SimpleTalkerTrigger::Interact(MainEngine& /*engine*/) {
    // A talker whose dialogue wasn't found still shows its hint, but using it does nothing.
    if (Data) {
        TalkingUIManager::Instance->Talk(*Data);
    }
}

TelportingUIOPener2::TelportingUIOPener2(Object& root)
    : UIOpenerComponent(root, HintOf(&AssetManager::TelportingHint)) {}

void TelportingUIOPener2::Enter(MainEngine& engine) {
    UIOpenerComponent::Enter(engine);
    const Vec2 place = Collider->Owner().Position().XY();
    // Experience is given only if the stop is still locked at this moment. The sound below plays
    // on each call, even without a datum. Calls can repeat while the hero stands still, because
    // `Interactables::Interact` resets `_last`.
    if (Datum && Datum->IsLocked()) {
        UserStatus::Current().TelportingStopUnlocked.Add(Datum);
        if (ExpManager* experience = ExpManager::Instance()) {
            experience->Generate(Datum->Exp, place);
        }
    }
    PlayOnce("event:/Utilities/Portals", place);
}

void TelportingUIOPener2::Interact(MainEngine& engine) {
    // No page opens while the hero leaves the stage, because the player couldn't close it any more.
    if (!quastel::DelayToTelport::IsPending()) {
        TeleportingUiRemake::Open(engine, Datum);
    }
}

WeaponUiOpenerComponent::WeaponUiOpenerComponent(Object& root)
    : UIOpenerComponent(root, HintOf(&AssetManager::WeaponUIHint)) {}

void WeaponUiOpenerComponent::Interact(MainEngine& /*engine*/) {
    WeaponUI::SetShowing(!WeaponUI::Showing());
}

CuisineUiOpenerComponent::CuisineUiOpenerComponent(Object& root)
    : UIOpenerComponent(root, Looks().CuisineUIHintSprite) {}

void CuisineUiOpenerComponent::Interact(MainEngine& /*engine*/) {
    redev::quastel::OlderPages::Toggle("Cuisine");
}

Interactables::~Interactables() {
    // The list of the next stage may already have made itself current before this one is
    // destroyed. Its pointer must then stay.
    if (Current == this) {
        Current = nullptr;
    }
}

void Interactables::Add(Collider& collider, IInteractable& item) {
    collider.IsTrigger = true;
    // The key is a bare address, so the entry also stores a reference, with which `Touched`
    // recognises a collider that no longer exists.
    _items[&collider] = {&collider, &item};
}

void Interactables::Add(Collider& collider, std::unique_ptr<IInteractable> item) {
    // Must come before the move, which leaves `item` null. The registered reference stays valid,
    // because only the pointer moves and not the object. An owned item that is replaced later
    // stays in `_kept` until the list is destroyed.
    Add(collider, *item);
    _kept.push_back(std::move(item));
}

void Interactables::Remove(const Collider& collider) {
    // Only ends the lookup. An item that the list owns isn't destroyed here.
    _items.erase(&collider);
}

void Interactables::Keep(Openers& openers, std::unique_ptr<UIOpenerComponent> opener) {
    Add(*opener->Collider, *opener);
    openers.push_back(std::move(opener));
}

void Interactables::CollectOpeners() {
    // Inactive stations are included, so one that is activated later already has its opener.
    const auto cuisine = FindTagged(kCuisineStation, true), weapons = FindTagged(kWeaponStation, true);
    for (Object* station : cuisine) {
        Keep(_stations, std::make_unique<CuisineUiOpenerComponent>(*station));
    }
    for (Object* station : weapons) {
        Keep(_stations, std::make_unique<WeaponUiOpenerComponent>(*station));
    }
}

void Interactables::CollectStopsAndTalkers() {
    for (Object* object : FindTagged(kTeleportStop, false)) {
        auto stop = std::make_unique<TelportingUIOPener2>(*object);
        // An object named "[TelportingStop]harbour" is looked up with the key "harbour".
        stop->Datum = TelportingStopData::FindByKey(Without(kTeleportStop, object->Name()));
        Keep(_others, std::move(stop));
    }
    for (Object* object : FindTagged(kTalker, false)) {
        Dialogues2* dialogue = Dialogues2::FindByKey(Without(kTalker, object->Name()));
        std::unique_ptr<SimpleTalkerTrigger> talker;
        // A written text differs from a person only in the verb of the prompt.
        if (dialogue && IsWritten(*dialogue)) {
            talker = std::make_unique<Notice>(*object);
        } else {
            talker = std::make_unique<SimpleTalkerTrigger>(*object);
        }
        talker->Data = dialogue;
        if (!dialogue) {
            LogError("he has nothing to say", object->Path());
        }
        Keep(_others, std::move(talker));
    }
}

void Interactables::UpdateOpeners(bool anyNewRecipe) {
    // Goes through the stations alone. Stops and talkers in `_others` get no update here, so their
    // second icon stays as hidden as the constructor left it.
    for (const auto& opener : _stations) {
        opener->Update(anyNewRecipe);
    }
}

// Needs a hero: `CheckInteracable` tests `IHero::Instance` before it calls this. Returns null if
// nothing usable is in reach.
IInteractable* Interactables::Touched() {
    _overlapping.clear();
    if (const Collider* trigger = IHero::Instance->Trigger()) {
        Overlap(*trigger, _overlapping);
    }
    IInteractable* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    for (const Collider* collider : _overlapping) {
        // Also compares the stored reference, because a new collider may have the same address as a destroyed
        // one.
        auto found = _items.find(collider);
        if (found == _items.end() || found->second.Area.Get() != collider) {
            continue;
        }
        // The hero can't travel while he is locked in an arena.
        if (DetainCamera::IsHeroLockedIn() && dynamic_cast<TelportingUIOPener2*>(found->second.Item)) {
            continue;
        }
        // Only the horizontal distance to the collider's centre counts. With the hero at x = 4 and
        // centres at 3 and 6, the distances are 1 and 2, and the first object wins. In a tie, the
        // collider that comes first in the list is kept.
        const float way = std::abs(collider->Bounds().Center().x - IHero::Instance->WorldPosition().x);
        if (way < least) {
            least = way;
            nearest = found->second.Item;
        }
    }
    return nearest;
}

void Interactables::CheckInteracable(MainEngine& engine) {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    const bool isDead = hero && hero->IsDead();
    // A stopped hero would seem to touch nothing, so the last object is kept, and its hint doesn't
    // vanish and return with each hit. Death is tested first, because a dead hero must get past
    // this point to leave his object.
    if (!IHero::Instance || (!isDead && IsStopped(*IHero::Instance))) {
        return;
    }
    IInteractable* touched = isDead ? nullptr : Touched();
    // Keeps `Enter` from running in each frame while the hero stays at the same object.
    if (touched == _last) {
        return;
    }
    // The old object is left before the new one is entered, so its icon is hidden first. `_last`
    // is already up to date when `Enter` runs.
    if (_last) {
        _last->Exit();
    }
    _last = touched;
    if (touched) {
        touched->Enter(engine);
    }
}

void Interactables::Interact(MainEngine& engine) {
    const QSManager* game = QSManager::Instance;
    // true: the game is paused, or a page has the player's input
    const bool isElsewhere = game && (game->Pause() || game->AnyUIOpened());
    if (!_last || isElsewhere || !quastel::keys::Down(InputName::Interact)) {
        return;
    }
    _last->Interact(engine);
    _last = nullptr;  // lets the next check call `Enter` again if the hero still touches the object
}

}  // namespace pellorin
