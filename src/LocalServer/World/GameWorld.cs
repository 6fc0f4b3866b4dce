namespace Solvane.LocalServer.World;

/// <summary>The players of this server, kept as documents and brought to life while something happens to them.</summary>
public sealed partial class GameWorld(GameDesign design)
{
    private const string Ids = "ids";

    private readonly OrderDelays delays = new();
    private bool isLeading;

    internal GivenUpGuests GivenUp { get; } = new();

    internal PublicProfiles Profiles { get; } = new();

    private PlayersInMemory Players => field ??= new PlayersInMemory(this);

    public GameDesign Design => design;

    /// <summary>Where browsers find the server.</summary>
    public string Address { get; set; } = "";

    /// <summary>What is tried out with the server.</summary>
    public ServerSwitches Switches { get; init; } = new();

    /// <summary>Whether players leave each other alone at that moment.</summary>
    public bool IsCeasefire(long time) => time < Switches.PvpDisabledUntil;

    /// <summary>Whether somebody plays as that player now.</summary>
    public Func<long, bool> IsPresent { get; set; } = _ => false;

    /// <summary>The game of the server itself, around all visits.</summary>
    public UnvisitedGame Unvisited { get; } = new(design);

    /// <summary>Told after each visit when something ends next for a player, who may have to hear of it.</summary>
    public event Action<long, long>? NextEndChanged;

    /// <summary>Told after each visit when the next stage of any march ends, or something else is planned.</summary>
    public event Action<long>? NextStepChanged;

    /// <summary>A number for a city, a structure, a hero or anything on the map.</summary>
    public static long NextId(StoreChange store) => NextIds(store, 1);

    /// <summary>The first of so many numbers in a row.</summary>
    public static long NextIds(StoreChange store, int count)
    {
        long id = store.Documents.Read(Ids, 0) is { } known ? (long)known["next"] : 1;
        store.Documents.Write(Ids, 0, new JsonData { ["next"] = id + count });
        return id;
    }

    /// <summary>
    /// Lets time pass for a player and then does something to them. What it changed is kept unless it is refused.
    /// </summary>
    public ServerReply Visit(StoreChange store, long playerUid, Func<Player, ServerReply> action)
    {
        // Marches of others may be on their way to this player.
        LeadWorld(store);
        return VisitAt(store, playerUid, store.Now, action);
    }

    /// <summary>The same for what is never refused.</summary>
    public void Visit(StoreChange store, long playerUid, Action<Player> step) => Visit(store, playerUid, player =>
    {
        step(player);
        return ServerReply.Success();
    });

    /// <summary>The same, to learn something there.</summary>
    public T Visit<T>(StoreChange store, long playerUid, Func<Player, T> step)
    {
        T learned = default!;
        Visit(store, playerUid, player => { learned = step(player); });
        return learned;
    }

    /// <summary>
    /// Does what a client has done a moment ago, at that moment: then both sides see the same end of it, and the same
    /// day. Nobody looks back for long.
    /// </summary>
    /// <param name="store">Keeps the player.</param>
    /// <param name="playerUid">Who has given the order.</param>
    /// <param name="moment">The second in which they did.</param>
    /// <param name="action">What they want.</param>
    public ServerReply VisitAsOrdered(StoreChange store, long playerUid, long moment, Func<Player, ServerReply> action)
    {
        LeadWorld(store);
        moment = LookBack(store, moment);
        delays.Note(playerUid, store.Now - moment, store.Now);
        (long Alliance, long Challenge, long Points)[] late = [];
        ServerReply answer = VisitAt(store, playerUid, moment, DoThen, moment: moment);
        if (answer.IsSuccess)
            Array.ForEach(late, one => CallReferee(store).AddLate(one.Alliance, one.Challenge, one.Points));
        return answer;

        ServerReply DoThen(Player player)
        {
            ServerReply reply = null!;
            // Others may know already what their alliance has reached in what has ended since.
            (ChallengeContrib Part, long Points)[] over = [.. player.challengeContrib
                .Where(one => one.RequireAlliance && one.EndTime > moment && one.EndTime <= store.Present)
                .Select(one => (one, one.Points))];
            long alliance = player.GetAllianceUid();
            store.At(moment, () => design.AsOrdered(store, playerUid, moment, () => reply = action(player)));
            late = [.. over.Where(one => one.Part.Points > one.Points)
                .Select(one => (alliance, one.Part.Challenge, one.Part.Points - one.Points))];
            return reply;
        }
    }

