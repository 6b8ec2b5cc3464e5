#include <utility>
#include <vector>

#include "content/display/battle_hud.h"
#include "content/paper/slips.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "ui/chapter/papers.h"

// The layers of the newer display, from back to front. Their names begin with a number, such as "08_Setting".
// Other code finds some layers by their names without this number.
namespace content {
namespace {

using host::Color;
using host::Object;
using host::Rect;
using host::Vec2;

constexpr int kOrder = 105;  // in front of the older display, behind the pages

enum class Corner { TopLeft, TopRight };

struct LayerRow {
    const char* Name;
    const char* Picture;  // null: the layer is a text
    Corner From;
    Vec2 Place;  // offset in points from the corner `From` of the screen to the same corner of the layer
    Vec2 Size;
};

constexpr Vec2 kBar{228, 26}, kTag{184, 36}, kTagBar{132, 15}, kTagIcon{20, 24}, kTagWeapon{29, 26},
    kButton{50, 50};
constexpr LayerRow kLayers[] = {
    {"28_HealthCard", "ui/hud_card", Corner::TopLeft, {14, 12}, {304, 80}},
    {"26_HealthBar_Shield", "ui/hud_shield", Corner::TopLeft, {70, 26}, kBar},
    {"25_HealthBar", "ui/hud_health", Corner::TopLeft, {70, 26}, kBar},
    {"24_BrainPointIcon", "fx/exp", Corner::TopLeft, {70, 59}, {22, 22}},
    {"23_MaxHealth", nullptr, Corner::TopLeft, {250, 58}, {54, 24}},
    {"22_HealthNumber", nullptr, Corner::TopLeft, {188, 58}, {54, 24}},
    {"20_ManaBarFrame", "ui/hud_tag", Corner::TopLeft, {18, 96}, kTag},
    {"21_ManaIcon", "ui/drop", Corner::TopLeft, {29, 102}, kTagIcon},
    {"19_ManaBar", "ui/hud_mana", Corner::TopLeft, {56, 106}, kTagBar},
    {"16_BulletBarFrame01", "ui/hud_tag", Corner::TopLeft, {18, 134}, kTag},
    {"18_BulletBar01", "ui/hud_ammo", Corner::TopLeft, {56, 144}, kTagBar},
    {"14_BulletBarIcon01", "ui/pea", Corner::TopLeft, {25, 139}, kTagWeapon},
    {"15_BulletBarFrame02", "ui/hud_tag", Corner::TopLeft, {18, 172}, kTag},
    {"17_BulletBar02", "ui/hud_ammo", Corner::TopLeft, {56, 182}, kTagBar},
    {"13_BulletBarIcon02", "ui/pea", Corner::TopLeft, {25, 177}, kTagWeapon},
    {"10_BrainPointNumber", nullptr, Corner::TopLeft, {96, 58}, {80, 24}},
    {"09_SettingSelect", "ui/cursor", Corner::TopRight, {1, 1}, {58, 58}},
    {"08_Setting", "ui/gear", Corner::TopRight, {5, 5}, kButton},
    {"04_ItemBag_Button_Select", "ui/cursor", Corner::TopRight, {61, 1}, {58, 58}},
    {"03_ItemBag_Button", "ui/bag", Corner::TopRight, {65, 5}, kButton},
};

// The rows for mana and for the ammunition in each hand, one below the other.
constexpr float kRowHeight = 38;
constexpr std::string_view kEnergies[][3] = {
    {"20_ManaBarFrame", "21_ManaIcon", "19_ManaBar"},
    {"16_BulletBarFrame01", "18_BulletBar01", "14_BulletBarIcon01"},
    {"15_BulletBarFrame02", "17_BulletBar02", "13_BulletBarIcon02"},
};

// Moves rows up when a row above them isn't shown.
class RowsCloseUp : public host::Component {
public:
    struct Row {
        std::vector<host::Ref<Rect>> Layers;
        float Up = 0;  // how far the row is above its usual place, in points
    };
    std::vector<Row> Rows;

