/*
 * Plays random deeds against a test server and notes where client and server come to different
 * results. Act draws a named deed from Deeds or DeedsAtHome, draws again while the deed has
 * nothing to tell, and compares the troop count before and after. Deeds that need a command build
 * a task and give it to Do, which puts it off, orders it over a link, has it refused or sends it
 * late with somebody else's deed in between. Every choice comes from the one dice, so a draw added
 * or left out changes the whole rest of a game with the same seed. Findings go to Refused, or to
 * game.Troubles when an order over a link fails.
 */
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Does everything with marches, rallies and the alliance in any order and at the worst moments, while others move, vanish, hide, leave and
/// attack. What the player wants often reaches the server when it is no longer so.
/// </summary>
/// <param name="game">Where they play.</param>
/// <param name="dice">Decides what comes next.</param>
/// <param name="staysHome">Whether they do everything in the city instead, where commands come in time.</param>
internal sealed partial class RestlessPlayer(LinklessGame game, Random dice, bool staysHome)
{
    /// <summary>
    /// Tells the player's own cities and unit groups from those of others, on the map, in rallies
    /// and among alliance members.
    /// </summary>
    public const long Uid = 1;

    /// <summary>
    /// The four attacks on players must stay in front, because AttackNeighbour draws from the first
    /// four with dice.Next(4).
    /// </summary>
    private static readonly MarchIntent[] intents =
    [
        MarchIntent.AttackScout, MarchIntent.AttackPlayerRaid, MarchIntent.AttackPlayerDestroy, MarchIntent.AttackPlayerCapture,
        MarchIntent.AttackNpc, MarchIntent.AttackMarch, MarchIntent.Assist, MarchIntent.Delivery, MarchIntent.Gather, MarchIntent.Contest,
        MarchIntent.Transfer, MarchIntent.Build, MarchIntent.Secure, MarchIntent.JoinRally, MarchIntent.Hunt, MarchIntent.Collect,
    ];

    /// <summary>No troops come or go with these.</summary>
    private static readonly string[] moves =
        ["march", "recall", "call a rally", "cancel the rally", "start the rally", "call troops home", "hide", "come out"];

    /// <summary>The server refuses these only when it has already come to what the player wants, or not at all.</summary>
    private static readonly Type[] pointless =
    [
        typeof(AllianceHelpAllTask), typeof(AllianceHelpSingleTask),
        typeof(HeroReleaseTask), typeof(HeroExecuteTask), typeof(PlayerUnblockTask),
        typeof(RecallStationedUnitsTask), typeof(BattlePassRefreshTask),
    ];

    /// <summary>
    /// Looked up at each use and not kept, so that no deed works with a player from before
    /// game.EnterAt.
    /// </summary>
    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    private static IEnumerable<City> Outposts => Player.cities.Where(one => one != Home);

    /// <summary>
    /// Null while the city has no war_room; CountTroops, WaitForEnd, FindGoal and CallRally allow
    /// for that.
    /// </summary>
    private static Structure? Room => Home.GetStructureByBuildingSubtype("war_room");

    /// <summary>Whoever has not settled has nowhere to go.</summary>
    private bool IsAtHome => staysHome || !Player.realmUID.HasUniqueId();

    /// <inheritdoc cref="RestlessGame.IsUnlucky"/>
    public bool IsUnlucky { get; init; }

