namespace Solvane.Game.Tests.CityPanels;

/// <summary>From a tap on a plot to a structure that grows.</summary>
public sealed class BuildingTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose()
    {
        game.Dispose();
        LanguageContext.Instance.UnloadLanguages();
    }

    [Fact]
    public void A_structure_is_chosen_confirmed_and_under_way()
    {
        game.Click("Exterior14");
        game.Click("Build");
        game.Run(0.5f);
        string[] names = [.. ShownPanel<BuildStructurePanel>().Entries.Select(entry => $"{entry.StructureType} {!entry.IsDisabled}")];
        Assert.Equal(["AlloyRefinery True", "HydroponicFarm True", "OilRig True", "BlackMarket False", "SupplyDepot False"], names);

        game.Click("selectButton[1]");
        game.Run(0.5f);
        Assert.Equal("Build Alloy Refinery", game.Text("windowTitle"));
        game.Click("confirmButton");
        game.Run(0.5f);

        Assert.StartsWith("/city/build?city_uid=1&structure_subtype=alloyrefinery&position=14", Assert.Single(game.Server.Sent));
        Assert.False(ActivityManager.HasActivity());
        Assert.True(game.Home().GetStructureByBuildingSubtype("alloyrefinery")!.IsUpgrading());
        Assert.Equal("Alloy Refinery", game.Text("TimerComponentPanel/targetText"));
    }

    [Fact]
    public void What_the_city_has_enough_of_only_gets_a_message()
    {
        game.Click("Exterior14");
        game.Click("Build");
        game.Run(0.5f);

        ShownPanel<BuildStructurePanel>().TriggerButtonClick(StructureType.SupplyDepot);
        game.Run(0.5f);

        Assert.Equal("No free plot", game.Text("NotificationBox/headerText"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void The_headquarters_tells_what_its_next_level_brings()
    {
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);

        string[] gains = [.. Texts("rewardText")];
        Assert.Contains("Research Lab x1", gains);
        Assert.DoesNotContain(gains, gain => gain.StartsWith("Command Post", StringComparison.Ordinal));

        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.StartsWith("/structure/upgrade?structure_uid=1", Assert.Single(game.Server.Sent));
    }

    [Fact]
    public void Without_resources_the_window_stays_and_says_so()
    {
        game.Player.CurrencySet.SetCurrency("currency4", 0, default);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);

        Assert.Equal("We cannot build this yet", game.Text("NotificationBox/headerText"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void Speed_ups_shorten_the_work_and_the_window_leaves_when_it_is_done()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        long end = game.Session.Now + 1000;
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, end, 1200, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Speedup");
        game.Run(0.5f);
        Assert.Equal("You have: 10", game.Text("itemNumHave[1]"));

        game.Click("useButton[1]");
        Assert.Equal(820, headquarters.GetUpgradeTimeRemaining());
        Assert.Equal("/structure/item?item_subtype=boost_3m&structure_uid=1&quantity=1", Assert.Single(game.Server.Sent));
        game.Server.Reply();

        Assert.Equal("You have: 9", game.Text("itemNumHave[1]"));
        game.Click("useButton[2]");
        game.Server.Reply();
        game.Wait(2);
        Assert.False(headquarters.IsUpgrading());
        Assert.False(game.IsShown("SpeedUpPanel"));
    }

    [Fact]
    public void One_button_collects_all_that_the_city_has_produced()
    {
        Assert.False(game.IsShown("collectPanel/button"));

        game.Session.Wait(120);
        game.Run(0.5f);
        long food = game.Session.Food();
        game.Click("collectPanel/button");

        Assert.True(game.Session.Food() > food);
        Assert.Equal("/player/collect", Assert.Single(game.Server.Sent));
        Assert.False(game.IsShown("collectPanel/button"));
    }

    private static T ShownPanel<T>()
        where T : Panel => Assert.IsType<T>(ActivityManager.GetActivityManager().GetActivity()!.GetCurrentPanel());

    private IEnumerable<string> Texts(string name)
    {
        for (int index = 1; game.IsShown($"{name}[{index}]"); index++)
            yield return game.Text($"{name}[{index}]");
    }
}
