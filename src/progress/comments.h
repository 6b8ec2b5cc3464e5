#pragma once

#include <ctime>
#include <memory>
#include <string>
#include <string_view>

#include "engine/asset_lists.h"

namespace redev {

struct Developer : DataAsset {
    std::string Name;
    const Picture* Avatar = nullptr;
};

enum class Vote { None, UnderDeveloping, ReadyForSale };

// A developer's opinion of an item or a recipe. Each of them has one from each of its three reviewers.
struct Comment {
    static constexpr std::string_view ReadyForSale = "ReadyForSale";

    std::time_t CreateTime = std::time(nullptr);
    std::shared_ptr<Developer> User;
    std::string Text;
    redev::Vote Vote = redev::Vote::None;
    std::string Key;

    std::string Head() const { return User ? User->Name : ""; }
    // Returns a cell of the developers' tables. Characters that would end the cell or its row become blanks.
    std::string Export() const;
    // Sets `Text`, unless `text` only says that the reviewer voted for a release.
    void Import(std::string_view text);
};

}  // namespace redev
