/*
 * Clicks the help of an objective with MissionHelpOnClick in a new city and then looks which panel
 * ActivityManager has open, or what the city or the world view has become. The click needs frames
 * to take effect, so each test runs the game for a while before it looks. Find fetches the
 * objective by its subtype from the molds that NewCity loaded. The button states (show me, speed
 * up, complete for free) are read with GetShowMeButtonState, before and after an upgrade is really
 * started through the confirm panel.
 */
using static Solvane.Game.Missions.MissionUtils;

namespace Solvane.Game.Tests.Missions;

/// <summary>From an objective to where it can be met.</summary>
public sealed class MissionUtilsTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("objective_barracks", true, typeof(BaseConfirmPanel))]
    [InlineData("objective_train_marines", true, typeof(TroopBuildingPanel))]
    [InlineData("objective_train_all", true, typeof(UnitProductionPanel))]
    [InlineData("objective_train_vehicles", false, null)]
    [InlineData("objective_key_hunt", false, null)]
    public void Help_is_offered_where_it_leads_somewhere(string subtype, bool isOffered, Type? window)
    {
        Objective objective = Find(subtype);
        // The index serves as the level number, and the search starts at 1, so entry 0 is passed
        // over. The result is the first level that is not complete yet.
        int level = objective.levels.FindIndex(1, one => !one.IsComplete());

        Assert.Equal(isOffered, CanShowHelpButton(objective, level));
        MissionHelpOnClick(objective, level);
        game.Run(0.5f);
        // When nothing was opened the chain of question marks ends in null, which is what the rows
        // without help expect.
        Assert.Equal(window, ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel()?.GetType());
    }

    [Fact]
    public void Research_begins_with_a_free_plot_for_the_lab()
    {
        MissionHelpOnClick(Find("objective_offensivescouting"), 1);
        game.Run(0.5f);
        // Without a lab there is no research panel to open, so the click selects a slot in the
        // city instead.
        Assert.True(CitySelectionController.GetSelectionController()!.GetCurrentSelection().HasSlotSelection());

        // With a lab of level 1 standing, the same click on the same level leads to research.
        game.Home().AddStructure((Structure)game.Session.Read<StructureMold>("""{ "subtype": "researchlab", "uid": 40, "level": 1 }"""));
        MissionHelpOnClick(Find("objective_offensivescouting"), 1);
        game.Run(0.5f);
        Assert.IsType<ResearchPanel>(ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel());
    }

    [Fact]
    public void From_the_world_the_way_leads_through_the_city()
    {
        var views = (GameViews)HudStateManager.Get()!;
        views.SetHudState(HudState.WorldMap, force: true, delayed: false);
        game.Run(0.5f);
        MissionHelpOnClick(Find("objective_headquarters"), 2);
        // The view has to change from the world to the city before the panel can open, so this
        // takes longer than the half second elsewhere.
        game.Run(3);

        Assert.Equal(HudState.PlayerBase, views.State);
        Assert.IsType<BaseConfirmPanel>(ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel());
    }

    [Fact]
    public void Work_for_an_objective_is_sped_up_or_ended()
    {
        Structure headquarters = game.Home().structures.Get("headquarters")!;
        int next = headquarters.Level + 1;
        Objective objective = Find("objective_headquarters");
        Assert.Equal(ShowMeButtonType.ShowMe, State(next));

        MissionHelpOnClick(objective, next);
        game.Run(0.5f);
        game.Click("confirmButton");
        Assert.True(headquarters.IsUpgrading());
        // The upgrade leads to level next, so the level after it has no work to speed up.
        Assert.Equal(ShowMeButtonType.ShowMe, State(next + 1));

        // The running upgrade is the same in both halves. What changes is the allowance: with 0 it
        // can be sped up, with 100000 it can be ended for free.
        game.Player.VipCompleteBase = 0;
        Assert.Equal(ShowMeButtonType.SpeedUp, State(next));
        Assert.False(MissionFreeCompleteOnClick(GameHUD.Get()!, ObjectiveCategoryType.Structure, "headquarters"));
        game.Player.VipCompleteBase = 100_000;
        Assert.Equal(ShowMeButtonType.FreeComplete, State(next));
        // The allowance would suffice, but the factory is not the structure at work, so nothing is
        // completed and the answer is false.
        Assert.False(MissionFreeCompleteOnClick(GameHUD.Get()!, ObjectiveCategoryType.Structure, "factory"));
        Assert.True(MissionFreeCompleteOnClick(GameHUD.Get()!, ObjectiveCategoryType.Structure, "headquarters"));

        ShowMeButtonType State(int level) =>
            GetShowMeButtonState(ObjectiveCategoryType.Structure, level, objective.GetLevelAt(level)!.requirements);
    }

    [Fact]
    public void Of_two_equal_structures_the_one_at_work_is_sped_up()
    {
        foreach (int uid in (int[])[51, 52])
            game.Home().AddStructure(
                (Structure)game.Session.Read<StructureMold>($$"""{ "subtype": "oilrig", "uid": {{uid}}, "level": 3 }"""));
        // Takes the rig that was added last, uid 52. A search that stops at the first rig of level
        // 3 would find the idle one.
        Structure raised = game.Home().structures.Last();
        raised.upgradeTimer = new UpgradeTimer(null, TimerManager.GetServerTimeSeconds() + 3600, 3600, false);

        // Level 4 is what the rig at work, now at level 3, is being raised to.
        MissionHelpOnClick(Find("objective_oilrig"), 4);
        game.Run(0.5f);
        Assert.IsType<SpeedUpPanel>(ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel());
    }

    private static Objective Find(string subtype) => (Objective)MoldManager.Get()!.GetMold<ObjectiveMold>(subtype)!;
}
