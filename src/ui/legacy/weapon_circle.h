#pragma once

#include <vector>

#include "framework/lerpers.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/layout_widgets.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/weapon_equipment.h"

// A circle that shows the weapons for both hands. The player points at one of them. When the circle closes,
// the hero takes this weapon into his hand.
namespace redev::quastel {
class LaserController;
}
namespace redev::quastel::UI {

// Shows the weapons in a circle, with a cursor that points at the chosen one.
class WeaponCircleController : public Component {
public:
    std::vector<Ref<WeaponEquipment::WeaponCell>> Cells;
    std::vector<RuntimeWeapon> Datas;  // first the weapons of the main hand, then those of the other hand
    Ref<redev::CircleLayout> CircleLayout;
    Ref<Object> Cursor;  // points from the centre of the circle to the chosen weapon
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

// Lets the stick and keys choose a weapon in the circle. When the circle closes, the hero uses this weapon.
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

// Keeps the circle open while the equipment key is held, or the page if `UsingCircle` is false. Does nothing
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

// A button that opens the circle.
class WeaponUICircleOpenerForMouse : public Component, public PointerPressListener {
public:
    Ref<FlowStep> Circle;

    void Fields(FieldList& fields) override { fields.Add("Circle", Circle); }
    void OnPointerDown(const PointerEvent&) override;
};

// Lets the hero use the weapon of a cell at once when the player presses the cell.
class WeaponCellClickToEquip : public Component, public PointerPressListener {
public:
    Ref<UI::WeaponCircleNavigation> WeaponCircleNavigation;

    void Fields(FieldList& fields) override { fields.Add("WeaponCircleNavigation", WeaponCircleNavigation); }
    void OnPointerDown(const PointerEvent&) override { WeaponCircleNavigation->Equip(); }
};

}  // namespace redev::quastel::UI

// --- How it opens ---
namespace redev::quastel {

// Lets the icons of the weapons fly from the hands to their cells. Meanwhile the cells' own icons are hidden.
class UIWeaponCirclerLerper : public Component {
public:
    Ref<Object> FromSub;  // the icons of weapons for the sub hand start at this object
    Ref<UI::WeaponCircleController> WeaponCircleController;
    std::vector<Ref<redev::TransformLerper>> TransformLerpers;  // one for each cell
    std::vector<Ref<redev::ImageColorLerper>> ImageColorLerpers;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float) override { Refresh(); }
    void OnDisable() override { ShowIcons(true); }

private:
    void Refresh() const;
    void ShowIcons(bool shown) const;
};

// Moves the icons to their cells when the circle opens. When it closes, they return in half the time.
class UIWeaponCirclerLerperOpener : public Component {
public:
    Ref<redev::MasterLerper> MasterLerper;
    Ref<UI::WeaponUICircleOpener> WeaponUICircleOpener;
    float Duration = 0.2f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// When the circle opens, the icons fly from a corner of the screen to their cells. This component hides one
// icon until it has left the corner. Icons of weapons in the hero's hands are always visible.
class ImageColorHider : public Component {
public:
    int Index = 0;  // index of the icon's cell
    Ref<UI::WeaponCircleController> WeaponCircleController;
    Ref<redev::ImageColorLerper> ImageColorLerper;
    float ProgressThreshod = 0.1f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A beam from a hand to the cell of its weapon, or to the chosen cell if that weapon belongs to the same
// hand.
class WeaponHintLaster : public Component {
public:
    bool IsMainWeapon = true;
    Ref<quastel::LaserController> LaserController;
    Ref<UI::WeaponCircleController> WeaponCircleController;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
