/*
 * Plays single lessons of the guide in a running game with a new player. A test first shapes that
 * player through game.Prepare: it takes the records of the lessons in question away, so that they
 * fall due again, and adds the buildings and currency they depend on. Then it follows the guide
 * with Guided.Tap, or turns away from it, and checks which cards, arrows and windows show.
 * AwaitLesson, BuildLaboratory and SetMeans set up the laboratory lesson that several tests share.
 * Prepare works on a loaded player, so Guided.Enter has to come first, and again after a restart.
 */
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// After the first session the guide comes back for what is new, and lets go of whoever knows it or wants something else.
/// </summary>
public sealed class LessonTests : PlayedTests
{
    /// <summary>
    /// Ends a walk in which the guide goes round in circles; the test then fails with the titles
    /// and hints seen so far instead of running on for ever.
    /// </summary>
    private const int MostTaps = 150;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        Guided.Enter(game);
    }

    /// <summary>Later the guide comes back for what is new: here for the laboratory, and once for a first medical bay.</summary>
    [Fact]
    public void The_first_laboratory_brings_the_first_research()
    {
        game.Prepare(player =>
        {
            // Without their records these lessons count as not yet given. The medical bay itself
            // goes too, because the one built at the end has to be the first.
            player.tutorials.RemoveAll(one => one.subtype is Tutorial8ResearchLab.tutorial8ServerString or "18_medical_bay" or "31_items");
            player.GetHome()!.structures.RemoveAll(one => one.subtype == "medicalbay");
            BuildLaboratory(player);
        });

        var seen = new List<string>();
        // A missing record gives null, which is also not true, so the walk goes on before the
        // lesson has been recorded at all.
        while (Player.GetCurrentPlayer()!.tutorials.Get(Tutorial8ResearchLab.tutorial8ServerString)?.IsComplete() != true)
        {
            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
        }

        Assert.Equal(ResearchState.Learning, ResearchUtils.GetState("offensivescouting"));
        // The record is complete two cards before the lesson ends. The elements are evaluated from
        // left to right, so the two taps read those last cards in their order.
        Assert.Equal(["The lab is open", "In a hurry?", "The lab is at work"], [seen[0], Guided.Tap(game, seen), Guided.Tap(game, seen)]);
        // What was due at the same moment has waited for its turn.
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("Nadia", game.Text("titleText"));
        // This card is closed and not followed, so its lesson does not lead on while the medical
        // bay is built.
        game.Click("closeButton");
        Assert.True(new BuildStructureTaskSLV("medicalbay", SlotController.GetSlotController()!.Get(SlotType.Interior, 4)).Execute());
        Assert.Equal("Nobody is left behind", Guided.Tap(game, seen));
        game.Run(3);
        Assert.False(game.IsShown("continueButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>It leads from the first moment on, and everything else holds back.</summary>
    [Fact]
    public void Shards_that_are_paid_for_come_as_soon_as_the_guide_is_done()
    {
        game.Prepare(player =>
        {
            // The shards are valid for a day from now and thus due from the start. That they stay
            // away during the next four seconds is the guide's doing, not a matter of time.
            AwaitLesson(player, canPay: true);
            (player.BonusDailyReward, player.BonusDailyExpireTime) =
                ("daily_shards", TimerManager.GetServerTimeSeconds() + CommonTimeUtils.SecondsPerDay);
        });
        game.Run(4);
        Assert.False(game.IsShown(nameof(DailyShardBoosterRewardPanel)));

        var seen = new List<string>();
        // The last title ends this walk, not the tutorial's record, which is already complete
        // while two cards are still to come.
        while (!seen.Contains("The lab is at work"))
        {
            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
        }

        game.Until(() => game.IsShown(nameof(DailyShardBoosterRewardPanel)));
        Assert.Empty(game.Errors);
    }

    /// <summary>Each step of a lesson asks for offers. On a slow link what the player orders then would wait for all the answers.</summary>
    [Fact]
    public void An_order_does_not_wait_behind_many_questions_for_offers()
    {
        game.Prepare(player => AwaitLesson(player, canPay: true));
        game.Until(() => game.IsShown("continueButton"));
        game.Settle();
        // The link slows down only after the lesson's opening traffic has settled, so what is
        // measured below comes from the five events alone.
        game.Server.Switches.Link = SlowLink.Far();
        for (int i = 0; i < 5; i++)
            CorePlayerEvents.FireTutorialEvent(new TutorialStageEventArgs("Test"));
        NetCommandHandler commands = GameManager.Instance.GetNetworkHandler().CommandHandler;
        // Very short frames stop the wait close to the moment when a request is under way. Only
        // then does an empty command queue show that nothing has lined up behind it.
        game.Until(() => commands.GetRequestQueue().GetProcessingRequests().Length > 0, frame: 0.001f);
        Assert.Equal(0, commands.GetCommandQueue().Count());
    }

    /// <summary>The guide speaks of its own research only, and only while there is something to pay it with.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_looks_at_something_else_is_left_alone(bool canPay)
    {
        game.Prepare(player => AwaitLesson(player, canPay));
        game.Until(() => game.IsShown("continueButton"));
        game.Click("continueButton");
        game.Run(1);
        // The card comes with or without means, but the arrow to the research only when it can be
        // paid.
        Assert.Equal(canPay, game.IsShown("tutorialMaskButton"));

        Structure farm = Player.GetCurrentHome().GetStructureByBuildingType(StructureType.HydroponicFarm)!;
        BaseConfirmPanel window = UIController.Window<BaseConfirmPanel>()!;
        // The window belongs to the farm, which has no part in this lesson, so the arrow has to
        // give way while it is open.
        window.SetSlot(Player.GetCurrentHome()!, SlotController.GetSlotController()!.Get(farm)!);
        ActivityManager.NewActivity(window, false);
        game.Run(1);
        Assert.False(game.IsShown("tutorialMaskButton"));
        // The path names the window because cards of the guide have a closeButton as well.
        game.Click("BaseConfirmPanel/closeButton");
        game.Run(1);
        Assert.False(farm.IsUpgrading());
        // The arrow returns once the window is gone, but again only for a player who can pay.
        Assert.Equal(canPay, game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>The guide goes on with what was built out of turn, and then lets go of the player.</summary>
    [Fact]
    public void Who_has_built_the_laboratory_before_the_barracks_hears_of_it_after_them()
    {
        game.Prepare(player =>
        {
            player.tutorials.RemoveAll(
                one => one.subtype is Tutorial6Barracks.tutorial6ServerString or Tutorial8ResearchLab.tutorial8ServerString);
            player.GetHome()!.structures.RemoveAll(one => one.subtype == "barracks");
            BuildLaboratory(player);
        });

        var seen = new List<string>();
        // No title or record ends this walk: it is over when no tutorial is active, which is how
        // the test shows that the guide lets go.
        while (TutorialController.IsTutorialActive())
        {
            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            // There the guide leads with her last words.
            if (game.IsShown(nameof(MissionPanel)))
                ActivityManager.Close(false);
        }

        // Intersect keeps the order of seen and drops repeats; the order of its argument does not
        // matter, which is why that is written the other way round. The comparison therefore
        // checks the order in which the three cards came.
        Assert.Equal(["The city is yours", "What comes next?", "The lab is open"],
            seen.Intersect(["The lab is open", "What comes next?", "The city is yours"]));
        Assert.Equal(ResearchState.Learning, ResearchUtils.GetState("offensivescouting"));
        Assert.Empty(game.Errors);
    }

    /// <summary>There was nothing to pay the first research with, and then the laboratory was raised.</summary>
    [Fact]
    public void Who_has_raised_the_laboratory_needs_no_lesson()
    {
        game.Prepare(player =>
        {
            AwaitLesson(player, canPay: false);
            // Comes after AwaitLesson has emptied the currency of the research, and gives means
            // for the instant upgrade below.
            player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, 100_000, RewardSource.Unknown);
        });
        game.ClickThrough("continueButton");
        game.Do(new UpgradeStructureTask(Player.GetCurrentHome()!.GetStructureByBuildingSubtype("researchlab")!, instantUpgrade: true));
        // The research becomes payable only now. If the arrow stays away, that is due to the
        // raised laboratory and not to a lack of means.
        game.Prepare(player => SetMeans(player, canPay: true));
        game.Run(5);
        Assert.False(game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Three visits to the world: one cut short by a window, which brings no card; one that lasts,
    /// which brings it; and one after the lesson, which must not bring it again.
    /// </summary>
    [Fact]
    public void The_world_is_explained_when_it_is_seen()
    {
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype == Tutorial13WorldAndCombat.tutorialServerString));

        // Who looks at something else and goes home has not seen much of it.
        game.Click("worldButton");
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        ActivityManager.NewActivity(UIController.Window<HelpPanel>()!, false);
        game.Run(3);
        HudStateManager.Get()!.ShowCity();
        game.Run(2);
        Assert.False(game.IsShown("continueButton"));

        game.Click("worldButton");
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        // The card must not be there on arrival, only after a while. This check has to come
        // straight after the view has changed, before more time passes.
        Assert.False(game.IsShown("continueButton"));
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("This is the world", game.Text("titleText"));
        // At least one city is drawn by the time the card speaks of the world.
        Assert.NotNull(WorldMapController.Get()!.GetWorldMapObjectPools()
            .SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>().FirstOrDefault());

        // The guide leads to an enemy whom the first troops can beat.
        game.Click("continueButton");
        game.Run(1);
        // Following the card has selected a place on the map; the next line looks up what stands
        // there.
        RealmVector camp = WorldSelectionController.GetSelectionController()!.selection.GetSelection()!;
        Assert.Equal("scavengers_sector_1", new WorldTarget(Player.GetCurrentPlayer()!.GetRealmUid(), camp, March: null).Location?.subtype);
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        HudStateManager.Get()!.ShowWorld();
        game.Run(2);
        Assert.False(game.IsShown("continueButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>A tutorial that only documents describe. It does not come back to those who did not want it.</summary>
    [Theory]
    [InlineData("continueButton")]
    [InlineData("closeButton")]
    [InlineData(null)]
    public void Who_has_speed_ups_is_shown_where_they_are(string? answer)
    {
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype == "31_items"));
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("Nadia", game.Text("titleText"));
        if (answer == "continueButton")
        {
            var seen = new List<string>();
            // The first tap reads the card already open, the second follows the hint to the items,
            // and the third goes one step further, after which the inventory is open.
            for (int taps = 0; taps < 3; taps++)
            {
                seen.Add(Guided.Tap(game, seen));
                game.Run(0.5f);
            }

            Assert.Equal(["Nadia", "Click “Items”."], seen[..2]);
            Assert.True(game.IsShown(nameof(InventoryPanel)));
        }
        else if (answer != null)
        {
            game.Click(answer);
        }
        else
        {
            game.Press(KeyCode.Escape);
            game.Run(1);
        }

        // What is checked below has to survive a new start, so it cannot come from the memory of
        // the running game. Following, closing and pressing Escape must all leave the same record.
        game.Restart();
        Guided.Enter(game);
        game.Run(5);
        Assert.False(game.IsShown("continueButton") || game.IsShown("tutorialMaskButton"));
        Assert.True(Player.GetCurrentPlayer()!.tutorials.Get("31_items")!.IsComplete());
        Assert.Contains("later", Player.GetCurrentPlayer()!.GetPreference("tutorial")!.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>The thanks are for the answer: both bring the same.</summary>
    [Theory]
    [InlineData("rateNowButton")]
    [InlineData("laterButton")]
    public void Who_has_built_for_long_is_asked_once_what_they_think(string answer)
    {
        StoredSettings.AfterTutorialLogins.Value = 5;
        game.Prepare(player =>
        {
            // A name equal to the id counts as none chosen, so the card asking for a name comes
            // first and has to be closed before the question appears.
            player.Name = $"{player.UniqueId}";
            player.tutorials.RemoveAll(one => one.subtype == "26_rate_the_game");
            player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 10;
        });
        game.Run(1);
        Assert.False(ActivityManager.HasActivity(), "The city is seen first.");
        game.Until(() => game.IsShown(nameof(TutorialCharacterNamePanel)));
        ActivityManager.Close(false);
        game.Until(() => game.IsShown(nameof(RateUsRewardedPanel)));
        // Counted while the question is open, so that the difference afterwards is the reward
        // alone.
        long shards = Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1");
        // Escape must not dismiss the question: the click on the answer below still needs its
        // button.
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        game.Click(answer);
        game.Run(0.5f);
        Assert.Equal(shards + 50, Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1"));

        game.Restart();
        Guided.Enter(game);
        game.Run(5);
        Assert.False(game.IsShown(nameof(RateUsRewardedPanel)));
        // Neither the restart nor the new login pays the reward a second time.
        Assert.Equal(shards + 50, Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1"));
        Assert.Empty(game.Errors);
    }

    /// <summary>There is a laboratory, and its first research is still to be explained.</summary>
    private static void AwaitLesson(Player player, bool canPay)
    {
        player.tutorials.RemoveAll(one => one.subtype == Tutorial8ResearchLab.tutorial8ServerString);
        BuildLaboratory(player);
        SetMeans(player, canPay);
    }

    /// <summary>
    /// Sets the balance instead of adding to it: exactly the last cost of the first level, or zero.
    /// With a price of 200 the player has 200, enough for one research with nothing left over.
    /// Other costs of that level are left as they are.
    /// </summary>
    private static void SetMeans(Player player, bool canPay)
    {
        Cost price = SharedUpgradeUtils.GetResearchLevel("offensivescouting", 1)!.costs[^1];
        player.CurrencySet.SetCurrency(price.TargetSubtype, canPay ? price.Quantity : 0, RewardSource.Unknown);
    }

    /// <summary>
    /// Puts a finished laboratory of level 1 straight into the city, without an order or building
    /// time. Call it once per player, since the position and the id 900 are fixed and a second call
    /// would add a structure with the same ones.
    /// </summary>
    private static void BuildLaboratory(Player player)
    {
        player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 2;
        var lab = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("researchlab")!;
        (lab.Level, lab.Position) = (1, 3);
        lab.uniqueId.SetUniqueId(900);
        player.GetHome()!.AddStructure(lab);
    }
}
