/*
 * Runs containers and list functions on small literal data, mostly at their edges: full, empty,
 * out of range, repeated or absent. The cases build their own data and share no state. Many pairs
 * of checks show how two similar calls differ, for example whether a failed lookup leaves the
 * output value alone or resets it.
 */
#include "framework/collections.h"

#include <gtest/gtest.h>

namespace redev {
namespace {

using Ints = std::vector<int>;

// The remainder is converted to bool, so a negative odd number, with remainder -1, also passes.
struct Odd : Predicate<int> {
    bool Check(const int& item) const override { return item % 2; }
};

TEST(Containers, AFullListRefusesAndKeepsWhatItHas) {
    MutableNonAllocList<int> list(3);
    Ints many{1, 2, 3, 4, 5};
    // False does not mean that nothing happened: the first three of the five items are kept.
    EXPECT_FALSE(list.TryAddRangeNonAlloc(many));
    EXPECT_FALSE(list.TryAdd(6));
    EXPECT_TRUE(std::ranges::equal(list, Ints{1, 2, 3}));
    // Add goes past the size at which TryAdd refuses, giving 1, 2, 3, 7. Remove then takes the
    // value 2, not the item at position 2, which would be 3.
    list.Add(7);
    list.Remove(2);
    EXPECT_TRUE(std::ranges::equal(list, Ints{1, 3, 7}));
    int value = 9;
    EXPECT_FALSE(list.TryGet(3, value) || list.TryGet(-1, value));
    EXPECT_THROW(list[3], std::out_of_range);
    list.SetList(many);
    EXPECT_EQ(list.Count(), 5);
}

TEST(Containers, ADictionaryLearnsItsStoredKeysWhenOneIsAskedFor) {
    NonAllocDictionary<std::string, int> dictionary;
    dictionary.Keys = {"a", "b"};
    // One value fewer than keys. The first use of the index operator takes the stored lists in,
    // after which b has the value 0; TryGetValue before it does not know even a.
    dictionary.Values = {1};
    int value = 5;
    EXPECT_FALSE(dictionary.TryGetValue("a", value));
    EXPECT_EQ(value, 0);
    EXPECT_EQ(dictionary["a"], 1);
    EXPECT_EQ(dictionary["b"], 0);
    dictionary.Set("a", 3);
    EXPECT_EQ(GetOrDefault(dictionary, "a", 7) + GetOrDefault(dictionary, "x", 7), 10);
    EXPECT_EQ(dictionary.Values, (Ints{3, 0}));
    EXPECT_THROW(dictionary["c"], std::out_of_range);
}

TEST(Containers, ASafeDictionaryNeverMakesUpAValue) {
    SafeNonAllocDictionary<std::string, int> dictionary;
    dictionary.Set("a", 1);
    dictionary.Set("a", 3);
    int value = 5;
    EXPECT_TRUE(dictionary.TryGetValue("a", value));
    EXPECT_EQ(value, 3);
    EXPECT_FALSE(dictionary.TryGetValue("b", value));
    EXPECT_EQ(value, 0);
    dictionary.Clear();
    EXPECT_THROW(dictionary["a"], std::out_of_range);
}

struct Row {
    std::string Name;
    const std::string& Key() const { return Name; }
};

TEST(Containers, AKeyedListKeepsThePositionOfAKnownKey) {
    KeyedNonAllocList<std::string, Row> rows;
    rows.Load({{"a"}, {"b"}});
    // The row stays reachable under a and at position 0, although its own Key now returns other.
    rows.Set("a", {"other"});
    rows.Set("c", {"c"});
    EXPECT_EQ(rows.At(0).Name, "other");
    EXPECT_EQ(rows["c"].Name, rows.At(2).Name);
    EXPECT_THROW(rows.Load({{"a"}, {"a"}}), std::invalid_argument);
}

TEST(Containers, ASetIsWalkedInTheOrderOfItsItems) {
    HashSet2<int> set;
    for (int i : {5, 3, 9, 3, 1}) {
        // The 3 comes twice. At its first turn the set holds one item before the call and two
        // after, at its second three either way, so the condition picks out just the repeat.
        EXPECT_EQ(TryAdd(set, i), !(i == 3 && set.Count() == 3));
    }
    EXPECT_TRUE(set.Remove(3));
    EXPECT_FALSE(set.Remove(3) || set.Contains(3));
    EXPECT_EQ(Ints(set.begin(), set.end()), (Ints{5, 9, 1}));
}

TEST(Containers, GridsAreStoredRowByRow) {
    Array2D<int> grid(4, 3);
    // Column 3 of row 2 in a grid 4 wide is cell 2 * 4 + 3 = 11, the last of twelve.
    grid.Set(3, 2, 7);
    EXPECT_EQ(grid.Array.back(), 7);
    EXPECT_EQ(grid.GetOrDefault(3, 2, 9), 7);
    // Both axes need their own check: (4, 0) would be cell 4 of the array, which exists but
    // belongs to the next row.
    for (const auto& [x, y] : {std::pair(4, 0), {0, 3}, {-1, 0}}) {
        EXPECT_EQ(grid.GetOrDefault(x, y, 9), 9) << x << ", " << y;
    }
    ArrayMatrix<int> matrix(4, 3);
    int i = 0;
    for (MatrixIndex at : matrix) {
        matrix.Set(at, i++);
    }
    // Walking row by row, the counter reaches 2 * 4 + 1 = 9 at column 1 of row 2.
    EXPECT_EQ((matrix[{1, 2}]), 9);
    EXPECT_EQ(matrix.Datas()[9], 9);
}

TEST(Containers, ABitGridMovesAndMeetsAnother) {
    EXPECT_THROW(IntFieledMatrix(31, 2, false), std::out_of_range);
    IntFieledMatrix grid(30, 4, false), other(30, 4, false);
    grid.Set({0, 0}, true);
    other.Set({1, 1}, true);
    EXPECT_FALSE(grid.IsAnd(other));
    // Moving by the full height of 4 leaves the bit in place. The next shift takes it to (1, 1),
    // where the other grid has its bit, and leaves the first int empty.
    grid.Shift({0, 4});
    EXPECT_TRUE((grid[{0, 0}]));
    grid.Shift({1, 1});
    EXPECT_TRUE(grid.IsAnd(other));
    EXPECT_EQ(grid.Ints()[0], 0);
}

TEST(Lists, PositionsOutsideFallBack) {
    Ints seven{0, 1, 2, 3, 4, 5, 6};
    int value = 9;
    // Two functions of one name differ on failure: this one leaves the value at 9, the one in
    // ContainerExtention sets it to 0.
    EXPECT_FALSE(TryGetValue(seven, 7, value));
    EXPECT_EQ(value, 9);
    EXPECT_FALSE(ContainerExtention::TryGetValue(seven, 7, value));
    EXPECT_EQ(value, 0);
    EXPECT_EQ(GetOrDefault(seven, -1, 8), 8);
    EXPECT_EQ(GetOrDefault(seven, 6, 8), 6);
    struct {
        int X, Y, Width, Expected;
    } cells[]{{2, 1, 3, 5}, {0, 2, 3, -1}, {3, 0, 3, -1}, {0, -1, 3, -1}, {0, 0, 0, -1}};
    // (2, 1) is 1 * 3 + 2 = 5. (0, 2) would be item 6, which exists, but seven items fill only two
    // rows of three and the started third row does not count. Likewise, ten items are no valid
    // matrix of width 4.
    for (auto [x, y, width, expected] : cells) {
        EXPECT_EQ(GetOrDefault(seven, x, y, width, -1), expected) << x << " " << y << " " << width;
    }
    EXPECT_FALSE(Matrix::IsValid(Ints(10), 0, 0, 4));
    EXPECT_TRUE(Matrix::IsValid(Ints(12), 3, 2, 4));
}

TEST(Lists, ARoundStartsBehindItsIndex) {
    Ints three{10, 11, 12}, none;
    int index = -1;
    Ints seen;
    for (int i = 0; i < 4; ++i) {
        seen.push_back(NextLooply(three, index));
    }
    EXPECT_EQ(seen, (Ints{10, 11, 12, 10}));
    // The index moves on first and wraps by the length: 7 becomes 8, and 8 % 3 = 2 picks 12. An
    // empty list gives 0 and leaves the index at 2.
    index = 7;
    EXPECT_EQ(NextLooply(three, index), 12);
    EXPECT_EQ(NextLooply(none, index), 0);
    EXPECT_EQ(index, 2);
}

TEST(Lists, PagesFiltersAndOrder) {
    Ints list{0, 1, 2, 3, 4, 5, 6}, page;
    // Pages count from 0, so page 2 of size 3 skips six items and has one left.
    GetPage(list, page, 2, 3);
    EXPECT_EQ(page, Ints{6});
    MutableNonAllocList<int> two(2);
    GetPage(list, two, 0, 3);
    EXPECT_TRUE(std::ranges::equal(two, Ints{0, 1}));
    EXPECT_EQ(FindNonAlloc(list, Odd()), 1);
    RemoveAllNonAlloc(list, Odd());
    EXPECT_EQ(list, (Ints{0, 2, 4, 6}));
    // An item already present moves to the end instead of being added twice.
    AddDistinclty(list, 2);
    EXPECT_EQ(list, (Ints{0, 4, 6, 2}));
    // The page still holds one item, so four do not fit, and the copy throws instead of stopping
    // early.
    EXPECT_THROW(ContainerExtention::CopyTo(list, std::span(page)), std::invalid_argument);
}

TEST(Lists, EmptySlotsAreNeverFoundAndCanBeFilled) {
    int a = 0, b = 0;
    std::vector<int*> slots{nullptr, &a, &a};
    EXPECT_EQ(IndexOf(slots, &a), 1);
    // Asking for null gives -1 even though slot 0 is null.
    EXPECT_EQ(IndexOf(slots, nullptr), -1);
    EXPECT_EQ(ReplaceOneNull(slots, &b), 0);
    EXPECT_EQ(ReplaceOneNull(slots, &b), -1);
    EXPECT_EQ(Sum(slots, &a), 2);
}

TEST(Lists, CountsByClass) {
    struct Fruit {
        virtual ~Fruit() = default;
    } fruit;
    struct Apple : Fruit {
    } apple;
    std::vector<Fruit*> basket{&fruit, &apple, nullptr};
    // An Apple counts as a Fruit too, and the null entry is skipped.
    EXPECT_EQ(GetCount<Fruit>(basket), 2);
    EXPECT_EQ(GetCount<Apple>(basket), 1);
    EXPECT_FALSE(Has<Apple>(std::vector<Fruit*>{&fruit}));
}

TEST(Lists, TheFallbackIsTheLastOfItsName) {
    Pair<int> wanted{"Cake", 1}, first{"Unknown", 2}, last{"Unknown", 3};
    std::vector<Pair<int>*> icons{&first, nullptr, &last, &wanted};
    EXPECT_EQ(Find(icons, "Cake", "Unknown"), &wanted);
    EXPECT_EQ(Find(icons, "Soup", "Unknown"), &last);
    EXPECT_EQ(Find(icons, "Soup", "None"), nullptr);
}

}  // namespace
}  // namespace redev
