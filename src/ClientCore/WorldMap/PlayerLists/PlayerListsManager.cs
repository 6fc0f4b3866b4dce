namespace Solvane.ClientCore.WorldMap;

/// <summary>Hands out what players keep on this device. Before the file is read there is nothing.</summary>
/// <param name="name">What it keeps, for the log.</param>
public abstract class PlayerListsManager<TFile, TList>(string name)
    where TFile : PlayerLists<TList>, new()
    where TList : class, IPlayerList
{
    private readonly Lock loading = new();
    private volatile TFile? file;

    protected TFile? File => file;

    /// <param name="player">Whose list is wanted.</param>
    /// <param name="warn">Logs why it is not there.</param>
    public bool IsLoaded(IPlayer? player, bool warn)
    {
        if (GetCurrent(player) != null)
            return true;
        if (warn && file == null)
            LogUtils.LogError($"{name} file is null in IsLoaded().");
        else if (warn)
            LogUtils.LogWarning($"{name} Manager is still loading.");
        return false;
    }

    /// <summary>The player's list, begun if there is none; null before the file is read.</summary>
    protected TList? GetCurrent(IPlayer? player)
    {
        if (file?.IsLoaded() != true)
            return null;
        if (player == null)
            LogUtils.LogWarning($"{name} list was accessed when the player was null.");
        return file.Find(player?.GetUniqueId() ?? -1, create: true);
    }

    /// <summary>The file, for whoever asks first and so has to read it; null for all others.</summary>
    protected TFile? BeginLoading()
    {
        lock (loading)
        {
            file ??= new TFile();
            return file.TryBeginLoading() ? file : null;
        }
    }
}
