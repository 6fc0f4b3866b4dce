/*
 * Brings a database to the table layout that the store's code expects. Steps holds SQL texts, and
 * the position of a text is its identity: the database keeps a count of those it has been through,
 * and Upgrade runs the ones behind that count. Later steps rest on earlier ones and also move
 * rows, such as plans and conversations once kept in documents. Some call fold, look, scores or
 * deeds, which SQLite lacks, so the connection needs them registered beforehand. A step inserted
 * before the end would be skipped by an up-to-date database, which would repeat the last one.
 */
namespace Solvane.LocalServer.Storage;

/// <summary>
/// The tables of the store. A new table or column is one more step at the end; steps never change once they were played with.
/// </summary>
internal static class StoreSchema
{
    /// <summary>In the order in which they have come.</summary>
    internal static IReadOnlyList<string> Steps { get; } =
    [
        """
        CREATE TABLE players (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            login_key TEXT NOT NULL,
            hardware_id TEXT NOT NULL,
            snapshot_time INTEGER NOT NULL DEFAULT 0,
            UNIQUE (login_key, hardware_id));
        CREATE TABLE documents (
            kind TEXT NOT NULL,
            id INTEGER NOT NULL,
            json TEXT NOT NULL,
            PRIMARY KEY (kind, id)) WITHOUT ROWID;
        CREATE TABLE events (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            player INTEGER NOT NULL,
            type TEXT NOT NULL,
            time INTEGER NOT NULL,
            json TEXT NOT NULL);
        CREATE INDEX events_by_player ON events (player, id);
        CREATE TABLE last_calls (
            player INTEGER PRIMARY KEY,
            request_id INTEGER NOT NULL,
            call TEXT NOT NULL,
            reply TEXT NOT NULL,
            received INTEGER NOT NULL DEFAULT 0);
        """,
        """
        CREATE TABLE places (
            uid INTEGER PRIMARY KEY,
            realm INTEGER NOT NULL,
            x INTEGER NOT NULL,
            y INTEGER NOT NULL,
            owner INTEGER NOT NULL,
            json TEXT NOT NULL,
            UNIQUE (realm, x, y));
        CREATE INDEX places_by_owner ON places (owner) WHERE owner > 0;
        """,
        """
        CREATE TABLE march_paths (
            owner INTEGER NOT NULL,
            march INTEGER NOT NULL,
            realm INTEGER NOT NULL,
            start_x INTEGER NOT NULL,
            start_y INTEGER NOT NULL,
            destination_x INTEGER NOT NULL,
            destination_y INTEGER NOT NULL,
            PRIMARY KEY (owner, march)) WITHOUT ROWID;
        CREATE TABLE returns (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            realm INTEGER NOT NULL,
            subtype TEXT NOT NULL,
            time INTEGER NOT NULL);
        CREATE INDEX returns_by_time ON returns (time);
        """,
        """
        DROP TABLE march_paths;
        CREATE TABLE marches (
            player INTEGER NOT NULL,
            id INTEGER NOT NULL,
            time INTEGER NOT NULL,
            stage INTEGER NOT NULL,
            intent INTEGER NOT NULL,
            realm INTEGER NOT NULL,
            start_x INTEGER NOT NULL,
            start_y INTEGER NOT NULL,
            x INTEGER NOT NULL,
            y INTEGER NOT NULL,
            PRIMARY KEY (player, id)) WITHOUT ROWID;
        CREATE INDEX marches_by_time ON marches (time);
        """,
        """
        CREATE TABLE notifications (
            kind TEXT NOT NULL,
            owner INTEGER NOT NULL,
            id INTEGER NOT NULL,
            json TEXT NOT NULL,
            UNIQUE (kind, owner, id));
        INSERT OR REPLACE INTO notifications (kind, owner, id, json)
            SELECT owner.kind, owner.id, json_extract(entry.value, '$.id'), entry.value
            FROM documents owner, json_each(owner.json, '$.notifications') entry WHERE entry.type = 'object';
        -- Without row ids a long document is part of its key, and is read whole by every search that passes it.
        ALTER TABLE documents RENAME TO old_documents;
        CREATE TABLE documents (
            kind TEXT NOT NULL,
            id INTEGER NOT NULL,
            json TEXT NOT NULL,
            UNIQUE (kind, id));
        INSERT INTO documents (kind, id, json) SELECT kind, id, json_remove(json, '$.notifications') FROM old_documents;
        DROP TABLE old_documents;
        """,
        """
        CREATE TABLE plans (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            time INTEGER NOT NULL,
            player INTEGER NOT NULL,
            path TEXT NOT NULL,
            parameters TEXT NOT NULL);
        CREATE INDEX plans_by_time ON plans (time, id);
        INSERT INTO plans (time, player, path, parameters)
            SELECT json ->> '$.time', json ->> '$.player', json ->> '$.path', json ->> '$.parameters' FROM documents
            WHERE kind = 'neighbour_plan' ORDER BY id;
        DELETE FROM documents WHERE kind = 'neighbour_plan';
        CREATE INDEX players_by_alliance ON documents (json ->> '$.alliance', id) WHERE kind = 'player';
        """,
        """
        CREATE TABLE payments (
            id TEXT PRIMARY KEY,
            player INTEGER NOT NULL,
            product TEXT NOT NULL,
            pass_through TEXT NOT NULL,
            time INTEGER NOT NULL,
            purchase TEXT) WITHOUT ROWID;
        CREATE INDEX open_payments ON payments (player) WHERE purchase IS NULL;
        """,
        """
        CREATE TABLE outer_accounts (
            field TEXT NOT NULL,
            name TEXT NOT NULL COLLATE NOCASE,
            id TEXT NOT NULL,
            salt BLOB NOT NULL,
            password BLOB NOT NULL,
            token BLOB,
            player INTEGER,
            PRIMARY KEY (field, name)) WITHOUT ROWID;
        ALTER TABLE players ADD COLUMN plays INTEGER;
        ALTER TABLE players ADD COLUMN entered INTEGER NOT NULL DEFAULT 0;
        """,
        """
        CREATE TABLE ground (
            realm INTEGER NOT NULL,
            x INTEGER NOT NULL,
            y INTEGER NOT NULL,
            alliance INTEGER NOT NULL,
            strength INTEGER NOT NULL,
            PRIMARY KEY (realm, x, y)) WITHOUT ROWID;
        CREATE INDEX ground_by_alliance ON ground (alliance);
        """,
        "ALTER TABLE players ADD COLUMN left_time INTEGER NOT NULL DEFAULT 0;",
        """
        DROP TABLE IF EXISTS people;
        CREATE TABLE people (
            id INTEGER PRIMARY KEY,
            name TEXT,
            realm INTEGER,
            alliance INTEGER,
            power INTEGER NOT NULL,
            title TEXT);
        INSERT INTO people (id, name, realm, alliance, power, title)
            SELECT id, fold(json ->> '$.name'), json ->> '$.realm', json ->> '$.alliance', COALESCE(json ->> '$.power', 0), json ->> '$.title.subtype'
            FROM documents WHERE kind = 'player';
        CREATE INDEX people_by_name ON people (name);
        CREATE INDEX people_by_realm ON people (realm, power DESC, id, alliance);
        CREATE INDEX people_by_alliance ON people (alliance, id);
        DROP INDEX IF EXISTS players_by_alliance;
        """,
        "ALTER TABLE people ADD COLUMN version INTEGER NOT NULL DEFAULT 0;",
        "ALTER TABLE last_calls ADD COLUMN earlier_event INTEGER NOT NULL DEFAULT 0;",
        "ALTER TABLE players ADD COLUMN begun_on TEXT;",
        "ALTER TABLE last_calls ADD COLUMN winnings TEXT;",
        "ALTER TABLE marches ADD COLUMN city INTEGER;",
        "ALTER TABLE players ADD COLUMN begun_with TEXT;",
        "ALTER TABLE returns ADD COLUMN x INTEGER; ALTER TABLE returns ADD COLUMN y INTEGER;",
        "INSERT INTO plans (time, player, path, parameters) SELECT DISTINCT 0, 0, '/realm/refill', realm FROM places;",
        "UPDATE places SET json = json_remove(json, '$.units') WHERE owner = 0 AND json ->> '$.subtype' = 'missile_silo';",
        """
        ALTER TABLE people ADD COLUMN look TEXT;
        UPDATE people SET look = (SELECT look(json ->> '$.name') FROM documents WHERE kind = 'player' AND documents.id = people.id);
        CREATE INDEX people_by_look ON people (look);
        """,
        """
        CREATE TABLE outer_tokens (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            token BLOB NOT NULL UNIQUE,
            account TEXT NOT NULL);
        CREATE INDEX outer_tokens_by_account ON outer_tokens (account, id);
        INSERT INTO outer_tokens (token, account) SELECT token, id FROM outer_accounts WHERE token IS NOT NULL;
        ALTER TABLE outer_accounts DROP COLUMN token;
        """,
        "CREATE INDEX players_by_entered ON players (entered);",
        "CREATE INDEX unused_players ON players (id) WHERE begun_on IS NULL AND plays IS NULL AND snapshot_time = 0;",
        """
        CREATE TABLE standings (
            player INTEGER PRIMARY KEY,
            scores TEXT,
            deeds TEXT NOT NULL);
        INSERT INTO standings (player, scores, deeds)
            SELECT id, scores(id, json), deeds(json) FROM documents WHERE kind = 'player' AND json_valid(json);
        """,
        """
        ALTER TABLE players ADD COLUMN seen_time INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE players ADD COLUMN unseen_winnings TEXT;
        """,
        """
        CREATE TABLE conversations (
            id INTEGER PRIMARY KEY,
            player INTEGER NOT NULL,
            partner INTEGER NOT NULL,
            json TEXT NOT NULL,
            UNIQUE (player, partner));
        INSERT OR IGNORE INTO conversations (player, partner, json)
            SELECT owner.id, one.value ->> '$.target', one.value
            FROM documents owner, json_each(CASE WHEN json_valid(owner.json) THEN owner.json ELSE '{}' END, '$.conversations') one
            WHERE owner.kind = 'player' AND one.type = 'object' ORDER BY owner.id, one.key;
        UPDATE documents SET json = json_remove(json, '$.conversations')
            WHERE kind = 'player' AND CASE WHEN json_valid(json) THEN json -> '$.conversations' IS NOT NULL END;
        """,
        "CREATE INDEX places_by_kind ON places (realm, json_extract(json, '$.subtype')) WHERE owner = 0;",
        "CREATE INDEX plans_by_path ON plans (path, player);",
        // More letters count as looking like others. Plain names look as before.
        """
        UPDATE people SET look = (SELECT look(json ->> '$.name') FROM documents WHERE kind = 'player' AND documents.id = people.id)
            WHERE name GLOB '*[^ -~]*' AND id IN (SELECT id FROM documents WHERE kind = 'player' AND json_valid(json));
        """,
    ];