    /// <summary>Does one thing more.</summary>
    /// <returns>What it was, and what has come of it.</returns>
    public string Act()
    {
        // A deed with nothing to do returns an empty text and another is drawn. Deeds such as
        // "wait" always tell something, so drawing from Deeds comes to an end.
        for (; ;)
        {
            (string name, Func<string> deed) = Pick(IsAtHome || (game.Link != null && dice.Next(2) == 0) ? DeedsAtHome : Deeds)!;
            (long troops, long time) = (CountTroops(), game.Now);
            // The troops and the time were read before this call, because the check below needs
            // both from before the deed.
            if (deed() is not { Length: > 0 } told)
                continue;
            // Troops may only change places here: 200 sent out of 1000 leave 800 in the city and
            // 200 on the march. The count proves something only when no time has passed and nobody
            // else has acted. The latter is read from the text, so " while " must stay the word
            // that Do puts before the deeds of others.
            if (time == game.Now && moves.Contains(name) && !told.Contains(" while ", StringComparison.Ordinal) && CountTroops() != troops)
                Refused.Add($"{name}: {told} has made {CountTroops()} troops out of {troops}");
            return $"{name}: {told}";
        }
    }

    /// <summary>
    /// An entry's chance grows with how often it is listed: "march" stands here four times and is
    /// drawn four times as often as "move to a place". Conditions inside an entry make it rarer
    /// still, since an empty text leads to a new draw. The array is built anew at each read.
    /// </summary>
    private (string, Func<string>)[] Deeds =>
    [
        .. DeedsWithAlliances, .. DeedsWithPlaces, .. Moves, .. Interruptions,
        ("march", March), ("march", March), ("march", March), ("march", March),
        ("attack a neighbour", AttackNeighbour), ("attack a neighbour", AttackNeighbour),
        ("join a rally", () => March(MarchIntent.JoinRally)), ("join a rally", () => March(MarchIntent.JoinRally)),
        ("recall", Recall), ("recall", Recall),
        ("hurry", () => Pick(Player.marches) is { } march
            ? Do(new UseMarchItemTask(Pick(["march_25_percent_boost", "march_50_percent_boost"])!, march.Id, ActionLocation.March))
            : ""),
        ("hurry the own rally", () => Player.GetRallyMarch() is { } march
            ? Do(new UseMarchItemTask(Pick(["rally_25_percent_boost", "rally_50_percent_boost"])!, march.Id, ActionLocation.March))
            : ""),
        ("move to a place", MoveTo),
        ("call a rally", CallRally),
        ("cancel the rally", () => Do(new CancelRallyTask(Room))),
        ("leave the alliance", () => Player.HasAlliance() && dice.Next(3) == 0 ? Do(new AllianceLeaveTask()) : ""),
        ("join an alliance", JoinAlliance), ("join an alliance", JoinAlliance),
        ("help", () => AllianceHelpAllTask.FindOpen(Own, Player).Length > 0 ? Do(new AllianceHelpAllTask()) : ""),
        ("call troops home",
            () => Pick(Player.stationedUnits) is { } away ? Do(new RecallStationedUnitsTask(Home, away.X, away.Y, away.PlayerUid)) : ""),
        ("send guests home",
            () => Garrison.FindOwners(Home).FirstOrDefault() is > 0 and var guest ? Do(new DismissStationedUnitsTask(Home, guest)) : ""),
        ("raise the hero", () => RaiseHero(Premium)),
        ("move", () => dice.Next(12) == 0 ? Do(new UseRandomTeleportTask(Home)) : ""),
        ("shield", () => dice.Next(2) == 0 ? Do(new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory)) : ""),
        ("take an outpost down", () => dice.Next(6) == 0 && Pick(Outposts) is { } outpost ? Do(new DemolishCityTask(outpost)) : ""),
        ("wait", () => Wait(dice.Next(30))), ("wait", () => Wait(dice.Next(600))), ("wait", () => Wait(dice.Next(7200))),
        ("wait until something ends", WaitForEnd), ("wait until something ends", WaitForEnd), ("wait until something ends", WaitForEnd),
        ("others", LetOthers), ("others", LetOthers), ("others", LetOthers),
    ];

    /// <summary>
    /// Adds up each place where the player's troops can be: cities and their structures, own
    /// marches with the player's group in them, troops stationed elsewhere, the war room, and rally
    /// marches of others. The last sum leaves out marches of the player, which the second has
    /// already counted. A new place for troops has to be added here, or Act reports them as lost.
    /// </summary>
    private static long CountTroops() =>
        Player.cities.Sum(one => one.units.GetTotalCount() + one.structures.Sum(structure => structure.units.GetTotalCount()))
        + Player.marches.Sum(one => one.units.GetTotalCount() + (one.GetUnitGroup(Uid)?.GetUnitCount() ?? 0))
        + Player.stationedUnits.Sum(one => one.units.GetTotalCount())
        + (Room?.unitGroups.Where(one => one.Owner == Uid).Sum(one => one.units.GetTotalCount()) ?? 0)
        + (Player.NetworkRalliedUnits?.Where(one => one.Player != Uid).Sum(one => one.GetUnitGroup(Uid)?.GetUnitCount() ?? 0) ?? 0);

    /// <summary>
    /// Without a realm Others gives no deed, and the empty text makes Act draw again.
    /// </summary>
    private string LetOthers() => Others(out string what) is { } deed ? Let(deed, what) : "";

    /// <summary>
    /// Changes the server's store and world directly, with no command from the client.
    /// </summary>
    private string Let(Action<StoreChange, GameWorld> deed, string what)
    {
        game.Do(deed);
        return what;
    }

    /// <summary>Half of the commands come late, and some of them after somebody else's.</summary>
    private string Do(BaseTask task)
    {
        // These exits go from the strongest to the weakest: a task that is put off is not sent
        // now, and one that goes over a link meets none of the lateness, lost answers or deeds of
        // others below.
        if (IsForLater(task))
            return $"{task.GetType().Name} later";
        if (game.Link != null)
            return Order(task);
        // Tasks in pointless are left out, because a refusal without a reason would be one that
        // the server does not give for them.
        if (IsUnlucky && !pointless.Contains(task.GetType()) && dice.Next(2) == 0)
            return BeRefused(task);
        string meanwhile = "";
        // In one of four cases somebody else's deed goes along to DoLate. It stays null when
        // Others has none to offer, and the text then has no " while ".
        Action<StoreChange, GameWorld>? others = dice.Next(4) == 0 ? Others(out meanwhile) : null;
        // One in four draws a delay of 0 to 4 seconds, and since 0 is among them, one command in
        // five is really late. In the city there is no delay, and the second die is not thrown.
        long late = dice.Next(4) == 0 && !IsAtHome ? dice.Next(5) : 0;
        bool isLost = dice.Next(8) == 0;
        // Set before each command, also to 0, so that a loss that was not used up cannot hit a
        // later one.
        game.AnswersToLose = isLost ? 1 : 0;
        Error? answer = game.DoLate(task, late, others);
        // Has to be read after DoLate and before EnterAt: a command handler that is switched off
        // shows that the client has fallen out of step.
        bool isOutOfStep = !((GameManager)GameClient.GetManager()!).GetNetworkHandler().CommandHandler.IsEnabled();
        // In the city commands come in time, so a refusal there is a finding unless others have
        // interfered. A null answer means that the client itself did not allow the task, and that
        // is no finding. Outside, a refusal is only told in the text.
        if (IsAtHome && (isOutOfStep || answer is not (null or Error.None)))
        {
            // More than twenty videos a day are not paid for.
            if (others == null && task is not VideoWatchedTask)
                Refused.Add($"{task.GetType().Name} {answer}");
            // Done for the excused refusals too, so that the next deed starts from a freshly
            // entered game.
            game.EnterAt(game.Now);
        }

        string told = $"{task.GetType().Name} {Describe(answer)}";
        if (isLost)
            told += " lost";
        if (late > 0)
            told += $" after {late} s";
        // Act looks for " while " in this text and then leaves out its count of troops.
        return others == null ? told : $"{told} while {meanwhile}";
    }

    /// <summary>The client takes everything back, or loads the game anew because the server says so.</summary>
    private string BeRefused(BaseTask task)
    {
        Error? answer = game.DoRefused(task);
        // The clock moves on by two seconds before IsInStep is asked.
        game.PassTo(game.Now + 2);
        string told = $"{task.GetType().Name} {Describe(answer)} without a reason";
        if (game.IsInStep)
            return told;
        // Only FatalSyncError tells the client to load anew. If it is out of step after another
        // answer, it has not taken the deed back whole, and that is the finding.
        if (answer != Error.FatalSyncError)
            Refused.Add($"{told}: the game loads anew");
        // Reached only when out of step; without it the next deed would start from a broken state.
        game.EnterAt(game.Now);
        return told;
    }

    /// <summary>Gives an order and goes on before its answer has come.</summary>
    private string Order(BaseTask task)
    {
        string kind = task.GetType().Name;
        // Added before Execute, so that no refusal is missed. The answer may come when this method
        // has long returned, so it is written to Troubles and cannot be part of the returned text.
        task.RequestFailedEvent.Add((request, _) => game.Troubles.Add($"{kind} was refused: {((NetCommandRequest)request!).Error}"));
        // Nobody is so quick that they order something before the next tick.
        TimerManager.Instance()!.OnTick();
        bool isUnlucky = IsUnlucky && !pointless.Contains(task.GetType()) && dice.Next(4) == 0;
        // Has to come before Execute, because the refusal is meant for the command that this task
        // sends.
        if (isUnlucky)
            game.RefuseNext(1);
        if (!task.Execute())
        {
            // The task has sent nothing, so the refusal ordered above is taken back; otherwise it
            // would hit some later command.
            game.RefuseNext(0);
            return $"{kind} not allowed";
        }

        // A third of the orders are followed by no pause, a third by less than 200 ms and a third
        // by less than 900 ms, so the next order often leaves before this one is answered.
        int pause = dice.Next(3) switch { 0 => 0, 1 => dice.Next(200), _ => dice.Next(900) };
        game.Pass(TimeSpan.FromMilliseconds(pause));
        return isUnlucky ? $"{kind} without luck, {pause} ms" : $"{kind}, {pause} ms";
    }

    /// <summary>
    /// The arm for null has to stay first: null also matches "not Error.None", and the cast to int
    /// would then fail.
    /// </summary>
    private static string Describe(Error? answer) => answer switch
    {
        null => "not allowed",
        not Error.None when ErrorUtils.IsDesyncError((int)answer) => $"REFUSED {answer}",
        _ => $"{answer}",
    };

    private string Wait(long seconds)
    {
        game.PassTo(game.Now + seconds);
        return $"{seconds} s";
    }

    private string WaitForEnd()
    {
        // An end must be at least two seconds away, because up to one second is taken off below.
        // At 100, an end at 101 is left out, while one at 102 leads to 101, 102 or 103, so time
        // always moves forward. A missing war room counts as 0 and drops out here.
        List<long> ends = [.. Player.marches.Select(one => one.StageCompleteTime)
            .Append(Room?.RallyStartTime ?? 0).Where(one => one > game.Now + 1)];
        if (ends.Count == 0)
            return "";
        // Lands one second before the earliest end, right on it or one second after, where orders
        // and endings are most likely to cross.
        long end = ends.Min() + dice.Next(-1, 2);
        game.PassTo(end);
        return $"to {end}";
    }

    private string March() => March(Pick(intents));

    /// <summary>
    /// Without a goal the text is empty and Act draws another deed.
    /// </summary>
    private string March(MarchIntent intent) => FindGoal(intent) is { } to ? March(intent, to) : "";

    private string March(MarchIntent intent, (int X, int Y) to)
    {
        var staging = new StagingMarch(Player.GetRealmUid(), new RealmVector(to.X, to.Y), intent, (Player?)null);
        // One march in three starts from any of the cities, the home among them.
        City origin = dice.Next(3) == 0 ? Pick(Player.cities)! : Home;
        staging.SetOrigin(origin);
        // Null when the map at hand shows no city on that tile, as may happen with an old view.
        if (intent == MarchIntent.Assist)
            staging.SetStationCity(Look(to.X, to.Y)?.GetCityAt(to.X, to.Y));
        // A hunt strikes one to four times; the other intents get 0.
        staging.SetChainAttacks(intent == MarchIntent.Hunt ? dice.Next(1, 5) : 0);
        // Load fills the march that the staging has made, and the task below gets only the
        // staging, so the filling has to come first.
        Load(staging.CreateMarch()!, origin);
        // The item is named only if the inventory has one; otherwise the march goes with its plain
        // capacity.
        if (dice.Next(4) == 0 && Pick(["march_25_percent_capacity", "march_50_percent_capacity"]) is { } size
            && Player.Inventory.HasItem(size))
            staging.SetBoostItemSubtype(size);
        return $"{intent} to {to}: {Do(new MarchTask(staging, ActionLocation.March))}";
    }

    /// <summary>Some live nearer than the next one on this part of the map.</summary>
    private string AttackNeighbour()
    {
        (int X, int Y)? city = null;
        (long realm, int x, int y) = (Player.GetRealmUid(), Home.X, Home.Y);
        // Asks the server's store and not the client's map, so the client may never have seen the
        // goal. Distance is the sum of both axes, so 3 across and 4 down count as 7. One of the
        // eight nearest is taken by shuffling them. The cast to a nullable pair makes an empty
        // result null, where it would else be the tile (0, 0).
        game.Do((store, _) => city = store.Places.In(realm, TileBox.Around(x, y, 60)).Where(one => one.IsCity && one.Owner != Uid)
            .OrderBy(one => Math.Abs(one.X - x) + Math.Abs(one.Y - y)).Take(8).OrderBy(_ => dice.Next())
            .Select(one => ((int, int)?)(one.X, one.Y)).FirstOrDefault());
        if (city is not { } goal)
            return "";
        // Brings that part of the map to the client before the march is prepared.
        game.Look(goal.X, goal.Y);
        return March(intents[dice.Next(4)], goal);
    }

    /// <summary>Where a march can do something, most of the time.</summary>
    private (int X, int Y)? FindGoal(MarchIntent intent)
    {
        // The view may be old, so a goal found in it can have moved or gone by now.
        RealmGridData? grid = Look(Home.X, Home.Y);
        List<Player> players = grid?.GetPlayers() ?? [];
        IEnumerable<City> cities = players.Where(one => one.UniqueId != Uid).SelectMany(one => one.cities);
        // Where nothing fits, the helpers give null and the march is dropped. A city without an
        // owner counts as not friendly. With an own rally open, the goal of JoinRally is the home
        // itself. Contest, Build and Secure fall to the last arm, which always has a goal: up to
        // nine tiles away on each axis, whatever stands there.
        return intent switch
        {
            MarchIntent.AttackPlayerRaid or MarchIntent.AttackPlayerDestroy or MarchIntent.AttackPlayerCapture or MarchIntent.AttackScout =>
                Near(cities.Where(one => one.Owner?.IsFriendlyWith(Player) != true)),
            MarchIntent.Assist or MarchIntent.Delivery => FindAlly(),
            MarchIntent.Transfer => Near(Player.cities.Where(one => one != Home || dice.Next(3) == 0)),
            MarchIntent.JoinRally => Room?.RallyStartTime > 0 ? (Home.X, Home.Y) : FindRally(),
            MarchIntent.AttackNpc => NearPlace(grid, one => one.HasUnits()),
            MarchIntent.AttackMarch or MarchIntent.Gather => NearPlace(grid, one => one.IsResourceTile()),
            MarchIntent.Hunt => NearPlace(grid, one => one.IsMonsterTile()),
            MarchIntent.Collect => NearPlace(grid, one => !one.IsResourceTile() && !one.HasUnits() && !one.IsMonsterTile()),
            _ => (Home.X + dice.Next(-9, 10), Home.Y + dice.Next(-9, 10)),
        };
    }

    /// <summary>Gives a march whatever it may take along.</summary>
    private void Load(March march, City origin)
    {
        MarchIntent intent = march.Intent;
        // Takes the first carrier that is free. Without one the march is still sent on, and the
        // task's own checks decide.
        if (Player.marchCarriers.Find(one =>
            SharedCarrierUtils.ValidateCarriersAvailable(Player, [new AssignedCarrier(one)])) is { } carrier)
            march.carriers.Add(new AssignedCarrier(carrier));
        if (SharedMarchUtils.IntentRequiresTroops(intent))
        {
            // Each kind of unit comes along with a chance of one half, with 1 to 399 of it but no
            // more than there are: of 50, at most 50. All kinds may be left out, and the march's
            // capacity is not looked at.
            foreach (Unit unit in origin.GetDeployableUnits().Where(_ => dice.Next(2) == 0))
                march.AdjustUnit(unit.subtype, Math.Min(unit.Quantity, dice.Next(1, 400)));
        }

        // The amount is drawn without a look at what the city owns.
        if (intent == MarchIntent.Delivery)
            march.AdjustCurrency("currency4", dice.Next(1, 2000));
        // A hunt always asks for the hero, other marches in one of four cases, and those four
        // intents never. There may be no hero to send, and the march then has none.
        if (intent == MarchIntent.Hunt || (dice.Next(4) == 0
            && intent is not (MarchIntent.Assist or MarchIntent.Delivery or MarchIntent.AttackScout or MarchIntent.JoinRally)))
            march.Hero = origin.GetDeployableHero();
    }

    /// <summary>
    /// Tried in one of six cases, with a goal up to 20 tiles away on each axis that is not checked
    /// here.
    /// </summary>
    private string MoveTo() => dice.Next(6) > 0 ? "" : Do(new CityTeleportTask(
        "city_teleport", Home.X + dice.Next(-20, 21), Home.Y + dice.Next(-20, 21),
        Player.GetRealmUid(), RealmMold.DefaultRealmMold, validateWorldBlocking: true));

    private (int, int)? FindRally()
    {
        if (!Player.HasAlliance())
            return null;
        // This only asks; game.Settle has to come before the cache is read, so that the answer is
        // in it.
        Player.Controller!.GetRallyCache()!.RequestRallies();
        game.Settle();
        // A rally is joined at the city of the one who called it. Null when there is no rally or
        // its city is not known.
        return Pick(Player.Controller!.GetRallyCache()?.GetRallies() ?? [])?.GetSituationRoom()?.City is { } city ? (city.X, city.Y) : null;
    }

    /// <summary>
    /// Intent and stage are put into the text before the recall is carried out, so they tell how
    /// the march stood until then.
    /// </summary>
    private string Recall() => Pick(Player.marches) is { } march
        ? $"{march.Intent} {march.Stage} {Do(new RecallMarchTask(march, ActionLocation.March))}"
        : "";

    private string CallRally()
    {
        // Needs a war room and a place with units in the known part of the map. A rally that is
        // already running does not stop the attempt.
        if (Room == null || Pick(Look(Home.X, Home.Y)?.GetLocations()?.Where(one => one.HasUnits()) ?? []) is not { } camp)
            return "";
        Carrier? carrier = Player.marchCarriers.Find(
            one => SharedCarrierUtils.ValidateCarriersAvailable(Player, [new AssignedCarrier(one)]));
        return carrier == null ? "" : Do(new CreateRallyTask(
            Room, [new AssignedCarrier(carrier)], new RallyTarget(camp.X, camp.Y, "location", camp.subtype, 0),
            SharedRallyUtils.GetRallyDurations()![0]));
    }

    private string JoinAlliance()
    {
        if (Player.HasAlliance())
            return "";
        List<Alliance> open = [];
        var question = new AllianceRetrieveRecommendedTask();
        question.RecommendRetrieveEvent.Add((_, found) => open.AddRange(found ?? []));
        // The handler above fills the list while this question is answered, so the list is only
        // read afterwards.
        game.Do(question);
        // "none" is not empty, so a search without a result counts as a deed and Act does not draw
        // again.
        return Pick(open) is { } alliance ? Do(new AllianceJoinTask(alliance)) : "none";
    }

    /// <summary>The map around a tile; often as it was a while ago.</summary>
    private RealmGridData? Look(int x, int y)
    {
        RealmVectorStruct part = RealmController.GetGrid(x, y);
        RealmCache realm = RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: false);
        // A known part is used as it is in three of four cases and fetched anew in the fourth; an
        // unknown part is always fetched, without a throw of the dice.
        return realm.GetGridData(part.x, part.y) is { } known && dice.Next(4) > 0 ? known : game.Look(x, y);
    }

    /// <summary>The home of an ally, wherever it is.</summary>
    private (int, int)? FindAlly()
    {
        if (!Player.HasAlliance())
            return null;
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        // The members come with the answer, so they are read only after game.Settle. The player is
        // among them and is left out below.
        alliance.LookupMembers();
        game.Settle();
        if (Pick((alliance.Members.Value ?? []).Where(one => one.UniqueId != Uid))?.GetHome() is not { } home)
            return null;
        // The ally may live far away; this makes sure that the client has some view of the map
        // there.
        Look(home.X, home.Y);
        return (home.X, home.Y);
    }

    /// <summary>
    /// Nothing is drawn from an empty sequence. The result is then the default of the type: null
    /// for objects, but a zero value for enums and numbers, which looks like a real pick.
    /// </summary>
    private T? Pick<T>(IEnumerable<T> all) => all.ToArray() is { Length: > 0 } some ? some[dice.Next(some.Length)] : default;

    /// <summary>
    /// One of the four nearest cities. Distance is the longer of the two axes, so 3 across and 7
    /// down count as 7.
    /// </summary>
    private (int, int)? Near(IEnumerable<City> cities) =>
        Pick(cities.OrderBy(one => Math.Max(Math.Abs(one.X - Home.X), Math.Abs(one.Y - Home.Y))).Take(4)) is { } city
            ? (city.X, city.Y)
            : null;

    /// <summary>
    /// Like Near, but among the five nearest places that are wanted. An unknown part of the map
    /// gives null.
    /// </summary>
    private (int, int)? NearPlace(RealmGridData? grid, Func<Location, bool> isWanted) =>
        Pick((grid?.GetLocations() ?? []).Where(isWanted)
            .OrderBy(one => Math.Max(Math.Abs(one.X - Home.X), Math.Abs(one.Y - Home.Y))).Take(5)) is { } place
            ? (place.X, place.Y) : null;

    /// <summary>Something that others do to the player, to a target of theirs, or to the alliance.</summary>
    private Action<StoreChange, GameWorld>? Others(out string what)
    {
        what = "";
        // Others act on the map of a realm, so whoever has not settled is left alone, and what
        // stays empty.
        if (!Player.realmUID.HasUniqueId())
            return null;
        March? march = Pick(Player.marches);
        City attacked = Pick(Player.cities)!;
        (string name, Action<RestlessOthers> deed) = RestlessOthers.deeds[dice.Next(RestlessOthers.deeds.Length)];
        // The scene is put together now, while the returned deed may run later, in the middle of a
        // command. It so aims at where things stood when the order was given. Without a march the
        // destination is (0, 0).
        var scene = new RestlessOthers.Scene(
            Player.GetRealmUid(),
            Player.GetAllianceUid(),
            (Home.X, Home.Y),
            (attacked.X, attacked.Y),
            (march?.DestinationX ?? 0, march?.DestinationY ?? 0),
            dice.Next(1, 3000));
        what = $"{name} ({scene.Target.X},{scene.Target.Y}) {scene.Size}";
        return (store, world) => deed(new RestlessOthers(store, world, scene));
    }
}
