namespace Solvane.Tests.EndToEnd;

/// <summary>What the guide has to say when the city or the hero has come so far: once, and to those whom it concerns.</summary>
public sealed class TutorialMilestoneTests
{
    /// <summary>The structure, the level that its work leads to, and the card; none where there is nothing to say.</summary>
    private static readonly (string Structure, int Level, string? Card)[] milestones =
    [
        ("headquarters", 3, "TutorialCharacterNamePanel"),
        ("headquarters", 4, null),
        ("headquarters", 5, "TutorialCharacterNamePanel"),
        ("headquarters", 7, "TutorialOperationsPanel"),
        ("headquarters", 8, "TutorialGameplayTipsPanel"),
        // New cities have one already, so it is the first work on it that counts.
        ("commandpost", 2, "TutorialCommandPostPanel"),
        ("commandpost", 5, "TutorialHeroEditPanel"),
        ("satelliteuplink", 4, "TutorialSatelliteUplinkPanel"),
        ("medicalbay", 1, "TutorialMedicalBayPanel"),
        ("factory", 6, "TutorialFactoryPanel"),
        ("globalnetwork", 1, "TutorialGlobalNetworkPanel"),
        ("globalnetwork", 3, null),
        ("hostilecontainment", 2, "TutorialContainmentPanel"),
        ("engineering", 1, "TutorialEngineeringPanel"),
        ("engineering", 7, "TutorialBuildOutpostPanel"),
        ("securitystation", 1, "TutorialSecurityStationsPanel"),
        ("airstrip", 1, "TutorialHangarBayPanel"),
        ("oilrig", 1, null),
    ];

    /// <summary>These only remind, and come back.</summary>
    private static readonly string[] reminders =
        ["TutorialCharacterNamePanel", "TutorialGameplayTipsPanel", "TutorialHeroEditPanel", "TutorialBuildOutpostPanel"];

    [Fact]
    public async Task Each_milestone_is_explained_once()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            // Number 26 asks for an opinion on the game, whatever is built.
            player.tutorials.RemoveAll(one => int.Parse(one.subtype.Split('_')[0]) is 7 or (>= 9 and < 31 and not 26));
            // As players are called before they choose a name.
            player.Name = $"{player.UniqueId}";
        });
        game.Run(3);

        List<string> problems = [];
        foreach ((string structure, int level, string? card) in milestones)
        {
            string? first = Reach(game, structure, level);
            string? second = Reach(game, structure, level);
            if (first != card || second != (reminders.Contains(card) ? card : null))
                problems.Add($"{structure} {level}: {first ?? "nothing"}, then {second ?? "nothing"}");
        }

        Assert.True(problems.Count == 0, string.Join('\n', problems));
        // Larger than the last level at which cities move, so nobody is warned any more.
        Assert.True(Player.GetCurrentPlayer()!.tutorials.Get("29_region_transfer_warning")!.IsComplete());
        Assert.Equal(["TutorialHeroCapturePanel", "TutorialHeroExecutePanel"], GrowHero(game));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task Who_is_alone_and_at_home_is_led_to_others_and_out()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
            player.tutorials.RemoveAll(one => one.subtype is "9_join_an_alliance" or "10_world_map" or "29_region_transfer_warning"));
        game.Run(3);

        // The first one that the player builds; the city begins with another.
        StructureMold rig = MoldManager.Get()!.FindMold<StructureMold>("oilrig")!;
        game.Do(new BuildStructureTaskSLV(rig.subtype, SensiblePlayer.FindPlot(rig)!));
        game.Run(0.3f);
        Assert.Equal("TutorialMissionsPanel", ReadCard(game));
        // The finished rig is shown before anything else comes.
        game.Run(4);
        Assert.Equal("TutorialAlliancePanel", Reach(game, "headquarters", 4));
        Assert.Equal("TutorialAlliancePanel", Reach(game, "headquarters", 4));

        // Due twice behind another window, it comes once.
        ActivityManager.Show(UIController.Window<HelpPanel>(), false);
        UIController.Window<TutorialAlliancePanel>()!.ShowTutorialBasePanel();
        UIController.Window<TutorialAlliancePanel>()!.ShowTutorialBasePanel();
        Assert.Equal("HelpPanel", ReadCard(game));
        Assert.Equal("TutorialAlliancePanel", ReadCard(game));
        Assert.Null(ReadCard(game));

        // The player finds a name while the card that asks for one waits.
        ActivityManager.Show(UIController.Window<HelpPanel>(), false);
        UIController.Window<TutorialCharacterNamePanel>()!.ShowTutorialBasePanel();
        Player.GetCurrentPlayer()!.Name = "Mira";
        Assert.Equal("HelpPanel", ReadCard(game));
        Assert.Null(ReadCard(game));

        Assert.Equal("TutorialWorldPanel", Reach(game, "headquarters", 6));
        // The second time there is nothing left to explain.
        Assert.Null(Reach(game, "headquarters", 6));
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        Assert.Empty(game.Errors);
    }

    /// <summary>The city begins to build or raise something. Tells which card comes, and closes it.</summary>
    private static string? Reach(RunningGame game, string subtype, int level)
    {
        Structure structure = Player.GetCurrentHome()!.structures.Find(one => one.subtype == subtype)!;
        int before = structure.Level;
        structure.Level = level - 1;
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(structure, StructureEventType.StructureConstructionStarted)));
        game.Run(0.3f);
        structure.Level = before;
        return ReadCard(game);
    }

    private static IEnumerable<string?> GrowHero(RunningGame game)
    {
        Hero hero = Player.GetCurrentHero()!;
        hero.Level = 31;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroEventArgs(hero, HeroEventType.LevelUp)));
        game.Run(0.3f);
        // Others celebrate the hero, too.
        return [.. Enumerable.Range(0, 4).Select(_ => ReadCard(game))
            .Where(card => card?.StartsWith("Tutorial", StringComparison.Ordinal) == true)];
    }

    private static string? ReadCard(RunningGame game)
    {
        string? card = (ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() as Component)?.Object.Name;
        ActivityManager.Close(false);
        game.Run(0.3f);
        return card;
    }
}
