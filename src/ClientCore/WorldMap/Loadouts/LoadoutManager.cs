namespace Solvane.ClientCore.WorldMap;

/// <summary>The compositions that players keep on this device. Before the file is read there are none.</summary>
public sealed class LoadoutManager
{
    /// <summary>How many a player may keep.</summary>
    public const int maxLoadouts = 24;

    private readonly LoadoutFileLoader loadoutFileLoader;
    private LoadoutFile? loadoutFile;

    public LoadoutManager() => loadoutFileLoader = new LoadoutFileLoader(this);

    /// <summary>That of the running game; null where nobody plays.</summary>
    public static LoadoutManager? Instance => GameClient.GetManager()?.GetLoadoutManager();

    /// <summary>Raised on the main thread when the file has been read.</summary>
    public EventSlot<EventArgs?> OnLoadoutFileLoadedEvent { get; } = new();

    private static string? Path => GameClient.GetManager()?.GetGameInformationProvider()?.GetDataStorePath(LoadoutFileLoader.FileName);

    public void LoadLoadouts() => LoadLoadouts(Path);

    /// <summary>Reads the file, once.</summary>
    /// <param name="path">Another one than usual.</param>
    public void LoadLoadouts(string? path)
    {
        lock (loadoutFileLoader)
        {
            loadoutFile ??= new LoadoutFile();
            if (loadoutFile.GetLoadingState() != LoadoutLoadingState.NotLoaded)
                return;
            loadoutFile.SetLoadingState(LoadoutLoadingState.Loading);
        }

        loadoutFileLoader.LoadLoadouts(loadoutFile, path);
    }

    /// <param name="player">Whose loadouts are wanted.</param>
    /// <param name="warn">Logs why they are not there.</param>
    public bool IsLoaded(IPlayer? player, bool warn)
    {
        if (GetCurrentLoadouts(player) != null)
            return true;
        if (warn && loadoutFile == null)
            LogUtils.LogError("Loadout file is null in IsLoaded().");
        else if (warn)
            LogUtils.LogWarning("Loadout Manager is still loading.");
        return false;
    }

    /// <summary>The player's list, begun if there is none; null before the file is read.</summary>
    public LoadoutList? GetCurrentLoadouts(IPlayer? player)
    {
        if (loadoutFile?.IsLoaded() != true)
            return null;
        if (player == null)
            LogUtils.LogWarning("Loadout list was accessed when the player was null.");
        return loadoutFile.GetLoadoutList(player?.GetUniqueId() ?? -1, create: true);
    }

    /// <summary>Forgets those of all players.</summary>
    public void ClearLoadouts()
    {
        loadoutFile?.Clear();
        SaveLoadouts();
    }

    public void SaveLoadouts() => SaveLoadouts(Path);

    /// <inheritdoc cref="LoadLoadouts(string?)"/>
    public void SaveLoadouts(string? path) => loadoutFileLoader.SaveLoadouts(loadoutFile, path);

    public void FireLoadoutFileLoadedEvent() => OnLoadoutFileLoadedEvent.Post(this, null);
}
