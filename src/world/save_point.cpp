#include "world/save_point.h"

#include "combat/battle_manager.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "hero/perfect_dodge.h"
#include "host/animation/animator.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/user_status.h"
#include "ui/chapter/papers.h"

namespace redev::quastel {

void SavePointTrigger::Start() {
    _Collider2D = Owner().Get<Collider>();
    _Collider2D->IsTrigger = true;
    EndAtCeiling();
    _FxManager = Owner().Get<FxManager>();
    const UserData& record = QSManager::Instance->UserData;
    if (record.SavePointName == Owner().Name() && record.SceneName == Owner().InScene().Name()) {
        _last = *this;
    }
    if (BattleManager::TranportPositionAnchor == Owner().Name()) {
        DefensiveDodgeAbort::Wakes = true;
        SaveSlotsUi::IsPictureDue = true;  // the last visit may have ended before the screenshot was taken
    }
}

void SavePointTrigger::Update(float) {
    HeroManager* hero = HeroManager::Instance.Get();
    const bool isAlive = hero && hero->Trigger() && !hero->IsDead();
    const bool wasTouched = std::exchange(_isTouched, isAlive && AreTouching(*hero->Trigger(), *_Collider2D));
    if (_isTouched && !wasTouched && _last.Get() != this && Save()) {
        PlayOnce("event:/Utilities/SavePoint", Owner().Position().XY());
        _last = *this;
    }
    const bool isLit = _last.Get() == this;
    if (_FxManager->OnOff != isLit) {
        _FxManager->Toggle(isLit);
    }
    const bool isHungry = isLit && _isTouched && hero->Health().rate() < 1 && !SaveSlotsUi::IsPictureDue;
    Owner().Get<Animator>()->SetBool(kHungry, isHungry && AllowedOpacity(pellorin::Paper::Slip) > 0);
}

// The trigger is high, so that the hero also touches it when he jumps over the save point. This lowers its
// upper edge to the ceiling, so that he can't touch it from the floor above.
void SavePointTrigger::EndAtCeiling() {
    constexpr float kHeightAboveGround = 0.1f;
    auto* area = dynamic_cast<BoxCollider*>(_Collider2D.Get());
    const Area box = _Collider2D->Bounds();
    const RayHit ceiling =
        CastRay({box.Center().x, box.min.y + kHeightAboveGround}, {0, 1}, box.Size().y, GroundFilter);
    if (area && ceiling && !ceiling.Hit->Owner().Get<OneWayPlatform>()) {
        const float above = box.max.y - ceiling.Point.y;
        area->Size.y -= above;
        area->Offset.y -= above / 2;
    }
}

bool SavePointTrigger::Save() {
    UserData& record = QSManager::Instance->UserData;
    record.SceneName = Owner().InScene().Name();
    record.SavePointName = Owner().Name();
    SaveSlotsUi::IsPictureDue = true;
    HeroManager& hero = *HeroManager::Instance;
    hero.Health().SetRate(1);
    // If the player quits now, the saved game must contain full health, and not the health that the hero had
    // when he entered this stage.
    record.HealthRate = 1;
    return pellorin::UserStatus::Current().SaveToFile();
}

}  // namespace redev::quastel
