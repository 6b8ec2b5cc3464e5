/*
 * Builds two notebook menus: the settings, and the page for languages and translation files.
 * BuildSystemOptions goes through a table that pairs a label with a function; the function adds
 * the controls of its row and returns the component behind them. The loop then gives that
 * component what the rows share: the menu's keys and the list of rows. The language row opens the
 * second menu by its name. There, the buttons call methods of one LanguageOptions component, and a
 * grid in a single tab moves the cursor over them.
 */
#include "content/older/menus/others.h"
#include "ui/chapter/older/settings_rows.h"
#include "ui/legacy/first_key_settings.h"
#include "ui/legacy/older_pages.h"
#include "ui/legacy/system_options.h"

// The options: one row for each setting. Also the page for languages and their files.
namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

// The sizes below are made for this height: a control at 7 with a height of 44 keeps 7 points free
// above and below.
constexpr Vec2 kRow{760, 58};
// The controls start here. The widest one, the path with 450 points, ends at 740 and leaves 20
// points of the row.
constexpr float kValueLeft = 290;

// The label is 260 points wide and ends at 280, so that long translations stay 10 points away from
// the controls.
void Says(Object& row, std::string_view words) {
    AddLabel(row, "Words", {20, 4}, {kValueLeft - 30, kRow.y - 8}, words, 21);
}

// The picture belongs to the button's own object, because the pointer can only hit images.
host::Button& AddButton(Object& row, std::string_view name, Vec2 place, Vec2 size) {
    Object& button = Add(row, name, place, size);
    Draw(button, "ui/grey_slip", kSlipBorder);
    return button.Add<host::Button>();
}

// --- The rows ---

template <class Row>
UINavigationHorizontal& AddVolume(Object& row) {
    // The rows for music and sound differ only in this component. Look and wiring are the same.
    auto& volume = row.Add<Row>();
    Object& slider = Add(row, "Slider", {kValueLeft, 19}, {340, 20});
    slider.Add<host::Image>().Tint = kInk;
    Object& fill = AddStretched(slider, "Fill");
    fill.Add<host::Image>().Tint = kAccent;
    volume.Slider = slider.Add<host::Slider>();
    volume.Slider->Fill = fill.Get<host::Rect>();
    // The label gets no words here, since the volume's component writes into it through Text.
    volume.Text = AddLabel(row, "Value", {kValueLeft + 350, 4}, {90, 50}, {}, 24, TextAlign::Right);
    return volume;
}

// Three controls stand side by side with gaps of 14 points: 290 to 336, 350 to 480, and 494 to
// 730.
UINavigationHorizontal& AddScreen(Object& row) {
    auto& screen = row.Add<UINavigationResolution>();
    screen.FullScren = AddButton(row, "Full", {kValueLeft, 7}, {46, 44});
    Object& check = AddStretched(screen.FullScren->Owner(), "Check");
    // The check covers the whole button, so it must leave the pointer to the button below it.
    Draw(check, "ui/star_on").TakesPointer = false;
    screen.FullScrenCheckmark = check;
    screen.RatioButton = AddButton(row, "Shape", {kValueLeft + 60, 7}, {130, 44});
    screen.Ratio =
        AddLabel(screen.RatioButton->Owner(), "Text", {0, 0}, {130, 44}, {}, 22, TextAlign::Center);
    screen.ScalerButton = AddButton(row, "Size", {kValueLeft + 204, 7}, {236, 44});
    screen.Scaler =
        AddLabel(screen.ScalerButton->Owner(), "Text", {0, 0}, {236, 44}, {}, 22, TextAlign::Center);
    return screen;
}

UINavigationHorizontal& AddLanguages(Object& row) {
    auto& languages = row.Add<UINavigationHorizontalUIButton>();
    host::Button& open = AddButton(row, "Open", {kValueLeft, 7}, {440, 44});
    Write(AddStretched(open.Owner(), "Sign"), ">", 26).TakesPointer = false;
    // OtherMenus lists the page under this name. If one of them changes, the other must change
    // too.
    open.Clicked = {[] { OlderPages::Open("LanguageOptions"); }};
    languages.Buttons = {open};
    return languages;
}

