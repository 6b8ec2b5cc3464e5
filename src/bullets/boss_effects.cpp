/*
 * Runs the backdrops of spell cards and the sequence after a boss's defeat. A backdrop may still
 * be loading when its card is cast, so Launch notes the scene's name and Update shows it once the
 * scene is there. Defeat starts two routines side by side: Tolling stops time for a moment, and
 * Defeating plays the explosions. The time scale and the flag Defating reach beyond the component,
 * so OnDisable resets them.
 */
#include "bullets/boss_effects.h"

#include <array>

#include "combat/battle_manager.h"
#include "components/game/sfx.h"
#include "host/scene/routine.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/extra_cuisine.h"
#include "progress/user_status.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr int kBurstCount = 5;
constexpr float kBurstInterval = 0.2f, kDelayAfterBreak = 2;  // seconds
constexpr std::string_view kShake = "CameraShakeSpellBreak";
// the log names this as the reason for the freeze
constexpr std::string_view kFreezeReason = "a boss has fallen";

// Switching on an effect that is already on wouldn't start it again, so it goes off first. The
// reference must not be null.
void Restart(const Ref<Object>& effect) {
    effect->SetActive(false);
    effect->SetActive(true);
}

}  // namespace

// --- SpellCardFx ---

std::string_view SpellCardFx::SceneOf(TachieIndex older) {
    constexpr std::array<std::string_view, 3> kScenes{"SpellCardGolem", "SpellCardGrill", "SpellCardWanCai"};
    // The index isn't checked, so the value must be from 0 to 2.
    return kScenes[static_cast<size_t>(older)];
}

void SpellCardFx::Load(std::string_view scene) {
    // Does nothing for a scene that is loaded, requested or unknown, so a boss may call it early
    // and Launch may call it again.
    if (!host::FindScene(scene) && !host::IsSceneRequested(scene) && host::IsSceneKnown(scene)) {
        host::LoadSceneBeside(scene);
    }
}

void SpellCardFx::Launch(std::string_view scene) {
    // Has to come before _scene is set, since Clear empties it. It also resets _shown; while that
    // is set, Update doesn't look for a new scene.
    Clear();
    Sfx::PlayOneShot("event:/BossUniversalSFX/SpellCardCast", {});
    Load(scene);
    _scene = scene;
    // Shows a backdrop that was loaded beforehand at once; otherwise the update of a later frame
    // does it.
    Update(0);
}

void SpellCardFx::Update(float) {
    const host::Scene* loaded = _scene.empty() || _shown ? nullptr : host::FindScene(_scene);
    if (loaded && !loaded->Roots().empty()) {
        _shown = *loaded->Roots().front();
        _shown->SetActive(true);
    }
}

void SpellCardFx::Clear() {
    // Without this, a backdrop that is still loading would appear after the clearing. The scene
    // itself isn't unloaded.
    _scene.clear();
    if (_shown) {
        _shown->SetActive(false);
    }
    _shown = nullptr;
}

void SpellCardFx::SpellBreak(Vec2 position) {
    Clear();
    SpellBreakFx->SetPosition(position);
    Restart(SpellBreakFx);
    quastel::BattleManager::Instance().CameraShake(kShake);
}

void SpellCardFx::SpellBreakWithSfx(Vec2 position) {
    Sfx::PlayOneShot("event:/BossUniversalSFX/SpellCardBreak", position);
    SpellBreak(position);
}

// --- BossDefeatFx ---

namespace {

void ClearCard() {
    if (SpellCardFx::Instance) {
        SpellCardFx::Instance->Clear();
    }
}

}  // namespace

void BossDefeatFx::Fields(FieldList& fields) {
    fields.Add("Burst", Burst).Add("FxBreak", FxBreak).Add("End", End);
}

void BossDefeatFx::Defeat(Vec2 position) {
    Owner().SetPosition(position);
    PlayDefeatFreeze(position);
    StartRoutine([this] { return Defeating(); });
}

void BossDefeatFx::OnDisable() {
    // If the component is switched off in the middle of a routine, the routine may not reach its
    // own resets, and time could stay at 0.
    Defating = false;
    SetTimeScale(1, kFreezeReason);
}

void BossDefeatFx::PlayDefeatFreeze(Vec2 position) {
    if (BossDefeatFx* effects = Instance.Get()) {
        effects->StartRoutine([effects, position] { return effects->Tolling(position); });
    }
}

Routine BossDefeatFx::Tolling(Vec2 position) {
    constexpr float kFreezeTime = 0.5f;  // seconds
    co_await NextFrame();  // waits a frame, so that the boss's white hit flash is drawn before the freeze
    SetTimeScale(0, kFreezeReason);
    // This wait must not follow the time scale: at 0, a scaled one would never end.
    co_await UnscaledSeconds(kFreezeTime);
    SetTimeScale(1, kFreezeReason);
    Sfx::PlayOneShot("event:/BossUniversalSFX/BossDefeat", position);
    quastel::BattleManager::Instance().CameraShake("CameraShakeExplode");
}

Routine BossDefeatFx::Defeating() {
    co_await NextFrame();
    Defating = true;
    ClearCard();
    quastel::BattleManager::Instance().CameraShake(kShake);
    // Five bursts 0.2 s apart take 1 s. With the 2 s after the break, End starts about 3 s after
    // the first burst.
    for (int i = 0; i < kBurstCount; ++i) {
        Restart(Burst);
        co_await Seconds(kBurstInterval);
    }
    Restart(FxBreak);
    co_await Seconds(kDelayAfterBreak);
    if (End) {
        Restart(End);
    }
    Defating = false;
    UserStatus::Current().ExtraCuisine.clear();
    UiPages::Instance().BuffShop->CanOpen = false;
    ClearCard();  // hides the backdrop of a spell card that another boss may have cast meanwhile
}

}  // namespace pellorin
