namespace Solvane.LocalServer.World;

/// <summary>
/// What the design knew when the world was last open. What it does not know is taken from players for good, and it may only be an older
/// game that opens the world: so a copy is kept first. Whoever was cut off while the server was updated counts by rules that are no more,
/// and loads the game anew.
/// </summary>
internal static class KnownDesign
{
    private const string Kind = "known_design";
    private const string Names = "names";
    private const string Rules = "rules";

    public static void Follow(GameStore store, MoldManager documents, string rules)
    {
        SortedSet<string> known = new(
            documents.GetTypesInOrder().SelectMany(type => (documents.GetMolds(type) ?? []).Select(one => $"{type}/{one.subtype}")),
            StringComparer.Ordinal);
        string now = string.Join(' ', known);
        JsonData? last = store.Change(change => change.Documents.Read(Kind, 0));
        string before = last == null ? "" : (string)last[Names]!;
        if (before == now && last?[Rules].GetString(warn: false) == rules)
            return;
        if (before.Split(' ', StringSplitOptions.RemoveEmptyEntries).FirstOrDefault(name => !known.Contains(name)) is { } lost)
            FrameworkLogger.Warning(
                $"Server: this game does not know {lost}, which the world had. The world as it was is kept in {store.KeepCopy()}.");
        store.Change(change =>
        {
            change.Players.ForgetBeginnings();
            change.Documents.Write(Kind, 0, new JsonData { [Names] = now, [Rules] = rules });
        });
    }
}
