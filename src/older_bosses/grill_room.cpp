/*
 * Links the talks with the king to his fight and to what follows it. When a talk ends,
 * GrillTrigger shows or hides the king and switches its effects on. The king then reports back
 * through his `StatusEvent`, to which AreRiShanBossGrill assigns itself, or BossGrillOldGrillStep
 * when the fight is one step of several. The progress flags live in the `UserData` of QSManager,
 * so that instance must exist before these components use it.
 */
#include "older_bosses/grill_room.h"

#include <cmath>

#include "combat/boss_position.h"
#include "dialogue/last_words.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "monsters/targets.h"
#include "progress/game_manager.h"

namespace redev::quastel {

// --- GrillTrigger ---

void GrillTrigger::Fields(FieldList& fields) {
    fields.Add("_GrillInComing", _GrillInComing).Add("_GrillBossSeen", _GrillBossSeen);
    fields.Add("FxManager", FxManager);
}

void GrillTrigger::Start() {
    Interactable::Register(*this);
    if (const Object* room = Owner().Parent()) {
        BossPosition::Transform = room->Find("BossGrill2/BossGrill2");
    }
}

void GrillTrigger::Interact() {
    const bool isKnown = QSManager::Instance->UserData.AreRiShanGrillBossSeen;
    TalkingUIManager::Instance->Talk(isKnown ? *_GrillBossSeen : *_GrillInComing, this);
}

// Returns the text of the prompt. After the king was beaten, it warns the player that a talk starts the fight
// again.
std::string_view GrillTrigger::Verb() const {
    return QSManager::Instance->UserData.AreRiShanBossGrillDefeated ? "再戰" : "交談";
}

// The flag is set at the end of the talk, not in `Interact`, so the first-meeting dialogue is
// chosen as long as no talk has ended.
void GrillTrigger::EndOfDialogue() {
    BossGrill::SetShowing(!BossGrill::Showing());
    QSManager::Instance->UserData.AreRiShanGrillBossSeen = true;
    FxManager->Toggle(true);
}

// --- AreRiShanBossGrill ---

void AreRiShanBossGrill::Fields(FieldList& fields) {
    fields.Add("_GrillRetreated", _GrillRetreated).Add("_GrillBlock", _GrillBlock);
    fields.Add("Fight", Fight).Add("Mask", Mask);
}

void AreRiShanBossGrill::Start() {
    if (BossGrill* king = BossGrill::Instance()) {
        king->StatusEvent = *this;
    }
    _GrillBlock->SetActive(!QSManager::Instance->UserData.AreRiShanBossGrillDefeated);
}

void AreRiShanBossGrill::Beaten() {
    pellorin::LastWords::Begin(pellorin::Dialogues2::Named(_GrillRetreated->Key));
}

void AreRiShanBossGrill::Retreated() {
    constexpr float kDistanceFromHero = 0.9f,
                    kMaskHalfWidth = 0.5f;  // units; a hero at kDistanceFromHero doesn't cover the mask
    LogMessage("Retreated", Owner().Path());
    if (const BossGrill* king = BossGrill::Instance()) {
        Vec2 left = king->Position().XY();
        // Keeps the mask from lying under the hero. With the king at x = 5.0 and the hero at 5.3,
        // `side` is -1 and the mask goes to 4.4. If the ray of 1.4 units hits a wall on that side,
        // it goes to 6.2 instead.
        if (const Vec2 hero = pellorin::HeroPlace(); std::abs(left.x - hero.x) < kDistanceFromHero) {
            const float side = left.x < hero.x ? -1.0f : 1.0f;
            const bool isWall(CastRay(hero, {side, 0}, kDistanceFromHero + kMaskHalfWidth, GroundFilter));
            left.x = hero.x + (isWall ? -side : side) * kDistanceFromHero;
        }
        // Where no ground is found below, the mask stays at the height of the king.
        Mask->SetPosition(pellorin::GroundBelow(left).value_or(left));
    }
    TalkingBubbleManager::Instance()->Talk(*this);
    _GrillBlock->SetActive(false);
    Fight->Toggle(false);
}

const Object* AreRiShanBossGrill::Speaker() const {
    return Mask.Get();
}

// --- BossGrillOldGrillStep ---

void BossGrillOldGrillStep::Fields(FieldList& fields) {
    fields.Add("BossGrill", BossGrill).Add("NexSpellCard", NexSpellCard);
}

// Clears the result of an earlier run, because otherwise `CanNext` would end a step that is
// enabled again at once.
void BossGrillOldGrillStep::OnEnable() {
    BossGrill->StatusEvent = *this;
    _isRetreated = false;
}

void BossGrillOldGrillStep::OnDisable() {
    if (NexSpellCard) {
        NexSpellCard->SetActive(true);
    }
    if (BossGrill) {
        quastel::BossGrill::SetShowing(false);
    }
}

}  // namespace redev::quastel