    /// <summary>
    /// Must run before anything uses the tables, and outside a transaction, as the BEGIN of a step
    /// fails inside another one. A new database goes through the whole list, and so gets tables
    /// that a later step changes or drops again, such as march_paths; an up-to-date one is only
    /// read. When a step fails, the exception goes to the caller and no further step runs. Those
    /// before it stay committed, while the failed one has not reached its COMMIT and is taken back
    /// when the connection closes. The next call then goes on with the step that failed.
    /// </summary>
    public static void Upgrade(Sql sql)
    {
        int version = sql.First("PRAGMA user_version", row => row.GetInt32(0));
        // A count equal to the length of the list is the normal case of an up-to-date database. A
        // higher one means steps that this program does not have: with 30 in the list, 30 passes
        // and 31 is refused. Without this check the loop below would simply do nothing, and the
        // program would go on with tables whose layout it does not know. It has to stand before
        // the loop, so that nothing has been written when the exception is thrown. The message is
        // meant for whoever starts the server, as it names what they can do.
        if (version > Steps.Count)
            throw new IOException(
                "The data folder was written by a newer version of the game. Start that one, or name another folder with --data.");
        for (int step = version; step < Steps.Count; step++)
            sql.Run($"BEGIN; {Steps[step]} PRAGMA user_version = {step + 1}; COMMIT");
    }
}
