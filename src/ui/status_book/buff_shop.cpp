/*
 * Sells bonuses for experience: one object draws the offers, prices them and fills the panel,
 * while an input state moves through the rows and buys. A row's position is the common index of
 * the rects, the cells and the offers in `Data`, so the three must stay in step. Entering the
 * state shows the panel and leaving it hides the panel. A purchase takes the price from the
 * player's experience and adds the offer to the current user status. Prices are fixed when the
 * offers are drawn, but whether a row looks affordable is judged anew at each refresh.
 */
#include "ui/status_book/buff_shop.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "framework/text.h"
#include "host/base/random.h"
#include "host/sound/sound.h"
#include "localization/translated_words.h"
#include "progress/game_begins.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr size_t kOffers = 3;
// An offer costs this fraction of the player's experience, plus a random amount of at most kMaxExtraPrice.
constexpr float kShareOfExp = 0.4f, kMaxExtraPrice = 200;
constexpr int kPriceStep = 10;
constexpr Color kCanPay{0.9640006f, 1, 0.495283f}, kCantPay{0.5f, 0.45f, 0.48f}, kWords{1, 0.95f, 0.84f};
constexpr std::string_view kSold = "--";

// Returns a reference, so that the subtraction in `Confirm` changes the player's own data.
int& Exp() {
    return QSManager::Instance->UserData.Exp;
}

template <class Offer>
void AddOffers(std::vector<std::shared_ptr<ExtraCuisine>>& offers, std::initializer_list<int> values) {
    for (int value : values) {
        offers.push_back(std::make_shared<Offer>());
        offers.back()->Value = value;
    }
}

// The shop is closed when a game begins. It opens when the hero has died.
const AtGamesBegin shut([] { UiPages::Instance().BuffShop->CanOpen = false; });

}  // namespace

UiBuffShop::UiBuffShop() : _entrance(std::make_shared<UiBuffShopEntrance>(*this)) {}

void UiBuffShop::ReGenerateData() {
    Data.clear();
    AddOffers<ExtraHealth>(Data, {20, 15, 10, 5});
    AddOffers<ExtraDamage>(Data, {5, 10, 15});
    AddOffers<AddHealthMaxPermanent>(Data, {2});
    // Filtering comes before the shuffle, so that an offer that can't be shown never takes one of
    // the three places. At least three must remain, because the loop below reads each place.
    std::erase_if(Data, [](const auto& offer) { return !offer->CanShowInList(); });
    Shuffle(Data);
    Data.resize(kOffers);
    for (const auto& offer : Data) {
        const float price = static_cast<float>(Exp()) * kShareOfExp + RandomRange(0.0f, kMaxExtraPrice);
        // Integer division rounds down to a multiple of ten. With 1000 experience and a random
        // 137.5, the sum 537.5 is cut to 537, makes 53 steps and ends as 530.
        offer->Price = static_cast<int>(price) / kPriceStep * kPriceStep;
    }
}

void UiBuffShop::Initialize(MainEngine& engine) {
    _root = Copy(*engine.AssetManager->autoAsset.uiAsset.buffShop, engine.Ui->CanvasRoot());
    _root->SetSiblingIndex(0);
    const Object& title = *_root->Find("BuffShop");
    _title = TextLocalizer(*title.Get<Text>());
    _currentExp = title.Find("CostIcon/CurrentExp")->Get<Text>();
    for (Object* row : _root->Find("Vertical")->Children()) {
        _rects.emplace_back(row->Get<Rect>());
        _cells.push_back({row->Find("Icon")->Get<Image>(), row->Find("Cost")->Get<Text>(),
                          row->Find("Text")->Get<Text>(), *row->Find("Exp"), *row->Find("Sold")});
        MouseNavigator::Dictionary[_rects.back()] = _entrance;
    }
    _buysAtOnce = *_root->Find("BuysAtOnce");
    _close = _root->Find("Close")->Get<Rect>();
    MouseNavigator::Dictionary[_close] = _entrance;
    MouseNavigator::DontShowBorder.insert(_close);
    Hide();
    // Offers that were drawn before the panel existed are kept.
    if (Data.empty()) {
        ReGenerateData();
    }
    MouseNavigator::Initialize(engine);
}

