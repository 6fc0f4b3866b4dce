/*
 * Gives tests about alliances a common start and helpers to talk to the server and read lists. The
 * constructor opens a city, puts the player into realm 1 and clears the requests of the start.
 * Derived tests then trigger a request, pass its reply to Answer and compare what Rows reads from
 * the window.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>A player who belongs to no alliance yet, and a server of which nothing is awaited any more.</summary>
public abstract class AllianceSeeker : IDisposable
{
    /// <summary>
    /// Holds bare objects without brackets; callers place them inside a "results" array.
    /// </summary>
    protected const string Members = """
        {"uid": 7, "name": "Mira <b>", "realm": 1, "power": 900, "_online": true, "alliance": 5, "alliance_rank": {"subtype": "leader"}},
        {"uid": 8, "name": "Odalys", "realm": 1, "power": 2000, "alliance": 5, "alliance_rank": {"subtype": "recruit"}}
        """;

    /// <summary>More members than a window has room for.</summary>
    protected static readonly string crowd = string.Join(
        ',', Enumerable.Range(10, 30).Select(uid => $$"""{"uid": {{uid}}, "name": "Ally {{uid}}", "power": 5}"""));

    protected readonly TestGame game = NewCity.Open();

    protected AllianceSeeker()
    {
        game.Player.realmUID.SetUniqueId(1);
        (game.Player.HomeRealm, game.Player.Name) = (1, "You");
        game.Session.ServerMolds.SetSchema(SchemaParser.Parse(NewCity.Read("schema")), 1);
        // Refuse first, then empty Sent, so that a test begins with neither open requests nor old
        // entries.
        game.Server.RefuseAll();
        _ = game.Server.Sent;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reads pairs such as "a=1 b=2". Values can hold neither spaces nor equals signs, and a pair
    /// without "=" throws.
    /// </summary>
    protected static Notification Entry(string family, string data) => new(new NotificationMold
    {
        subtype = family,
        sent_ts = TimerManager.GetServerTimeSeconds() + 1,
        data = [.. data.Split(' ').Select(pair => pair.Split('=')).Select(pair => new DataMold { key = pair[0], value = pair[1] })],
    });

    protected void Answer(string data)
    {
        game.Server.Reply(data);
        // The steps give the windows time to take in the reply and send what follows from it.
        game.Step(3);
    }

    /// <summary>What the rows of a list say in these labels.</summary>
    protected List<string> Rows<T>(string list, params string[] labels)
        where T : Component
    {
        List<T> rows = [];
        game.Find(list).GetAll(rows);
        return [.. rows.Select(row =>
        {
            List<Label> texts = [];
            row.Object.GetAll(texts);
            // A row that lacks one of the labels throws here.
            return string.Join(' ', labels.Select(label => texts.Find(text => text.Object.Name == label)!.Text));
        })];
    }
}
