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

// What a developer thinks about an item or a recipe. Each item and each recipe has three comments, one from
// each reviewer.
struct Comment {
    static constexpr std::string_view ReadyForSale = "ReadyForSale";

    std::time_t CreateTime = std::time(nullptr);
    std::shared_ptr<Developer> User;
    std::string Text;
    redev::Vote Vote = redev::Vote::None;
    std::string Key;

    std::string Head() const { return User ? User->Name : ""; }
    // Returns the comment as a cell for the developers' tables. Characters that would end the cell or its row
    // are replaced by blanks.
    std::string Export() const;
    // Sets `Text`. Ignores a text that only says that the reviewer voted for a release.
    void Import(std::string_view text);
};

}  // namespace redev
