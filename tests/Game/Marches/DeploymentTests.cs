/*
 * Tests the panel that lists a player's marches, and the windows for boosts, recalls, outposts and
 * troops around it. Send puts a half-finished march straight into the player's list, and Show
 * opens the panel and lets the game run briefly so that labels and bars can be read by name. Where
 * the server matters, a test first triggers the request and then answers it with Reply or Refuse,
 * since the answer belongs to what was sent before.
 */
namespace Solvane.Game.Tests.Marches;

public sealed class DeploymentTests : IDisposable
{
    private const string MarchItem = "march_recall";

    /// <summary>
    /// xUnit creates the class anew for every test case, so each row of a theory starts with a
    /// fresh city, player and server, and Dispose ends that game again.
    /// </summary>
    private readonly MarchRoad road = new();

    private TestGame Game => road.Game;

    public void Dispose() => road.Dispose();

    /// <summary>
    /// With 100 seconds, 50 are over and 50 remain: travel shows the time left, gathering the share
    /// of the 600 in the location, capturing a percentage. With 0 seconds the stage ends at once,
    /// so the texts are empty and the bar is full.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.Gather, MarchStage.Marching, 100, "On the way", "50s")]
    [InlineData(MarchIntent.Gather, MarchStage.Interacting, 100, "Gathering", "300/600")]
    [InlineData(MarchIntent.Contest, MarchStage.Interacting, 100, "Capturing", "50%")]
    [InlineData(MarchIntent.Gather, MarchStage.Returning, 100, "Returning", "50s")]
    [InlineData(MarchIntent.AttackNpc, MarchStage.Interacting, 0, "", "")]
    public void The_list_tells_what_each_march_does(MarchIntent intent, MarchStage stage, int seconds, string work, string progress)
    {
        March march = Send(intent, stage, seconds);
        march.location = Location.Create("farm_1");
        march.location!.CurrencySet.SetCurrency("currency4", 600, default);
        Show();

        Assert.Equal(work, Game.Text("objectiveLabel"));
        Assert.Equal(progress, Game.Text("timerLabel"));
        // The tolerance covers the 0.3 seconds that Show lets pass, which move a bar of 100
        // seconds by 0.003.
        Assert.Equal(seconds == 0 ? 1 : 0.5f, Game.Find("progressBar").Get<Slider>()!.Value, 0.02f);
        Assert.Empty(Game.Errors);
    }

    /// <summary>One piece of neutronium takes the room of 20 pieces of food.</summary>
    [Fact]
    public void Goods_that_take_more_room_are_counted_as_they_come_home()
    {
        March march = Send(MarchIntent.Gather, MarchStage.Interacting, 100);
        march.location = Location.Create("neutronium_meteor_1");
        march.location!.CurrencySet.SetCurrency("currency7", 1_000_000, default);
        // The meteor holds 1,000,000, so the expected total comes from what the troops can carry,
        // divided by the 20 units of room that one piece takes. Half of the stage is over, hence
        // load / 2 in the label.
        long load = march.CalculateLoad() / 20;
        Show();
        Assert.Equal($"{TextUtils.DisplayShortenedValue(load / 2)}/{TextUtils.DisplayShortenedValue(load)}", Game.Text("timerLabel"));
    }

    [Fact]
    public void A_march_that_is_home_leaves_the_list()
    {
        // Send leaves 2 of the 4 seconds to go. Show uses 0.3 of them, so the march is still
        // listed at first, and the wait then runs past its end.
        Send(MarchIntent.Gather, MarchStage.Returning, 4);
        Show();
        Assert.True(Game.IsShown("ComponentPanelDeployment"));
        Assert.Contains("1 / ", Game.Text("activeDeploymentsLabel"), StringComparison.Ordinal);
        Game.Wait(4);
        Assert.False(Game.IsShown("ComponentPanelDeployment"));
        Assert.Contains("0 / ", Game.Text("activeDeploymentsLabel"), StringComparison.Ordinal);
        // The note is checked only after another short run, and by its height as well as by being
        // shown.
        Game.Run(0.1f);
        Assert.True(Game.IsShown("noMarchesNote"));
        Assert.True(Game.Find("noMarchesNote").Transform is UIRect { Rect.Height: > 200 });
    }

    [Fact]
    public void Troops_that_set_out_while_the_player_looks_join_the_list()
    {
        Show();
        Assert.True(Game.IsShown("noMarchesNote"));
        // The panel is already open and is not opened again, so it has to pick up the new march by
        // itself. AddMarch is used here, not the direct insertion that Send does. A returning
        // Assist march reads "Coming home", where a gathering one reads "Returning".
        March sentHome = March.Create(Game.Home(), Game.Player, 110, 120, MarchIntent.Assist);
        sentHome.AdjustUnit(MarchRoad.Best, 100);
        sentHome.Stage = MarchStage.Returning;
        Game.Player.AddMarch(sentHome);
        Game.Run(0.2f);
        Assert.Equal("Coming home", Game.Text("objectiveLabel"));
        Assert.False(Game.IsShown("noMarchesNote"));
    }

