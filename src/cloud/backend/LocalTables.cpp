/*
 * Stores rows as lists in a Record, one list a class, and answers queries on them. find() filters
 * with matches(), then sorts, cuts to the limit and fills in the included row; matches() and
 * fits() call each other to follow conditions into other tables. The code relies on copies of a
 * Value sharing their contents: create() and update() change a row through such a copy. save()
 * flushes the record to the disk.
 */
#include "cloud/backend/LocalTables.h"

#include <algorithm>
#include <array>

#include "cloud/backend/Rows.h"
#include "platform/data/Record.h"

namespace {

// Rows of every other class are logs, which nobody on this device reads.
constexpr std::array KEPT = {"Player", "Device", "LevelData", "Friendship", "Invites"};

// Objects are the same when their ids match, so a pointer equals the full row; the class is not
// compared. Other values need the same kind too: the number 3 is not the text "3".
bool isSame(const Value& a, const Value& b) {
  if (a.kind() != b.kind()) return false;
  return a.kind() == Value::Kind::object ? Rows::id(a) == Rows::id(b) : a.toText() == b.toText();
}

// A null removes the field. An increment counts a missing field as 0; 5 with an amount of -2
// becomes 3.
void change(Value row, const Value& fields) {
  for (const auto& [key, value] : fields.fields()) {
    if (value.text("__op") == "Increment")
      row.set(key, row.number(key).value_or(0) + value.number("amount").value_or(0));
    else if (value.kind() == Value::Kind::null)
      row.remove(key);
    else
      row.set(key, value);
  }
}

}  // namespace

LocalTables::LocalTables() : record_(Record::open("Quenzel_backend")) {}

std::vector<Value> LocalTables::find(const std::string& className, const Query& query) const {
  std::vector<Value> found;
  const Value rows = record_->get(className);
  for (const Value& candidate : rows.items())
    if (matches(candidate, query.where)) found.push_back(candidate);

  if (!query.order.empty()) {
    const bool isFalling = query.order.starts_with('-');
    const std::string field = query.order.substr(isFalling ? 1 : 0);
    // A falling order negates the key: scores of 30 and 10 sort as -30 and -10. Ties keep their
    // stored order, and rows without the field count as 0.
    std::ranges::stable_sort(
        found, {}, [&](const Value& one) { return (isFalling ? -1 : 1) * one.number(field).value_or(0); });
  }
  // Cut only after sorting, so that a falling order keeps the highest rows.
  found.resize(std::min(found.size(), query.limit));
  if (query.include.empty()) return found;

  for (Value& one : found) {
    const Value pointer = one[query.include];
    // change() would otherwise write the included row into the stored one, so it works on a joined
    // copy.
    one = Rows::joined(one, {});
    change(one, Value::object({{query.include, row(Rows::text(pointer, "className"), Rows::id(pointer))}}));
  }
  return found;
}

bool LocalTables::matches(const Value& row, const Value& where) const {
  return std::ranges::all_of(where.fields(), [&](const Value::Field& condition) {
    if (condition.key != "$or") return fits(row[condition.key], condition.value);
    return std::ranges::any_of(condition.value.items(), [&](const Value& one) { return matches(row, one); });
  });
}

bool LocalTables::fits(const Value& value, const Value& condition) const {
  if (const auto choices = condition.list("$in"))
    return std::ranges::any_of(choices->items(), [&](const Value& choice) { return isSame(value, choice); });
  if (const auto inner = condition.object("$inQuery")) {
    // The target is found by the id inside the value; a pointer whose row is gone does not fit.
    const Value target = row(Rows::text(*inner, "className"), Rows::id(value));
    return !target.isMissing() && matches(target, (*inner)["where"]);
  }
  return isSame(value, condition);
}

Value LocalTables::row(const std::string& className, const std::string& id) const {
  const Value rows = record_->get(className);
  const auto found = std::ranges::find(rows.items(), id, Rows::id);
  return found == rows.items().end() ? Value() : *found;
}

std::string LocalTables::create(const std::string& className, const Value& fields) {
  // Log rows are dropped, but the caller still gets an id, so that its request counts as done.
  if (std::ranges::find(KEPT, className) == KEPT.end()) return "log";
  // One counter serves all classes and remove() does not lower it, so ids are not reused: after 6
  // comes "local7".
  const int number = record_->get("rowsMade").toInt() + 1;
  record_->set("rowsMade", number);
  const std::string id = "local" + std::to_string(number);
  const Value fresh = Value::object({{"objectId", id}});
  change(fresh, fields);
  if (record_->get(className).kind() != Value::Kind::list) record_->set(className, Value::list());
  record_->get(className).push(fresh);
  return id;
}

bool LocalTables::update(const std::string& className, const std::string& id, const Value& fields) {
  const Value found = row(className, id);
  if (!found.isMissing()) change(found, fields);
  return !found.isMissing();
}

bool LocalTables::remove(const std::string& className, const std::string& id) {
  std::vector<Value> rows = record_->get(className).items();
  if (std::erase_if(rows, [&](const Value& one) { return Rows::id(one) == id; }) == 0) return false;
  record_->set(className, Value::list(std::move(rows)));
  return true;
}

void LocalTables::save() { record_->flush(); }
bool LocalTables::hasSaveFailed() const { return !record_->lastError().empty(); }

Value LocalTables::cacheCopy() const { return record_->get("cacheCopy"); }
void LocalTables::setCacheCopy(Value copy) { record_->set("cacheCopy", std::move(copy)); }
