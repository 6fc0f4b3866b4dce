/*
 * Checks that the tabs of the inbox stay right while their lists are read on a worker and new
 * entries arrive. The constructor replaces WorkerPool.Queue, which is shared by the whole process,
 * with one that only stores the work. A test then decides the order itself: work.Dequeue()() does
 * the reading, and game.Frame() delivers waiting events and finished results.
 */
namespace Solvane.GameModel.Tests;

/// <summary>The work on the list waits until the test lets it run.</summary>
public sealed class NotificationCacheTests : IDisposable
{
    /// <summary>
    /// Kept to be put back in Dispose; otherwise work queued by later tests would land in this
    /// queue and not run.
    /// </summary>
    private readonly Func<Action, bool> pool = WorkerPool.Queue;
    private readonly Queue<Action> work = new();
    private readonly TestSession game = Inbox.Open();
    private readonly PlayerNotificationCache inbox = new();
    /// <summary>
    /// Grows by 1 for the right sender and by 100 for another, so a 1 proves a single announcement
    /// from the right cache.
    /// </summary>
    private int announced;

    public NotificationCacheTests()
    {
        WorkerPool.Queue = one =>
        {
            work.Enqueue(one);
            return true;
        };
        inbox.Attach(game.Player);
    }

    private PlayerNotificationCategoryCache General => inbox.GetNotificationCache(NotificationCategory.General);

    /// <summary>
    /// A list that has not been read yet gives a single null, which tells it apart from one that
    /// was read and is empty.
    /// </summary>
    private IEnumerable<long?> Shown => General.GetBaseNotifications()?.Select(one => (long?)one.notification.SentTime) ?? [null];

    public void Dispose()
    {
        WorkerPool.Queue = pool;
        game.Dispose();
    }

    /// <summary>
    /// Entry 2 reaches the cache twice, through the list and through its event, and must show once.
    /// Entry 3 comes during the reading, 4 after it but before its result is delivered, and 5 when
    /// all is done.
    /// </summary>
    [Fact]
    public void What_arrives_while_the_list_is_read_is_there_once_at_its_end()
    {
        Arrive(1);
        game.Frame();
        Assert.Equal([null], Shown);
        // The list holds this one already, while its event is still on the way.
        Arrive(2);
        Assert.True(General.ParseNotificationsAsync(game.Player.notifications));
        // A second request is turned down while the first is under way, and so is the one at the
        // end, when the list has been read.
        Assert.False(General.ParseNotificationsAsync(game.Player.notifications));
        Arrive(3);
        game.Frame();
        work.Dequeue()();
        Arrive(4);
        // Somebody who asks to be told this late is told.
        General.NotificationParseEvent.Add((sender, _) => announced += sender == General ? 1 : 100);
        game.Frame();
        Arrive(5);
        game.Frame();

        Assert.Equal([1, 2, 3, 4, 5], Shown);
        Assert.Equal(1, announced);
        Assert.False(General.ParseNotificationsAsync(game.Player.notifications));
    }

    [Fact]
    public void A_list_that_was_given_up_does_not_come_back()
    {
        Arrive(1);
        General.ParseNotificationsAsync(game.Player.notifications);
        // Taken out but not run yet: this reading outlives the Clear that follows and ends only
        // after a new one was queued.
        Action old = work.Dequeue();
        General.Clear();
        game.Player.notifications.Clear();
        Arrive(2);
        game.Frame();
        General.ParseNotificationsAsync(game.Player.notifications);

        // The outdated result, with entry 1 in it, must neither show nor stop the newer reading,
        // which then brings entry 2 alone.
        old();
        game.Frame();
        Assert.Equal([null], Shown);
        work.Dequeue()();
        game.Frame();
        Assert.Equal([2], Shown);
    }

    [Fact]
    public void An_entry_that_cannot_be_read_costs_only_itself()
    {
        // The gossip entry fails and is logged. The vip_levelup entry is sound but belongs to the
        // Progress tab, so it is left out without a log line.
        game.Player.notifications.AddRange(
            [Inbox.Entry("misc gossip", 1), Inbox.Entry("misc purchase", 2), Inbox.Entry("progress vip_levelup", 3)]);
        General.ParseNotificationsAsync(game.Player.notifications);
        work.Dequeue()();
        game.Frame();

        Assert.Equal([2], Shown);
        Assert.Equal(["X Notification source string [gossip] not mapped to a NotificationSource enum!"], game.Log);
    }

    [Fact]
    public void Who_leaves_the_alliance_forgets_its_log_alone()
    {
        PlayerNotificationCategoryCache log = inbox.GetNotificationCache(NotificationCategory.Alliance);
        foreach (PlayerNotificationCategoryCache cache in new[] { log, General })
        {
            // Both caches get both entries, and the alliance log keeps only its own one.
            cache.ParseNotificationsAsync([Inbox.Entry("alliance join"), Inbox.Entry("misc purchase")]);
            work.Dequeue()();
        }
        game.Frame();
        Assert.Single(log.GetBaseNotifications()!);

        // The event takes effect in the next frame, so the caches are compared after that.
        game.Events.InvokeAllianceEvent(new AllianceEventArgs(null, AllianceEventType.Kicked));
        game.Frame();

        Assert.Equal((false, true), (log.IsInitialised(), General.IsInitialised()));
    }

    /// <summary>The server pushes an entry: it stands in the player's list, and the event follows in the next frame.</summary>
    private void Arrive(long sent)
    {
        Notification notification = Inbox.Entry("misc purchase", sent);
        notification.category = NotificationCategory.General;
        game.Player.notifications.Add(notification);
        game.Events.InvokeNotificationEvent(SingleNotificationEventArgs.CreateAdded(notification));
    }
}
