#include "cloud/VornCloud.h"

#include "platform/base/Errors.h"

bool VornCloud::exists() { return false; }

Ref<VornCloud> VornCloud::instance() {
  throw Error("Error: VornCloud need init. Use: VornCloud.init (params:InitCloudData);");
}
