/*
 * Remembers which realms and chat channels the client follows, and writes the matching commands to
 * the TCP link. RealmWatcher and ChannelWatcher each hold their own list of ids and send through
 * WatcherManager.Send. When the link reports Ready, WatcherManager has both go through their lists
 * and send the requests again. Dispose detaches from the link and empties the lists without
 * telling the server.
 */
using System.Globalization;

namespace Solvane.GameModel.WorldMap;

/// <summary>
/// The realms and chat channels whose news the client wants to hear. The server forgets them with the link, so they are named again
/// each time it is ready.
/// </summary>
public sealed class WatcherManager : IDisposable
{
    private readonly TcpConnectionStateHandler? link;

    public WatcherManager(IGameManager gameManager)
    {
        (RealmWatcher, ChannelWatcher) = (new RealmWatcher(gameManager), new ChannelWatcher(gameManager));
        // Kept so that Dispose detaches from the same handler. Without a network handler it stays
        // null, and both the subscription and its removal do nothing.
        link = gameManager.GetNetworkHandler()?.GetConnectionStateHandler();
        link?.StateChangeEvent += OnTcpStateChange;
    }

    public RealmWatcher RealmWatcher { get; }

    public ChannelWatcher ChannelWatcher { get; }

    public void Dispose()
    {
        link?.StateChangeEvent -= OnTcpStateChange;
        RealmWatcher.Clear();
        ChannelWatcher.Clear();
    }

    private void OnTcpStateChange(object? sender, TcpConnectionStateEventArgs args)
    {
        // The state is read from the sender, not from the arguments.
        if (sender is not TcpConnectionState.Ready)
            return;
        RealmWatcher.ConnectionReset();
        ChannelWatcher.ConnectionReset();
    }

    /// <summary>
    /// Without a network handler nothing is sent. The text after the uid is appended as it is, so
    /// it must bring its own leading space.
    /// </summary>
    internal static void Send(IGameManager gameManager, string verb, long uid, string more = "") =>
        gameManager.GetNetworkHandler()?.TcpHandler.PacketWriter.Add(
            new TcpPacket($"{verb} {uid.ToString(CultureInfo.InvariantCulture)}{more}"));
}

/// <summary>Asks for what happens in realms.</summary>
public sealed class RealmWatcher(IGameManager gameManager)
{
    private readonly List<long> watchedRealms = [];
    /// <summary>
    /// Below 1, no count is sent. A new value reaches the server only with the next Watch, as
    /// setting it sends nothing.
    /// </summary>
    private int maxRealmNodesCached = -1;

    /// <summary>Tells the server how many grids of a realm the client keeps.</summary>
    public void SetMaxRealmNodesCached(int count) => maxRealmNodesCached = count;

    public void Watch(long realmUid, bool warn = true)
    {
        if (realmUid < 1)
        {
            LogUtils.LogError("Attempted to watch an invalid realm: " + realmUid);
            return;
        }
        // The request goes out even for a realm already in the list, which is what ConnectionReset
        // relies on; only the entry is not doubled.
        if (!watchedRealms.Contains(realmUid))
            watchedRealms.Add(realmUid);
        else if (warn)
            LogUtils.LogWarning("Attempted to watch the same realm twice: " + realmUid);
        string grids = maxRealmNodesCached < 1 ? "" : " " + maxRealmNodesCached.ToString(CultureInfo.InvariantCulture);
        WatcherManager.Send(gameManager, WireWords.Watch, realmUid, grids);
    }

    public void Unwatch(long realmUid)
    {
        if (realmUid < 1)
        {
            LogUtils.LogError("Attempted to unwatch an invalid realm: " + realmUid);
            return;
        }
        watchedRealms.Remove(realmUid);
        WatcherManager.Send(gameManager, WireWords.Unwatch, realmUid);
    }

    /// <summary>
    /// These realms are all listed already, so Watch would warn about each one. It adds nothing
    /// here, which matters because ForEach throws when its list changes underway.
    /// </summary>
    public void ConnectionReset() => watchedRealms.ForEach(one => Watch(one, warn: false));

    public void Clear() => watchedRealms.Clear();
}

/// <summary>Asks for the lines of chat channels.</summary>
public sealed class ChannelWatcher(IGameManager gameManager)
{
    private readonly List<long> subscribedChannels = [];

    public void Subscribe(long channelUid)
    {
        if (channelUid < 1)
        {
            LogUtils.LogError("Attempted to subscribe to invalid channel: " + channelUid);
            return;
        }
        // Once the game manager is disposed, the channel is neither requested nor remembered.
        if (gameManager.IsDisposed)
            return;
        WatcherManager.Send(gameManager, WireWords.Subscribe, channelUid);
        if (!subscribedChannels.Contains(channelUid))
            subscribedChannels.Add(channelUid);
    }

    public void Unsubscribe(long channelUid)
    {
        if (gameManager.IsDisposed)
            return;
        WatcherManager.Send(gameManager, WireWords.Unsubscribe, channelUid);
        subscribedChannels.Remove(channelUid);
    }

    // The list stays as it is while every channel in it is asked for again.
    public void ConnectionReset() => subscribedChannels.ForEach(Subscribe);

    public void Clear() => subscribedChannels.Clear();
}
