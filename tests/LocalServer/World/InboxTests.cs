/*
 * Checks which inbox entries stay when a tab is full, and that entries survive restarts, refused
 * changes and a data folder without its own store of notifications. Most tests fill Mira's inbox
 * through Inbox.Leave or Tell with more than InboxRoom.OfTab entries and then look at what
 * remains, oldest first. The later ones go through Server.Change and the store, where entries,
 * events and snapshots have to agree. Ids count up from 1 in a new inbox, which is how the tests
 * recognise entries.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Inboxes are kept entry by entry, beside their players' documents.</summary>
public sealed class InboxTests : ServedWorld
{
    private const long Mira = 1;
    private const string Fallen = "dead_defender_unit_tier_1_light_infantry_1";

    [Fact]
    public async Task The_newest_entries_are_there_after_a_restart_as_they_were_left()
    {
        // Fills the tab exactly, giving ids 1 to OfTab. The visits that follow change entries at
        // index 5 and 6, which are ids 6 and 7.
        Visit(Mira, player => Tell(player, InboxRoom.OfTab));
        Visit(Mira, player => player.notifications[5].Read = true);
        Visit(Mira, player => player.notifications[6]["source"] = "drone_returned");
        // Two more entries push out ids 1 and 2, so ids 3 to OfTab + 2 are expected after the
        // restart. The changed entries move to other positions, which is why they are looked up by
        // content.
        Visit(Mira, player => Tell(player, 2));

        await RestartAsync();

        Visit(Mira, player =>
        {
            Assert.Equal(Enumerable.Range(3, InboxRoom.OfTab).Select(id => (long)id), player.notifications.Select(one => one.Id));
            Assert.Equal(6, player.notifications.Single(one => one.Read).Id);
            Assert.Equal(7, player.notifications.Single(one => one["source"] == "drone_returned").Id);
        });
    }

    [Fact]
    public void News_push_out_only_what_stands_under_the_same_tab() => Visit(Mira, player =>
    {
        Inbox.Leave(player, NotificationType.March, NotificationSource.Attacked,
            new Report().Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid));
        // The march report has id 1, so these get ids 2 to OfTab + 2. That is one too many for
        // their tab, and id 2 has to go although id 1 is older.
        Tell(player, InboxRoom.OfTab + 1);
        Assert.Equal([1, .. Enumerable.Range(3, InboxRoom.OfTab).Select(id => (long)id)], player.notifications.Select(one => one.Id));
    });

    /// <summary>Whoever was away would read that nobody has fallen, in front of an empty city.</summary>
    [Theory]
    [InlineData(1, NotificationSource.Scouted)]
    [InlineData(1, NotificationSource.IncomingMarch)]
    [InlineData(1, NotificationSource.Attacked)]
    [InlineData(20, NotificationSource.IncomingMarch)]
    [InlineData(20, NotificationSource.Attacked)]
    [InlineData(20, NotificationSource.Attacked, "currency_currency4")]
    [InlineData(1, NotificationSource.Attacked, "city_damage")]
    [InlineData(20, NotificationSource.Attacked, Fallen)]
    public void Whoever_sends_scouts_or_single_men_pushes_out_no_report_of_the_fallen(
        int enemies, NotificationSource source, string loss = "none") => Visit(Mira, player =>
    {
        // The report worth keeping is the oldest of OfTab + 1 entries, so by age alone it would be
        // the one to go.
        Leave(NotificationSource.Attacked, enemy: 0, Fallen, 900);
        // With enemies at 1, the later entries come from the same owner as the big report. With 20
        // they are spread over owners 9 to 28, so no single sender stands out by number.
        for (int i = 0; i < InboxRoom.OfTab; i++)
            Leave(source, i % enemies, loss, 7);
        // The first entry must still tell of 900 fallen, so one of the small ones has made room.
        Assert.Equal((InboxRoom.OfTab, "900"), (player.notifications.Count, player.notifications[0][Fallen]));

        void Leave(NotificationSource what, int enemy, string lost, int count) =>
            Inbox.Leave(player, NotificationType.March, what, new Report()
                .Add(NotificationWords.OwnerUid, 9 + enemy)
                .Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid)
                .Add(NotificationWords.Outcome, (int)CombatOutcome.VictoryPower)
                .Add(lost, count));
    });

    /// <summary>Else nothing new would stay in the inbox after a great war.</summary>
    [Fact]
    public void Reports_that_were_read_make_room_by_their_age_however_many_have_fallen() => Visit(Mira, player =>
    {
        // The first OfTab reports tell of 900 fallen and are read, the second half tell of 7 and
        // are not. If losses counted for read reports too, the small new ones would be pushed out.
        for (int i = 0; i < 2 * InboxRoom.OfTab; i++)
        {
            Inbox.Leave(player, NotificationType.March, NotificationSource.Attacked, new Report()
                .Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid)
                .Add(Fallen, i < InboxRoom.OfTab ? 900 : 7));
            // Marked straight after it is left, so that the report is already read when the next
            // one needs room.
            player.notifications[^1].Read = i < InboxRoom.OfTab;
        }

        Assert.All(player.notifications, one => Assert.Equal("7", one[Fallen]));
    });

    [Fact]
    public void Single_men_who_attack_an_ally_push_out_no_report_of_the_army_that_fell_there() => Visit(Mira, player =>
    {
        // The invitation is of another type but takes room from the same OfTab entries: the count
        // below includes it.
        Inbox.Leave(player, NotificationType.Social, NotificationSource.Invite, new Report().Add(NotificationWords.PlayerUid, 7));
        Leave(900);
        // Alternates between nobody and one man fallen, so neither kind of small report may
        // displace the 900 or the invitation.
        for (int i = 0; i < 3 * InboxRoom.OfTab; i++)
            Leave(i % 2);
        Assert.Equal((InboxRoom.OfTab, NotificationSource.Invite, "900"), (player.notifications.Count,
            player.notifications[0].GetSource(), player.notifications[1]["dead_unit_tier_1_light_infantry"]));

        void Leave(int fallen) => Inbox.Leave(player, NotificationType.Misc, NotificationSource.StationedUnitsDead, new Report()
            .Add(NotificationWords.PlayerUid, 9)
            .Add("dead_unit_tier_1_light_infantry", fallen));
    });

    /// <summary>Whoever starts the game is warned by these entries.</summary>
    /// <param name="way">How many seconds the single men would take. From far away they can turn back at once.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3600)]
    public void Single_men_push_out_no_news_of_an_army_on_its_way(int way) => Visit(Mira, player =>
    {
        // The announcement of the army is the oldest entry, followed by twice as many small ones
        // as the tab holds.
        Leave(troops: 20_000, seconds: 3600);
        for (int i = 0; i < 2 * InboxRoom.OfTab; i++)
            Leave(troops: 1, seconds: way);
        // Values in a report are read back as text, hence "20000" for the number 20_000.
        Assert.Equal((InboxRoom.OfTab, "20000"),
            (player.notifications.Count, player.notifications[0][NotificationWords.EstimateTotalUnits]));

        void Leave(int troops, int seconds) => Inbox.Leave(player, NotificationType.March, NotificationSource.IncomingMarch, new Report()
            .Add(NotificationWords.OwnerUid, 9)
            .Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid)
            .Add(NotificationWords.EstimateTotalUnits, troops)
            .Add(NotificationWords.SecondsToArrival, seconds));
    });

    /// <summary>Nobody knows then how many come, or when, but single men have been there soon.</summary>
    [Fact]
    public void Single_men_push_out_no_news_of_an_army_on_its_way_to_a_city_without_a_radar() => Visit(Mira, player =>
    {
        // March 0 is announced and never followed by a report, so it may still be on its way.
        Leave(NotificationSource.IncomingMarch, march: 0);
        // Leaves 2 * (OfTab - 1) entries besides march 0, so OfTab - 1 have to go. That is just
        // the number of announcements whose march has a later report under the same id.
        for (int march = 1; march < InboxRoom.OfTab; march++)
        {
            Leave(NotificationSource.IncomingMarch, march);
            Leave(NotificationSource.Attacked, march);
        }

        Assert.Equal((InboxRoom.OfTab, "0"), (player.notifications.Count, player.notifications[0]["id"]));

        // The report holds no estimate of troops and no time of arrival, so the id is what links
        // an announcement to the attack that followed.
        void Leave(NotificationSource what, int march) => Inbox.Leave(player, NotificationType.March, what, new Report()
            .Add(NotificationWords.Id, march)
            .Add(NotificationWords.OwnerUid, 9)
            .Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid));
    });

    /// <summary>An enemy could send an army and call it back, over and over, until nobody hears of the one that comes.</summary>
    [Fact]
    public void Armies_that_have_turned_around_push_out_no_news_of_the_one_that_comes() => Visit(Mira, player =>
    {
        // Fills the tab with reports of fallen men before any announcement arrives, so the later
        // entries must compete with them for room.
        for (int i = 0; i < InboxRoom.OfTab; i++)
            Leave(NotificationSource.Attacked, march: i, Fallen, 7);
        // Twenty announcements of 20000 men, each followed by a recall with the same id. They look
        // bigger than the real army of 9000 below, so size alone must not decide.
        for (int march = 1000; march < 1020; march++)
        {
            Leave(NotificationSource.IncomingMarch, march, NotificationWords.EstimateTotalUnits, 20_000);
            Leave(NotificationSource.Recall, march, "none", 0);
        }

        // An attack report with id 1 is already there from the first loop. It is older than this
        // announcement and must not count as its outcome.
        Leave(NotificationSource.IncomingMarch, march: 1, NotificationWords.EstimateTotalUnits, 9000);
        // One more entry after the announcement, so that the announcement has to hold its place
        // without being the newest.
        Leave(NotificationSource.Scouted, march: 2, "none", 0);

        Assert.Equal(NotificationSource.Scouted, player.notifications[^1].GetSource());
        Assert.Equal("9000", player.notifications[^2][NotificationWords.EstimateTotalUnits]);
        // Whoever starts the game is warned of marches that nothing else tells of.
        Assert.All(player.notifications.Where(one => one[NotificationWords.EstimateTotalUnits] == "20000"), one => Assert.Contains(
            player.notifications, other => other.GetSource() == NotificationSource.Recall && other["id"] == one["id"]));

        // Each entry gets the same intent and 3600 seconds to arrival, so the source, the march id
        // and the one added number are what tell them apart.
        void Leave(NotificationSource what, int march, string key, int value) =>
            Inbox.Leave(player, NotificationType.March, what, new Report()
                .Add(NotificationWords.Id, march)
                .Add(NotificationWords.OwnerUid, 9)
                .Add(NotificationWords.Intent, (int)MarchIntent.AttackPlayerRaid)
                .Add(NotificationWords.SecondsToArrival, 3600)
                .Add(key, value));
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_taken_back_leaves_no_entry_and_no_letter(bool isWholeChange)
    {
        // The state that has to outlast the refusals: one notification and one letter that says
        // "Hello".
        Visit(Mira, Hear);
        // Refused before and after the main step. The second run would show whether the rollback
        // in between left something behind in what the server holds in memory.
        ReplaceAndRefuse();

        // Either the refusal leaves Server.Change and the whole change is undone, or Attempt
        // undoes its own part while the change around it completes.
        if (isWholeChange)
            Assert.Throws<RefusedException>(() => Server.Change(TellAndRefuse));
        else
            Server.Change(store => Assert.Throws<RefusedException>(() => store.Attempt(() => TellAndRefuse(store))));
        ReplaceAndRefuse();

        Visit(Mira, player =>
        {
            Assert.Single(player.notifications);
            Assert.Equal("Hello", player.conversations.Single().messages.Single().Content);
        });

        // Clears the letters, hears the news again and rewrites the letter before refusing, so
        // that removed, added and edited things must all be put back.
        void ReplaceAndRefuse() => Assert.Throws<RefusedException>(() => Visit(Mira, player =>
        {
            player.conversations.Clear();
            Hear(player);
            player.conversations.Single().messages.Single().Content = "Goodbye";
            Refuse(player);
        }));

        // The first visit succeeds and only the second refuses. What the first has already done
        // within the same store change must be undone as well.
        ServerReply TellAndRefuse(StoreChange store)
        {
            Server.World.Visit(store, Mira, Hear);
            return Server.World.Visit(store, Mira, Refuse);
        }

        // Declares a ServerReply although it always throws, so that it can be passed as the action
        // of a visit that answers.
        static ServerReply Refuse(Player player) => throw new RefusedException(Error.SecurityLimit, "What was to follow cannot be done.");

        static void Hear(Player player)
        {
            Tell(player, 1);
            Conversations.Add(
                player, new JsonData { [WireWords.Uid] = 2 }, new Message("message", "message") { Sender = 2, Content = "Hello" });
        }
    }

    [Fact]
    public async Task A_reward_is_collected_once_also_across_a_restart()
    {
        const string Gift = """
            { "subtype": "misc", "id": 1, "sent_ts": 1, "read": false,
              "reward": { "currencies": [{ "subtype": "currency1", "quantity": 5 }] } }
            """;
        // The entry is added directly and not through Inbox, so that it can carry a reward and a
        // known id.
        Visit(Mira, player => player.notifications.Add(Notification.ParseNotification(JsonData.Parse(Gift))));
        await RestartAsync();
        // The task is given only the id of the entry, so it has to run within a visit to Mira.
        // Nothing else is collected in between, so the false result after the next restart comes
        // from what was stored here.
        Visit(Mira, _ => Assert.True(new CollectNotificationRewardTask(1, purchaseSubtype: null).Simulate()));
        await RestartAsync();
        Visit(Mira, _ => Assert.False(new CollectNotificationRewardTask(1, purchaseSubtype: null).Simulate()));
    }

    [Fact]
    public async Task Entries_that_an_older_game_has_kept_inside_the_document_stay()
    {
        Visit(Mira, player => Tell(player, 3));
        // This document still includes the notifications. Writing it back whole puts them inside
        // the stored document.
        JsonData before = Server.GetPlayer(Mira);
        Server.Change(store => store.Documents.Write(WireWords.Player, Mira, before));
        // The server has to let go of the data folder before OlderStore changes it, and
        // InitializeAsync then starts on the same folder.
        await Server.DisposeAsync();
        OlderStore.Put(DataFolder, unknown: "notifications");

        await InitializeAsync();

        // The three entries must have moved to the store of notifications, while the player's
        // document as a whole still reads the same as before.
        Assert.Equal(3, Server.Change(store => store.Notifications.Read(WireWords.Player, Mira).Count));
        Assert.Equal(before.ToJson(), Server.GetPlayer(Mira).ToJson());
    }

    [Fact]
    public void What_a_snapshot_holds_is_told_no_more_and_what_follows_in_the_same_second_is_younger()
    {
        Server.Change(store => store.Players.Enter("mira", "test"));
        Server.Change(store => TellClient(store, 3));
        // Three events wait until the snapshot is taken. It contains their entries, so sending the
        // events later would tell the client twice.
        long loaded = Server.Change(store =>
        {
            Assert.Equal(3, store.Events.Waiting(Mira).Count);
            Assert.Equal(3, Server.World.TakeSnapshot(store, Mira)["notifications"]!.Count);
            return store.Now;
        });
        // The test does not move the clock, yet this entry must be dated one second after the
        // snapshot, or a client could not tell which is younger.
        Server.Change(store => TellClient(store, 1));

        StoredEvent news = Assert.Single(Server.Change(store => store.Events.Waiting(Mira)));
        JsonData entry = news.Data["notification"]!;
        // If the snapshot was taken at second 100, the fourth entry and its event both carry 101.
        Assert.Equal((4, loaded + 1, loaded + 1), ((int)entry["id"], (long)entry["sent_ts"], news.Time));
        // What is sent to the client and what is stored must be the same text, or the two would
        // drift apart until the next load.
        Assert.Equal(entry.ToJson(), Server.Change(store => store.Notifications.Read(WireWords.Player, Mira)).Last().Json);
    }

    /// <summary>
    /// Passes a callback that also queues each entry as an event for Mira, where a plain Tell
    /// leaves it only in the inbox.
    /// </summary>
    private void TellClient(StoreChange store, int count) => Server.World.Visit(store, Mira, player =>
    {
        Tell(player, count, (type, data) => store.Events.Add(Mira, type, data));
    });

    /// <summary>
    /// Leaves the given number of alike entries under the Misc type. Without a callback the data is
    /// handed back unchanged and no event is queued.
    /// </summary>
    private static void Tell(Player player, int count, TellClient? tell = null)
    {
        for (int i = 0; i < count; i++)
            Inbox.Tell(player, NotificationType.Misc, NotificationSource.DroneReady, new Report(), tell ?? ((_, data) => data));
    }
}
