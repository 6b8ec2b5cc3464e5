#pragma once

#include <vector>

#include "framework/lerpers.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/layout_widgets.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/weapon_equipment.h"

// A ring of all held weapons. The player points at a weapon, which is the current one of its hand once the
// ring closes.
namespace redev::quastel {
class LaserController;
}
namespace redev::quastel::UI {

// Shows the weapons in a ring, with a cursor towards the chosen one.
class WeaponCircleController : public Component {
public:
    std::vector<Ref<WeaponEquipment::WeaponCell>> Cells;
    std::vector<RuntimeWeapon> Datas;  // the slots of the main hand, and then those of the other
    Ref<redev::CircleLayout> CircleLayout;
    Ref<Object> Cursor;  // points from the ring's middle to the chosen weapon
    Ref<FxManager> ChangeSelection;
    int SelectionIndex = -1;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void CollectData();
    void Refresh();
    const RuntimeWeapon* Current() const;

private:
    float Reach() const;
};

// Stick and keys point into the ring. The chosen weapon is equipped when the ring closes.
class WeaponCircleNavigation : public CircleNavigation {
public:
    Ref<UI::WeaponCircleController> WeaponCircleController;
    Ref<Object> Center;

    void Fields(FieldList& fields) override;
    void OnDisable() override { Equip(); }
    void Confirm() override { Cancel(); }
    void Cancel() override { Owner().SetActive(false); }
    void Refresh() override;
    void Equip() const;
};

// Keeps the ring, or the page if `UsingCircle` is false, open while the equipment's key is held. Does nothing
// while the hero has only two weapons.
class WeaponUICircleOpener : public Component {
public:
    Ref<FlowStep> Page, Circle;
    bool UsingCircle = true;
    std::vector<Ref<Object>> CurrenWeaponButton;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    FlowStep& Step() const { return UsingCircle ? *Circle : *Page; }
};

// A button that opens the ring.
class WeaponUICircleOpenerForMouse : public Component, public PointerPressListener {
public:
    Ref<FlowStep> Circle;

    void Fields(FieldList& fields) override { fields.Add("Circle", Circle); }
    void OnPointerDown(const PointerEvent&) override;
};

// A press on a cell equips its weapon at once.
class WeaponCellClickToEquip : public Component, public PointerPressListener {
public:
    Ref<UI::WeaponCircleNavigation> WeaponCircleNavigation;

    void Fields(FieldList& fields) override { fields.Add("WeaponCircleNavigation", WeaponCircleNavigation); }
    void OnPointerDown(const PointerEvent&) override { WeaponCircleNavigation->Equip(); }
};

}  // namespace redev::quastel::UI

// --- How it opens ---
namespace redev::quastel {

// Icons of the weapons fly from the hands to their cells, whose own icons stay hidden meanwhile.
class UIWeaponCirclerLerper : public Component {
public:
    Ref<Object> FromSub;  // where the icons of the other hand's weapons start
    Ref<UI::WeaponCircleController> WeaponCircleController;
    std::vector<Ref<redev::TransformLerper>> TransformLerpers;  // by cell
    std::vector<Ref<redev::ImageColorLerper>> ImageColorLerpers;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float) override { Refresh(); }
    void OnDisable() override { ShowIcons(true); }

private:
    void Refresh() const;
    void ShowIcons(bool shown) const;
};

// Moves the icons to their cells when the ring opens, and back in half the time when it closes.
class UIWeaponCirclerLerperOpener : public Component {
public:
    Ref<redev::MasterLerper> MasterLerper;
    Ref<UI::WeaponUICircleOpener> WeaponUICircleOpener;
    float Duration = 0.2f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Hides the icon of a flying weapon until it has left the hand. The icon of the current weapon always shows.
class ImageColorHider : public Component {
public:
    int Index = 0;  // of the icon's cell
    Ref<UI::WeaponCircleController> WeaponCircleController;
    Ref<redev::ImageColorLerper> ImageColorLerper;
    float ProgressThreshod = 0.1f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A beam from a hand to its weapon's cell, or to the chosen cell if its weapon belongs to the same hand.
class WeaponHintLaster : public Component {
public:
    bool IsMainWeapon = true;
    Ref<quastel::LaserController> LaserController;
    Ref<UI::WeaponCircleController> WeaponCircleController;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
