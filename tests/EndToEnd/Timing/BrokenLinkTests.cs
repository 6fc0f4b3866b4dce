/*
 * Plays a sample player's game against a local server while the link between them fails: replies
 * are lost, the link is cut or slow, the server is gone, or the device sleeps. InitializeAsync
 * starts a game for each test, and the tests then give orders as tasks and wait with game.Until
 * for their effects. Faults are set through game.Server.Switches before the order they should hit,
 * and a test waits for RepliesToLose to reach 0 before it goes on. RunTwice bundles these steps
 * for a single order and ends by checking that client and server agree.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Marches and rallies over a link that breaks, and on a server that is started anew.</summary>
public sealed class BrokenLinkTests : PlayedTests
{
    private static Structure Room => Home.GetStructureByBuildingSubtype("war_room")!;

    /// <summary>
    /// Runs before each test, so no test sees the orders of another. The city is entered first, and
    /// only then is the HUD looked up and switched to the world.
    /// </summary>
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        HudStateManager.Get()!.ShowWorld();
    }

    [Fact]
    public void Each_order_is_carried_out_once_though_every_answer_is_lost()
    {
        Location[] fields = [.. game.FindPlaces(one => one.IsResourceTile())];
        March march = game.March(MarchIntent.Gather, (fields[0].X, fields[0].Y), units: 10);
        // Counted once the march is under way, so whatever the march itself changes is already
        // included.
        int boosts = Player.Inventory.Quantity("march_25_percent_boost");
        int recalls = Player.Inventory.Quantity("march_recall");
        long paid = Player.CurrencySet.Quantity("currency8");

        // The order of these four matters: the boost needs a march that is still out, so it
        // precedes the recall, and there must be a rally before one can be cancelled.
        RunTwice(new UseMarchItemTask("march_25_percent_boost", march.Id, ActionLocation.March));
        RunTwice(new RecallMarchTask(march, ActionLocation.March));
        RunTwice(CreateRally());
        RunTwice(new CancelRallyTask(Room));

        // An order carried out again for the repeated request would show here as a count lower by
        // 2 instead of 1.
        Assert.Equal((boosts - 1, recalls - 1),
            (Player.Inventory.Quantity("march_25_percent_boost"), Player.Inventory.Quantity("march_recall")));
        // The start cost is missing exactly once, even though the rally has been cancelled by now.
        Assert.Equal(paid - SharedRallyUtils.GetRallyStartCost(), Player.CurrencySet.Quantity("currency8"));

        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        // The member list is not there at once, so the game runs until it has been loaded.
        game.Until(() => alliance.LookupMembers() != null);
        // Starting from the rank "member" gives one promotion a known result, "veteran".
        Player member = alliance.Members.Value!.First(one => one.AllianceRank?.subtype == "member");
        RunTwice(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Promote, member));
        Assert.Equal("veteran", member.AllianceRank?.subtype);
        // Leaving comes last because the promotion above needs the player in the alliance.
        RunTwice(new AllianceLeaveTask());
    }

    /// <summary>
    /// The player goes on at another device before this one has had all answers. What a game that was left open has ordered by itself,
    /// or what was only read, is nothing that they would miss.
    /// </summary>
    [Theory]
    [InlineData("player", true)]
    [InlineData("game", false)]
    [InlineData("reader", false)]
    [InlineData("viewer", false)]
    [InlineData("nobody", false)]
    public void Whoever_is_sent_away_is_warned_of_their_orders_that_have_no_answer(string orderedBy, bool isWarned)
    {
        // With "nobody" no reply is lost, which shows that being sent away does not bring the
        // warning by itself.
        if (orderedBy != "nobody")
        {
            game.Server.Switches.RepliesToLose = 1;
            if (orderedBy == "player")
                Order();
            else if (orderedBy == "game")
                BaseTask.GiveUnattended(Order);
            else if (orderedBy == "reader")
                new MarkNotificationsReadTask(NotificationCategory.General).Execute();
            else
                Player.SetSeenTime("alliance_log", TimerManager.GetServerTimeSeconds());
            // The kick must wait until the reply is really lost; before that, the order would not
            // yet be in the state under test.
            game.Until(() => game.Server.Switches.RepliesToLose == 0);
        }

        game.Server.Kick();
        game.Until(() => game.Notices.Count == 1);
        Assert.Equal(isWarned, game.Notices[0].Message.Contains(LanguageContext.GetText("last_orders_lost"), StringComparison.Ordinal));

        static void Order() => Assert.True(new BuyItemTask("boost_3m", 1, 0, ActionLocation.ItemStore, ActionType.Buy).Execute());
    }

    /// <summary>The game loads anew by itself, and its player would never know.</summary>
    [Theory]
    [InlineData("asleep")]
    [InlineData("played elsewhere")]
    [InlineData("without a network")]
    [InlineData("without an answer")]
    public void Whoever_comes_back_is_warned_of_an_order_that_has_no_answer(string meanwhile)
    {
        // Kept to recognise the reload later: a game that has loaded anew holds another Player
        // object.
        Player known = Player;
        bool isSilent = meanwhile == "without an answer";
        // Two replies must go missing for "without an answer", the first and that of the repeat.
        // The other cases are interrupted after the first.
        game.Server.Switches.RepliesToLose = isSilent ? 2 : 1;
        Assert.True(new BuyItemTask("boost_3m", 1, 0, ActionLocation.ItemStore, ActionType.Buy).Execute());
        // It is given once more after half a minute, and that is the last time.
        game.Until(() => game.Server.Switches.RepliesToLose == 0, frame: 0.25f);
        if (isSilent)
        {
            game.Until(() => game.Notices.Count > 0, frame: 0.25f);
        }
        else if (meanwhile == "asleep")
        {
            game.Sleep(600);
        }
        else if (meanwhile == "without a network")
        {
            GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.ClientUnableToConnect);
        }
        else
        {
            // Another device begins a session for the same player before the link is cut, so this
            // client comes back to a session that has moved on.
            game.Server.Change(store => store.Players.Begin(known.UniqueId, "laptop", "code"));
            game.CutLink();
            // This waits in real time, not on the game's clock, until the server has noticed that
            // the player is gone.
            Assert.True(SpinWait.SpinUntil(() => !game.Server.World.IsPresent(known.UniqueId), TimeSpan.FromSeconds(20)));
        }

        game.Until(() => Player.GetCurrentPlayer() is { } loaded && loaded != known, frame: 0.25f);
        game.EnterCity();
        string warning = LanguageContext.GetText("last_orders_lost");
        // Two of the cases have no notice at all, and Assert.All passes on an empty list, so for
        // them this wait is what proves the warning.
        game.Until(() => IsTold(warning));
        // The only message says so, too, but closes by itself.
        Assert.All(game.Notices, notice => Assert.EndsWith(warning, notice.Message, StringComparison.Ordinal));
        // Both cases that start with "without" show one notice before the reload; the other two
        // reload without any.
        Assert.Equal(meanwhile.StartsWith("without", StringComparison.Ordinal) ? 1 : 0, game.Notices.Count);
    }

    [Fact]
    public void An_answer_takes_its_time_on_a_slow_link()
    {
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.5));
        DateTimeOffset start = game.Clock.GetUtcNow();
        game.Do(new BuyItemTask("boost_3m", 1, 0, ActionLocation.ItemStore, ActionType.Buy));
        // The way there and back takes 0.3 + 0.5 = 0.8 seconds, which is the lower bound. The
        // rest, up to 1.5, is room for the frames in between.
        Assert.InRange((game.Clock.GetUtcNow() - start).TotalSeconds, 0.8, 1.5);
    }

    [Fact]
    public void A_server_that_does_not_answer_for_seconds_is_noticed_until_it_does()
    {
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(2), down: TimeSpan.FromSeconds(3));
        Assert.True(new BuyItemTask("boost_3m", 1, 0, ActionLocation.ItemStore, ActionType.Buy).Execute());
        // The answer needs 2 + 3 = 5 seconds. The indicator must still be hidden early on, then
        // appear, and vanish again once the answer is in.
        game.Run(2);
        Assert.False(game.IsShown("LagIndicator"));
        game.Until(() => game.IsShown("LagIndicator"));
        game.Until(() => !game.IsShown("LagIndicator"));
    }

    /// <summary>Neither side hears that the network is another one now. The stopwatch, too, has slept.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(60)]
    public void Who_wakes_up_in_another_network_can_go_on_within_seconds(int asleep)
    {
        CoreGameSession session = GameSession.GetCurrentSession()!;
        TcpConnectionStateHandler link = GameManager.Instance.GetNetworkHandler().ConnectionHandler;
        int boosts = Player.Inventory.Quantity("boost_3m");
        // With an hour on the way up, nothing the client sends arrives during the test, yet the
        // link is not closed.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromHours(1), down: TimeSpan.Zero);
        Assert.True(new BuyItemTask("boost_3m", 1, 0, ActionLocation.ItemStore, ActionType.Buy).Execute());
        // 12 takes the first branch and moves just the clock; 60 goes through game.Sleep.
        if (asleep < 30)
            game.Clock.Set(TimeSpan.FromSeconds(asleep));
        else
            game.Sleep(asleep);
        game.Wait(6);
        Assert.NotEqual(TcpConnectionState.Ready, link.GetConnectionState());

        game.Server.Switches.Link = null;
        game.Until(() => link.GetConnectionState() == TcpConnectionState.Ready);
        game.Settle();
        // The same session object means that the client has reconnected without loading anew.
        Assert.Same(session, GameSession.GetCurrentSession());
        // After a restart the count comes from a freshly loaded game, so boosts + 1 shows that the
        // order was neither lost nor doubled.
        game.Restart();
        game.EnterCity();
        Assert.Equal(boosts + 1, Player.Inventory.Quantity("boost_3m"));
    }

    [Fact]
    public void A_payment_is_taken_and_delivered_once_though_every_answer_is_lost()
    {
        Purchase pack = GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("shards_500")!;
        long shards = Player.CurrencySet.Quantity("currency1");
        StorePayment? payment = null;
        var pay = new StorePayTask(pack.Sku, pack.subtype);
        pay.Answered.Add((_, taken) => payment = taken);
        RunTwice(pay);
        IReadOnlyList<StorePayment>? open = null;
        var owned = new StoreOwnedTask();
        owned.Answered.Add((_, found) => open = found);
        game.Run(owned);
        // Exactly one open payment may exist, the one that was answered; a second one from the
        // repeated request would fail here.
        Assert.Equal([payment!], open!);

        RunTwice(new StorePurchaseTask(pack, payment!));
        game.Until(() => Player.CurrencySet.Quantity("currency1") == shards + 500);
        // The wait above ends as soon as the 500 are there. Running on gives a second delivery the
        // chance to show up.
        game.Run(1);
        Assert.Equal(shards + 500, Player.CurrencySet.Quantity("currency1"));
    }

    [Fact]
    public async Task Marches_and_rallies_go_on_while_nobody_can_reach_the_server()
    {
        Location[] fields = [.. game.FindPlaces(one => one.IsResourceTile())];
        game.March(MarchIntent.Gather, (fields[0].X, fields[0].Y), units: 10);
        Location camp = game.FindPlaces(one => one.HasUnits()).First();
        game.March(MarchIntent.AttackScout, (camp.X, camp.Y));
        game.Do(CreateRally());
        game.March(MarchIntent.JoinRally, (Home.X, Home.Y), units: 50);
        game.AssertInStep();

        // Just the clock moves while the server is away, so whatever falls due in these minutes
        // has to be caught up with afterwards.
        await game.WithoutServer(() => game.Clock.Advance(TimeSpan.FromMinutes(2)));
        game.Run(new MarchValidateTask());
        game.AssertInStep();
        await game.WithoutServer(() => game.Clock.Advance(TimeSpan.FromMinutes(20)));
        game.Run(1);
        game.Run(new MarchValidateTask());
        game.AssertInStep();
    }

    [Fact]
    public void Allies_who_found_nobody_to_help_them_ask_again_once_the_player_is_back()
    {
        (long own, long alliance) = (Player.UniqueId, Player.GetAllianceUid());
        game.CutLink();
        // The request below must find the player absent, so the server has to notice the cut
        // first.
        Assert.True(SpinWait.SpinUntil(() => !game.Server.World.IsPresent(own), FrameworkHost.Patience));
        game.Server.Change(store =>
        {
            // Copied into an array first, because Withdraw changes the plans that are being
            // listed.
            long[] asking = [.. store.Plans.WhoPlans(NeighbourRequests.Ask)];
            Array.ForEach(asking, ally => store.Plans.Withdraw(ally, NeighbourRequests.Ask, ""));
            NeighbourRequests.AskForHelp(game.Server.World, store,
                new Plan(1, store.Now, AllianceRegister.FindNeighbours(store, alliance)[0], NeighbourRequests.Ask, ""));
            // With the player away, asking leaves no new plan behind. A plan found later must
            // therefore have come after this point.
            Assert.Empty(store.Plans.WhoPlans(NeighbourRequests.Ask));
            return true;
        });
        game.Until(() => game.Server.Change(store => store.Plans.WhoPlans(NeighbourRequests.Ask).Count > 0));
    }

    private CreateRallyTask CreateRally()
    {
        // First throws when no such place or no available carrier is found, so a test fails here
        // rather than with an unusable rally.
        Location camp = game.FindPlaces(one => one.HasUnits()).First();
        Carrier free = Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one));
        return new(Room, [new AssignedCarrier(free)], new RallyTarget(camp.X, camp.Y, "location", camp.subtype, 0), 300);
    }

    /// <summary>The answer is lost with the link, and the client asks again.</summary>
    private void RunTwice(BaseTask task)
    {
        // Null means no answer yet. The handlers are added before Execute so that no answer can be
        // missed.
        bool? isAgreed = null;
        task.RequestReceivedEvent.Add((_, _) => isAgreed = true);
        task.RequestFailedEvent.Add((_, _) => isAgreed = false);
        game.Server.Switches.RepliesToLose = 1;
        Assert.True(task.Execute(), task.ToString());
        // Short frames end this wait close to the moment the reply is lost, so little game time
        // passes before the cut.
        game.Until(() => game.Server.Switches.RepliesToLose == 0, frame: 0.001f);
        game.CutLink();
        game.Until(() => isAgreed != null);
        // A refusal ends the wait as well, so a repeat that the server turns down fails here.
        Assert.True(isAgreed, task.ToString());
        game.AssertInStep();
    }
}
