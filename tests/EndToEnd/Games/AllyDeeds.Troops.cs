/*
 * Adds the deeds about marches, rallies and goods to the same table, and those that report what
 * this game holds. Deeds that only read go through Look, which lets a moment pass first; deeds
 * that act end in a task that the server must accept. A tile comes as two numbers with a space
 * between, and both ways to call a rally meet in the overload that takes a RallyTarget.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>What allies do with their troops and goods, and what each game holds then.</content>
internal sealed partial class AllyDeeds
{
    /// <summary>
    /// Trade sends this currency and the deed "goods" counts it, so both must name the same one.
    /// </summary>
    private const string Goods = "currency4";

    /// <summary>
    /// A rally is called and called off through this structure, so the home needs one before either
    /// deed.
    /// </summary>
    private static Structure Room => Player.GetHome()!.GetStructureByBuildingSubtype("war_room")!;

    private void AddTroops()
    {
        deeds["state"] = _ => Acting.DescribePlayer().ToJson();
        deeds["live"] = milliseconds => Live(long.Parse(milliseconds));
        // The hand exists only after the first "touch"; without it, and with no errors or notices,
        // the answer is empty.
        deeds["faults"] = _ => string.Join(" | ", game.Errors.Concat(game.Notices.Select(one => one.Message)).Concat(hand?.Faults ?? []));
        deeds["away"] = _ =>
            Look(() => (Player.marches.Count + (Player.NetworkRalliedUnits?.Count ?? 0) + Player.stationedUnits.Count).ToString());
        deeds["marches"] = _ => Look(() => string.Join(", ", Player.marches.Select(one => $"{one.Intent} {one.Stage}")));
        deeds["troops"] = _ => Look(() => CountTroops().ToString());
        deeds["goods"] = _ => Look(() => Player.CurrencySet.Quantity(Goods).ToString());
        deeds["inbox"] = _ => Look(() => string.Join(' ', Player.notifications.Select(one => one["source"])));
        deeds["send"] = words => Send(words.Split(' '));
        deeds["trade"] = tile => Trade(Tile(tile));
        // Takes the last march in the list; with none there, the index throws.
        deeds["recall"] = _ => Run(new RecallMarchTask(Player.marches[^1], ActionLocation.March));
        // Do passes an empty text when no tile is given, which picks the nearest camp; "12 34"
        // picks the city at X 12, Y 34.
        deeds["call"] = tile => tile == "" ? CallRally() : CallRally(Tile(tile));
        deeds["call-off"] = _ => Run(new CancelRallyTask(Room));
    }

    /// <summary>Time passes here until the server's is so late. Returns how late it is then.</summary>
    private string Live(long until)
    {
        // The clock is read anew each round: with 600 ms left a frame of 0.25 s passes, with 100
        // ms left one of 0.1 s. A time already reached passes nothing.
        while (TimerManager.GetServerTimeMilliSeconds() is var now && now < until)
            game.Pass(Math.Clamp((float)TimeSpan.FromMilliseconds(until - now).TotalSeconds, 0.001f, 0.25f));
        return TimerManager.GetServerTimeMilliSeconds().ToString();
    }

    /// <summary>All who fight for the player, wherever they are.</summary>
    private static long CountTroops() =>
        Player.GetHome()!.GetTotalUnitCount()
        + Player.marches.Sum(one => one.units.GetTotalCount())
        + Player.stationedUnits.Sum(one => one.units.GetTotalCount())
        + (Player.NetworkRalliedUnits?.Sum(one => one.GetUnitGroup(Player.UniqueId)?.GetUnitCount() ?? 0) ?? 0);

    /// <summary>
    /// The words are intent, X, Y and units, as in "Gather 12 34 10"; the intent must be spelled as
    /// in the enum.
    /// </summary>
    private string Send(string[] words) => game.March(
        Enum.Parse<MarchIntent>(words[0]), (int.Parse(words[1]), int.Parse(words[2])), units: int.Parse(words[3])).Id.ToString();

    private string Trade((int X, int Y) tile)
    {
        City home = Player.GetHome()!;
        long realm = Player.GetRealmUid();
        game.Fetch(realm, tile.X, tile.Y);
        var staging = new StagingMarch(realm, new RealmVector(tile.X, tile.Y), MarchIntent.Delivery, (Player?)null);
        staging.SetOrigin(home);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one))));
        // The load has to be on the march before the task runs, so Trade builds its own march
        // instead of calling game.March, which takes no goods.
        march.currencies.Add(Currency.Create(Goods, 1000)!);
        return Run(new MarchTask(staging, ActionLocation.March));
    }

    /// <summary>Calls the alliance against the nearest camp, and tells where that is.</summary>
    private string CallRally()
    {
        // FindPlaces sorts by distance from home, so the first is the nearest; it throws when no
        // place there has units.
        Location camp = game.FindPlaces(one => one.HasUnits()).First();
        CallRally(new RallyTarget(camp.X, camp.Y, camp.type, camp.subtype, 0));
        return $"{camp.X} {camp.Y}";
    }

    /// <summary>Calls the alliance against another player's city.</summary>
    private string CallRally((int X, int Y) tile)
    {
        City city = game.Fetch(Player.GetRealmUid(), tile.X, tile.Y).GetCityAt(tile.X, tile.Y)!;
        return CallRally(new RallyTarget(tile.X, tile.Y, city.type, city.Owner!.Name, city.Owner.PlayerIcon));
    }

    private string CallRally(RallyTarget target)
    {
        Carrier carrier = Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one));
        // Of the durations on offer the shortest is taken, so that the rally waits no longer than
        // it must.
        return Run(new CreateRallyTask(Room, [new AssignedCarrier(carrier)], target, SharedRallyUtils.GetRallyDurations()!.Min()));
    }
}
