/*
 * Plays the hero's skill, prison and revival windows by clicks and checks that client and server
 * agree afterwards. Tests that need the same start on both sides use game.Prepare. Those that need
 * the client to be out of date change the player through game.Server.Change, so that the click is
 * made on old knowledge and the answer has to put it right. Windows get half a second of game time
 * after they open or change before the next click.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players do in the hero's windows, which the server has to agree with.</summary>
public sealed class HeroActionTests : PlayedTests
{
    [Fact]
    public void Points_spent_in_the_tree_make_building_faster_on_both_sides()
    {
        game.Run(1);
        // Leaves a free builder.
        game.Do(new UseBoostItemTask("boost_1h", Player.GetCurrentHome()!.structures.Find(one => one.IsUpgrading())!,
            ActionLocation.BoostPanel));
        Structure wall = Player.GetCurrentHome()!.GetStructureByBuildingSubtype("walls")!;
        // The time with the player's present bonuses, taken before any point is spent. The upgrade
        // ordered at the end must be at least one second shorter.
        long before = SharedUpgradeUtils.GetUpgradeTimeSeconds(wall, useStats: true);
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click("heroSkillsButton");
        game.Run(0.5f);
        // The skill's button is found by its subtype among those of the open window, so its place
        // in the tree does not matter.
        List<HeroSkillButton> skills = [];
        UIController.Window<HeroSkillPanel>()!.Object.GetAll(skills);
        skills.Find(one => one.Subtype == "hero_skill_construction_1")!.Object.GetInChildren<Button>()!.Click();
        game.Run(0.5f);
        game.Click("selectedPanelAddMaxPointButton");
        game.Run(0.5f);
        game.AssertInStep();

        game.Do(new UpgradeStructureTask(wall));
        Assert.InRange(wall.UpgradeDuration, 1, before - 1);
    }

    [Fact]
    public void Prisoners_are_executed_for_a_reward_and_let_go()
    {
        game.Run(1);
        Player player = Player.GetCurrentPlayer()!;
        // Counted first, because the player may own such chests already and only one more is
        // expected.
        int chests = player.Inventory.Quantity("bundle_crafting_loot_epic");
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        game.Run(0.5f);

        game.Click("killButton");
        game.Until(() => game.IsShown("itemQuantity"));
        Assert.Equal(chests + 1, player.Inventory.Quantity("bundle_crafting_loot_epic"));
        game.AssertInStep();
        Assert.Equal("x1", game.Text("itemQuantity"));

        game.Click("okButton");
        game.Run(0.5f);
        game.Click("releaseButton");
        game.Run(0.5f);
        game.AssertInStep();
        // The execution and the release together must leave nobody in the prison.
        Assert.Empty(player.GetCapturedHeroes());
    }

    [Fact]
    public void Whoever_has_executed_enough_for_a_day_reads_that_it_brings_nothing_more()
    {
        game.Run(1);
        long uid = Player.GetCurrentPlayer()!.UniqueId;
        // Uses up ten paid executions on the server alone. The client does not know of it and
        // still offers the button, so the message can only come from the answer.
        game.Server.Change(store => game.Server.World.Visit(
            store, uid, player => DailyAllowance.PaidExecutions.Use(store, player, times: 10)));
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        game.Run(0.5f);

        game.Click("killButton");
        HostileContainmentExecuteToastPanel toast = ToastAreaPanel.GetPanel()!.Get<HostileContainmentExecuteToastPanel>()!;
        game.Until(() => toast.Object.ActiveInHierarchy);
        Assert.EndsWith("There are no more rewards for that today.", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Prisoners_are_free_on_both_sides_when_their_time_is_over()
    {
        game.Prepare(player =>
        {
            // They go free at 30, 31, 32 seconds and so on, one after another. The wait of 40
            // seconds below covers up to ten prisoners.
            for (int i = 0; i < player.GetCapturedHeroes().Count; i++)
                player.GetCapturedHeroes()[i].ReturnTime = TimerManager.GetServerTimeSeconds() + 30 + i;
        });
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        game.Run(0.5f);
        Assert.True(game.IsShown("releaseButton"));

        game.Wait(40);

        Assert.Empty(Player.GetCurrentPlayer()!.GetCapturedHeroes());
        Assert.False(game.IsShown("releaseButton"));
        game.AssertInStep();
    }

    [Theory]
    [InlineData("releaseButton")]
    [InlineData("killButton")]
    public void Whoever_goes_before_the_order_arrives_is_on_the_way_home(string button)
    {
        game.Run(1);
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        game.Run(0.5f);
        long uid = Player.GetCurrentPlayer()!.UniqueId;
        // Lets the prisoners go on the server only, so the window still shows them and its
        // buttons. The list is copied because leaving the prison takes heroes out of it.
        game.Server.Change(store => game.Server.World.Visit(store, uid, player =>
            player.GetCapturedHeroes().ToList().ForEach(one => SharedHeroUtils.LeavePrison(player, one))));

        game.Click(button);
        // Both orders must end in the same message of a release, even the execution, and neither
        // in a reward or an error note.
        game.Until(() => ToastAreaPanel.GetPanel()!.Get<HostileContainmentReleaseToastPanel>()!.Object.ActiveInHierarchy);
        Assert.Equal((false, false), (game.IsShown("HeroExecutionRewardPanel"), game.IsShown("FrameNote")));
    }

    /// <summary>For shards, or by the time that passes while the player still thinks about it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fallen_hero_comes_back(bool isPaidFor)
    {
        game.Prepare(player =>
        {
            Hero fallen = player.GetHero()!;
            // The hero leaves the building before being added to the dead, or would be in both
            // places at once.
            player.GetHome()!.GetPrimaryHeroStructure()!.RemoveHero(fallen);
            player.GetHome()!.AddDeadHero(fallen);
            // Only the free way needs a time of return close enough to wait for.
            if (!isPaidFor)
                fallen.ReturnTime = TimerManager.GetServerTimeSeconds() + 30;
        });
        game.Run(1);
        game.Click("heroButton");
        game.Run(0.5f);
        game.Click("revivalTimeBoostButton");
        game.Run(0.5f);
        if (isPaidFor)
        {
            game.Click("instantReviveShardButton");
            game.Run(0.5f);
        }
        else
        {
            // Another window now lies over the revival one while the 30 seconds run out; 40 are
            // waited. Going back must not lead to the question about a hero who is already alive.
            NotificationBox.Show("", "", NotificationBoxStyle.Attention);
            game.Wait(40);
            ActivityManager.Back(false);
            game.Run(0.5f);
        }

        Assert.False(game.IsShown("HeroRevivePanel"));
        Assert.True(game.IsShown("facilityContainer"));
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }
}
