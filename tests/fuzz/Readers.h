#pragma once
#include <map>
#include <string>

#include "platform/data/Storage.h"

// The readers of everything that comes from outside, by format. Bad bytes may be refused, no more.
const std::map<std::string, void (*)(const Bytes&)>& outsideReaders();

// Through the real services, on a scripted phone.
void readRemoteConfig(const Bytes& bytes);