    /// <summary>
    /// Sends those home who were with another player until one of the two moved, left the alliance or called an end to it.
    /// </summary>
    public void BringGuestsHome(StoreChange store) => GivenUp.SendHome(Happening.Now(this, store));

    /// <summary>Lets time pass for a player.</summary>
    public void PassTime(StoreChange store, long playerUid)
    {
        Visit(store, playerUid, _ => { });
        BringGuestsHome(store);
    }

    /// <summary>
    /// Lets end for a player what is due, but no more: what they have ordered since then may still be on its way. It waits as long as their
    /// orders have needed until now.
    /// </summary>
    public void EndWhatIsDue(StoreChange store, long playerUid)
    {
        LeadWorld(store);
        do
            VisitAt(store, playerUid, Math.Min(FindNextEnd(store, playerUid), GetLatest()), _ => { });
        while (FindNextEnd(store, playerUid) <= GetLatest());
        BringGuestsHome(store);

        long GetLatest() => store.Now - delays.Get(Players.Find(store, playerUid), store.Now);
    }

    /// <summary>
    /// Lets happen what was due before a player gave an order. Their client hears of it ahead of the answer, and so numbers, adds
    /// and removes in the same order.
    /// </summary>
    /// <param name="store">Keeps the player.</param>
    /// <param name="playerUid">Who has given the order.</param>
    /// <param name="moment">The second in which they did.</param>
    public void EndWhatIsEarlier(StoreChange store, long playerUid, long moment)
    {
        LeadWorld(store);
        moment = LookBack(store, moment);
        // A player who comes for the first time has no past.
        if (store.People.FindVersion(playerUid) == null || Players.Find(store, playerUid).NextEnd > moment)
            return;
        VisitAt(store, playerUid, moment, _ => { });
        BringGuestsHome(store);
    }

    /// <summary>
    /// Takes a player's outposts down that were due before a march of theirs goes on, or is met: it may have been called back by that.
    /// </summary>
    internal void TakeDownOutposts(StoreChange store, long playerUid, long time)
    {
        foreach (long end in DemolitionCrew.FindEnds(Players.Find(store, playerUid).Player).Where(end => end <= time).Order().ToArray())
            VisitAt(store, playerUid, end, _ => { });
    }

    /// <summary>Lets everything happen that is due in the world: stages of marches, and what stands in the timetable.</summary>
    public void LeadWorld(StoreChange store)
    {
        // A neighbour's command leads here again. Later plans done inside it would be taken back with its refusal, over and over.
        if (isLeading)
            return;
        isLeading = true;
        try
        {
            // A player who was away finds that everything has happened in its order.
            var marches = new MarchLeader(this, store);
            bool hasPlans = false;
            for (; Timetable.FindNext(store) is var time && time <= store.Now; hasPlans = true)
            {
                marches.LeadTo(time);
                Timetable.CarryOutNext(this, store);
            }

            marches.LeadTo(store.Now);
            if (hasPlans)
                AnnounceNextStep(store);
        }
        finally
        {
            isLeading = false;
        }
    }

