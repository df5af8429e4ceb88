#pragma once
#include "Sound.h"

// How loud the loudest `seconds` are to the ear: LUFS, the measure of broadcasting.
double loudness(const Sound& sound, double seconds);
// The highest point of the curve through the samples, in dB of full scale.
double truePeak(const Sound& sound);

double decibels(double factor);
double factor(double decibels);
