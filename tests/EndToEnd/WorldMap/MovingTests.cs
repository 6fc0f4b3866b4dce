/*
 * Moves a city through the running game's own windows and checks what the player then sees, owns
 * and has paid. The moves are a teleport within a region, a relocation to another one and the
 * transfer that follows when a region closes. A test orders the move by button, task or server
 * change, then polls with game.Until until the position or region has changed and Home.Teleporting
 * is false, and only then compares shards and items. ReplyDelay and Link on the server's switches
 * hold answers back, so that a test can act between an order and its result. Find supplies the
 * target tiles and needs an active world map.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>A city that moves, by the windows that a player uses for it.</summary>
public sealed class MovingTests : PlayedTests
{
    /// <summary>
    /// Confirms a question box. Boxes that only report something are closed by the path without the
    /// index, NotificationBoxButton/button.
    /// </summary>
    private const string Ok = "NotificationBoxButton[2]/button";
    /// <summary>
    /// One test visits exactly this player, while the closure test takes an ally whose id is this
    /// or higher.
    /// </summary>
    private const long Neighbour = 1_000_000;

    /// <summary>
    /// Leaves the map opening, which Find waits for. Tests that need the city instead restart the
    /// game and enter it.
    /// </summary>
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        HudStateManager.Get()!.ShowWorld();
    }

    /// <summary>
    /// Four moves share one game: a teleport from the inventory, a random move, two purchases that
    /// are refused, and one that succeeds. The shard count taken before the refusals serves to the
    /// end, so a charge for either of them would show in the last sum.
    /// </summary>
    [Fact]
    public void A_city_moves_to_a_tile_that_the_player_chooses_and_to_one_that_chance_does()
    {
        WorldTarget place = Find(WorldActionType.Teleport, Player.GetRealmUid());
        WorldActions.Run(WorldActionType.Teleport, place);
        game.ClickThrough("useButton");
        Assert.False(game.IsShown("TeleportPanel"));
        game.ClickThrough(Ok);
        // Position and flag are polled together, since the move counts as done only when the home
        // is at the tile and no longer teleporting.
        game.Until(() => (Home.X, Home.Y) == (place.Position.x, place.Position.y) && !Home.Teleporting);
        Assert.Equal(4, Player.Inventory.Quantity("city_teleport"));
        Assert.False(ActivityManager.HasActivity());

        // Without a teleport, the same window buys one, for the tile that was agreed to and not for one that is looked at meanwhile.
        game.Do(new UseRandomTeleportTask(Home));
        // Here place is still the tile of the first move, so any other position proves that the
        // random move has happened.
        game.Until(() => (Home.X, Home.Y) != (place.Position.x, place.Position.y) && !Home.Teleporting);
        // An empty stock makes the window offer shardBuyButton in place of useButton.
        game.Prepare(player => player.Inventory.TakeAllItems("city_teleport"));
        HudStateManager.Get()!.ShowWorld();
        long shards = Player.CurrencySet.Quantity(CurrencyType.Shards);
        WorldTarget taken = Find(WorldActionType.Teleport, Player.GetRealmUid());
        WorldActions.Run(WorldActionType.Teleport, taken);
        // The neighbour settles on the tile after the window has opened for it, so the purchase is
        // confirmed for a tile that was free only when it was chosen.
        game.Visit(Neighbour, one => (one.GetHome()!.X, one.GetHome()!.Y) = (taken.Position.x, taken.Position.y));
        // The game has to know of the new city before the purchase goes on.
        game.Until(() => taken.City != null);
        game.ClickThrough("shardBuyButton", Ok);
        game.Until(() => game.IsShown("NotificationBox"));
        Assert.StartsWith("Something blocks this tile", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        Assert.Equal(shards, Player.CurrencySet.Quantity(CurrencyType.Shards));
        game.ClickThrough("NotificationBoxButton/button");

        // Nor for one that the home does not need any more: it has fallen, or moved otherwise, while the question stood.
        WorldActions.Run(WorldActionType.Teleport, Find(WorldActionType.Teleport, Player.GetRealmUid()));
        // Only the first button is pressed, which leaves the question open while the random move
        // makes it out of date. The Ok below then answers the old question.
        game.ClickThrough("shardBuyButton");
        game.Do(new UseRandomTeleportTask(Home));
        game.ClickThrough(Ok);
        game.Until(() => game.IsShown("NotificationBox"));
        Assert.StartsWith("Your city has moved", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        Assert.Equal(shards, Player.CurrencySet.Quantity(CurrencyType.Shards));
        game.ClickThrough("NotificationBoxButton/button");

        place = Find(WorldActionType.Teleport, Player.GetRealmUid());
        WorldActions.Run(WorldActionType.Teleport, place);
        // The second of delay keeps the order unanswered while the window is opened for another
        // tile. Only 0.2 seconds run before the check, so the window seen there has not been
        // closed by the reply.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(1);
        game.ClickThrough("shardBuyButton", Ok);
        // One tile further on both axes: if (50, 60) was agreed to, (51, 61) is looked at, and the
        // home must still arrive at (50, 60).
        WorldActions.Open(WorldActionType.Teleport, place with { Position = new RealmVector(place.Position.x + 1, place.Position.y + 1) });
        game.Run(0.2f);
        Assert.True(game.IsShown("TeleportPanel"));
        game.Server.Switches.ReplyDelay = TimeSpan.Zero;
        game.Until(() => (Home.X, Home.Y) == (place.Position.x, place.Position.y) && !Home.Teleporting);
        // One purchase costs 1500 shards, and the teleport it buys is used up at once, which
        // leaves none in the inventory.
        Assert.Equal((shards - 1500, 0), (Player.CurrencySet.Quantity(CurrencyType.Shards), Player.Inventory.Quantity("city_teleport")));
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Another_move_waits_for_the_first_one_and_costs_no_second_teleport()
    {
        WorldTarget first = Find(WorldActionType.Teleport, Player.GetRealmUid());
        WorldTarget second = Find(WorldActionType.Teleport, Player.GetRealmUid(), except: first);
        // Long enough for the second order to be given while the first has no reply.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(20);
        foreach (WorldTarget place in new[] { first, second })
        {
            WorldActions.Run(WorldActionType.Teleport, place);
            game.ClickThrough("useButton", Ok);
        }

        game.Until(() => game.IsShown("NotificationBox"));
        Assert.StartsWith("Your last order is still on its way", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        // A random move is held back by the same pending order, and the task reports this by
        // returning false.
        Assert.False(new UseRandomTeleportTask(Home).ExecuteOnce());

        game.Server.Switches.ReplyDelay = TimeSpan.Zero;
        game.Until(() => (Home.X, Home.Y) == (first.Position.x, first.Position.y) && !Home.Teleporting);
        game.AssertInStep();
        // The same count as after a single move in the test above, so the refused order has used
        // no teleport.
        Assert.Equal(4, Player.Inventory.Quantity("city_teleport"));
    }

    /// <summary>
    /// With true, the player goes back to their own map while the answer is still on its way. Both
    /// cases must end in the new region.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_city_moves_to_another_region_where_it_is_welcomed(bool hasTurnedBack)
    {
        game.Until(() => WorldMapController.Get()?.IsActive == true && Player.NetworkRealm != null);
        // Single throws unless exactly one region is open to the player, so the target is never
        // ambiguous.
        long region = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        bool isThere = false;
        var visit = new ViewRegionAction(region);
        // Subscribed before ShowRegion, so that a completion raised at once is not missed.
        visit.RegionCompleted += () => isThere = true;
        visit.ShowRegion();
        game.Until(() => isThere);

        WorldTarget place = Find(WorldActionType.Relocate, region);
        WorldActions.Run(WorldActionType.Relocate, place);
        game.ClickThrough("firstAgreeButton");
        Assert.Contains("1", game.Text("outpostWarning"));
        game.ClickThrough("secondAgreeButton");
        Assert.Contains("Ostrand", game.Text("relocationInformation"));
        int vehicles = Player.Inventory.Quantity("mobile_outpost_vehicle");
        // Taken before the move, because the late message at the end must carry the channel of the
        // region that was left.
        long formerChat = ChatManager.Get()!.RealmChannel!.UniqueId;
        // Only the way down is slow: the order reaches the server at once, and its answer leaves a
        // second for ShowWorld.
        game.Server.Switches.Link = hasTurnedBack ? new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(1)) : null;
        game.ClickThrough("checkbox", "relocationButton");
        if (hasTurnedBack)
            HudStateManager.Get()!.ShowWorld();
        game.Until(() => Player.GetRealmUid() == region && !Home.Teleporting);
        game.Server.Switches.Link = null;
        // The outpost does not move along but is packed up: one outpost becomes none, and the
        // vehicles grow by one.
        Assert.Equal((place.Position.x, place.Position.y, 0, vehicles + 1),
            (Home.X, Home.Y, Player.GetNumOutposts(), Player.Inventory.Quantity("mobile_outpost_vehicle")));

        game.Until(() => game.IsShown("ReturningMovingPlayer"));
        Assert.Equal("Welcome to Ostrand", game.Text("ReturningMovingPlayer/headerText"));
        game.ClickThrough("collectButton");
        game.Until(() => !ActivityManager.HasActivity());
        Assert.Equal((HudState.WorldMap, region), (HudStateManager.GetHudState(), WorldMapController.Get()!.GetViewingRealm()));
        // What was said in the former region just before is no fault.
        GameSession.GetCurrentSession()!.NetProcessor.ChatEvents.RaiseNow(
            this, new NetworkChatEventArgs((int)formerChat, new ChatMold { id = 1, sender = 7, content = "Farewell" }));
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_lives_in_a_region_that_closes_hears_of_it_and_sees_the_new_one()
    {
        long shards = Player.CurrencySet.Quantity(CurrencyType.Shards);
        // The region is set to close while the game is down, so the player learns of it on
        // entering and not from a live message.
        game.Restart(meanwhile: () => game.Server.Change(store => game.Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(9))));
        game.EnterCity();
        game.Until(() => game.IsShown("RegionClosurePanel"));
        Assert.True(game.IsShown("regionMergePanel"));
        Assert.Contains("January 10, 2030", game.Text("regionClosingTimer"));
        AllianceContainer allies = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        // LookupMembers gives null until the list has arrived, and Members.Value is read only
        // after that.
        game.Until(() => allies.LookupMembers() != null);
        long next = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        // An ally is put at a known tile of the next region, which is where the visit button must
        // later take the camera.
        game.Visit(allies.Members.Value!.Find(one => one.UniqueId >= Neighbour)!.UniqueId, one =>
        {
            one.realmUID.SetUniqueId(next);
            (one.GetHome()!.X, one.GetHome()!.Y) = (140, 160);
        });
        game.ClickThrough("moreInfoButton");
        game.Until(() => game.IsShown("RegionTransferInfoPanel"));
        game.ClickThrough("RegionTransferInfoPanel/visitNewRegionButton");
        game.Until(() => game.IsShown("BlackoutEventRewardPanel"));
        Assert.Equal(HudState.RegionView, HudStateManager.GetHudState());
        Assert.Equal(next, WorldMapController.Get()!.GetViewingRealm());
        game.Until(() => WorldMapController.Get()!.GetCameraTile() == new RealmVectorStruct(140, 160));
        Assert.Equal($"{Player.ShutdownAllianceRank}", game.Text("rankLabel"));
        // The reward is added without a click on its window. Its size is read from the reward
        // itself, so no amount is fixed here.
        Assert.Equal(shards + Player.LastAdminReward!.currencies[0].Quantity, Player.CurrencySet.Quantity(CurrencyType.Shards));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_is_here_as_the_end_of_their_region_is_announced_or_called_off_sees_it_at_once()
    {
        Close(TimeSpan.FromDays(9));
        game.Until(() => game.IsShown("RegionClosurePanel"));
        Assert.Contains("January 10, 2030", game.Text("regionClosingTimer"));
        Assert.True(game.IsShown("regionMergePanel"));
        game.ClickThrough("RegionClosurePanel/closeButton");
        game.Until(() => !ActivityManager.HasActivity());

        // Null calls the closure off.
        Close(left: null);
        game.Until(() => !game.IsShown("regionMergePanel"));
        Assert.False(ActivityManager.HasActivity());

        // The warning has waited behind another window for too long.
        UIController.Show<ItemsPanel>();
        Close(TimeSpan.FromDays(9));
        // The other window keeps the warning from showing, so the realm's own state tells when the
        // news has arrived.
        game.Until(IsClosing);
        Close(left: null);
        game.Until(() => !IsClosing());
        ActivityManager.Close(false);
        // Gives a warning that was still queued the time to appear, now that nothing covers it.
        game.Run(1);
        Assert.False(ActivityManager.HasActivity());
        Assert.Empty(game.Errors);

        void Close(TimeSpan? left) => game.Server.Change(store => game.Server.World.CloseRealm(store, Realms.Home, left));
        bool IsClosing() => RealmCache.Get(Realms.Home)!.Realm!.Shutdown;
    }

    [Fact]
    public void Whoever_does_not_wait_for_another_region_stays_in_the_city()
    {
        game.Restart(meanwhile: () => game.Server.Change(store => game.Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(9))));
        game.EnterCity();
        game.Until(() => game.IsShown("RegionClosurePanel"));
        // The new region takes two seconds to answer, in which the player opens another window.
        // The five seconds run below outlast that, so a late answer has had its chance to pull
        // them away.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(2));
        game.ClickThrough("viewNewRegionButton");
        ActivityManager.Close(false);
        ActivityManager.NewActivity(UIController.Window<ItemsPanel>()!, false);
        game.Run(5);
        Assert.Equal((true, HudState.PlayerBase), (game.IsShown("ItemsPanel"), HudStateManager.GetHudState()));
    }

    /// <summary>
    /// With the link lost, the region closes at once and the game can hear of it only after
    /// reconnecting. Otherwise it closes five seconds later, in front of the player.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_stays_in_a_region_until_it_closes_wakes_up_in_the_next_one(bool isLinkLost)
    {
        long region = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        (long shards, int outposts, int vehicles) = (Player.CurrencySet.Quantity(CurrencyType.Shards),
            Player.GetNumOutposts(), Player.Inventory.Quantity("mobile_outpost_vehicle"));
        if (isLinkLost)
            game.CutLink();
        game.Server.Change(store =>
        {
            game.Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(isLinkLost ? 0 : 5));
            game.Server.World.LeadWorld(store);
        });
        game.Until(() => game.Notices.Count == 1);
        Assert.Equal("Your region has closed", game.Notices[0].Title);
        // Whoever reads slowly misses nothing: the home waits for them.
        game.Run(10);
        game.Answer();
        // The answered notice ends the running scene, so the city has to be entered afresh.
        game.Until(() => GameScene.Get() == null);
        game.EnterCity();
        game.Until(() => Player.GetRealmUid() == region && !Home.Teleporting);
        game.Until(() => game.IsShown("BlackoutEventRewardPanel"));
        shards += Player.LastAdminReward!.currencies[0].Quantity;
        game.ClickThrough("BlackoutEventRewardPanel/closeButton");
        game.Until(() => game.IsShown("ReturningMovingPlayer"));
        Assert.False(game.IsShown("RegionClosurePanel"));
        Assert.Equal("Welcome to Ostrand", game.Text("ReturningMovingPlayer/headerText"));
        game.ClickThrough("ReturningMovingPlayer/collectButton");
        game.Until(() => !ActivityManager.HasActivity());
        // Each outpost comes back as a vehicle: with one outpost and two vehicles before, none and
        // three are expected. Shards grow by the reward, added above, and by the welcome gift.
        Assert.Equal(
            (shards + WelcomeGift.PremiumQuantity, 0, vehicles + outposts),
            (Player.CurrencySet.Quantity(CurrencyType.Shards), Player.GetNumOutposts(),
                Player.Inventory.Quantity("mobile_outpost_vehicle")));
        Assert.True(Player.HasAlliance());
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>Over a slow link the home arrives while the game still loads.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void Whoever_comes_back_after_their_region_has_closed_is_welcomed_in_the_next_one(int secondsAway)
    {
        // Two minutes are left and the clock then jumps twelve hours without the server, so the
        // closing time passes while neither side runs.
        game.Server.Change(store => game.Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromMinutes(2)));
        game.Restart(seconds: 1,
            meanwhile: () => game.WithoutServer(() => game.Clock.Advance(TimeSpan.FromHours(12))).GetAwaiter().GetResult());
        game.Server.Switches.Link = secondsAway == 0 ? null : new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(secondsAway));
        // What the alliance has won there is told first, unless the home is there already.
        List<string> windows = ["BlackoutEventRewardPanel/closeButton", "ReturningMovingPlayer/collectButton"];
        // Takes the two windows in whichever order they come, and each once, since a closed one
        // leaves the list. The link becomes fast again as soon as the first is open.
        while (windows.Count > 0)
        {
            game.Until(() => windows.Exists(game.IsShown));
            game.Server.Switches.Link = null;
            string open = windows.Find(game.IsShown)!;
            game.ClickThrough(open);
            windows.Remove(open);
        }

        game.Until(() => !ActivityManager.HasActivity());
        game.AssertInStep();
        Assert.Empty(game.Notices);
    }

    /// <summary>Only the game in which the home arrives welcomes its player.</summary>
    [Fact]
    public void Whoever_turns_to_another_device_before_the_welcome_hears_there_of_its_gift()
    {
        (long player, long region) = (Player.UniqueId, Player.NetworkRealm!.relocateAllowed.Single().Realm);
        game.Server.Change(store => game.Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromMinutes(2)));
        // Twelve hours in seconds, far beyond the two minutes that the region had left.
        game.Restart(seconds: 12 * 3600);
        game.EnterCity();
        // The home arrives in this game, but its welcome is left unanswered before the player
        // changes devices.
        game.Until(() => Player.GetRealmUid() == region && !Home.Teleporting);

        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        // The second game starts with a player of its own, whose device is then handed over to the
        // first player.
        game.Server.Change(store => store.Players.MoveDevice(stranger, player));
        other.Do("sleep", "1");
        game.Until(() => other.Do("is-told", "Won on your last visit") == "True");
    }

    /// <summary>A tile near the home where the map offers this.</summary>
    private WorldTarget Find(WorldActionType action, long realm, WorldTarget? except = null)
    {
        // Tiles of the asked realm are fetched around the home's coordinates, even when that realm
        // is another region. The search is repeated at each poll, because the tiles and the
        // actions they allow may arrive late, and it takes the first match in box order.
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        game.Fetch(realm, Home.X, Home.Y);
        WorldTarget? found = null;
        game.Until(() => (found = TileArea.Box(Home.X, Home.Y, 15, 15)
            .Select(tile => new WorldTarget(realm, new RealmVector(tile.x, tile.y), March: null))
            .FirstOrDefault(target => target != except && WorldActionRules.GetActions(target).Contains(action))) != null);
        return found!;
    }
}
