#include "ui/chapter/papers.h"

#include "host_fixture.h"

namespace pellorin {
namespace {

class Papers : public HostTest {};

// An arrow is hidden where it would cover a speaker's words, and is back as soon as they are gone.
TEST_F(Papers, GiveWayToWhatLiesThere) {
    const Area words{{0, 0}, {2, 1}}, there{{1, 0.5f}, {1.3f, 0.9f}}, beside{{3, 0}, {3.3f, 0.4f}};
    AllowedOpacity(Paper::Bubble, words);
    EXPECT_EQ(AllowedOpacity(Paper::Arrow, there), 0);
    EXPECT_EQ(AllowedOpacity(Paper::Arrow, beside), 1);
    Run(2);
    EXPECT_EQ(AllowedOpacity(Paper::Arrow, there), 1);
}

}  // namespace
}  // namespace pellorin
