#pragma once
#include "platform/display/PageUpload.h"

// The pixels of an installed picture, ready to be uploaded; none when it is broken. For a worker.
PagePixels preparePicture(const std::string& path, bool halved);

// Tests start the game hundreds of times in one process: from now on what small screens show is decoded once.
void keepPreparedPictures();