    void LateUpdate(float) override {
        float up = 0;
        for (Row& row : Rows) {
            const float moves = up - std::exchange(row.Up, up);
            for (const host::Ref<Rect>& layer : row.Layers) {
                layer->SetAnchoredPosition(layer->AnchoredPosition() + Vec2{0, moves});
            }
            up += row.Layers[0]->IsActive() ? 0 : kRowHeight;
        }
    }
};

struct PaintedWords {
    const char* Layer;
    Color Tint;
};
constexpr PaintedWords kWords[] = {
    {"10_BrainPointNumber", kInk},     {"22_HealthNumber", kInk}, {"23_MaxHealth", kInk},
    {"05_ItemNameText", kAccentShade}, {"06_ItemIfoText", kInk},
};

struct LabelRow {
    const char* Name;
    float Size;
};
constexpr LabelRow kLabels[] = {
    {"TextOrangeKid_16", 19}, {"TextOrangeKid_14", 19}, {"TextSans_8 (1)", 19}, {"TextSans_10", 23}};

// Adds the notice about a new ingredient. It slides in from the right, low on the screen, because farther up
// it would cover signs that come into view there. The pivot of both images is the middle of the screen, so
// each image is at its place when its position is {0, 0}.
void AddNotice(Object& root) {
    constexpr Vec2 kPaperSize{292, 134}, kPaperCorner{344, -352}, kIconSize{76, 76}, kIconCorner{355, -340};
    auto add = [&](std::string_view name, std::string_view picture, Vec2 corner, Vec2 size) -> host::Image& {
        Rect& rect = host::CreateRect(name, &root, size);
        rect.SetPivot({-corner.x / size.x, -corner.y / size.y}).SetAnchoredPosition({});
        host::Image& image = Draw(rect.Owner(), picture);
        image.TakesPointer = false;
        return image;
    };
    add("07_ItemIfoBG", "ui/slip", kPaperCorner, kPaperSize).Border = kSlipBorder;
    add("06_ItemIfoIcon", "ui/bag", kIconCorner, kIconSize).KeepAspect = true;
    host::CreateRect("05_ItemNameText", &root, {262, 30}, {491, -246});
    host::CreateRect("06_ItemIfoText", &root, {184, 72}, {531, -301});
}

void Build(std::string_view) {
    Object& root = host::CreateCanvas("CanvasMain", kOrder).Owner();
    auto& card = root.Add<pellorin::GivesWay>();
    card.Is = pellorin::Paper::HealthCard;
    auto& buttons = root.Add<pellorin::GivesWay>();
    for (const LayerRow& row : kLayers) {
        const float side = row.From == Corner::TopRight ? 1 : 0;
        Rect& rect = host::CreateRect(row.Name, &root, row.Size);
        rect.SetAnchor({side, 1}).SetPivot({side, 1});
        rect.SetAnchoredPosition({side > 0 ? -row.Place.x : row.Place.x, -row.Place.y});
        pellorin::GivesWay& corner = row.From == Corner::TopLeft ? card : buttons;
        if (row.Picture) {
            host::Image& image = Draw(rect.Owner(), row.Picture);
            image.TakesPointer = row.From == Corner::TopRight;
            image.KeepAspect = row.Size == kTagWeapon;
            corner.Places.emplace_back(rect);
        }
        corner.Layers.emplace_back(rect.Owner().Add<host::CanvasGroup>());
    }
    for (const char* button : {"08_Setting", "03_ItemBag_Button"}) {
        constexpr Vec2 kTouchMargin{5, 20};
        WidenForFingers(*root.Find(button), kTouchMargin);
    }
    auto& energies = root.Add<RowsCloseUp>();
    for (const auto& row : kEnergies) {
        auto& layers = energies.Rows.emplace_back().Layers;
        for (std::string_view layer : row) {
            layers.emplace_back(*root.Find(layer)->Get<Rect>());
        }
    }
    AddNotice(root);
    for (const char* part : {"07_ItemIfoBG", "06_ItemIfoIcon"}) {
        FadeOverOthers(*root.Find(part), pellorin::Paper::Card, {*root.Find("07_ItemIfoBG")->Get<Rect>()});
    }

    Object& templates = host::CreateCanvas("CanvasPrefab").Owner();
    templates.SetActive(false);
    for (const LabelRow& row : kLabels) {
        Write(host::CreateRect(row.Name, &templates).Owner(), "", row.Size, host::TextAlign::Left)
            .TakesPointer = false;
    }
    Object& colors = host::CreateObject("[EditorGenerates]SpriteColors");
    for (const PaintedWords& words : kWords) {
        host::CreateObject(words.Layer, &colors).Add<host::Sprite>().Tint = words.Tint;
    }
}

}  // namespace

void RegisterNewerHud() {
    host::RegisterScene("battleUiRemake", Build);
}

}  // namespace content
