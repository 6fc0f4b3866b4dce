namespace Solvane.LocalServer.World;

/// <summary>
/// A player as the server has them: the same model under the same rules as in their own client, so that both come to the same numbers.
/// Its time stands still between two visits.
/// </summary>
public sealed partial class ServedPlayer : ServerGame
{
    private const long Minute = 60;

    private readonly TimerManager clock = new(new StoppedClock());
    private readonly CorePlayerEvents events = new();
    private readonly ResourceProducer producer = new();

    /// <summary>The last minute has changed nothing, and the next ones will not either, until something ends or is done.</summary>
    private bool isAtRest;

    private ServedPlayer(GameDesign design)
        : base(design) => (challenges, passes) = (new(design.Writer), new(design.Writer));

    public Player Player { get; private set; } = null!;

    /// <summary>The first second after the last visit in which something ends; <see cref="long.MaxValue"/> when nothing runs.</summary>
    public long NextEnd { get; private set; } = long.MaxValue;

    /// <summary>Whether troops are ready then to whom the player can add others.</summary>
    public bool IsBatchNext { get; private set; }

    /// <summary>The server plays this one, who reads no news.</summary>
    private bool IsServed => Neighbours.IsNeighbour(Player.UniqueId);

    /// <summary>Whom the player has parted with at the last visit. Those on the other side may not know of it.</summary>
    internal IReadOnlyList<Guest> GivenUp { get; private set; } = [];

    /// <summary>The player of a document, in the second in which the document was written.</summary>
    /// <param name="design">The rules' documents.</param>
    /// <param name="document">The player's own document.</param>
    /// <param name="inbox">The entries of their inbox.</param>
    /// <param name="realm">The document of the realm that the player is in; null for a player in none.</param>
    /// <param name="now">Where the clock of a new player begins.</param>
    public static ServedPlayer Read(GameDesign design, JsonData document, List<(long Id, string Json)> inbox, JsonData? realm, long now)
    {
        var served = new ServedPlayer(design);
        served.ReadInbox(inbox, document);
        using ServedGame game = served.Enter();
        served.clock.SetServerTime(document["last_accessed_ts"] is { } time ? (long)time : now);
        served.Player = design.Documents.ParsePlayer<PlayerMold>(document)
            ?? throw new InvalidDataException("A stored player cannot be read.");
        if (realm != null)
            served.EnterRealm((Realm)realm.ParseBaseObject<RealmMold>(design.Documents)!);
        served.Player.cities.ForEach(AddNewQueues);
        AddNewRewards(served.Player);
        // Missions of a kind that the design has given up belong to no board. New ones come every day.
        served.Player.missions.RemoveAll(mission => mission.Category == null);
        served.Player.EarlyInit();
        served.Player.Controller = new CorePlayerController();
        served.SceneInitEvent.Post(served, null);
        game.Settle();
        // Clients sum their power up when they sign in, and count on from there.
        if (served.Player.NetworkPower > 0 && !served.IsServed)
            served.Player.SetPower(served.Player.NetworkPower, PowerChangeSource.Init);
        served.LookAhead();
        return served;
    }

    public override Player? GetPlayer() => Player;

    public override CorePlayerEvents? GetPlayerEvents() => events;

    public override ResourceProducer? GetResourceProducer() => producer;

    /// <summary>Lets everything happen that is due until now, in its order, and then something more.</summary>
    /// <param name="now">The server's second.</param>
    /// <param name="action">What happens to the player.</param>
    /// <param name="tell">Takes the events that the player's client does not know of by itself.</param>
    /// <param name="lookOutside">Sees which of the player's marches are outside at a second.</param>
    /// <param name="moment">The client has done it already in this second, and counts from it; null for what happens now.</param>
    internal T Visit<T>(
        long now, Func<Player, T> action, TellClient tell, Func<long, MarchesOutside> lookOutside, long? moment = null)
    {
        using ServedGame game = Enter();
        // An outpost may be taken down while time passes.
        List<Guest> guests = Guest.Of(Player);
        Growth? growth = IsServed ? null : new Growth(Player);
        while (GetNextMoment(now) is { } next)
            PassTo(next, game, tell, lookOutside);
        PassTo(now, game, tell, lookOutside);
        if (IsServed)
            Neighbours.FillStores(Player, now);
        isAtRest = false;
        T result = moment is { } earlier && earlier < now ? DoAt(earlier, action, game) : action(Player);
        game.Settle();
        Infirmary.Release(Player, tell);
        game.Settle();
        growth?.Tell(tell);
        if (IsServed)
            Neighbours.TreatWounded(Player);
        game.Settle();
        // What others are told of the player.
        (Player.LastAccessedTime, Player.NetworkPower, Player.CoreLevel) = (now, Player.Power, Player.GetHomeLevel());
        Player.PlayerIcon = Player.FindHero()?.Icon ?? Player.PlayerIcon;
        ShowAlliance();
        Player.cities.ForEach(Garrison.Count);
        GivenUp = [.. guests.Except(Guest.Of(Player))];
        LookAhead();
        return result;
    }

    /// <summary>Lets the player have what landmarks do for them after the visit.</summary>
    internal void RenewLandmarks(StoreChange store, TellClient tell)
    {
        if (IsServed)
            return;
        using ServedGame game = Enter();
        LandmarkBonus.Renew(Player, FindCapital(store), tell);
        game.Settle();
        LookAhead();
    }

    /// <summary>Lets go of what the rules have looked at on the map.</summary>
    public void ForgetMap() => Realms.ForgetGrids();