std::shared_ptr<UserInputState> UiBuffShop::Entrance(MainEngine& engine) {
    if (!IsInitialized()) {
        // `Initialize` appends to both lists, so what an earlier panel left there has to go first;
        // otherwise row 0 would still mean the old one.
        _rects.clear();
        _cells.clear();
        Initialize(engine);
    }
    return _entrance;
}

void UiBuffShop::Show() {
    _root->SetActive(true);
    Refresh();
}

void UiBuffShop::Update(int chosen) {
    _buysAtOnce->SetActive(Data.at(chosen)->IsAvailable());
    _icons.Update();
    // The cells may have been filled before the icon scene was ready, so they are filled once more
    // in the frame when it is.
    if (_icons.IsReadyThisFrame) {
        Refresh();
    }
}

void UiBuffShop::Hide() {
    _root->SetActive(false);
}

void UiBuffShop::Refresh() {
    _currentExp->Words = ToStringCache(Exp());
    for (size_t i = 0; i < _cells.size(); ++i) {
        _cells[i].Refresh(*Data.at(i));
    }
    _title.Refresh();
}

void UiBuffShop::Cell::Refresh(const ExtraCuisine& offer) {
    // A purchase can turn other rows grey: with 600 experience, prices of 530 and 480 are both
    // payable, but after paying 530 only 70 is left.
    const bool isSold = offer.IsPuchased(), canPay = Exp() >= offer.Price;
    Icon->Look = offer.Icon();
    Icon->Tint = canPay ? Color(1, 1, 1) : kCantPay;
    Icon->SetEnabled(!isSold);
    Coin->SetActive(!isSold);
    Sold->SetActive(isSold);
    Cost->Words = isSold ? kSold : ToStringCache(offer.Price);
    Cost->Tint = canPay ? kCanPay : kCantPay;
    ShowTranslated(*Text, isSold ? std::string(kSold) : offer.Description());
    Text->Tint = canPay ? kWords : kCantPay;
}

// --- Buying ---

void UiBuffShopEntrance::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _display.Show();
    engine.Ui->Hover(_display.Rects()[_index].Get());
}

void UiBuffShopEntrance::Update(float, pellorin::MainEngine& engine) {
    _display.Update(_index);
    if (engine.Input->Confirm.IsDown()) {
        Confirm(engine);
    } else if (engine.Input->Deny.IsDown()) {
        Deny(engine);
    } else {
        GridNavigate(1, _display.Rects(), _index, engine);
    }
}

void UiBuffShopEntrance::Exit() {
    _display.Hide();
    Engine->Ui->HideMessage();
}

void UiBuffShopEntrance::Hover(Rect& rect, pellorin::MainEngine&) {
    // The close button isn't among the rows, so pointing at it keeps the last row chosen and
    // `_index` valid for `Data`.
    if (const int row = IndexOf(_display.Rects(), rect); row >= 0) {
        _index = row;
    }
}

void UiBuffShopEntrance::Click(Rect& rect, pellorin::MainEngine& engine) {
    _display.IsCloseButton(rect) ? Deny(engine) : Confirm(engine);
}

void UiBuffShopEntrance::Deny(pellorin::MainEngine& engine) {
    engine.SetNextInputState(engine.HeroControlState);
}

void UiBuffShopEntrance::Confirm(pellorin::MainEngine&) {
    const std::shared_ptr<ExtraCuisine> offer = _display.Data.at(_index);
    if (!offer->IsAvailable()) {
        BattleManager2Ui::ShowDenyMsg("買不起");
        return;
    }
    Exp() -= offer->Price;
    PlayOnce("event:/UISfx/Buy");
    // The status shares the offer with `Data`, so a bonus that was bought outlives the next
    // `ReGenerateData`, which clears only the shop's list.
    UserStatus::Current().ExtraCuisine.push_back(offer);
    _display.Refresh();
    offer->Purchased();
}

}  // namespace pellorin
