/*
 * Pressing the key enables the component, and `Update` then lengthens `_pullback` through `Pull`.
 * Letting go passes control to `Release`, which looks for an arrow in the hero's hands, lets
 * `Shoot` launch it and refreshes what the hand shows. `Shoot` passes the bow itself to the
 * bullet, and `HitCallback` forwards hits to the hero and marks targets that were hit from the
 * `MarkArrows` pool.
 */
#include "weapons/older/hand_bow.h"

#include "framework/game_side.h"
#include "ui/chapter/hud_parts.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel::arms {

void Bow::Fields(FieldList& fields) {
    fields.Add("Hero", Hero)
        .Add("Gunpoint", Gunpoint)
        .Add("AnotherHand", AnotherHand)
        .Add("Animator", Animator)
        .Add("Arrows", Arrows)
        .Add("MarkArrows", MarkArrows)
        .Add("Marks", Marks)
        .Add("ConsiderAsArrow", ConsiderAsArrow)
        .Add("markArrow", markArrow)
        .Add("ItemData", OwnItem)
        .Add("HeldItem", HeldItem)
        .Add("HoldNormalArrow", HoldNormalArrow)
        .Add("HoldMarkArrow", HoldMarkArrow)
        .Add("Pulling", Pulling)
        .Add("Release", ReleaseFx)
        .Add("AttackData", Data);
}

void Bow::Start() {
    // Once detached, the arrows and marks no longer move with a parent or get switched off with
    // it, as `Hide` does to the bow's object.
    MarkArrows->Owner().SetParent(nullptr);
    Marks.UnparentAll();
}

// --- Drawing ---

void Bow::PressDown(const Item*) {
    SetEnabled(true);
    Pulling->Play();
}

void Bow::Pull(float dt) {
    constexpr float kMinShownDraw = 0.1f;
    _handLayerWeight = _pullback > kMinShownDraw ? 1 : 0;
    Animator->SetLayerWeight(1, _handLayerWeight);
    Animator->SetFloat(aniPullback, _pullback);
    // Added after the animator is set, so the pose shows the draw of the previous call. With
    // frames of 0.04 seconds it sees 0, 0.04, 0.08 and 0.12, and the hand layer appears in the
    // fourth.
    _pullback = std::min(_pullback + dt, 1.0f);
}

void Bow::PressUp() {
    constexpr float kMinDrawTime = 0.15f;  // how long the player must hold the key to shoot, in seconds
    Pulling->End();
    if (_pullback > kMinDrawTime) {
        Release();
        Animator->SetTrigger(RleaseTheBow);
    }
    // Must come after `Release`, because `Shoot` turns `_pullback` into the arrow's speed.
    // `Pull(0)` then writes the zero to the animator without drawing further.
    _pullback = 0;
    Pull(0);
    SetEnabled(false);
}

// --- Shooting ---

bool Bow::IsArrow(const Item& item) const {
    return std::ranges::find(ConsiderAsArrow, item.Data) != ConsiderAsArrow.end();
}

Item* Bow::FindArrow() const {
    Item* const hands[] = {Hero->HandItem(0), Hero->HandItem(1)};
    // Two passes, so that an arrow in the other hand wins over some other item in the main hand.
    for (Item* item : hands) {
        if (Item::Exists(item) && IsArrow(*item)) {
            return item;
        }
    }
    for (Item* item : hands) {
        if (Item::Exists(item) && item->Data != OwnItem) {
            return item;
        }
    }
    return nullptr;
}

void Bow::Release() {
    ReleaseFx->Play();
    Item* item = FindArrow();
    if (!item) {
        return;
    }
    if (IsArrow(*item)) {
        Shoot(*item);
    }
    // Needed after the shot, which may have used up the arrow that the hand still shows.
    Refresh();
}

void Bow::Shoot(Item& arrow) {
    // Distance from the hero to the point at which the arrow is aimed, in units, and speed of the arrow in
    // units per second.
    constexpr float kTargetDistance = 10, kMaxArrowSpeed = 10;
    const Vec3 from = Gunpoint->Position();
    const Vec2 way = (from - AnotherHand->Position()).XY().Normalized();
    BulletPool& pool = arrow.Data == markArrow ? *MarkArrows : *Arrows;
    if (Bullet* bullet = pool.Spawn()) {
        const IDefensive& self = *Hero->Receiver();
        // With the hero at (3, 0) and the direction (1, 0), the target is (13, 0); a draw of 0.5
        // gives a speed of 5.
        bullet->Launch(Hero->Hero().WorldPosition() + way * kTargetDistance, _pullback * kMaxArrowSpeed, true,
                       from, *self.Faction(), self.Collider(), this);
    }
    // Each shot costs one `Life`: an arrow with 3 is used up by the third shot.
    if (--arrow.Life <= 0) {
        arrow.Life = 0;
        arrow.Count = 0;
        if (ScreenConsole::Instance) {
            ScreenConsole::Instance->Log("箭矢已耗盡");
        }
    }
    Hero->ConsumeWeapon(*this);
}

void Bow::HitCallback(const AttackResult& result) {
    Hero->HitCallback(result);
    auto* target = dynamic_cast<IMarkable*>(result.Defensive.Get());
    const bool marks = std::ranges::any_of(MarkArrows->Instances.Instances, [&result](const auto& arrow) {
        // The cast yields the arrow's `IOffensive` part, whose address can be compared with the
        // pointer in the result.
        return arrow && result.Offensive.Get() == static_cast<IOffensive*>(arrow.Get());
    });
    // A mark is taken from the pool only if the target can be marked and a mark arrow hit it.
    if (Mark* mark = target && marks ? Marks.Spawn() : nullptr) {
        BattleManager::Instance().Mark(*target, *mark);
    }
}

// --- In the hand ---

void Bow::Refresh() {
    // Everything is cleared first, so at most one of the three is shown, and none with empty
    // hands.
    HeldItem->Image = nullptr;
    HoldNormalArrow->End();
    HoldMarkArrow->End();
    const Item* item = FindArrow();
    if (!item) {
        return;
    }
    if (!IsArrow(*item)) {
        HeldItem->Image = item->Icon();
    } else {
        (item->Data == markArrow ? HoldMarkArrow : HoldNormalArrow)->Play();
    }
}

void Bow::Show() {
    Owner().SetActive(true);
    Refresh();
}

void Bow::Hide() {
    Owner().SetActive(false);
    // Putting the bow away drops the draw without shooting.
    _pullback = 0;
    ResetTriggers();
}

void Bow::ResetTriggers() {
    Animator->SetFloat(aniPullback, 0);
    Animator->SetLayerWeight(1, 0);
    Animator->ResetTrigger(RleaseTheBow);
}

Vec3 Bow::PositionFrom() const {
    return Hero->Hero().WorldPosition();
}

Vec3 Bow::Velocity() const {
    return Hero->Hero().Velocity();
}

}  // namespace redev::quastel::arms
