#pragma once
#include "Output.h"
#include "Report.h"

// Makes every sound that assets/names/sounds.tsv lists, as far as it changed, and checks it.
// `code` is the folder of this program: whatever changes there may change every sound.
void makeSounds(const fs::path& sources, const fs::path& code, Output& output, Report& report);
