#pragma once

// What screens keep free at the bottom for the banner, in stage units; 0 while ads are off.
int bannerHeight();