// Adds the row that contains the path of the translators' files.
UINavigationHorizontal& AddFolder(Object& row) {
    auto& folder = row.Add<UI::UINavigationHorizontalFolderPath>();
    folder.Field = Add(row, "Path", {kValueLeft, 4}, {450, 50}).Add<host::InputField>();
    folder.Field->Words = AddLabel(folder.Field->Owner(), "Text", {0, 0}, {450, 50}, {}, 16);
    // The player can read the path here, but not type into it.
    folder.Field->Interactable = false;
    return folder;
}

// Adds the row that opens `KeyConfigUIManager`, where the player sets one key after the other.
UINavigationHorizontal& AddKeys(Object& row) {
    auto& keys = row.Add<UI::KeyConfigUIManager>();
    UI::KeyConfig& config = keys.KeyConfig;
    // The row's parent is the list, and the list's parent is the paper. So the overlay covers the
    // whole paper and not just this row. It relies on the way BuildSystemOptions nests these
    // objects.
    Object& overlay = AddStretched(*row.Parent()->Parent(), "KeyConfig");
    overlay.Add<host::Image>().Tint = kDim;  // also blocks clicks on things behind it
    Object& card = Add(overlay, "Card", {330, 270}, {500, 120});
    Draw(card, "ui/card", kSlipBorder);
    AddLabel(card, "Words", {20, 10}, {460, 40}, "請直接按下", 24, TextAlign::Center);
    struct Action {
        UI::KeyWrapper& Key;
        std::string_view Words;
    };
    // All four hints have the same place on the card, so whoever shows one must hide the others.
    for (const Action& action : {Action{config.InputJump, "跳躍"},
                                 {config.InputMainAttack, "主手"},
                                 {config.InputSubAttack, "副手"},
                                 {config.InputDash, "衝刺"}}) {
        action.Key.Hint =
            AddLabel(card, "Action", {20, 54}, {460, 50}, action.Words, 32, TextAlign::Center).Owner();
    }
    config.Root = overlay;
    // It must start hidden, because its image lies over the whole list and would take the clicks
    // meant for the rows.
    overlay.SetActive(false);
    return keys;
}

// Makes the panel receive clicks. Otherwise a click on the panel would count as a click outside of it.
void CatchClicks(Object& paper) {
    auto& button = paper.Add<host::Button>();
    // With the same look in all three states, the panel doesn't change under the pointer although
    // it is a button.
    button.Hovered = button.Pressed = button.Normal;
}

}  // namespace

FlowStep& BuildSystemOptions(Object& canvas) {
    // Make is a plain function pointer, so the lambdas in the table can't capture anything. They
    // reach other objects through the parents of the row.
    struct Row {
        std::string_view Words;
        UINavigationHorizontal& (*Make)(Object& row);
    };
    constexpr Row kRows[] = {
        {"繼續",
         [](Object& row) -> UINavigationHorizontal& {
             auto& resume = row.Add<UI::UINavigationHorizontalSytemOptionResume>();
             // Three steps up: from the row to the list, to the paper, and to the paper's parent.
             // Another object in between would make this the wrong one.
             resume.Root = *row.Parent()->Parent()->Parent();
             return resume;
         }},
        {"音樂", AddVolume<UINavigationMusicSlider>},
        {"音效", AddVolume<UINavigationSoundSlider>},
        {"解析度", AddScreen},
        {"按鍵", AddKeys},
        {"語言", AddLanguages},
        {"翻譯檔案", AddFolder},
        {"回到主標題",
         [](Object& row) -> UINavigationHorizontal& {
             return row.Add<UI::UINavigationHorizontalUIButtonQuit>();
         }},
    };
    const Notebook book = AddNotebook(canvas, "SystemOptions", "設定");
    CatchClicks(book.Paper);
    // Eight rows of 58 points with gaps of 6 need 8 * 64 - 6 = 506 of these 520 points. A ninth
    // row would need 570.
    Object& list = Add(book.Paper, "List", {200, 92}, {kRow.x, 520});
    auto& column = AddStretched(book.Paper, "Keys").Add<UINavigationGridForHorizontals>();
    // This must exist before the loop, because each row gets a reference to it.
    auto& rows = column.Owner().Add<UINavigationHorizontals>();
    Cells cells;
    for (float top = 0; const Row& each : kRows) {
        Object& row = Add(list, "Row", {0, top}, kRow);
        Draw(row, "ui/slip", kSlipBorder);
        Says(row, each.Words);
        UINavigationHorizontal& made = each.Make(row);
        made.UINavigationKeyboudMouse = book.Keys;
        made.Navs = rows;
        // The cells are in the same order as the rows, from top to bottom, as the cursor needs
        // them for its single column.
        cells.push_back(&row);
        top += kRow.y + 6;
    }
    AddCursor(book, column, cells, 1);
    rows.UINavigationGrid = column;
    column.UINavigationHorizontals = rows;

    FlowStep& step = AddStep(book);
    auto& options = book.Root.Add<UI::SystemOptions>();
    options.FlowStep = step;
    options.Init();
    // The opener is a child of the canvas and not of book.Root, so hiding the menu doesn't
    // deactivate it.
    host::CreateObject("OptionsKey", &canvas).Add<UI::SystemOptionUIOpener>().Options = options;
    return step;
}

