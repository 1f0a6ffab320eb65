// All areas of a block together.
#pragma once

namespace TriggerAreaCenter {

void Setup_AllTriggerArea();   // before the block is seen
void Active_AllTriggerArea();  // when the fight begins
inline void Clear() {}         // they go with their scene

}  // namespace TriggerAreaCenter
