// The game's classes. Fields that a query names, or that are sent as null, must exist beforehand: PostgreSQL
// answers a missing column with an error. All others are made when they first arrive.
const PLAYER = "Pointer";

const DATA = {
  Player: { fields: { fbId: "String", fbActive: "Boolean", isCheater: "Boolean" }, indexed: ["fbId"] },
  Device: { fields: { playerId: PLAYER, uniqueId: "String", name: "String", os: "String" }, indexed: ["playerId", "uniqueId"] },
  LevelData: { fields: { playerId: PLAYER, levelNum: "Number", scores: "Number" }, indexed: ["playerId"] },
  Friendship: { fields: { playerFbId: "String", friendId: "String" }, indexed: ["playerFbId", "friendId"] },
};
// The game only adds to these, so nobody without the master key can read or change them.
const LOGS = ["Invites", "Victories", "Failures", "Events", "Errors", "BoostersPurchased", "FreeBonus", "IAPs", "FbUsers", "ResetProgress"];

async function create(name, { fields, indexed = [] }, allowed) {
  const schema = new Parse.Schema(name);
  for (const [field, type] of Object.entries(fields)) schema.addField(field, type, { targetClass: "Player" });
  schema.setCLP(Object.fromEntries(allowed.map((operation) => [operation, { "*": true }])));
  await schema.save();
  // The library makes an index only for a field that is already there.
  for (const field of indexed) await new Parse.Schema(name).addIndex(`${name}_${field}`, { [field]: 1 }).update();
}

export async function createClasses() {
  const present = await Parse.Schema.all();
  const isNew = (name) => !present.some((schema) => schema.className === name);
  for (const [name, definition] of Object.entries(DATA))
    if (isNew(name)) await create(name, definition, ["find", "get", "create", "update", "delete", "addField"]);
  for (const name of LOGS) if (isNew(name)) await create(name, { fields: { playerId: PLAYER } }, ["create", "addField"]);
}
