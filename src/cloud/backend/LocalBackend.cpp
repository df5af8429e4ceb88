/*
 * Answers a backend request from LocalTables instead of the network. answer() opens the tables,
 * reads the JSON body, lets serve() choose the table operation by path and method, saves after
 * anything but a get, and writes the result back as JSON. A batch is unpacked into single requests
 * that go through serve() again, so both ways obey the same rules.
 */
#include "cloud/backend/LocalBackend.h"

#include "cloud/backend/LocalTables.h"
#include "cloud/backend/Rows.h"
#include "platform/data/Json.h"

namespace {

using Method = HttpRequest::Method;

constexpr std::string_view MOUNT = "/parse/", CLASSES = "classes/";

struct Result {
  int status = 200;
  Value body = Value::object();
};

Result notFound() { return {404, Value::object({{"code", 101}, {"error", "Object not found."}})}; }

// Absent variables leave the defaults of Query, so a search without a limit gives at most 100
// rows.
LocalTables::Query queryOf(const HttpRequest::Fields& variables) {
  LocalTables::Query query;
  for (const auto& [name, value] : variables) {
    if (name == "where") query.where = parseJson(value);
    if (name == "limit") query.limit = static_cast<std::size_t>(Value(value).toInt());
    if (name == "order") query.order = value;
    if (name == "include") query.include = value;
  }
  return query;
}

Result serve(LocalTables& tables, Method method, const std::string& address,
             const HttpRequest::Fields& variables, const Value& body);

Result serveBatch(LocalTables& tables, const Value& requests) {
  Value results = Value::list();
  // Each request gets its own entry, in order, and a failed one does not stop the others: 201 /
  // 100 is 2 and gives "success", 404 / 100 is 4 and gives "error". The batch as a whole still
  // answers 200.
  for (const Value& request : requests.items()) {
    const std::string name = Rows::text(request, "method");
    const Method method = name == "POST" ? Method::post : name == "PUT" ? Method::put : Method::remove;
    const Result result = serve(tables, method, Rows::text(request, "path"), {}, request["body"]);
    results.push(Value::object({{result.status / 100 == 2 ? "success" : "error", result.body}}));
  }
  return {.body = results};
}

Result serve(LocalTables& tables, Method method, const std::string& address,
             const HttpRequest::Fields& variables, const Value& body) {
  const std::size_t mount = address.find(MOUNT);
  const std::string path = mount == std::string::npos ? "" : address.substr(mount + MOUNT.size());
  if (path == "config") return {.body = Value::object({{"params", Value::object()}})};
  if (path == "batch") return serveBatch(tables, body["requests"]);
  // Backend functions end here too: "functions/getServerTime" gets the 404.
  if (!path.starts_with(CLASSES)) return notFound();

  // Its own ids need no decoding.
  const std::size_t slash = path.find('/', CLASSES.size());
  // "local:/parse/classes/Player/local7" gives the class "Player" and the id "local7". Without a
  // slash after the class, npos - 8 is still far beyond the end, so substr takes the rest.
  const std::string className = path.substr(CLASSES.size(), slash - CLASSES.size());
  const std::string id = slash == std::string::npos ? "" : path.substr(slash + 1);
  switch (method) {
    case Method::get:
      return {.body = Value::object({{"results", Value::list(tables.find(className, queryOf(variables)))}})};
    case Method::post:
      return {201, Value::object({{"objectId", tables.create(className, body)}})};
    case Method::put:
      return tables.update(className, id, body) ? Result{} : notFound();
    case Method::remove:
      return tables.remove(className, id) ? Result{} : notFound();
  }
  return notFound();
}

}  // namespace

HttpAnswer LocalBackend::answer(const HttpRequest& request) {
  LocalTables tables;
  const auto* sent = std::get_if<HttpRequest::Text>(&request.body);
  const Result result = serve(tables, request.method, request.address, request.query,
                              sent ? parseJson(sent->content) : Value());
  // A batch arrives as one post, so its changes share one save.
  if (request.method != Method::get) tables.save();
  const std::string text = writeJson(result.body);
  return {result.status, {text.begin(), text.end()}};
}
