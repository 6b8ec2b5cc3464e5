/*
 * Builds two blocks that several weapon pages share: the details of one weapon, and a cell with
 * the weapon in one hand. Both functions only lay out objects and store them in a component, which
 * they return. The labels for names, keys and values start empty, so the text has to come through
 * that component later.
 */
#include "content/older/menus/weapons.h"
#include "ui/framework/small_widgets.h"

namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr int kAttacks = 2, kPairColumns = 3;

UI::AttackDataUIDetail& AddAttack(Object& page, float top) {
    constexpr Vec2 kPair{158, 24};
    Object& panel = Add(page, "Attack", {0, top}, {490, 72});
    auto& attack = panel.Add<UI::AttackDataUIDetail>();
    attack.Name = AddLabel(panel, "Name", {0, 0}, {490, 26}, {}, 20);
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        // Fills the pairs row by row, three to a row. Kind 4 gives column 4 % 3 = 1 and row 4 / 3
        // = 1, so its key is at {158, 50} and its value at {258, 50}. The position in
        // KeyValuePairCells equals the kind.
        const Vec2 at{static_cast<float>(kind % kPairColumns), static_cast<float>(kind / kPairColumns)};
        const Vec2 place = Vec2{0, 26} + at * kPair;
        attack.KeyValuePairCells.push_back(
            {AddLabel(panel, "Key", place, {100, kPair.y}, {}, 18),
             AddLabel(panel, "Value", place + Vec2{100, 0}, {46, kPair.y}, {}, 18, TextAlign::Right)});
        attack.KeyValuePairCells.back().Key->Tint = kAccentShade;
    }
    return attack;
}

}  // namespace

UI::WeaopnDataDetail& AddWeaponDetails(Object& page) {
    auto& details = page.Add<UI::WeaopnDataDetail>();
    details.Icon = Draw(Add(page, "Icon", {0, 0}, {130, 130}), "ui/dish_unknown");
    details.Icon->KeepAspect = true;
    // Keeps the first picture as the locked one, so this has to come before anything changes the
    // icon.
    details.LockedIcon = details.Icon->Look;
    details.Name = AddLabel(page, "Name", {144, 0}, {280, 78}, {}, 30);
    details.Name->Style.Serif = true;
    details.DamageSum = AddNumber(page, "Damage", "ui/tab_weapons", {144, 88}, 136);
    details.ExpRequired = AddNumber(page, "Price", "fx/exp", {288, 88}, 136);
    // AddNumber returns the number itself, so its parent is hidden, along with what stands beside
    // the number.
    details.PractiecToHide.emplace_back(details.ExpRequired->Owner().Parent());
    details.ColorExp = ColorPreset::Exp;
    details.ColorExpNotEnough = ColorPreset::Shortage;
    // Main and Sub have the same place and size, so Sub covers Main if both are shown.
    details.Main = Add(page, "Main", {434, 86}, {44, 44});
    Draw(*details.Main, "ui/hand_main");
    details.Sub = Add(page, "Sub", {434, 86}, {44, 44});
    Draw(*details.Sub, "ui/hand_sub");
    details.Description = AddParagraph(page, "Description", {0, 142}, {490, 136}, 22);
    for (int i = 0; i < kAttacks; ++i) {
        // The tops are 284 and 358. A panel is 72 high, which leaves a gap of 2.
        details.AttackDatas.emplace_back(AddAttack(page, 284 + 74 * static_cast<float>(i)));
    }
    return details;
}

UI::UICurrentWeapon& AddHeldWeapon(Object& parent, Vec2 place, bool isMainHand) {
    Object& cell = Add(parent, isMainHand ? "MainHand" : "SubHand", place, kNotebookCell);
    // Has to come before the search for Icon below, since the cell is still empty here.
    BuildParts(cell, kIconCell);
    auto& shown = cell.Add<redev::MasterCell>();
    shown.Images.emplace_back(cell.Find("Icon")->Get<host::Image>());
    auto& held = cell.Add<UI::UICurrentWeapon>();
    held.Cell = shown;
    held.IsMainWeapon = isMainHand;
    held.DefaultIcon = host::FindPicture(isMainHand ? "ui/hand_main" : "ui/hand_sub");
    return held;
}

}  // namespace content
