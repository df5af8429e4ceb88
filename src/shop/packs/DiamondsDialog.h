#include "shop/DiamondsDialog.h"  // not there yet
