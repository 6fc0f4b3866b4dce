/*
 * Builds notifications for the tests from short texts. Open prepares the session with the
 * documents and player 7, against which Read then resolves the subtypes in a text. Entry turns the
 * words into the server's JSON and parses that; Read hands the result to NotificationParser and
 * accepts only the exact class asked for.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Inbox entries as the server sends them, and the documents that they speak of.</summary>
/// <example><c>Inbox.Read&lt;InteractGatherMarchNotification&gt;("march interact_gather id=5 currency_oil=300")</c></example>
internal static class Inbox
{
    /// <summary>
    /// Expected values elsewhere are computed from these numbers. A level is a position in its
    /// list, counted from 0: a hero with 500 xp has level 1 and power 1000, a carrier of level 2
    /// has power 400.
    /// </summary>
    private const string Molds = """
        {
          "currency": { "_subtypes": { "oil": {}, "steel": {} } },
          "unit_type": { "_subtypes": { "infantry": {} } },
          "unit": { "_subtypes": {
            "trooper": { "unit_type": { "subtype": "infantry" }, "tier": 1, "power": 2 },
            "trooper_2": { "unit_type": { "subtype": "infantry" }, "tier": 2, "power": 10 }
          } },
          "hero": { "_subtypes": { "general": { "levels": [
            { "xp_required": 0, "power": 10, "attributes": [{ "subtype": "health", "value": 100 }] },
            { "xp_required": 500, "power": 1000, "attributes": [{ "subtype": "health", "value": 200 }] }
          ] } } },
          "carrier": { "_subtypes": { "falcon": { "levels": [{}, { "power": 100 }, { "power": 400 }] } } },
          "random_reward": { "_subtypes": { "loot": { "reward": { "currencies": [{ "subtype": "oil", "quantity": 50 }] } } } },
          "location": { "_subtypes": { "hive": { "name": "~hive" } } },
          "attribute": {}, "hero_level": {}, "carrier_level": {}, "reward": {}, "stat": {}, "stationed_units": {}, "player": {}, "city": {}
        }
        """;

    /// <summary>A signed-in player, number 7.</summary>
    public static TestSession Open(string player = "", string combatMode = "regular")
    {
        // The comma comes only with further player data; without them it would break the JSON.
        var game = new TestSession(Molds, $$"""{ "uid": 7, "name": "Mira" {{(player == "" ? "" : "," + player)}} }""");
        game.Configure($$"""{ "combat": { "mode": "{{combatMode}}", "hostile_intents": [1, 2, 3] } }""");
        // Read for its effect: this empties the log, so that a test finds only lines of its own
        // making.
        _ = game.Log;
        return game;
    }

    /// <param name="text">Family and source, then the data in their order: "march return id=5".</param>
    /// <param name="sent">The server second.</param>
    public static Notification Entry(string text, long sent = 1000)
    {
        // A null separator splits at white space of whatever kind, so texts may run over several
        // lines. Values cannot contain blanks.
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        // A text needs at least family and source. Only the first = divides, so a value may
        // contain more; a word without one fails, as it has no second half.
        var pairs = words[2..].Select(word => word.Split('=', 2)).Prepend(["source", words[1]]);
        return Notification.ParseNotification(new JsonData
        {
            ["subtype"] = words[0],
            ["sent_ts"] = sent,
            ["read"] = false,
            ["id"] = sent,
            ["data"] = JsonData.NewArray(pairs.Select(pair => new JsonData { ["key"] = pair[0], ["value"] = pair[1] })),
        });
    }

    /// <inheritdoc cref="Entry"/>
    public static T Read<T>(string text)
        where T : BaseNotification => Assert.IsType<T>(new NotificationParser().Create(Entry(text)));
}