    /// <summary>
    /// Sets players aside whose record is damaged. What others have done meanwhile is made up for with those whose record was put right.
    /// </summary>
    internal void SetDamagedAside(StoreChange store)
    {
        store.Documents.PutDamagedAway(AllianceRegister.Kind);
        // What is noted of events would otherwise keep everybody out.
        store.Documents.ForgetDamaged("challenge*");
        foreach (long back in store.Documents.SetDamagedAside())
        {
            store.TryAlone(() => VisitAt(store, back, time: 0, player =>
            {
                Garrison.ForgetReturned(store, player);
                if (!store.Documents.IsPutAway(AllianceRegister.Kind, player.GetAllianceUid()))
                    Departure.Follow(player);
                RealmClosing.Follow(store, player);
            }));
        }
    }

    /// <summary>Does once more what was taken back, and wakes the server in time for the next.</summary>
    internal void CatchUp(StoreChange store)
    {
        LeadWorld(store);
        AnnounceNextStep(store);
    }

    /// <summary>Wakes the server in time for what happens next in the world. Visits do it by themselves.</summary>
    internal void AnnounceNextStep(StoreChange store) =>
        NextStepChanged?.Invoke(Math.Min(store.Marches.Next()?.Time ?? long.MaxValue, Timetable.FindNext(store)));

    /// <summary>
    /// Does something to a player at a second up to which all marches have been led. It may have passed by now; for those who have been
    /// visited since, it happens then, as their minutes must not pass twice.
    /// </summary>
    internal void VisitAt(StoreChange store, long playerUid, long time, Action<Player> step) => VisitAt(store, playerUid, time, player =>
    {
        step(player);
        return ServerReply.Success();
    });

    /// <inheritdoc cref="VisitAt(StoreChange, long, long, Action{Player})"/>
    /// <param name="store">Keeps the player.</param>
    /// <param name="playerUid">Who is visited.</param>
    /// <param name="time">Up to which second time passes for them.</param>
    /// <param name="action">What happens. What it changed is kept unless it is refused.</param>
    /// <param name="tell">Takes what their client does not know by itself; null to send it.</param>
    /// <param name="moment">The second in which their client has done it already; null for what happens now.</param>
    private ServerReply VisitAt(
        StoreChange store, long playerUid, long time, Func<Player, ServerReply> action, TellClient? tell = null, long? moment = null)
    {
        tell ??= (type, data) => store.Events.Add(playerUid, type, data);
        ServedPlayer served = Players.TakeOut(store, playerUid);
        served.MeetAlliance(store);
        time = Math.Max(time, Math.Min(served.Player.LastAccessedTime, store.Present));
        ServerReply reply = null!;
        List<Action> later = [];
        store.Events.At(playerUid, moment ?? time, () =>
        {
            reply = served.Visit(
                time, action, tell, second => new MarchesOutside(new Happening(this, store, second), served.Player, later), moment);
            if (reply.IsSuccess)
                served.RenewLandmarks(store, tell);
        });
        if (!reply.IsSuccess)
            return reply;
        Keep(store, playerUid, served);
        later.ForEach(static visitOthers => visitOthers());
        return reply;
    }

    /// <summary>Stores a player as the visit has left them, and lets others see it.</summary>
    private void Keep(StoreChange store, long playerUid, ServedPlayer served)
    {
        JsonData document = Players.Keep(store, playerUid, served);
        var news = new RealmNews(store, design);
        new CityRegister(store, design, news).Follow(playerUid, document);
        new MarchRegister(store, news).Follow(playerUid, document, served.ListMarches());
        GivenUp.Add(store, [.. served.GivenUp.Select(one => one.Owner == playerUid ? Garrison.Remember(OpenMap(store), one) : one)]);
        // Who lives around a march's target takes much more room than the player. The next visit looks there anew.
        served.ForgetMap();
        NextEndChanged?.Invoke(playerUid, Math.Min(served.NextEnd, long.MaxValue - BaseTask.LongestWay) + delays.Get(served, store.Now));
        AnnounceNextStep(store);
    }

    private static long LookBack(StoreChange store, long moment) => Math.Clamp(moment, store.Now - BaseTask.LongestWay, store.Now);
}
