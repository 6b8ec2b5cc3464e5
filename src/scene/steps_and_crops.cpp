/*
 * Handles stage objects that react to the hero's feet, weapon or touch: steps that break or play
 * an animation, crops that drop ingredients, and candies that make the hero faster. A crop
 * registers itself as a module of its `Defensive`, so that a hit comes back through `HitCallback`,
 * which passes the change of looks on to `Status`. Candies are registered with `Interactables`
 * instead, and take effect in `Enter`.
 */
#include "scene/steps_and_crops.h"

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "combat/faction.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "scene/scene_utilities.h"

namespace pellorin {
namespace {

constexpr float kSpeedUpSeconds = 30;
constexpr std::string_view kSpeedUpSfx = "event:/_Chpt03_00_DeepRuin_1/SpeedupItem_Obtain";

// Shows the speed-up effect at the hero's position. Its template is an object of the stage.
void ShowSpeedUp(Vec2 place) {
    static Ref<Object> fx;
    // One copy serves all candies for as long as the reference is valid; otherwise a new one is
    // made from the stage's template.
    if (!fx) {
        const Object* original = host::Find("SeeedUpFx");
        if (!original) {
            LogError("the stage lacks the effect of its candies", "SeeedUpFx");
            return;
        }
        fx = Copy(*original);
    }
    fx->SetPosition(place);
    // The effect may still be on from the last candy. Switching it off first makes the next line a
    // real activation.
    fx->SetActive(false);
    fx->SetActive(true);
}

// Works by touch alone, so there is no verb to show and nothing to do for the interact key.
class SpeedUpPortion : public IInteractable {
public:
    explicit SpeedUpPortion(Collider& collider) : _collider(collider) {}

    void Enter(MainEngine&) override {
        HeroManager* hero = HeroManager::Instance.Get();
        if (!hero || !_collider) {
            return;
        }
        // Sets the time and doesn't add to it: a hero with 20 seconds left has 30 afterwards, not
        // 50.
        hero->SpeedUpSeconds = kSpeedUpSeconds;
        ShowSpeedUp(hero->WorldPosition());
        Destroy(&_collider->Owner());
        PlayOnce(kSpeedUpSfx);
    }
    void Exit() override {}
    void Interact(MainEngine&) override {}
    std::string_view Verb() const override { return {}; }

private:
    Ref<Collider> _collider;
};

}  // namespace

// --- Below the hero's feet ---

void StepToBreak::Break(Vec2 hero) const {
    // `ToBreak` and `Data` must be set before this call, while the particles and the sound are
    // optional.
    ToBreak->SetActive(false);
    if (ParticleSystem) {
        ParticleSystem->Play();
    }
    if (!Data->Sfx.empty()) {
        PlayOnce(Data->Sfx, hero);
    }
}

void StepToPlayAnimaotr::Initialize(std::string_view path) {
    Object* object = FindDescribed(path);
    _animator = object ? object->Get<Animator>() : nullptr;
    Collider = object ? &AreaOf(*object) : nullptr;
    // Allows the step to play again after a new `Initialize`. If the object is missing, `Play`
    // merely sets this flag.
    _isPlayed = false;
}

void StepToPlayAnimaotr::Play() {
    _isPlayed = true;
    if (_animator) {
        _animator->Play(StateName);
    }
}

// --- Below the hero's weapon ---

void AnimatorStates::Initialize(Object& crop) {
    _animator = crop.Get<Animator>();
    if (_animator) {
        _animator->Play(Normal);
    }
}

void AnimatorStates::Die() {
    if (_animator) {
        _animator->Play(Dead);
    }
}

void AnimatorStates::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Animator, path, Normal);
    needs.Add(Use::Animator, path, Dead);
}

void ObjectActivation::Initialize(Object& crop) {
    Root = crop;
    Show(true);
}

void ObjectActivation::Show(bool alive) {
    // Exactly one of the two looks is meant to be on: with `alive` true, `Normal` is shown and
    // `Dead` hidden. A missing child is skipped.
    for (const auto& [child, isOn] : {std::pair(&Normal, alive), {&Dead, !alive}}) {
        if (Object* look = Root ? Root->Find(*child) : nullptr) {
            look->SetActive(isOn);
        }
    }
}

void ObjectActivation::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Object, std::string(path) + "/" + Normal);
    needs.Add(Use::Object, std::string(path) + "/" + Dead);
}

void Crop::Initialize(std::string_view path) {
    Object* crop = FindDescribed(path);
    if (!crop) {
        return;
    }
    // The order matters: `Defensive` is built on the collider, and the module is then added to
    // `Defensive`.
    Collider = AreaOf(*crop);
    Defensive = Defensive::Append(*Collider, false, *Collider);
    // The crop must already be owned by a `shared_ptr`, otherwise `shared_from_this` throws.
    Defensive->AddModuleDistinctly(shared_from_this());
    if (Status) {
        Status->Initialize(*crop);
    }
}

void Crop::HitCallback(const AttackFormulaBelt&) {
    if (Status) {
        Status->Die();
    }
    if (Ingredient && Defensive) {
        BattleManager::Instance().Drop(*Ingredient, Defensive->WolrdPosition());
    }
    // Comes last, because the drop above still reads its position from `Defensive`.
    FactionManager::Instance().Remove(Defensive, Collider);
}

void HitToBreak::HitCallback(const AttackFormulaBelt&) {
    const IHero* hero = IHero::Instance.Get();
    // Without a hero, x lies on the left edge. The edges don't count as inside, so nothing breaks.
    // With bounds from 2 to 6, a hero at 4 breaks the object, but one at 2 or 6 doesn't.
    const float x = hero ? hero->WorldPosition().x : Bounds.min.x;
    if (x <= Bounds.min.x || x >= Bounds.max.x) {
        return;
    }
    Root->SetActive(false);
    if (ParticleSystem) {
        ParticleSystem->Play();
    }
}

// --- Depending on the story ---

PlayAnimatorStateCondition Talked(const Dialogues2& dialogue) {
    // Keeps a reference to the conversation, which must therefore outlive the returned function.
    // The saved game is looked up at each call, so the answer follows the player's progress.
    return [&dialogue](const SceneData&) {
        return ISavedGame::Instance && ISavedGame::Instance->IsTalked(dialogue);
    };
}

// --- Candies that make the hero faster ---

void SpeedUp::Init() const {
    for (const std::string& path : Paths) {
        Create(path);
    }
}

void SpeedUp::Create(std::string_view path) {
    if (Object* candy = host::Find(path)) {
        Create(*candy);
    } else {
        LogError("找不到 SpeedUp 糖果：" + std::string(path));  // untranslated
    }
}

void SpeedUp::Create(Object& candy) {
    Collider* collider = candy.Get<Collider>();
    if (!collider) {
        collider = &candy.Add<CircleCollider>();
    }
    // `Interactables` takes ownership of the new `SpeedUpPortion`. If there is no current list,
    // the candy stays visible but has no effect.
    if (Interactables::Current) {
        Interactables::Current->Add(*collider, std::make_unique<SpeedUpPortion>(*collider));
    }
}

}  // namespace pellorin
