/*
 * Plays the real game data for hours of simulated time with a simple greedy player. Begin sets up
 * a session and Enter puts a player from a JSON document into it. Live then moves the clock by
 * minutes and at intervals collects, builds, upgrades, researches and trains wherever validation
 * allows it. The tests look at the outcome: a silent log, a power total that adds up, and the same
 * end state whether or not the player was saved and loaded on the way.
 */
namespace Solvane.Tests.DesignData;

/// <summary>A player who does whatever the rules allow, as soon as they allow it, with the game's own numbers.</summary>
public sealed class FirstDaysTests
{
    /// <summary>
    /// Time still passes minute by minute; this just spaces out the player's actions, so 48 hours
    /// hold 288 looks.
    /// </summary>
    private const int LookEveryMinutes = 10;

    [Fact]
    public void The_first_two_days_run_without_a_word_in_the_log_and_every_point_of_power_is_accounted_for()
    {
        using TestSession game = Begin();

        Live(game, hours: 48);

        Assert.Empty(game.Log);
        // Power is counted up as things happen; working it out afresh from what the player owns
        // shows any gain that was missed or counted twice.
        Assert.Equal(CorePlayerController.CalculatePowerFromPlayer(game.Player), game.Player.Power);
        Assert.InRange(game.Player.GetHomeLevel(), 5, 15);
        Assert.NotEqual(0, game.Home().GetTotalDeployableUnitCount());
    }

    /// <summary>In the course of the day every item is used that has an effect of its own.</summary>
    [Fact]
    public void Whoever_leaves_and_comes_back_finds_everything_as_if_they_had_stayed()
    {
        // Both runs do the same things, so a difference in the final text points to state that the
        // saved record loses or that loading does not restore.
        Assert.Equal(Play(comesBack: false), Play(comesBack: true));

        static string Play(bool comesBack)
        {
            using TestSession game = Begin();
            var records = new RecordJson(game.ServerMolds);
            // Ten items are used at the start of each simulated hour, so the number of items
            // decides how long the run is.
            foreach (ItemMold[] items in game.ServerMolds.GetMolds<ItemMold>()!.Chunk(10))
            {
                foreach (ItemMold item in items)
                    SharedItemUtils.PerformItemUseActions(game.Player, item.subtype, 1);
                // Reading the log empties it: messages from using the items are dropped, and the
                // check below covers the hour that follows.
                _ = game.Log;
                Live(game, hours: 1);
                Assert.Empty(game.Log);
                // Writes the player out and puts the copy read back from that in its place, as if
                // they had left and returned.
                if (comesBack)
                    Enter(game, records.Write(game.Player));
            }
            return records.Write(game.Player).ToJson(indented: true);
        }
    }

    private static TestSession Begin()
    {
        var game = new TestSession(Read("molds.json"), clientMolds: Read("client_molds.json"), schema: Read("schema.json"));
        // Configuration and services have to be in place before the player enters, as entering
        // starts the city.
        game.Configure(Read("server_config.json"));
        SmallCity.AddServices(game);
        Enter(game, JsonData.Parse(Read("new_player.json"))!);
        return game;
    }

    /// <summary>Lets the player of a document take the place of whoever was there.</summary>
    private static void Enter(TestSession game, JsonData player)
    {
        // What belongs to the former player goes first. A timer left over from them would
        // otherwise still fire beside those of the new one.
        game.Producer.Dispose();
        game.Player.Dispose();
        foreach (ITimer timer in TimerManager.Instance()!.GetTimers())
            TimerManager.RemoveTimer(timer);
        game.Player = game.ServerMolds.ParsePlayer<PlayerMold>(player)!;
        game.Player.EarlyInit();
        game.EnterCity();
    }

    /// <summary>
    /// Each minute is waited for separately, and the first look comes after the first minute, as
    /// minute 0 passes the test below.
    /// </summary>
    private static void Live(TestSession game, int hours)
    {
        for (int minute = 0; minute < hours * 60; minute++)
        {
            game.Wait(60);
            if (minute % LookEveryMinutes != 0)
                continue;
            // Collecting comes first, so that the steps after it can spend what was produced since
            // the last look.
            SharedResourceCollectUtils.CollectAll(game.Player);
            Build(game);
            Upgrade(game.Home());
            Research(game);
            Train(game);
            _ = game.Raised;
        }
    }

    private static void Build(TestSession game)
    {
        City home = game.Home();
        // Walks over a copy, so the list may change while structures are added.
        foreach (StructureAllowance allowance in home.structureAllowances.ToList())
        {
            StructureMold mold = game.ServerMolds.GetMold<StructureMold>(allowance.TargetSubtype)!;
            // If the city has no such kind of slot the quantity is 0, and the structure is skipped
            // without an error.
            foreach (int position in Enumerable.Range(0, home.slots.Get(mold.slot?.subtype)?.Quantity ?? 0))
            {
                ISlotIdentifier plot = SmallCity.Plot(position, mold.slot!.subtype);
                if (SharedStructureUtils.ValidateBuild(mold.subtype, plot) != StructureValidationResult.Success)
                    continue;
                // The new structure has to be in the city before its construction starts, which is
                // an ordinary upgrade.
                var structure = new Structure(mold) { Position = position };
                home.AddStructure(structure);
                SharedUpgradeUtils.BeginUpgrade(structure);
            }
        }
    }

    private static void Upgrade(City home)
    {
        // The lowest levels come first, so scarce resources go to what lags behind. The sorted
        // copy also keeps the loop apart from changes to the list.
        foreach (Structure structure in home.structures.OrderBy(one => one.Level).ToList())
        {
            if (SharedStructureUtils.ValidateUpgrade(home, structure) == StructureValidationResult.Success)
                SharedUpgradeUtils.BeginUpgrade(structure);
        }
    }

    private static void Research(TestSession game)
    {
        foreach (ResearchMold mold in game.ServerMolds.GetMolds<ResearchMold>()!)
        {
            if (SharedResearchUtils.ValidateUpgrade(mold.subtype) != ResearchValidationResult.Success)
                continue;
            // A research that the player has never begun has no entry yet; it is created and added
            // first, so that the upgrade works on the player's own object.
            if (game.Player.research.Get(mold.subtype) is not { } research)
                game.Player.research.Add(research = new Research(mold));
            SharedUpgradeUtils.BeginUpgrade(research);
        }
    }

    private static void Train(TestSession game)
    {
        // Hospitals have a production queue too, but theirs is for healing, so they are left out.
        foreach (Structure structure in game.Home().structures.Where(one => one.ProductionQueue != null && !one.IsHospital()))
        {
            foreach (Unit unit in structure.GetCurrentLevel()!.production)
            {
                // A batch of five is a copy, because it goes into the queue and must not be the
                // unit listed in the structure's level.
                Unit batch = unit.Copy(5)!;
                if (SharedUnitUtils.ValidateProduction(structure, batch, 5, 5) != UnitValidationResult.Success)
                    continue;
                // Adding to the queue is a separate step here, so the price for training, not
                // healing, is taken first, after validation has passed.
                SharedUpgradeUtils.DeductCosts(
                    game.Player, batch.GetProductionCosts(hospital: false), ActionType.Default, ActionLocation.Default, batch, 1);
                game.Home().GetProductionQueue(structure.ProductionQueue)!.Add(batch);
            }
        }
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(Repository.Content, "data", name));
}