    [Fact]
    public void The_hangar_is_offered_until_all_dropships_may_fly()
    {
        Show();
        Assert.True(Game.IsShown("moreCarriersInfo"));
        // The buff is worth exactly the gap between the obtainable and the current maximum: if 5
        // were obtainable and 2 allowed, it would add 3. The open panel must then drop the offer
        // without being reopened.
        int missing = SharedMarchUtils.GetMaxObtainableCarriers(Game.Player) - SharedMarchUtils.GetMarchMaximum(Game.Player);
        Game.Player.BuffManager.AddBuff(Buff.CreateBuff("march_maximum", BuffSourceType.Item, missing, 0, 1000, false), 1);
        Game.Run(0.2f);
        Assert.False(Game.IsShown("moreCarriersInfo"));
    }

    [Theory]
    [InlineData("farm_1", null, "Farmland (110, 120)")]
    [InlineData(null, "Mira", "Mira (110, 120)")]
    [InlineData(null, null, "110, 120")]
    public void A_march_names_its_target_before_the_player_has_seen_the_map(string? place, string? player, string told)
    {
        // Send sets no location on the march, so the label can rely only on the subtype, the name
        // and the coordinates. With neither subtype nor name, the bare coordinates remain.
        March march = Send(MarchIntent.Gather, MarchStage.Marching, 100);
        (march.DestinationSubtype, march.DestinationName) = (place, player);
        Show();
        Assert.Equal(told, Game.Text("destinationLabel"));
    }

    [Fact]
    public void Troops_at_a_silo_tell_which_one_it_is_and_how_much_of_it_is_won()
    {
        // The player's alliance must have the same id as the entry in the reply, or the 2500
        // points would not count as its own.
        Game.Player.allianceUID.SetUniqueId(5);
        SecurableController.Get()!.RequestSecurables();
        Game.Server.Reply("""
            { "result": [{ "subtype": "missile_silo", "uid": 9, "x": 113, "y": 488, "points_required": 10000, "alliance_control": [{ "alliance": 5, "points": 2500 }] }] }
            """);
        // The march gets the coordinates and subtype of the silo in the reply, so that the two can
        // be matched.
        March march = Send(MarchIntent.Secure, MarchStage.Interacting, 100);
        (march.DestinationX, march.DestinationY, march.DestinationSubtype) = (113, 488, "missile_silo");
        Show();
        Assert.Equal("Northwest Silo (113, 488)", Game.Text("destinationLabel"));
        // 2500 of 10000 points give 0.25. Half of the stage time is over, so a bar that followed
        // the clock would stand near 0.5.
        Assert.Equal(0.25f, Game.Find("progressBar").Get<Slider>()!.Value);
    }

    [Fact]
    public void Troops_that_come_home_from_a_rally_do_not_leave_a_city_of_their_own_player()
    {
        Game.Player.Name = "Ash";
        March march = Send(MarchIntent.JoinRally, MarchStage.Returning, 100);
        // Another player's name would stand before the coordinates, as with "Mira (110, 120)". The
        // player's own name must be left out.
        march.DestinationName = Game.Player.Name;
        Show();
        Assert.Equal("110, 120", Game.Text("destinationLabel"));
    }

    [Fact]
    public void A_vehicle_that_has_turned_around_is_no_outpost_on_its_way()
    {
        March march = Send(MarchIntent.Build, MarchStage.Marching, 100);
        Show();
        Game.Click("expandButton");
        Game.Click("infoButton");
        Game.Run(0.5f);
        Assert.True(Game.IsShown("OutpostBuildPanel"));

        // The march turns around while the outpost window is open, so that window has to close by
        // itself. The same button then leads to the troops, and the row is still expanded, so
        // expandButton is not clicked again.
        march.InteractFailed();
        Game.Run(0.5f);
        Assert.False(Game.IsShown("OutpostBuildPanel"));
        Game.Click("infoButton");
        Game.Run(0.5f);
        Assert.True(Game.IsShown("DeploymentTroopInformationPanel"));
    }

