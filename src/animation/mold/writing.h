#pragma once
#include <cmath>
#include <initializer_list>
#include <string>
#include <vector>

#include "platform/data/Value.h"

// How the records of a description are written.

// Four decimal places are finer than any pixel.
inline double rounded(double number) { return std::round(number * 10000) / 10000; }

inline Value numbers(std::initializer_list<double> list) {
  Value json = Value::list();
  for (double number : list) json.push(rounded(number));
  return json;
}

template <class Records>
Value records(const Records& list) {
  Value json = Value::list();
  for (const auto& record : list) json.push(record.toJSON());
  return json;
}

// The same content as an XML element: plain values as attributes, records as elements in it.
std::string toXML(const std::string& name, const Value& json);