    /// <summary>What is under way outside, with the times at which it goes on.</summary>
    public List<MarchEntry> ListMarches()
    {
        using ServedGame game = Enter();
        return [.. MarchLeader.ListMarches(Player)];
    }

    /// <summary>What the design has begun to produce since the player was here.</summary>
    private static void AddNewQueues(City city)
    {
        foreach (ProductionQueueMold queue in MoldManager.Get()?.FindMold<CityMold>(city.subtype)?.production_queues ?? [])
        {
            if (city.productionQueues.Get(queue.subtype) == null)
                city.productionQueues.Add((ProductionQueue)queue);
        }
    }

    /// <summary>What the store gives to everyone, with the first visit or since the design has it.</summary>
    private static void AddNewRewards(Player player)
    {
        foreach (PurchasableRewardMold reward in MoldManager.Get()?.GetMolds<PurchasableRewardMold>() ?? [])
        {
            if (player.purchasableRewards.Get(reward.subtype) == null)
                player.purchasableRewards.Add((PurchasableReward)reward);
        }
    }

    /// <summary>The rules ask for the realm, and cannot wait until somebody answers.</summary>
    private void EnterRealm(Realm realm)
    {
        Realms.GetRealmCache(realm.UniqueId, autoRequestRealm: false).SetRealm(realm);
        // The player's document has it as it was at the last visit.
        if (Player.NetworkRealm?.UniqueId == realm.UniqueId)
            Player.NetworkRealm = realm;
        if (Player.NetworkHomeRealm?.UniqueId == realm.UniqueId)
            Player.NetworkHomeRealm = realm;
        Player.UpdateCachedRealms();
    }

    private Location? FindCapital(StoreChange store) =>
        Player.NetworkAlliance is { } alliance && SharedWonderUtils.GetCapitalTile() is { } tile
        && store.Places.At(alliance.RealmUid, tile.x, tile.y) is { IsLocation: true } place
            ? (Location?)MoldManager.Get()!.MergeWithMold<LocationMold>(JsonData.Parse(place.Json))
            : null;

    private ServedGame Enter() => new(this, clock, design.Documents);

    /// <summary>Time has passed already. Only what is done now looks back, and begins then.</summary>
    private T DoAt<T>(long moment, Func<Player, T> action, ServedGame game)
    {
        T result = default!;
        clock.At(moment, () =>
        {
            result = action(Player);
            game.Settle();
        });
        clock.EndWhatIsDue(afterTick: game.Settle);
        return result;
    }

    /// <summary>
    /// The next whole minute, or the end of something before it; null when nothing more happens until then.
    /// A new day begins in the second after midnight, before anything that ends later.
    /// </summary>
    private long? GetNextMoment(long until)
    {
        long now = clock.GetTime();
        long minute = now % CommonTimeUtils.SecondsPerDay == 0 ? now + 1 : isAtRest ? long.MaxValue : now - (now % Minute) + Minute;
        return Math.Min(minute, FindNextEnd()) is var next && next <= until ? next : null;
    }

    private void LookAhead()
    {
        NextEnd = FindNextEnd();
        IsBatchNext = Player.GetHome() is { } home && home.productionQueues.Exists(queue => !queue.IsEmpty() && queue.FinishTime == NextEnd
            && (!queue.IsHospital() || home.structures.Exists(bay => bay.IsHospital() && bay.units.Count > 0)));
    }

    private long FindNextEnd() =>
        clock.GetTimers().OfType<GameTimer>().Select(timer => timer.GetCompletionTime())
            .Concat(DemolitionCrew.FindEnds(Player)).Concat(Infirmary.FindEnds(Player))
            .Where(end => end > clock.GetTime()).DefaultIfEmpty(long.MaxValue).Min();

    private void PassTo(long time, ServedGame game, TellClient tell, Func<long, MarchesOutside> lookOutside)
    {
        bool isNewMinute = time % Minute == 0 && time > clock.GetTime();
        bool isAnEnd = FindNextEnd() <= time;
        FinishedWork? work = isAnEnd && !IsServed ? new FinishedWork(Player) : null;
        clock.SetServerTime(time);
        clock.EndWhatIsDue(afterTick: game.Settle);
        if (isNewMinute)
            PassMinute();
        isAtRest &= isNewMinute && !isAnEnd;
        // Clients hear of these when their own minute has passed.
        Infirmary.Release(Player, tell);
        DemolitionCrew.Finish(Player, time, tell, lookOutside);
        work?.Tell(tell);
    }

    private void PassMinute()
    {
        long before = MixWhatGrows();
        producer.GenerateMinute();
        isAtRest = MixWhatGrows() == before && !IsAnythingDamaged();
    }

    // Mending begins by itself, some time after the damage.
    private bool IsAnythingDamaged() => Player.cities.Exists(city => city.Health < city.MaxHealth)
        || Player.NetworkAlliance?.nodes.Exists(node => node.Health < node.MaxHealth) == true;

    /// <summary>Changes with all that minutes change; a plain sum would stay when upkeep takes as much as is produced.</summary>
    private long MixWhatGrows()
    {
        long mix = Player.GetDeployedHero()?.Energy ?? 0;
        AddGoods(Player.CurrencySet);
        foreach (City city in Player.cities)
        {
            foreach (Structure structure in city.structures)
            {
                AddGoods(structure.CurrencySet);
                foreach (Hero hero in structure.heroes)
                    Add(hero.Energy);
            }
        }

        return mix;

        void Add(long number) => mix = unchecked((mix * 1_000_000_007) + number);

        void AddGoods(CurrencySet goods)
        {
            foreach (Currency one in goods.GetCurrencies())
                Add(one.Quantity);
        }
    }
}
