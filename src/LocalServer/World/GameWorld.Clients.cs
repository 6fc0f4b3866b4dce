namespace Solvane.LocalServer.World;

/// <content>What clients read of their players: the whole with which they begin, and later what is offered anew.</content>
public sealed partial class GameWorld
{
    /// <summary>While somebody is here, the world is led so many seconds late at most.</summary>
    private const int LatestWaking = 2;

    /// <summary>When a challenge begins or ends next; 0 while nobody has looked.</summary>
    private long nextChallenge;

    /// <summary>A player's document with what is offered at this hour.</summary>
    /// <param name="store">Keeps it.</param>
    /// <param name="playerUid">Whose it is.</param>
    /// <param name="moment">The second in which they have asked.</param>
    /// <param name="fields">What their client is going to read.</param>
    public JsonData LookUp(StoreChange store, long playerUid, long moment, ICollection<string> fields)
    {
        if (fields.Contains("_battle_passes"))
            design.FollowSeason();
        SettleChallenges(store);
        var later = new List<Action>();
        VisitAsOrdered(store, playerUid, moment, player =>
        {
            // Clients ask for challenges several times a day, however long they run.
            if (fields.Contains("_challenges"))
            {
                Offers.Tell(store, design, player, Offers.MakeForToday(player));
                PayLeftChallenges(store, player, later, isHere: true);
            }

            return RenewOffers(store, player, fields.Contains);
        });
        later.ForEach(visit => visit());
        BringGuestsHome(store);
        return ReadPlayer(store, playerUid, fields.Contains);
    }

    /// <inheritdoc cref="ServedPlayer.NextEnd"/>
    public long FindNextEnd(StoreChange store, long playerUid) => Players.Find(store, playerUid).NextEnd;

    /// <summary>A player's document as it is now, for their client to begin with.</summary>
    public JsonData TakeSnapshot(StoreChange store, long playerUid)
    {
        design.FollowSeason();
        SettleChallenges(store);
        Succession.Settle(this, store, playerUid);
        Raiders.Notice(store, playerUid);
        Campaigns.Expect(store);
        NeighbourGrowth.Expect(store);
        NeighbourSupport.Greet(store, playerUid);
        JsonData[] delivered = [];
        var later = new List<Action>();
        LeadWorld(store);
        // What has happened until now is in the document, so there is nothing to tell.
        VisitAt(store, playerUid, store.Now, player => Greet(store, player, later, out delivered), tell: (_, data) => data);
        later.ForEach(visit => visit());
        BringGuestsHome(store);
        // It leads marches that have turned out to be late, which may be the player's own.
        NeighbourRallies.Greet(this, store, playerUid);
        StoredEvent[] losses = SignIns.FindLosses(store, playerUid);
        store.Players.SnapshotTaken(playerUid, store.Now);
        Array.ForEach(losses, loss => store.Events.Add(playerUid, loss.Type, loss.Data));
        Delivery.Announce(store, playerUid, delivered);
        store.Pushes.KeepSession(playerUid);
        JsonData player = ReadPlayer(store, playerUid);
        NeighbourRequests.Expect(this, store, player.GetAlliance());
        if (player["alliance"] is { } uid && AllianceRegister.Describe(store, (long)uid, isMember: true) is { } alliance)
            player["_alliance"] = AllianceWords.Translate(store, design, alliance, playerUid);
        MissedGifts.Tell(store, playerUid, player["_alliance"]);
        return player;
    }

    /// <summary>
    /// A player goes on with what their client knew. What was due until now has still happened to somebody who was away.
    /// </summary>
    public void Return(StoreChange store, long playerUid)
    {
        LeadWorld(store);
        store.Players.Return(playerUid);
        MissedGifts.Forget(store, playerUid);
        // Whoever was cut off while the game loaded for the first time has nothing yet.
        if (store.Documents.Read(WireWords.Player, playerUid) is not { } player)
            return;
        Raiders.Notice(store, playerUid);
        RealmClosing.TellLate(store, playerUid, player);
        // Neighbours who found nobody here to help them have stopped asking.
        NeighbourRequests.Expect(this, store, player.GetAlliance());
    }

    /// <summary>A player's document with inbox and conversations, as the last visit has left it.</summary>
    /// <param name="store">Keeps them.</param>
    /// <param name="playerUid">Whose document it is.</param>
    /// <param name="isRead">Tells whether these two are needed, by their names there. Both can be long.</param>
    public static JsonData ReadPlayer(StoreChange store, long playerUid, Predicate<string>? isRead = null)
    {
        JsonData player = store.Documents.Read(WireWords.Player, playerUid)!;
        if (isRead?.Invoke("notifications") != false)
            NotificationTable.AddTo(player, store.Notifications.Read(WireWords.Player, playerUid));
        if (isRead?.Invoke("conversations") != false)
            ConversationTable.AddTo(player, store.Conversations.Read(playerUid));
        return player;
    }

