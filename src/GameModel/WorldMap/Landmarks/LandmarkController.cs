namespace Solvane.GameModel.WorldMap;

/// <summary>Landmarks of one kind in a realm: fetched once, and again after they have expired.</summary>
public abstract class LandmarkController<T>(long realmUid)
    where T : class
{
    private RealmLandmarksTask<T>? currentTask;
    private bool loaded;

    /// <summary>The landmarks were asked for and have not come.</summary>
    public EventSlot<EventArgs?> Refused { get; } = new();

    protected long RealmUid => realmUid;

    public bool IsLoaded() => loaded;

    /// <summary>What is known is out of date, and stays until something newer comes.</summary>
    public void Expire()
    {
        currentTask?.Answered.Remove(OnReceived);
        (currentTask, loaded) = (null, false);
    }

    /// <summary>The controller of the signed-in player's realm, taken from its cache; null while the player is in none.</summary>
    protected static TController? OfOwnRealm<TController>(Func<long, TController?> get)
        where TController : class =>
        Player.GetCurrentPlayer() is { } player && player.realmUID.HasUniqueId() ? get(player.GetRealmUid()) : null;

    protected abstract RealmLandmarksTask<T> CreateTask();

    protected abstract void Take(IReadOnlyList<T> landmarks);

    /// <summary>Tells the player's event hub.</summary>
    protected abstract void Announce(IPlayerEvents hub);

    protected void Request()
    {
        if (Player.GetCurrentPlayer() is not { } player || currentTask != null)
            return;
        if (!player.realmUID.HasUniqueId())
        {
            LogUtils.LogWarning("Player does not have a realm");
            return;
        }
        RealmLandmarksTask<T> task = CreateTask();
        currentTask = task;
        task.Answered.Add(OnReceived);
        // Neither a refusal nor an answer without landmarks may keep the next one from asking.
        task.RequestFailedEvent.Add(Forget);
        task.RequestReceivedEvent.Add(Forget);
        if (!task.Execute())
            Forget(null, null);

        void Forget(object? sender, TaskEventArgs? args)
        {
            if (currentTask != task)
                return;
            currentTask = null;
            Refused.RaiseNow(this, null);
        }
    }

    private void OnReceived(object? sender, IReadOnlyList<T>? landmarks)
    {
        if (currentTask == null)
            return;
        (currentTask, loaded) = (null, true);
        Take(landmarks ?? []);
        SharedPlayerUtils.Raise(Announce);
    }
}
