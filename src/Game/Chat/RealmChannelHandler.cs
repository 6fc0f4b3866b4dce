namespace Solvane.Game.Chats;

/// <summary>The chat of one realm. It is heard while the player lives there.</summary>
internal sealed class RealmChannelHandler(long realmUid)
{
    private const string RealmChannelSubtype = "realm";

    private RealmCache? awaited;

    public enum State
    {
        Uninitialised = 0,
        AwaitingRealm = 1,
        Polling = 2,
        Complete = 3,
    }

    public long RealmUid => realmUid;

    public State Progress { get; private set; }

    /// <summary>Null until the realm has told which channel it has.</summary>
    public Channel? Channel { get; private set; }

    /// <summary>Hears the realm and asks what was said before, unless that has been done since the player came.</summary>
    public void Enter()
    {
        if (Channel?.subscribed == true
            || SharedPlayerUtils.GetRealmController()?.GetRealmCache(realmUid, autoRequestRealm: true) is not { } cache)
            return;
        if (cache.Realm is { } realm)
        {
            Ready(realm);
            return;
        }

        if (awaited == null)
            (awaited = cache).RealmUpdateEvent.Add(OnRealmReceived);
        Progress = State.AwaitingRealm;
        cache.LookUpRealm();
    }

    public void Leave()
    {
        StopWaiting();
        Channel?.Forget();
        Progress = State.Uninitialised;
    }

    private void OnRealmReceived(object? sender, EventArgs? args)
    {
        Realm? realm = awaited?.Realm;
        StopWaiting();
        if (realm == null)
            LogUtils.LogError("Realm is null in ReadyRealmChannel()");
        else
            Ready(realm);
    }

    private void StopWaiting()
    {
        awaited?.RealmUpdateEvent.Remove(OnRealmReceived);
        awaited = null;
    }

    private void Ready(Realm realm)
    {
        Channel ??= (Channel?)MoldManager.Get()?.GetMold<ChannelMold>(RealmChannelSubtype);
        // A region without a channel has no chat.
        if (Channel == null || realm.Channel < 1)
            return;
        // What is said while the history is on its way is in it.
        Channel.UniqueId = realm.Channel;
        Channel.Subscribe();
        Poll();
    }

    /// <summary>Asks what was said before; nothing while the realm is unknown.</summary>
    public void Poll()
    {
        if (Channel?.subscribed != true)
            return;
        Progress = State.Polling;
        var poll = new ChatPollTask(ChatRoomType.Realm, ChatDisplayRoomType.HomeRealm, 0, ChatPollTask.RealmHistory, realmUid);
        poll.RequestReceivedEvent.Add((_, _) => Progress = State.Complete);
        if (!poll.Execute())
            LogUtils.LogWarning($"Failed to poll past realm [{realmUid}] events");
    }
}
