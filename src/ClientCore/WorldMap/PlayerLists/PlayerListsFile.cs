namespace Solvane.ClientCore.WorldMap;

/// <summary>A file of this device with a list for each of its players: <c>{"bookmarks":[{"player":7,"entries":[...]}]}</c>.</summary>
/// <param name="path">Where it is.</param>
/// <param name="name">What the lists are called in it.</param>
internal sealed class PlayerListsFile(string path, string name)
{
    public const string PlayerKey = "player";

    private const string Entries = "entries";

    private readonly TwinFile stored = new(path);

    /// <summary>
    /// Reads all lists, which are null when there are none. A file that makes no sense is set aside. False while it cannot be read.
    /// </summary>
    public bool TryRead(out JsonData? lists)
    {
        TwinState state = stored.Read(
            text => JsonUtils.ConvertToJsonData(text).Get(name) is { IsArray: true } found ? found : null, out lists);
        if (state == TwinState.Broken)
            stored.SetAside();
        return state != TwinState.Held;
    }

    /// <summary>The objects in the lists, player by player.</summary>
    public static IEnumerable<(long Player, IEnumerable<JsonData> Entries)> Each(JsonData lists) => lists.Items
        .Select(static one =>
            (one.Get(PlayerKey).GetLong(), (one.Get(Entries)?.Items ?? []).OfType<JsonData>().Where(static entry => entry.IsObject)))
        .Where(static one => one.Item1 > 0);

    /// <summary>Writes the lists in the file's place, and tells the player when there is no room for them.</summary>
    public void Save(IEnumerable<(long Player, IEnumerable<JsonData?> Entries)> lists)
    {
        IEnumerable<JsonData> written = lists.Select(
            static one => new JsonData { [PlayerKey] = one.Player, [Entries] = JsonData.NewArray(one.Entries) });
        stored.Save(new JsonData { [name] = JsonData.NewArray(written) }.ToJson(), Tell);
    }

    private static void Tell(FileSaveResult result)
    {
        if (result is not (FileSaveResult.MissingPermission or FileSaveResult.NoDiskSpace)
            || SharedPlayerUtils.GetService<INotificationBoxService>() is not { } boxes
            || SharedPlayerUtils.GetService<ILanguageService>() is not { } texts)
            return;
        if (result == FileSaveResult.MissingPermission)
            boxes.Show(texts.GetMissingPermissionTitle() ?? "", texts.GetMissingPermissionBody() ?? "");
        else
            boxes.Show(texts.GetOutOfDiskSpaceTitle() ?? "", texts.GetOutOfDiskSpaceBody() ?? "");
    }
}
