#include "content/pages/buff_shop_looks.h"

#include <string>

#include "content/pages/bound_page.h"
#include "content/pages/page_templates.h"
#include "content/paper/slips.h"

// The looks of the buff shop (`UiBuffShop`): a price list over the counter of a stall.
namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::Vec2;

constexpr Vec2 kRow{760, 116};

const PathPart kCard[] = {
    {"Card", {220, 60}, {840, 600}, "ui/slip", kSlipBorder},
    {"Close", {1224, 10}, {46, 46}, "ui/close"},
    {"BuffShop", {264, 62}, {460, 70}, "", 0, 44, kInk, TextAlign::Left},
    {"BuffShop/CostIcon", {540, 36}, {212, 50}, "ui/dark_slip", kSlipBorder},
    {"BuffShop/CostIcon/Icon", {14, 7}, {36, 36}, "fx/exp"},
    {"BuffShop/CostIcon/CurrentExp", {54, 4}, {142, 42}, "", 0, 30, kPaper, TextAlign::Right},
    // The Chinese text means: "Market price: first I look into your purse, then I name the price."
    {"MarketPrice", {266, 134}, {530, 32}, "", 0, 22, kInk, TextAlign::Left, "時價。先看荷包，再報價。"},
    // The stall doesn't ask for confirmation. So the page says in advance that a click buys the thing at
    // once.
    {"BuysAtOnce", {600, 588}, {440, 40}, "", 0, 28, kInk, TextAlign::Left, "立即購買"},
};

const PathPart kOffer[] = {
    {"Back", {}, kRow, "ui/dark_slip", kSlipBorder},
    {"Icon", {22, 12}, {92, 92}, "ui/dish_unknown"},
    {"Sold", {40, 30}, {56, 56}, "ui/enough"},
    {"Text", {136, 12}, {432, 92}, "", 0, 28, kPaper, TextAlign::Left},
    {"Exp", {576, 38}, {40, 40}, "fx/exp"},
    {"Cost", {620, 28}, {118, 60}, "", 0, 38, kPaper, TextAlign::Right},
};

}  // namespace

Object& MakeBuffShop() {
    Object& shop = host::CreateTemplate("BuffShopPanel");
    shop.Add<host::Rect>().Stretch();
    AddStretched(shop, "Dark").Add<host::Image>().Tint = kDim;
    BuildParts(shop, kCard);
    AddKeyToGoOn(*shop.Find("BuysAtOnce"), {-110, -6});
    WidenForFingers(*shop.Find("Close"));
    host::Text& title = *shop.Find("BuffShop")->Get<host::Text>();
    title.Words = "大補帖";
    title.Style.Serif = true;
    Object& offers = AddStretched(shop, "Vertical");
    for (int i = 0; i < 3; ++i) {
        const float top = 176 + 132 * static_cast<float>(i);
        BuildParts(Add(offers, "Offer " + std::to_string(i + 1), {260, top}, kRow), kOffer);
    }
    return shop;
}

}  // namespace content
