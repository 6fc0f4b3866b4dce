namespace Solvane.LocalServer.Protocol;

/// <summary>The answer that a client has not had when its link was lost, and asks for again on the next one.</summary>
/// <param name="UpTo">The highest number under which its command may come again.</param>
/// <param name="EarlierEvent">The newest event that the player was told of before the command.</param>
internal sealed record LostAnswer(int UpTo, long EarlierEvent);

/// <summary>
/// Tells a client over one link what has happened to its player, in the order of the world: what came before a command ahead of its answer,
/// and all else behind it, also when the answer was lost with the link before. Others make things happen at any moment, so everything here
/// is changed and sent under one lock.
/// </summary>
/// <param name="store">Where events wait until the client acknowledges them.</param>
/// <param name="clock">Tells how long a lost answer was not asked for.</param>
/// <param name="send">Puts a packet on the link.</param>
internal sealed class EventDelivery(GameStore store, TimeProvider clock, Action<string> send)
{
    /// <summary>Whoever never confirms anything is not sent all of it for ever.</summary>
    private static readonly TimeSpan longestLoading = TimeSpan.FromMinutes(1);

    private readonly Lock access = new();
    private long player;
    private long lastSent;
    private LostAnswer? lost;
    private long begun;

    /// <summary>What is newer than this event waits for the next answer; null while no answer is to come.</summary>
    private long? lastBeforeAnswer;
    private bool isSomethingWaiting;

    /// <summary>
    /// A game that has just got its player may still read its documents, and drops what it hears. Until it has confirmed something, all
    /// that waits comes together, or later news would be heard first.
    /// </summary>
    private long? loading;

    /// <summary>The player has logged in.</summary>
    public void Begin(long who, LostAnswer? lostAnswer)
    {
        lock (access)
        {
            (player, lost, begun) = (who, lostAnswer, clock.GetTimestamp());
            lastBeforeAnswer = lost?.EarlierEvent;
        }
    }

    /// <summary>The client gets its player, or has confirmed that it hears what happens.</summary>
    public void NoteLoading(bool isLoading)
    {
        lock (access)
            loading = isLoading ? clock.GetTimestamp() : null;
    }

    /// <summary>Sends what this link did not carry yet.</summary>
    /// <param name="repeatAfter">Sends also once more what has not been acknowledged for so long.</param>
    public void Send(TimeSpan? repeatAfter = null)
    {
        lock (access)
        {
            if (player == 0)
                return;
            // Nobody has asked for so long: the answer had arrived.
            if (lost != null && clock.GetElapsedTime(begun) >= repeatAfter)
                lastBeforeAnswer = null;
            long now = store.Now;
            long lastHeard = loading is { } since && clock.GetElapsedTime(since) < longestLoading ? 0 : lastSent;
            List<StoredEvent> events = store.Ask(view => view.Events.Waiting(player, repeatAfter == null ? lastHeard : 0));
            if (repeatAfter is { } age)
                events.RemoveAll(stored => stored.Id <= lastHeard && stored.Time > now - (long)age.TotalSeconds);
            isSomethingWaiting = events.RemoveAll(stored => stored.Id > lastBeforeAnswer) > 0;
            if (events.Count == 0 || (repeatAfter == null && events[^1].Id <= lastSent))
                return;
            lastSent = Math.Max(lastSent, events[^1].Id);
            send(EventPacket.Of(events, now).ToJson(now));
        }
    }

    /// <summary>Whether the command with this number may be the one whose answer was lost.</summary>
    public bool MayRepeat(int requestId)
    {
        lock (access)
            return requestId <= lost?.UpTo;
    }

    /// <summary>
    /// A command is being done. Told before its change is kept, or others would send what it leads to ahead of its answer.
    /// </summary>
    /// <param name="earlierEvent">The player's newest event until then.</param>
    public void AwaitAnswer(long earlierEvent)
    {
        lock (access)
            (lost, lastBeforeAnswer) = (null, earlierEvent);
    }

    /// <summary>Sends an answer in its place.</summary>
    /// <param name="sendAnswer">Puts it on the link.</param>
    /// <param name="isLook">It shows what has just happened, which the client would add to it once more if it heard of that later.</param>
    public void Answer(Action sendAnswer, bool isLook)
    {
        lock (access)
        {
            if (isLook)
                lastBeforeAnswer = null;
            if (isLook || lastBeforeAnswer > lastSent)
                Send();
            sendAnswer();
            (lost, lastBeforeAnswer) = (null, null);
            if (isSomethingWaiting)
                Send();
        }
    }
}
