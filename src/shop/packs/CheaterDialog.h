#include "shop/CheaterDialog.h"  // not there yet
