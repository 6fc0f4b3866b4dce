namespace Solvane.ClientCore.WorldMap;

/// <summary>The compositions that players keep on this device.</summary>
public sealed class LoadoutManager : PlayerListsManager<LoadoutFile, LoadoutList>
{
    /// <summary>How many a player may keep.</summary>
    public const int maxLoadouts = 24;

    private readonly LoadoutFileLoader loadoutFileLoader;

    public LoadoutManager()
        : base("Loadout") => loadoutFileLoader = new LoadoutFileLoader(this);

    /// <summary>The manager of the running game; null while there is none.</summary>
    public static LoadoutManager? Instance => (GameClient.GetManager() as IPlayerListsHolder)?.GetLoadoutManager();

    /// <summary>Raised on the main thread when the file has been read.</summary>
    public EventSlot<EventArgs?> OnLoadoutFileLoadedEvent { get; } = new();

    private static string? Path => GameClient.GetManager()?.GetGameInformationProvider()?.GetDataStorePath(LoadoutFileLoader.FileName);

    public void LoadLoadouts() => LoadLoadouts(Path);

    /// <summary>Reads the file, once.</summary>
    /// <param name="path">Another one than usual.</param>
    public void LoadLoadouts(string? path)
    {
        if (BeginLoading() is { } file)
            loadoutFileLoader.LoadLoadouts(file, path);
    }

    /// <inheritdoc cref="PlayerListsManager{TFile, TList}.GetCurrent"/>
    public LoadoutList? GetCurrentLoadouts(IPlayer? player) => GetCurrent(player);

    /// <summary>Forgets those of all players.</summary>
    public void ClearLoadouts()
    {
        File?.Clear();
        SaveLoadouts();
    }

    public void SaveLoadouts() => SaveLoadouts(Path);

    /// <inheritdoc cref="LoadLoadouts(string?)" path="/param"/>
    public void SaveLoadouts(string? path) => loadoutFileLoader.SaveLoadouts(File, path);

    public void FireLoadoutFileLoadedEvent() => OnLoadoutFileLoadedEvent.Post(this, null);
}
