/*
 * Plays outposts through a running game and its server: one of the player's own from founding to
 * demolition, one that harvests, and one of an ally that others may raise. The tests drive
 * windows, marches and tasks on the player's side, then step the game with Until, because the
 * outcome arrives only after the server has answered. Where clicks cannot bring about a situation,
 * Raise, Change and FoundForAlly write straight into the server's store, and the player's side has
 * to catch up. A second game at the same server address, where a test uses it, shows what a
 * neighbour sees.
 */
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Outposts from the engineering bay to their end, with a neighbour who watches.</summary>
public sealed class OutpostTests : PlayedTests
{
    /// <summary>
    /// xUnit makes a new instance and awaits this before each test, so outposts, marches and stock
    /// left by one test do not reach the next.
    /// </summary>
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
    }

    /// <summary>
    /// The neighbour's answer for the tile tells the whole life of the outpost: empty,
    /// "outpost_strategic 1", "outpost_strategic 2" and empty again.
    /// </summary>
    [Fact]
    public void An_outpost_is_founded_raised_and_taken_down_while_a_neighbour_watches()
    {
        ActivityManager.Show(UIController.Window<OutpostEngineeringPanel>(), false);
        game.Run(0.5f);
        Assert.Equal("Outposts: 1 / 3", game.Text("outpostsConstructedLabel"));
        game.Click("placeButton[2]");
        Assert.True(game.IsShown("newOutpostPanel"));
        game.Click("worldMapButton");
        // An active map is not enough: the search for a tile that offers building must succeed
        // too, as the next step takes its result for granted.
        game.Until(() => WorldMapController.Get()?.IsActive == true && FindPlace() != null);

        WorldTarget place = FindPlace()!;
        string tile = $"{place.Position.x} {place.Position.y}";
        other = new SecondGame(game.Server.Address);
        other.Do("map", tile);
        Assert.Equal("", other.Do("outpost", tile));

        WorldActions.Run(WorldActionType.Build, place);
        game.Run(0.5f);
        // Counted before the march leaves, so that the later check proves a single vehicle spent
        // in spite of the two further attempts at founding.
        int vehicles = Player.Inventory.Quantity("mobile_outpost_vehicle");
        game.ClickThrough("useButton");
        game.SendOff();
        game.Until(() => Player.marches.Count > 0 && !ActivityManager.HasActivity());
        // The same order again while the first march is under way. It must end in a notice and not
        // in a second march.
        WorldActions.Run(WorldActionType.Build, place);
        game.Until(() => game.IsShown("NotificationBox"));
        Assert.StartsWith("A march is on its way", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        game.ClickThrough("NotificationBoxButton/button");
        // Nobody buys a vehicle for a place that is taken by then.
        ActivityManager.Show(UIController.Window<OutpostEngineeringPanel>(), false);
        game.ClickThrough("placeButton[2]");
        Assert.Equal(("On the way", false), (game.Text("placeButton[2]/stateText"), game.IsShown("newOutpostPanel")));
        // The panel counted one outpost at the start, so two means that the march has arrived and
        // founded the new one.
        game.Until(() => Player.GetNumOutposts() == 2, frame: 1);
        game.Until(() => game.IsShown("activeOutpostPanel"));
        ActivityManager.Close(false);
        Assert.Equal(vehicles - 1, Player.Inventory.Quantity("mobile_outpost_vehicle"));
        // The neighbour hears of it separately from the player, hence a wait of its own and not an
        // immediate comparison.
        game.Until(() => other.Do("outpost", tile) == "outpost_strategic 1");

        City outpost = Player.GetCity(place.Position.x, place.Position.y)!;
        // Taken before the upgrade and compared after it: the upgrade must not touch the shards.
        long shards = Player.CurrencySet.Quantity(CurrencyType.Shards);
        game.Until(() => !ActivityManager.HasActivity());
        WorldActions.Run(WorldActionType.Outpost, place);
        game.ClickThrough("OutpostEngineeringPanel/upgradeButton", "UpgradeOutpost/upgradeButton");
        game.Until(() => outpost.GetLevel() == 2 && !game.IsShown("UpgradeOutpost"));
        Assert.Equal(shards, Player.CurrencySet.Quantity(CurrencyType.Shards));
        game.Until(() => other.Do("outpost", tile) == "outpost_strategic 2");
        game.AssertInStep();

        game.ClickThrough("OutpostEngineeringPanel/demolishButton", "confirmation", "DemolishOutpostPanel/demolishButton");
        game.Until(() => outpost.IsDemolishing() && !ActivityManager.HasActivity());
        // Lets the full demolition time pass first. The waits that follow leave room for the
        // server to finish and for the news to reach both players.
        game.Wait(outpost.DemolitionDuration);
        game.Until(() => Player.GetNumOutposts() == 1, frame: 1);
        game.Until(() => other.Do("outpost", tile) == "");
        // The outpost is gone before its troops are home, so the marches are awaited before both
        // sides are compared.
        game.Until(() => Player.marches.Count == 0, frame: 1);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task A_harvest_outpost_digs_up_neutronium_that_comes_home()
    {
        City home = Player.GetHome()!;
        // The field taken is the nearest by steps along both axes. With the home at 10,10, a field
        // at 13,11 is 4 away and wins over one at 10,16, which is 6 away.
        long realm = Player.GetRealmUid();
        (int X, int Y) field = game.Server.Change(store => store.Places.OfKinds(realm, ["neutronium"])
            .ConvertAll(place => (place.X, place.Y)).MinBy(tile => Math.Abs(tile.X - home.X) + Math.Abs(tile.Y - home.Y)));
        game.March(MarchIntent.Build, field, units: 100);
        game.Until(() => Player.GetNumOutposts() == 2, frame: 0.5f);
        Structure core = Player.GetCity(field.X, field.Y)!.GetOutpostStructure()!;
        Assert.Equal("outpost_harvest", core.subtype);
        Assert.Equal(["Alpha", "Bravo"], Player.cities.Where(city => city.IsOutpost()).Select(city => city.GetDisplayName()));

        // To the middle of a minute, as each brings something new. The server is started anew meanwhile.
        game.Wait(30);
        // The clock moves five minutes while no server runs, so the yield of that time can only be
        // counted once it is back.
        await game.WithoutServer(() => game.Clock.Advance(TimeSpan.FromMinutes(5)));
        game.Run(1);
        game.AssertInStep();
        // Waits about five minutes and ends at second 30 of a minute, away from the change of
        // minute. At second 20 the wait is 310, and 20 + 310 = 330, which is five minutes and a
        // half.
        game.Wait(330 - (TimerManager.GetServerTimeSeconds() % 60));
        Assert.Equal($"/ {TextUtils.DisplayShortenedValue(Player.GetStorageLimit(core.GetResourceProduction()!.subtype))}",
            game.Text("neutroniumPanel/limitText"));
        // Twenty a minute, and what the player's knowledge adds.
        Assert.InRange(core.CurrencySet.Quantity(CurrencyType.Neutronium), 200, 400);
        // What is collected is measured as a difference, since the player may own neutronium
        // already.
        long before = Player.CurrencySet.Quantity(CurrencyType.Neutronium);
        game.Do(new CollectResourcesTask(core));
        Assert.InRange(Player.CurrencySet.Quantity(CurrencyType.Neutronium) - before, 200, 400);

        game.March(MarchIntent.Transfer, field, units: 10);
        game.Until(() => Player.marches.Count == 0, frame: 1);
        // Takes the latest transfer notice, and fails if there is none, so it also proves that the
        // player was told.
        Assert.Equal("outpost_harvest", Player.notifications.FindLast(one => one["source"] == "interact_transfer")!["subtype"]);
    }

    /// <summary>
    /// Goes through an upgrade that works, one that comes too late, one that cannot be paid for,
    /// and an outpost that is being demolished.
    /// </summary>
    [Fact]
    public void The_outpost_of_an_ally_rises_for_whoever_pays()
    {
        (int x, int y) = FoundForAlly();
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        game.Run(0.5f);
        WorldMapController.Get()!.SnapToTile(x, y);
        var place = new WorldTarget(Player.GetRealmUid(), new RealmVector(x, y), March: null);
        // The target is made from a position alone. Its city is there only once the map knows the
        // tile, and the steps below rely on it.
        game.Until(() => place.City != null);
        WorldActions.Run(WorldActionType.Outpost, place);
        game.Until(() => game.IsShown("ViewOutpost"));
        Assert.Equal("Level 1 / 5", game.Text("ViewOutpost/outpostLevel"));
        // Room for troops grows with the level: 20K at level 1 and 40K at level 2, which shows
        // that the window reloads more than its level label.
        game.Until(() => game.Text("ViewOutpost/troopsStationedValue") == "0 / 20K");

        game.ClickThrough("ViewOutpost/upgradeButton", "UpgradeOutpost/upgradeButton");

        game.Until(() => game.Text("ViewOutpost/outpostLevel") == "Level 2 / 5");
        game.Until(() => place.City!.city.GetLevel() == 2);
        game.Until(() => game.Text("ViewOutpost/troopsStationedValue") == "0 / 40K");

        // Somebody else is faster. The window follows, and an order that has not heard of it costs nothing.
        (Structure known, long owner) = (place.City!.city.GetOutpostStructure()!, place.City!.player.UniqueId);
        // Done on the server behind the player's back. The window then has to offer level 4, while
        // the structure in hand was taken before the change.
        Raise(place.City!, 3);
        game.Until(() => game.Text("UpgradeOutpost/upgradeString") == "Strategic outpost to level 4");
        long money = Player.CurrencySet.GetCurrencies().Sum(one => one.Quantity);
        bool isRefused = false;
        var late = new UpgradeAllyStructureTask(known, owner, ActionLocation.Encampment);
        late.RequestFailedEvent.Add((_, _) => isRefused = true);
        // Execute only says that the order went out. The refusal comes later through
        // RequestFailedEvent, so the flag has to be awaited.
        Assert.True(late.Execute());
        game.Until(() => isRefused);
        Assert.Equal(3, place.City!.city.GetLevel());
        // At least as much and not exactly as much, because income may arrive during the wait.
        Assert.True(Player.CurrencySet.GetCurrencies().Sum(one => one.Quantity) >= money);

        // Shards would pay for what a raid has just taken, and the player has agreed to none.
        string premium = SharedPlayerUtils.GetService<ICostService>()!.GetPremiumCurrencySubtype()!;
        (long own, long shards) = (Player.UniqueId, Player.CurrencySet.Quantity(premium));
        // Empties every currency but the premium one on the server, so that the order could be met
        // only by spending shards.
        game.Server.Change(store => game.Server.World.Visit(store, own, player =>
            player.CurrencySet.GetCurrencies().FindAll(one => one.subtype != premium).ForEach(one => one.SetQuantity(0))));
        // Without this reset the flag from the first refusal would end the next wait at once.
        isRefused = false;
        late = new UpgradeAllyStructureTask(place.City!.city.GetOutpostStructure()!, owner, ActionLocation.Encampment);
        late.RequestFailedEvent.Add((_, _) => isRefused = true);
        Assert.True(late.Execute());
        game.Until(() => isRefused);
        Assert.Equal((3, shards), (place.City!.city.GetLevel(), Player.CurrencySet.Quantity(premium)));

        // Nobody pays for what is being taken down.
        Change(place.City!, one => one.DemolitionCompleteTime = TimerManager.GetServerTimeSeconds() + one.DemolitionDuration);
        // Both ways to pay must vanish, the plain upgrade and the one that buys what is lacking.
        game.Until(() => !game.IsShown("UpgradeOutpost/upgradeButton") && !game.IsShown("UpgradeOutpost/buyAndUpgradeButton"));
        Assert.Empty(game.Notices);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    private void Raise(RealmCity outpost, int level) => Change(outpost, one => one.GetOutpostStructure()!.Level = level);

    /// <summary>
    /// Finds the city by its id in the owner's data on the server. Changing the object handed in
    /// would alter only what the player's side holds.
    /// </summary>
    private void Change(RealmCity outpost, Action<City> change) => game.Server.Change(store => game.Server.World.Visit(
        store, outpost.player.UniqueId, one => change(one.GetCity(outpost.city.GetUniqueId())!)));

    /// <summary>Lets a neighbour of the player's alliance found an outpost, and tells where.</summary>
    private (int X, int Y) FoundForAlly()
    {
        (long alliance, long ally) = (Player.GetAllianceUid(), 0);
        (int X, int Y) tile = default;
        // The ally and the tile are set inside this change and used after it, so it has to be
        // finished before the wait below.
        game.Server.Change(store =>
        {
            ally = AllianceRegister.FindNeighbours(store, alliance).First();
            game.Server.World.Visit(store, ally, one =>
            {
                City home = one.GetHome()!;
                tile = game.Server.World.OpenMap(store).FindFree(one.GetRealmUid(), home.X, home.Y, room: 1)!.Value;
                // The vehicle and the research are given before the march is planned, and the plan
                // is asserted, so a refusal shows here and not as an endless wait.
                one.Inventory.AddItem("mobile_outpost_vehicle", 1, ignoreMax: true);
                one.research.Add(new Research(MoldManager.Get()!.FindMold<ResearchMold>("operationsunlockoutpostdepot1")!) { Level = 1 });
                Assert.True(AlliedMarch.Plan(store, one, AlliedMarch.Muster(one, tile.X, tile.Y, MarchIntent.Build, 50), seconds: 0));
            });
        });
        // A box of radius 0 is the tile itself. The wait ends when the ally owns a place there, so
        // callers get a tile with an outpost that stands.
        game.Until(() => game.Server.Change(store =>
            store.Places.In(Realms.Home, TileBox.Around(tile.X, tile.Y, 0)).Exists(one => one.Owner == ally)), frame: 10);
        return tile;
    }

    /// <summary>A tile near the home where the map offers to build.</summary>
    private static WorldTarget? FindPlace() => TileArea.Box(Player.GetHome()!.X, Player.GetHome()!.Y, 21, 21)
        .Select(tile => new WorldTarget(Player.GetRealmUid(), new RealmVector(tile.x, tile.y), March: null))
        .FirstOrDefault(target =>
            !target.IsBlocked && WorldActionRules.GetActions(target).Contains(WorldActionType.Build) && target.Location == null);
}
