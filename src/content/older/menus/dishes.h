#pragma once

#include "content/older/menus/notebook.h"
#include "ui/legacy/buff_list.h"

namespace content {

// Makes a list of dishes. Its cells are of the kind kIconCell. Icons mark dishes that are new, and dishes
// that the hero has eaten.
redev::quastel::BuffBook::BuffListDisplayer& AddDishList(host::Object& page, const Cells& cells,
                                                         float pagerTop = kPagerTop);

redev::quastel::FlowStep& BuildBuffList(host::Object& canvas);
redev::quastel::FlowStep& BuildCuisinePage(host::Object& canvas);
redev::quastel::FlowStep& BuildRecommendations(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffRemover(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffBook(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffBookAlone(host::Object& canvas);  // the cursor can't leave the dishes

}  // namespace content
