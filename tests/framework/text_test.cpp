/*
 * Checks how numbers and descriptions become text, how text is read back into numbers and enum
 * values, and two helpers for static tables and watched variables. Descriptions go from a template
 * with numbered places, through the values of a describer, to text with colour tags. Input that
 * can't be read gives a fallback, an exception or the unchanged text, depending on the function
 * called.
 */
#include "framework/text.h"

#include <gtest/gtest.h>

#include <cmath>

#include "framework/utility.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {
namespace {

// The gap before Hot shows that the text "5" is read as the enum's value and not as a position in
// the name table.
enum class Taste { Sweet, Sour, Hot = 5 };
// The argument only picks the overload. The table is static, so the returned span stays valid
// after the call.
std::span<const NameOf<Taste>> NamesOf(Taste) {
    static constexpr NameOf<Taste> names[] = {
        {"Sweet", Taste::Sweet}, {"Sour", Taste::Sour}, {"Hot", Taste::Hot}};
    return names;
}

TEST(Text, NumbersOfEveryFrameComeFromTheCache) {
    // Fractions are cut off towards zero before the range 0 to 99999 is checked: -0.5 becomes 0
    // and is shown, while -1.5 becomes -1 and gives "--".
    struct {
        double Number;
        const char* Expected;
    } cases[] = {{0, "0"},    {99'999, "99999"}, {100'000, "--"}, {-1, "--"},    {12.9, "12"},
                 {-0.5, "0"}, {-1.5, "--"},      {1e20, "--"},    {-1e20, "--"}, {std::nan(""), "--"}};
    for (auto [number, expected] : cases) {
        EXPECT_EQ(IntToStringNonAllocUnder1000(number), expected) << number;
    }
    // Equal addresses prove that the same stored string is returned and no new one is built.
    EXPECT_EQ(&ToStringCache(7), &ToStringCache(7));
    // Halves go to the even neighbour, so 2.5 gives 2 but 3.5 gives 4.
    EXPECT_EQ(RoundToInt(2.5), 2);
    EXPECT_EQ(RoundToInt(3.5), 4);
    EXPECT_EQ(RoundToInt(-0.6), -1);
}

struct Dish : IColoredDescriber {
    std::string Form;
    std::vector<DescribedValue> Values;
    std::string DescriptionTemplate() const override { return Form; }
    std::vector<DescribedValue> ColoredValues() const override { return Values; }
};

TEST(Text, DescriptionsColourTheirNumbers) {
    Dish dish;
    dish.Form = ColoredTemplate(N0, "s", N, "％");
    EXPECT_EQ(dish.Form, " <color=#C18072>{0}</color> s <color=#C18072>{1}</color> ％");
    EXPECT_EQ(ColoredNumber(2, "%"), " <color=#C18072>{2}%</color> ");

    // As a float, 0.3f * 100 lies slightly above 30, and must still be shown as 30.
    dish.Values = {3, "x", 0.3f * 100};
    dish.Form = "每{0}秒{1}";
    // The number gets a colour, and spaces where it touches a Chinese character; the text "x" goes
    // in as it is. Below, punctuation, signs and the start of the text get no space.
    EXPECT_EQ(GetColoredDescription(dish), "每 <color=#C18072>3</color> 秒x");
    dish.Form = "增加{0}，生命上限+{2}%";
    EXPECT_EQ(GetColoredDescription(dish),
              "增加 <color=#C18072>3</color>，生命上限+<color=#C18072>30</color>%");
    dish.Form = "{0}/{1}/+{2}% {{0}}";
    EXPECT_EQ(GetColoredDescription(dish), "<color=#C18072>3</color>/x/+<color=#C18072>30</color>% {0}");
    int errors = LogErrors();
    // Place {2} now has no value. It stays as written, the others are still filled in, and one
    // error is logged.
    dish.Values.pop_back();
    EXPECT_EQ(GetColoredDescription(dish), "<color=#C18072>3</color>/x/+{2}% {0}");
    EXPECT_EQ(LogErrors(), errors + 1);
    for (std::string broken : {"{", "}", "a {", "{x}", "{-1}", "{}"}) {
        EXPECT_EQ(FormatText(broken, {}), broken);
    }
}

TEST(Text, ReadsWhatItCan) {
    EXPECT_EQ(IntOrDefault(" +12 ", 5), 12);
    // None of these is a whole number that fits an int: the last one exceeds 32 bits, and "+-1"
    // has two signs.
    for (const char* text : {"", "  ", "1.5", "12a", "+-1", "99999999999"}) {
        EXPECT_EQ(IntOrDefault(text, 5), 5) << text;
    }
    EXPECT_FLOAT_EQ(FloatOrDefault("-1.5e1", 0.48f), -15);
    EXPECT_FLOAT_EQ(FloatOrDefault("abc", 0.48f), 0.48f);

    // ParseOrDefault minds upper and lower case, so "hot" gives the fallback, while ParseEnum
    // finds Hot.
    EXPECT_EQ(ParseOrDefault("hot", Taste::Sour), Taste::Sour);
    EXPECT_EQ(ParseEnum<Taste>("hot"), Taste::Hot);
    EXPECT_EQ(Parse<Taste>("5"), Taste::Hot);
    EXPECT_THROW(Parse<Taste>("Bitter"), std::invalid_argument);
    EXPECT_EQ(getNumString(3), "三");
    EXPECT_EQ(getNumString(-1), "超");
}

struct Record {
    virtual ~Record() = default;
};
struct Monster : Record {};

TEST(Utility, StaticTablesKeepTheirOrderAndLeaveOutWhatIsNoRecord) {
    Monster slime, bull;
    Record stone;
    // The null entry and the plain Record are dropped. Bull appears under two names and is kept
    // twice, because entries aren't merged by object.
    auto pairs = GetStaticFieldPair<Monster>(std::vector<Pair<Record*>>{
        {"Slime", &slime}, {"None", nullptr}, {"Stone", &stone}, {"Bull", &bull}, {"Ox", &bull}});
    ASSERT_EQ(pairs.size(), 3u);
    EXPECT_EQ(pairs[0].Name + pairs[1].Name + pairs[2].Name, "SlimeBullOx");
    EXPECT_EQ(pairs[2].Data, &bull);
}

struct Bell : Component, ISendable {
    int Rung = 0;
    void send() override { ++Rung; }
};

TEST(Utility, AVariableTellsWhenItChanges) {
    Object& object = CreateObject("Box");
    RedevVariable& variable = object.Add<RedevVariable>();
    Bell& bell = object.Add<Bell>();
    variable.onChange = bell;
    // The variable starts out empty, so writing null changes nothing. Setting the same bell twice
    // reports one change and rings once.
    EXPECT_FALSE(variable.write(nullptr));
    EXPECT_TRUE(variable.transit(&bell));
    EXPECT_FALSE(variable.transit(&bell));
    EXPECT_EQ(bell.Rung, 1);
    EXPECT_EQ(variable.state.Get(), &bell);
    EXPECT_EQ(variable.read<RedevVariable>(), &variable);
    EndWorld();
}

}  // namespace
}  // namespace redev
