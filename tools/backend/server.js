// Started by ./run with the data folder and a port (0 for a free one). Once it serves, its address stands in
// the file "address" of that folder.
import { once } from "node:events";
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import express from "express";
import { ParseServer } from "parse-server";
import { createClasses } from "./classes.js";

const [data, port] = process.argv.slice(2);
const app = express();
const listener = app.listen(Number(port), "127.0.0.1");
await once(listener, "listening");
const address = `http://127.0.0.1:${listener.address().port}/parse`;

const server = new ParseServer({
  appId: process.env.BACKEND_APP_ID,
  masterKey: process.env.BACKEND_MASTER_KEY,
  serverURL: address,
  databaseURI: "postgres://quenzel@localhost/postgres",
  databaseOptions: { host: data }, // the socket's folder: logged as an unknown option, but handed to the driver
  allowClientClassCreation: true,
  logLevel: "error",
});
await server.start();
app.use("/parse", server.app);
await createClasses();
writeFileSync(join(data, "address"), `${address}/`);