    /// <summary>Decides the places in the challenges that are over. Nobody may be visited meanwhile.</summary>
    internal void SettleChallenges(StoreChange store)
    {
        ChallengeReferee referee = CallReferee(store);
        referee.Begin();
        // What marches have won until the end counts.
        LeadWorld(store);
        referee.End();
        BringGuestsHome(store);
        if (!IsUnsettled(store.Now))
            return;
        nextChallenge = referee.FindNext();
        store.WhenUndone(() => nextChallenge = 0);
    }

    /// <summary>Whether a challenge may have begun or ended since places were decided last.</summary>
    internal bool IsUnsettled(long now) => nextChallenge <= now;

    /// <summary>
    /// The same in many small changes, each of which visits one player. With a thousand of them everybody would wait for seconds, and so
    /// others can order something in between. After a pause that would come too late: whoever is away has to take part before anything
    /// goes on in the world.
    /// </summary>
    internal IEnumerable<Action<StoreChange>> SettleChallengesInSteps()
    {
        (bool isBehind, long begin) = (false, 0);
        List<long> waiting = [];
        yield return store =>
        {
            begin = store.Now;
            isBehind = Math.Min(store.Marches.Next()?.Time ?? long.MaxValue, Timetable.FindNext(store)) < begin - LatestWaking;
            if (!isBehind)
                waiting.AddRange(CallReferee(store).FindWaiting());
        };
        // The command that waits for it does it at once.
        if (isBehind)
            yield break;
        foreach (long player in waiting)
            yield return store => SettleAhead(store, player);
        List<ChallengeReferee.PlacesOfPlayer> places = [];
        // What ends only now has yet to be waited for.
        yield return store => places = CallReferee(store).ListPlaces(begin);
        foreach (ChallengeReferee.PlacesOfPlayer one in places)
            yield return store => CallReferee(store).Keep(one);
        yield return SettleChallenges;
    }

    /// <summary>Does to one player what <see cref="SettleChallenges"/> would do before it decides.</summary>
    private void SettleAhead(StoreChange store, long playerUid)
    {
        ChallengeReferee referee = CallReferee(store);
        referee.Begin(playerUid);
        LeadWorld(store);
        referee.End(playerUid);
        BringGuestsHome(store);
    }

    /// <summary>Each player is visited alone: nobody could load the game any more if one of them made it fail for all.</summary>
    private ChallengeReferee CallReferee(StoreChange store) => new(
        store, design.Documents, (player, time, step) => store.TryAlone(() => VisitAt(store, player, time, step)));

    /// <summary>Brings everything up to date that has waited for a player who loads the game.</summary>
    private ServerReply Greet(StoreChange store, Player player, List<Action> later, out JsonData[] delivered)
    {
        // The client asks for texts in its player's language, and has fetched only those of its device's.
        if (PlayerLanguages.Get(store, player.UniqueId) is { } language)
            player.Language = language;
        player.lastSessionEndTs = store.Players.GetLeaveTime(player.UniqueId, store.Now);
        player.LastSessionId++;
        PlayerDevices.Use(store, player);
        Acquaintances.LearnNames(store, player);
        // Nobody would ever let a hero go that was taken for a prison that did not exist any more.
        GivenUp.Add(store, [.. Captivity.ListCaptives(player)]);
        delivered = Delivery.Finish(player);
        CityFinds.Scatter(store, player);
        HelpsTaken.Close(store, player);
        RealmClosing.Expect(store, player);
        LastRanking.Reward(player, store.Now);
        player.Controller!.CalculatePower(PowerChangeSource.Init);
        Offers.Announce(player, Offers.MakeForToday(player));
        ServerReply reply = RenewOffers(store, player, _ => true);
        // Points for the season go to the one that runs now.
        PayLeftChallenges(store, player, later, isHere: false);
        return reply;
    }

    private void PayLeftChallenges(StoreChange store, Player player, List<Action> later, bool isHere) =>
        Spoils.Share(this, store, store.Now, player, ChallengePrizes.GrantLeft(store, player, isHere),
            (ally, step) => later.Add(() => Visit(store, ally, step)));

    private ServerReply RenewOffers(StoreChange store, Player player, Predicate<string> isRead)
    {
        if (isRead("_news"))
            design.News.Renew(player, store.Now, Address);
        if (isRead("missions"))
            MissionBoard.Renew(store, player);
        if (isRead("_challenges"))
            ChallengeBoard.Renew(store, player);
        if (isRead("_battle_passes"))
        {
            Seasons.Renew(player);
            SeasonCalendar.Renew(store, player, design.SeasonStart);
        }

        if (isRead("_supply_shop"))
            SupplyShelf.Renew(player, store.Now);
        return ServerReply.Success();
    }
}
