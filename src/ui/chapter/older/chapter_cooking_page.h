#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/page_parts.h"
#include "ui/framework/scene_loader.h"
#include "ui/status_book/older/book_cells.h"
#include "ui/status_book/older/dish_rules.h"

namespace pellorin {

class MainEngine;

// All dishes of a chapter on one page, where the player can read about them, cook, eat, spit out and upgrade
// them. The page is created when it is first opened, from a template in a scene that is unloaded again.
// Closing only hides the page. CuisineData::Selected is the chosen dish. The input states are in
// chapter_cooking_states.h.
class CookingUIBase : public ICookingListener {
public:
    static constexpr int kColumns = 7;

    // Opens the page. Returns false while the page is still being created; it then opens automatically.
    bool TryOpen();
    void Update();  // called in each frame, even while the page is closed
    void Hide();
    bool Hiding() const;
    void Close();
    bool TryClose();  // closes the page if the player has pressed a key that does this

    // --- What it shows ---
    void Refresh(CuisineDataBase* dish);  // shows the details of a dish; null: no dish is chosen
    void RefreshGrid();
    void RefreshStomach();
    std::span<CuisineDataBase* const> List() const;
    std::span<const Ref<Rect>> GridRects() const { return _gridRects; }
    std::span<const Ref<Rect>> StomachsRects() const { return _stomachRects; }
    std::span<const Ref<Rect>> LabelRects() const { return _labelRects; }
    Rect* PriceRect() const { return _price.Get(); }

    // --- What the player does ---
    // `from` is where the icon of the eaten dish begins its flight.
    void Confirm(Rect& from, CuisineDataBase* dish);
    void SetFlight(Rect& from) const;
    void EatCuisine(CuisineDataBase* dish);
    void Vomit();
    void Upgrade();
    void ShowUpgradeHint();
    void HideUpgradeHint();
    void PerformFinished() override;
    virtual void ToChapter1() {}
    void ToChapter2();

protected:
    // `path` leads to the template of the page. `background` leads from there to the image behind a
    // description.
    CookingUIBase(MainEngine& engine, int chapter, std::string path, std::string background);

    MainEngine& Engine;

private:
    void Build();
    void Describe(const std::string& background);
    void InitializeKeys();
    void Open();
    Object* Part(std::string_view path) const { return _root->Find(path); }

    const int _chapter;
    const std::string _path;
    SceneLoader _uiScene{"uiScene"}, _icons{"CuisineIconsScene"};
    bool _building = false, _openDelay = false;

    UINode<void, CuisineDataBase> _detailNode;
    Ref<Object> _root;  // null until the page is created
    std::unique_ptr<UICell> _detail;
    std::unique_ptr<NodeCellGenerator> _grid, _stomach;
    std::vector<Ref<Rect>> _gridRects, _stomachRects, _labelRects;
    std::vector<LevelStart> _stars;
    Ref<Animator> _animator, _head, _upgradeFx;
    Ref<Rect> _price;
    Ref<Object> _hoverHint;
    TextLocalizer _hoverHintText, _upgradeText;
    Color _priceColor;
    CuisineDataBase* _record = nullptr;  // the dish that the hero has eaten last
};

class Chapter3CookingUI : public CookingUIBase {
public:
    explicit Chapter3CookingUI(MainEngine& engine)
        : CookingUIBase(engine, 2, "canvasRoot/Grid/Buffbook_3",
                        "Buffbook/Root/Book/PageDetail/Description/BG") {}
    void ToChapter1() override;
};

class Chapter1CookingUI : public CookingUIBase {
public:
    explicit Chapter1CookingUI(MainEngine& engine)
        : CookingUIBase(engine, 0, "canvasRoot/Grid/Buffbook_1", "Buffbook/Root/Book/BG/BGForDescription") {}
};

}  // namespace pellorin
