/*
 * Finds the phone's services through program(), which makes a program if there is none.
 */
#include "platform/device/Phone.h"

#include "platform/device/Program.h"

Phone& phone() { return program().phone(); }
