#pragma once

#include <memory>

#include "components/fx.h"
#include "ui/chapter/cookbook.h"
#include "ui/chapter/older/item_grids.h"
#include "ui/chapter/status_bars.h"
#include "world/altar.h"
#include "world/crafting.h"

// The panels for the crafting stations in the older stages. The hero can still walk while a panel is open.
// The interact key opens and closes a panel, and E also closes it. Each press has only one effect, even if
// several components read it.
namespace redev::quastel::UI {

// A panel that is open while its object is active.
class StationPanel : public Component {
public:
    bool Showing() const { return Owner().ActiveSelf(); }
    void SetShowing(bool showing);
    void Use();  // if the interact key was pressed, opens or closes the panel
    void Update(float dt) override;

private:
    long _lastChangeFrame = -1;  // the frame in which the panel was last opened or closed
};

// The panel of a station. It shows the items that the player has put in, the items that the station has made,
// and the progress.
class CraftingTableUIController : public StationPanel {
public:
    Ref<InventoryUIController> Input, Result;
    Ref<Image> Icon;
    Ref<UI::CookbookButton> CookbookButton;
    Ref<quastel::Crafter> Crafter;  // the station that the panel shows
    Ref<Text> Title;
    SimpleSlider Progress;

    void Fields(FieldList& fields) override;
    void Refresh(quastel::Crafter& craftingTable);
    void ClickCraft();  // adds one unit of work; a product needs five
};

// The panel of the hand crafting table.
class ManualCraft : public Component {
public:
    static inline Ref<ManualCraft> Instance;  // the instance that was last started

    Ref<CraftingTableUIController> CraftingTable;
    Ref<Text> ActionName;  // may be null
    Ref<Button> Craft;     // may be null

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    bool Showing() const { return CraftingTable->Showing(); }
    void SetShowing(bool showing) { CraftingTable->SetShowing(showing); }
    void Refresh(quastel::Crafter& craftingTable);
};

// The panel of the heater. It shows the fuel and the fire.
class HeaterUI : public Component {
public:
    static inline Ref<HeaterUI> Instance;  // the instance that was last started

    SimpleSlider FirePower;
    Ref<InventoryUIController> Fuel;
    Ref<CraftingTableUIController> CraftingTable;

    void Fields(FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;
    bool Showing() const { return CraftingTable->Showing(); }
    void SetShowing(bool showing) { CraftingTable->SetShowing(showing); }
    void Refresh(Heater& pot);  // shows this heater until the next call

private:
    Ref<Heater> _pot;
};

// The panel of altars. An item that lies in the first slot for five seconds becomes an offering. An effect
// then shows whether the item belongs to a recipe that the player doesn't know yet.
class Altar : public Component {
public:
    static constexpr std::string_view NoRecipe = "沒有資料";

    Ref<StationPanel> Panel;
    Ref<InventoryUIController> Offering;
    Ref<Text> Title;
    Ref<Fx> New;  // plays if the item belongs to a recipe that the player doesn't know yet
    SimpleSlider Progress;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Show(const IAltarData& altarData);
    // Shows this altar on the panel, if the panel is loaded.
    static void Refresh(const IAltarData& altarData);
    static bool Exists() { return static_cast<bool>(_instance); }
    static bool Showing() { return _instance && _instance->Panel->Showing(); }
    static void SetShowing(bool showing);
    static void Use();

private:
    void Judge(Item& offering) const;

    static inline Ref<Altar> _instance;

    std::shared_ptr<Character> _owner;
    int _methods = 0;
    float _progress = 0;  // seconds for which the item has been in the first slot; after five, it is judged
    std::shared_ptr<Item> _last;
};

}  // namespace redev::quastel::UI
