#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// One of the player's statistics, with its name in the player's language.
struct HomeRow {
    std::string Key, Value;
};
std::vector<HomeRow> HomeRows();  // returns all statistics that aren't zero

// The first page of the status book, with health, mana and the statistics.
class StatusHomePage {
public:
    explicit StatusHomePage(const Object& page);
    void Refresh();

private:
    struct ParaCell {
        Ref<Object> Root;
        Ref<Text> Key, Value;
    };

    Ref<Text> _maxHealthValue, _maxManaValue;
    std::vector<ParaCell> _paraCells;
};

}  // namespace pellorin
