/*
 * Compares what windows and tables say about structures with what the game's own calculations
 * give. The city comes from the sample player, so literal numbers expected here rest on that data
 * and on the molds. Text is reached in two ways: from the builders of lines and tables, such as
 * BuildingInfoLines, LevelGains and StructureLevelGrids, or from the labels of windows opened
 * through ActivityManager. Tests of open windows change the city, let the game run for a moment
 * and look again without setting the window up anew.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>What the details of a structure say of this moment and of the whole city, and its tables of levels.</summary>
public sealed class BuildingInfoTests : IDisposable
{
    private readonly TestGame game = NewCity.Open(_ => NewCity.Read("sample_player"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_producer_tells_when_it_will_be_full()
    {
        Structure farm = game.Home().GetStructureByBuildingSubtype("hydroponicfarm")!;
        Currency made = farm.GetCurrentLevel()!.GeneratedResources[0];
        long room = farm.GetCurrentLevel()!.GetStorageLimit(made.subtype);

        // The name of the line changes with the store: Empty at nothing, with the time until it is
        // full, and Full at the limit of this level, where the value is 100%.
        farm.CurrencySet.SetCurrency(made.subtype, 0, default);
        Assert.StartsWith("Full in ", ValueOf(farm, "Empty"), StringComparison.Ordinal);
        farm.CurrencySet.SetCurrency(made.subtype, room, default);
        Assert.Equal("100%", ValueOf(farm, "Full"));
        Assert.StartsWith("+", ValueOf(farm, "From bonuses, per hour"), StringComparison.Ordinal);
    }

    /// <summary>Titles, gear, research and every boost count in all windows as they do in the fields.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("realm_buff_resources", 2)]
    [InlineData("realm_debuff_wasteful", 1)]
    public void All_windows_name_the_income_that_is_made(string? title, int boosts)
    {
        const string food = "currency4";
        game.Player.Title = title == null ? null : (Title)MoldManager.Get()!.FindMold<TitleMold>(title)!;
        // Each boost adds 0.25 and has its own source, 1 and then 2 for two boosts, so no two of
        // them share one.
        for (int boost = 0; boost < boosts; boost++)
            game.Player.BuffManager.AddBuff(
                Buff.CreateBuff(food + "_generate_modifier", (BuffSourceType)(boost + 1), 0, 0.25, 3600, permanent: false), 1);
        // Must be read while the troops are still there, as they are cleared below. If the city
        // ate nothing, the comparison of texts would prove little, hence the check against 0.
        string eaten = TextUtils.DisplayShortenedValue(ResourceAndUpkeepGenerator.GetUpkeepPerHour(game.Player, food));
        Assert.NotEqual("0", eaten);
        UIController.Window<ItemsResourcePanel>()!.OnHeaderButtonPressClick(CurrencyType.Food);
        game.Step();
        Assert.EndsWith($"{eaten} / {LanguageContext.GetText("hour")}", game.Text("incomeResourceValue"), StringComparison.Ordinal);
        ActivityManager.Close(false);
        // Troops eat of it before it is stored.
        game.Home().units.Clear();
        game.Home().structures.ForEach(one => one.units.Clear());
        Structure[] farms = [.. game.Home().structures.Where(one => one.GetCurrentLevel()?.GeneratedResources.Get(food) != null)];
        // Starting from nothing, each farm holds just what one round of GenerateResources gives
        // it. A round counts as a minute, so the sum times 60 is the income of an hour: farms that
        // got 50 and 70 make 7,200.
        Array.ForEach(farms, one => one.CurrencySet.SetCurrency(food, 0, default));
        new ResourceAndUpkeepGenerator().GenerateResources();
        long made = farms.Sum(one => one.CurrencySet.Quantity(food)) * 60;

        UIController.Window<ItemsResourcePanel>()!.OnHeaderButtonPressClick(CurrencyType.Food);
        game.Step();
        Assert.Contains($"{TextUtils.DisplayShortenedValue(made)} / ", game.Text("incomeResourceValue"), StringComparison.Ordinal);
        ActivityManager.Close(false);
        FacilityOverviewResourcesPanel overview = UIController.Window<FacilityOverviewResourcesPanel>()!;
        overview.Init();
        ActivityManager.Show(overview, false);
        game.Step();
        Assert.Contains($"{made:N0}", Enumerable.Range(1, 5).Select(row => game.Text($"totalIncomeValue[{row}]")));

        Structure farm = farms.First(one => one.subtype == "hydroponicfarm");
        long own = farm.CurrencySet.Quantity(food);
        long base60 = farm.GetResourceProduction()!.Quantity * 60;
        // Bonuses are what the farm really makes in an hour less what its level makes by itself.
        // With 60 from the round and 50 from the level that is 3,600 - 3,000, shown as +600; the
        // format has a minus for a title that lowers the income.
        Assert.Equal($"{(own * 60) - base60:+#,0;-#,0}", ValueOf(farm, "From bonuses, per hour"));
        // The gain of the next level is told without bonuses: the plain amounts of the two levels
        // are compared, whatever title or boosts are active.
        StructureLevel next = farm.GetLevelAt(farm.Level + 1)!;
        Assert.Contains(
            $"+ {(next.GeneratedResources[0].Quantity * 60) - base60:N0} Food per hour",
            LevelGains.Of(StructureType.HydroponicFarm, next, farm.GetCurrentLevel()).Select(gain => gain.Text));
    }

    [Fact]
    public void The_income_of_all_outposts_has_what_raises_it()
    {
        long made = SharedStructureUtils.GetIncomePerHour(game.Home(), "currency7");
        // Makes sure that something does raise the income here. Were both amounts equal, the line
        // could show the unraised one unnoticed.
        Assert.True(made > SharedStructureUtils.GetTotalCityWideResourceGeneration(game.Home(), "currency7"));
        Assert.Equal($"{made:N0}",
            ValueOf(game.Home().GetStructureByBuildingSubtype("engineering")!, LanguageContext.GetText("neutronium_generation")));
    }

    [Theory]
    [InlineData("barracks", "specialtrooptrainingcapacity")]
    [InlineData("factory", "specialproductioncapacity")]
    public void Room_for_orders_has_what_research_has_added(string subtype, string research)
    {
        var learned = (Research)MoldManager.Get()!.FindMold<ResearchMold>(research)!;
        learned.Level = 10;
        // An entry of the same subtype is removed first, so the player has this research once, at
        // level 10.
        game.Player.research.RemoveAll(one => one.subtype == research);
        game.Player.research.Add(learned);
        Structure structure = game.Home().GetStructureByBuildingSubtype(subtype)!;
        // The capacity is asked of the queue in which the structure produces; its details and the
        // overview must both show that number.
        string room = $"{game.Home().CalculateProductionCapacity(game.Home().GetProductionQueue(structure.ProductionQueue)!):N0}";

        Assert.Contains(BuildingInfoLines.Of(structure),
            line => line.Name.EndsWith(", in all", StringComparison.Ordinal) && line.Value == room);
        FacilityOverviewStatPanel overview = UIController.Window<FacilityOverviewStatPanel>()!;
        overview.InitCapacities();
        Assert.Contains(overview.Lines, line => line.Value == room);
    }

    [Fact]
    public void An_open_overview_lets_go_of_what_taken_apart_gear_gave()
    {
        FacilityOverviewStatPanel overview = UIController.Window<FacilityOverviewStatPanel>()!;
        overview.Init(OverviewPanelType.combat);
        ActivityManager.Show(overview, false);
        game.Step();
        (string, string)[] before = [.. overview.Lines];

        Hero hero = game.Player.GetHero()!;
        // The test does not tell the open overview of the change. It has to follow by itself
        // during the short run.
        Assert.True(new DismantleEquippedItemTask(hero, hero.equipped[0]).Execute());
        game.Run(0.1f);
        (string, string)[] after = [.. overview.Lines];
        Assert.NotEqual(before, after);
        // A fresh Init gives the lines as they are after the change, and the open window must
        // already have had the same.
        overview.Init(OverviewPanelType.combat);
        Assert.Equal(overview.Lines, after);
    }

    [Theory]
    [InlineData("barracks", "Infantry at once, in all", "1,209")]
    [InlineData("engineering", "Outposts", "1 of 3")]
    [InlineData("satelliteuplink", "Radar level, in all", "2")]
    [InlineData("globalnetwork", "Trade tax, in all", "25.8%")]
    [InlineData("airstrip", "Marches, in all", "4")]
    [InlineData("supplydepot", "Protected, in all", "7,364,000 each")]
    public void Others_tell_what_the_city_has_of_their_kind(string subtype, string name, string value) =>
        Assert.Equal(value, ValueOf(game.Home().GetStructureByBuildingSubtype(subtype)!, name));

    [Theory]
    [InlineData("barracks", 3, "Infiltrators")]
    [InlineData("barracks", 13, "Jetpack Squad", false)]
    [InlineData("robotics_bay", 3, "Colossus")]
    [InlineData("experimentation_chamber", 2, "+ 29 Specialists at once")]
    [InlineData("turret", 2, "+ 102 Turret attack")]
    [InlineData("airstrip", 8, "Marches: + 1")]
    [InlineData("walls", 2, "+ 366 Room for defenses")]
    [InlineData("supplydepot", 2, "+ 72,000 Protected")]
    [InlineData("hostilecontainment", 5, "Reward for an execution: 2 x Swarm Crate")]
    public void Whoever_raises_a_structure_reads_what_it_will_do_better(string subtype, int level, string gain, bool isKnown = true)
    {
        // Compares a level with the one below it, so 2 is the lowest level in the data. For the
        // turret, 2 against 1 gives "+ 102 Turret attack". With isKnown false the text must be
        // missing, as for the Jetpack Squad.
        IEnumerable<LevelGain> gains = LevelGains.Of(
            StructureTypeConverter.Get(subtype), SharedUpgradeUtils.GetStructureLevel(subtype, level)!,
            SharedUpgradeUtils.GetStructureLevel(subtype, level - 1));
        Assert.Equal(isKnown, gains.Any(one => one.Text == gain));
    }

    [Fact]
    public void What_a_structure_works_on_takes_the_place_of_its_idle_words()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        Assert.Equal("Waiting for orders", ValueOf(laboratory, "Status"));

        // Once the research runs, FindWork finds it for the laboratory, and the Status line is
        // gone altogether instead of getting another value.
        Assert.True(new UpgradeResearchTask("operationsalloyproduction").Execute());
        Assert.NotNull(BuildingStateLines.FindWork(laboratory));
        Assert.DoesNotContain(BuildingInfoLines.Of(laboratory), line => line.Name == "Status");
    }

    [Fact]
    public void The_window_of_a_structure_is_up_to_date_after_another_one_covered_it()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        var window = UIController.Window<BuildingInfoPanel>()!;
        window.SetSlot(game.Home(), Scenes.Active.Find<SlotController>()!.Get(laboratory)!);
        ActivityManager.Show(window, false);
        game.Step();
        Assert.False(game.IsShown("BuildingInfoPanel/currentWork"));

        ActivityManager.Show(UIController.Window<MedicalBayPanel>()!, false);
        // The work starts while the other window covers this one. Going back shows the first
        // window without another SetSlot, so it has to look again by itself.
        Assert.True(new UpgradeResearchTask("operationsalloyproduction").Execute());
        ActivityManager.Back();
        game.Step();
        Assert.True(game.IsShown("BuildingInfoPanel/currentWork"));
    }

    [Fact]
    public void Open_windows_tell_at_once_of_allies_who_come_and_of_damage()
    {
        Structure station = game.Home().GetStructureByBuildingSubtype("securitystation")!;
        BuildingInfoPanel info = UIController.Window<BuildingInfoPanel>()!;
        info.SetSlot(game.Home(), Scenes.Active.Find<SlotController>()!.Get(station)!);
        ActivityManager.Show(info, false);
        Reinforce(station);
        List<Label> lines = [];
        info.Object.GetAll(lines);
        Assert.Contains(lines, one => one.Text.StartsWith($"{station.GetTotalUnitCount():N0} / ", StringComparison.Ordinal));

        City outpost = game.Player.cities.First(city => city.IsOutpost());
        game.Show<OutpostEngineeringPanel>();
        Reinforce(outpost.GetOutpostStructure()!);
        // Troops of an outpost are counted in two places, the city and its structure, and the
        // window shows their sum.
        Assert.Equal($"{outpost.GetTotalUnitCount() + outpost.GetOutpostStructure()!.GetTotalUnitCount()}",
            game.Text("troopsStationedValue"));
        outpost.AdjustHealth(-outpost.Health / 2);
        game.Run(0.1f);
        // Expected from the health after the change, so rounding in the halving does not matter.
        // The slider may differ by 0.01.
        Assert.Equal((float)outpost.Health / outpost.MaxHealth, game.Find("outpostHealth").Get<Slider>()!.Value, 0.01f);

        void Reinforce(Structure place)
        {
            // The step lets the window settle before the ally arrives. AddUnit changes the data
            // and the event announces it; the window must have caught up after the run.
            game.Step();
            place.AddUnit(Unit.Create("tier_1_light_infantry", 77, 5)!);
            CorePlayerEvents.Get()!.InvokeUnitEvent(new StationedUnitEventArgs(StationedUnitEventType.ArrivedAlly));
            game.Run(0.1f);
        }
    }

    /// <summary>A key collects everything, whatever window is open.</summary>
    [Fact]
    public void Open_windows_tell_at_once_that_everything_was_collected()
    {
        Structure farm = game.Home().GetStructureByBuildingSubtype("hydroponicfarm")!;
        Structure outpost = FacilityResourceIndicator.GetHarvestOutposts().First();
        game.Player.CurrencySet.GetCurrencies().ForEach(one => game.Player.CurrencySet.SetCurrency(one.subtype, 0, default));
        BuildingInfoPanel info = UIController.Window<BuildingInfoPanel>()!;
        info.SetSlot(game.Home(), Scenes.Active.Find<SlotController>()!.Get(farm)!);
        Collect(farm, () => ActivityManager.Show(info, false), info, "Empty");
        OutpostEngineeringPanel outposts = UIController.Window<OutpostEngineeringPanel>()!;
        Collect(outpost, () => ActivityManager.Show(outposts, false), outposts, "0%");

        void Collect(Structure producer, Action open, Component window, string told)
        {
            // Has to be done in each turn: the task below collects from everywhere, so an outpost
            // filled beforehand would already be bare after the farm's turn.
            producer.CurrencySet.SetCurrency(producer.GetResourceProduction()!.subtype, 1000, default);
            open();
            game.Run(0.1f);
            // Without this check a text that was there from the start would pass for the effect of
            // collecting.
            Assert.DoesNotContain(told, TextsOf(window));
            Assert.True(new CollectResourcesTask().Execute());
            game.Run(0.1f);
            Assert.Contains(told, TextsOf(window));
        }

        static IEnumerable<string> TextsOf(Component window)
        {
            List<Label> lines = [];
            window.Object.GetAll(lines);
            return lines.Select(one => one.Text);
        }
    }

    [Theory]
    [InlineData("commandpost", 9, null, "59%")]
    [InlineData("satelliteuplink", 14, "13-15", "3-4")]
    [InlineData("hero_armory", 20, "17-22", "Augmented")]
    [InlineData("shardcondenser", 25, "25", "400%")]
    [InlineData("war_room", 8, null, "Yes")]
    public void The_present_level_is_marked_in_its_table(string subtype, int level, string? band, string cell)
    {
        // Levels may share a row: 14 lies in the one named 13-15. A band of null expects a row
        // without a name. Single also makes sure that the present level is marked once.
        LevelGrid grid = StructureLevelGrids.Of(subtype, level);
        LevelGridRow row = grid.Rows.Single(one => one.Level == grid.CurrentLevel);
        Assert.Equal(band, row.Name);
        Assert.Contains(cell, row.Cells);
    }

    /// <summary>
    /// The table is asked for with the present level at 1, yet for headquarters and researchlab it
    /// begins at 2.
    /// </summary>
    [Theory]
    [InlineData("headquarters", 2)]
    [InlineData("researchlab", 2)]
    [InlineData("airstrip", 1)]
    public void A_table_begins_with_the_first_level_that_brings_something(string subtype, int first) =>
        Assert.Equal(first, StructureLevelGrids.Of(subtype, 1).Rows[0].Level);

    [Fact]
    public void Every_column_of_a_table_of_levels_says_what_it_counts()
    {
        IEnumerable<LevelGrid> tables =
        [
            .. MoldManager.Get()!.GetMolds<StructureMold>()!.Select(one => StructureLevelGrids.Of(one.subtype, 1)),
            .. MoldManager.Get()!.GetMolds<ResearchMold>()!.Select(one => ResearchLevelGrids.Of(one.subtype)),
            .. Enum.GetValues<HeroSkillType>().Select(HeroSkillLevelGrids.Of),
        ];
        // Gathers the titles of tables that have a blank heading, so a failure names them.
        Assert.Empty(tables.Where(one => one.Headings.Any(string.IsNullOrWhiteSpace)).Select(one => one.Title));
        Assert.Equal(["Hunting speed"], HeroSkillLevelGrids.Of(HeroSkillType.speed_1).Headings);
    }

    /// <summary>Several skills make the hunt easier, and each begins anew.</summary>
    [Fact]
    public void A_heros_skill_tells_what_it_takes_off_by_itself() => Assert.Equal(
        ["- 1%", "- 2%", "- 3%", "- 4%", "- 5%"],
        HeroSkillLevelGrids.Of(HeroSkillType.energy_usage_2).Rows.Select(row => Assert.Single(row.Cells)));

    /// <summary>
    /// Fails if no line has this name or if several have, so a test cannot read the wrong one by
    /// chance.
    /// </summary>
    private static string ValueOf(Structure structure, string name) =>
        Assert.Single(BuildingInfoLines.Of(structure), line => line.Name == name).Value;
}