    [Fact]
    public void A_march_is_hurried_along_unless_it_is_nearly_there()
    {
        Game.Session.Configure("""{ "game": { "min_march_time": 5 } }""");
        March march = Send(MarchIntent.Gather, MarchStage.Marching, 1000);
        Game.Player.Inventory.AddItem("march_50_percent_boost", 2, ignoreMax: true);
        Show();
        Game.Click("expandButton");
        Game.Click("boostButton");
        Game.Run(0.5f);
        Game.Click("useButton");
        Assert.Contains("item_subtype=march_50_percent_boost", Game.Server.Sent[^1], StringComparison.Ordinal);
        long now = Game.Session.Now;
        // The times are built from the session's clock, so exactly 6 seconds remain of a stage
        // that began 10 seconds ago.
        Game.Server.Reply($$"""{ "march": { "stage_start_ts": {{now - 10}}, "stage_complete_ts": {{now + 6}} } }""");
        Game.Run(0.2f);
        Assert.Equal(6, march.GetStageTimeRemaining());

        // With 6 seconds left and a minimum of 5, a second boost is turned down before anything is
        // sent: the count of requests stays the same and one of the two items is left.
        int sent = Game.Server.Sent.Length;
        Game.Click("useButton");
        Game.Run(0.5f);
        Assert.True(Game.IsShown("NotificationBox"));
        Assert.Equal(sent, Game.Server.Sent.Length);
        Assert.Equal(1, Game.Player.Inventory.Quantity("march_50_percent_boost"));
    }

    [Theory]
    [InlineData(MarchIntent.Gather, MarchStage.Staging, "march_25_percent_capacity", "march_50_percent_capacity")]
    [InlineData(MarchIntent.Gather, MarchStage.Marching, "march_25_percent_boost", "march_50_percent_boost")]
    [InlineData(MarchIntent.Rally, MarchStage.Staging, "rally_25_percent_boost", "rally_50_percent_boost")]
    [InlineData(MarchIntent.Rally, MarchStage.Marching, "rally_25_percent_boost", "rally_50_percent_boost")]
    public void Each_march_is_offered_what_helps_it(MarchIntent intent, MarchStage stage, params string[] offered)
    {
        MarchBoostPanel window = UIController.Window<MarchBoostPanel>()!;
        // A march that is still being composed reaches the window as a StagingMarch, which needs
        // its origin before CreateMarch. One under way is passed as a March.
        if (stage == MarchStage.Staging)
        {
            var composed = new StagingMarch(Game.Player.GetRealmUid(), new RealmVector(110, 120), intent, (Player?)null);
            composed.SetOrigin(Game.Home());
            composed.CreateMarch();
            window.Init(composed);
        }
        else
        {
            window.Init(Send(intent, stage, 100));
        }

        List<ScrollElementShopDeploymentBoost> rows = [];
        // The window is initialised but not opened, so inactive rows must be included. Sorting
        // them makes their order on screen irrelevant, and the expected names must therefore be in
        // alphabetical order.
        window.Object.GetAll(rows, inactive: true);
        Assert.Equal(offered, rows.Select(row => row.GetItem()!.subtype).Order());
    }

    [Fact]
    public void Whoever_has_no_recall_buys_one_and_a_refusal_leaves_the_window_usable()
    {
        March march = Send(MarchIntent.Gather, MarchStage.Marching, 1000);
        Game.Player.CurrencySet.SetCurrency("currency1", 10_000, default);
        UIController.Show<RecallConfirmPanel>(window => window.Init(march));
        Game.Run(0.5f);
        Assert.False(Game.IsShown("recallButton"));

        // Without a recall in the inventory only buying is possible. The window cannot be closed
        // until the server has answered.
        Game.Click("buyRecallButton/buyButton");
        Assert.False(Game.IsEnabled("closeButton"));
        Game.Server.Reply();
        Game.Run(0.2f);
        Assert.Equal("Recalls: 1", Game.Text("haveValueText"));

        Game.Click("recallButton");
        // After a refusal the spinner must go and closing must work again, and the same button
        // must be able to send a second request.
        Game.Server.Refuse(Error.LookupNotFound);
        Game.Run(0.2f);
        Assert.True(Game.IsEnabled("closeButton"));
        Assert.False(Game.IsShown("recallSpinner"));

        Game.Click("recallButton");
        Game.Server.Reply();
        Game.Run(0.5f);
        // Success sends the march home, uses up the bought recall and closes the window.
        Assert.Equal((MarchStage.Returning, 0), (march.Stage, Game.Player.Inventory.Quantity(MarchItem)));
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>Half of the stage is over.</summary>
    private March Send(MarchIntent intent, MarchStage stage, int seconds)
    {
        March march = March.Create(Game.Home(), Game.Player, 110, 120, intent);
        march.AdjustUnit(MarchRoad.Best, 400);
        march.carriers.Add(new AssignedCarrier(Game.Player.marchCarriers[0]));
        // The halves are rounded apart so that they add up to the whole stage: 5 seconds give 2
        // past and 3 to come, and 0 gives a stage that is already complete.
        Game.Player.marches.Add(march);
        (march.Id, march.Stage) = (1, stage);
        (march.StageStartTime, march.StageCompleteTime) = (Game.Session.Now - (seconds / 2), Game.Session.Now + ((seconds + 1) / 2));
        return march;
    }

    private void Show()
    {
        // Changes made to a march after this call need another Game.Run before the panel can show
        // them.
        UIController.Window<DeploymentPanel>()!.Open();
        Game.Run(0.3f);
    }
}
