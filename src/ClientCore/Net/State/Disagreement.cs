namespace Solvane.ClientCore.Net;

/// <summary>Where client and server do not have the same player: evidence for developers, which the next loading would wipe away.</summary>
public static class Disagreement
{
    /// <summary>The same second begins a moment later on the other side.</summary>
    private const int SecondsApart = 2;

    /// <summary>What only the server writes into a player's document.</summary>
    private static readonly string[] toldToOthers = ["_alliance", "_station_", "last_accessed_ts"];

    /// <summary>Reads a player on the server; null where the server is out of reach, as it is for players.</summary>
    public static Func<long, JsonData>? ReadServerPlayer { get; set; }

    /// <summary>Keeps the differences in a file of the data folder, and names the first one in the log.</summary>
    /// <param name="refused">The command on which the two fell out.</param>
    /// <param name="reason">What the server said to it.</param>
    public static void WriteDown(string? refused, string? reason)
    {
        if (ReadServerPlayer == null || Player.GetCurrentPlayer() is not { } player)
            return;
        JsonData client = new RecordJson(MoldManager.Get()!).Write(player);
        (client["power"], client["core_level"]) = (player.Power, player.GetHomeLevel());
        string[] differences =
            [.. JsonDifference.Find(ReadServerPlayer(player.UniqueId), client).Where(Counts).Select(one => one.ToString())];

        string folder = Directory.CreateDirectory(Path.Combine(Application.DataFolder, "disagreements")).FullName;
        string path = Path.Combine(folder, $"{Clock.UtcNow:yyyy-MM-dd HH.mm.ss}.txt");
        string title = SecretMask.Hide($"Player {player.UniqueId}, refused: {refused ?? "nothing"} ({reason ?? "no reason given"})");
        new StoredFile(path).Save(string.Join('\n', [title, .. differences, ""]));
        LogUtils.LogWarning($"Client and server differ in {differences.Length} fields, see {path}. {differences.FirstOrDefault()}");
    }

    private static bool Counts(JsonDifference one)
    {
        string key = one.Path[(one.Path.LastIndexOf('.') + 1)..];
        if (toldToOthers.Any(word => key.StartsWith(word, StringComparison.Ordinal)))
            return false;
        return !key.EndsWith("_ts", StringComparison.Ordinal) || one.Server == null || one.Client == null
            || Math.Abs((long)one.Server - (long)one.Client) > SecondsApart;
    }
}
