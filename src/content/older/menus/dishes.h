#pragma once

#include "content/older/menus/notebook.h"
#include "ui/legacy/buff_list.h"

namespace content {

// Makes a list of dishes from cells of the kind kIconCell. Icons show which dishes are new or eaten.
redev::quastel::BuffBook::BuffListDisplayer& AddDishList(host::Object& page, const Cells& cells,
                                                         float pagerTop = kPagerTop);

redev::quastel::FlowStep& BuildBuffList(host::Object& canvas);
redev::quastel::FlowStep& BuildCuisinePage(host::Object& canvas);
redev::quastel::FlowStep& BuildRecommendations(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffRemover(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffBook(host::Object& canvas);
redev::quastel::FlowStep& BuildBuffBookAlone(host::Object& canvas);  // the cursor never leaves the dishes

}  // namespace content
