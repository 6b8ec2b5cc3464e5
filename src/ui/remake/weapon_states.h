#pragma once

#include "ui/remake/navigation.h"
#include "ui/remake/page_effects.h"

// Where the input is on the weapon page. The page owns these states and hands them out, so that it lives for
// as long as one of them is current.
namespace pellorin {

class WeaponData2Base;
class WeaponUIRemake;

class WeaponPageState : public UserInputState {
public:
    explicit WeaponPageState(WeaponUIRemake& ui) : _ui(ui) {}
    WeaponUIRemake& Page() const { return _ui; }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    WeaponUIRemake& _ui;
};

// On the grid of weapons. A confirm makes a weapon, or takes it into the hand.
class WeaponUiEntrance : public WeaponPageState {
public:
    static constexpr std::string_view RequiringCrafter = "需要鍛造台";
    static constexpr std::string_view EventUisfxWeaponequip = "event:/UISfx/WeaponEquip";

    std::weak_ptr<UserInputState> Back;  // none: the player walks on

    using WeaponPageState::WeaponPageState;
    int Index() const { return _index; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect& rect, pellorin::MainEngine& engine) override;

    // `from` is where its icon sets out for the hand.
    void Craft(const Rect& from, pellorin::MainEngine& engine, WeaponData2Base* weapon);
    void Equip(const Rect& from, WeaponData2Base& weapon);

private:
    void CursorRefresh(pellorin::MainEngine& engine);
    void Select();
    void Confirm(pellorin::MainEngine& engine, int index);

    int _index = 0;
};

class LabelStateWeapon : public LabelStateBase {
public:
    explicit LabelStateWeapon(WeaponUIRemake& ui) : _ui(ui) {}

protected:
    Rect& HoverFrame() const override;
    std::shared_ptr<UserInputState> Back() const override;
    void Confirm(int index) override;

private:
    WeaponUIRemake& _ui;
};

// On what the weapon is made of: tells about each ingredient, and who drops it.
class WeaponIngredient : public UiNavigator {
public:
    explicit WeaponIngredient(WeaponUIRemake& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void HoverExit(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    Rect& HoverFrame() const override;
    std::shared_ptr<UserInputState> Back() const override;
    void Confirm(pellorin::MainEngine&, int) override {}
    bool IsExitingUpdate(pellorin::MainEngine& engine) override;

private:
    WeaponUIRemake& _ui;
};

// On the two hands. A confirm empties one.
class EquipOnHandState : public WeaponPageState {
public:
    static constexpr std::string_view EventUisfxWeaponunequip = "event:/UISfx/WeaponUnequip";

    using WeaponPageState::WeaponPageState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect&, pellorin::MainEngine&) override { Confirm(); }

private:
    void Refresh();
    void Confirm();
    void Frame(int index);

    int _index = 0;
};

// On the craft button, which only the pointer reaches.
class CraftButtonState : public WeaponPageState {
public:
    using WeaponPageState::WeaponPageState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
};

// On the button that closes the page, which only the pointer reaches.
class WeaponUiClose : public WeaponPageState {
public:
    using WeaponPageState::WeaponPageState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine& engine) override { Close(engine); }
    void HoverExit(Rect&, pellorin::MainEngine& engine) override { Return(engine); }

private:
    void Close(pellorin::MainEngine& engine);
    void Return(pellorin::MainEngine& engine);
};

// --- A new weapon ---

class WeaponCraftingPerformingState : public CookingPerformanceBase {
public:
    explicit WeaponCraftingPerformingState(std::shared_ptr<WeaponUIRemake> ui) : _ui(std::move(ui)) {}

protected:
    const Object& Prefab() const override;
    Object& Root() const override;
    bool& Trigger() override;
    void End(pellorin::MainEngine& engine) override;

private:
    std::shared_ptr<WeaponUIRemake> _ui;
};

class NewItemObtainedWeapon : public NewItemObtainedBase {
public:
    explicit NewItemObtainedWeapon(std::shared_ptr<WeaponUIRemake> ui) : _ui(std::move(ui)) {}

protected:
    std::string_view PrefabPath() const override { return "CanvasPrefab/ObtainImportantItem"; }
    bool IsTranslatedSucced() const override;
    std::string Description() const override;
    std::string Name() const override;
    const Picture* GetIcon() const override;
    Object& UIRoot() const override;
    void Exit(pellorin::MainEngine& engine) override;

private:
    std::shared_ptr<WeaponUIRemake> _ui;
};

}  // namespace pellorin
