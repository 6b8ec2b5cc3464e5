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

// What a developer thinks of a record. Each record has one from each of the three who review it.
struct Comment {
    static constexpr std::string_view ReadyForSale = "ReadyForSale";

    std::time_t CreateTime = std::time(nullptr);
    std::shared_ptr<Developer> User;
    std::string Text;
    redev::Vote Vote = redev::Vote::None;
    std::string Key;

    std::string Head() const { return User ? User->Name : ""; }
    // A cell of the developers' tables. What would end the cell or its row becomes a blank.
    std::string Export() const;
    void Import(std::string_view text);  // never a vote
};

}  // namespace redev