FlowStep& BuildLanguageOptions(Object& canvas) {
    struct Choice {
        std::string_view Words;
        void (UI::LanguageOptions::*Does)();
        bool IsSameEverywhere = false;  // true: this text is the same in all languages
    };
    using UI::LanguageOptions;
    // The grid is filled row by row with two columns. So the languages, at even places, are on the
    // left, and the commands for files, at odd places, are on the right below their heading. Keep
    // this alternation when you add a choice.
    constexpr Choice kChoices[] = {
        {"English", &LanguageOptions::English, true},
        {"開啟翻譯資料夾", &LanguageOptions::OpenFolder},
        {"繁體中文", &LanguageOptions::TraidtionalChinese, true},  // untranslated
        {"匯出所有檔案", &LanguageOptions::ResetToDefault},
        {"简体中文", &LanguageOptions::SimChinsese, true},  // untranslated
        {"匯入所有檔案", &LanguageOptions::LoadFromFile},
    };
    constexpr int kColumns = 2;
    constexpr Vec2 kButton{460, 62}, kDistance{566, 80};
    const Notebook book = AddNotebook(canvas, "LanguageOptions", "語言");
    AddLabel(book.Right, "Files", {16, 0}, {470, 48}, "翻譯檔案", 32).Style.Serif = true;
    auto& options = book.Root.Add<LanguageOptions>();
    book.Root.Add<UI::FirstLanaguage>();
    Object& list = Add(book.Paper, "List", {56, 120}, {1060, 480});
    auto& buttons = list.Add<ButtonsNavigation>();
    buttons.UINavigationKeyboudMouse = book.Keys;
    buttons.OwnWidth = kColumns;
    // The cursor belongs to the grid that is added below. That grid gets this component for its
    // list of buttons.
    buttons.SetEnabled(false);
    Cells cells;
    for (int i = 0; const Choice& choice : kChoices) {
        // Column and row of the choice: number 3 is in column 1 and row 1, so its button is at
        // {566, 80}.
        const Vec2 cell{static_cast<float>(i % kColumns), static_cast<float>(i / kColumns)};
        host::Button& button = AddButton(list, "Choice", kDistance * cell, kButton);
        if (choice.IsSameEverywhere) {
            // AddLabel would translate these words, but a language's name must stay readable for
            // those who speak it.
            Write(AddStretched(button.Owner(), "Text"), choice.Words, 28).TakesPointer = false;
        } else {
            AddLabel(button.Owner(), "Text", {12, 4}, kButton - Vec2{24, 8}, choice.Words, 24,
                     TextAlign::Center);
        }
        // A click comes after this function has returned, so the method's pointer is copied out of
        // the local table. The options can be captured by reference, because they belong to
        // book.Root.
        button.Clicked = {[&options, does = choice.Does] { (options.*does)(); }};
        buttons.Buttons.emplace_back(button);
        cells.push_back(&button.Owner());
        ++i;
    }
    auto& grid = AddOnlyTab<UI::SystemOptionNavigator>(book);
    grid.Buttons = buttons;
    AddCursor(book, grid, cells, kColumns);
    return AddStep(book);
}

}  // namespace content
