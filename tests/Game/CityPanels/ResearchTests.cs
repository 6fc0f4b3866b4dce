/*
 * Follows a research from the tree to the request and the finished level, and tries what can come
 * between: a refusal, missing requirements or goods, a busy laboratory. The city gets a level 3
 * research lab through its JSON, and each test then changes the player as it needs. OpenTree
 * brings a category's tree on screen, and StateOf reads from its buttons how a research stands. A
 * research counts as begun as soon as it is sent, and a refusal takes that back.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>From the laboratory to a research that goes on.</summary>
public sealed class ResearchTests : IDisposable
{
    private const string Laboratory = """{"subtype": "researchlab", "uid": 90, "position": 2, "level": 3},""";

    /// <summary>
    /// Puts the laboratory before the city's first building, hence the comma at its end. Replace
    /// does nothing if the text is not found exactly, so other spacing in the player's JSON would
    /// leave the city without this laboratory.
    /// </summary>
    private readonly TestGame game = NewCity.Open(
        player => player.Replace("\"structures\": [", "\"structures\": [" + Laboratory, StringComparison.Ordinal));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_research_is_chosen_confirmed_and_under_way()
    {
        OpenTree(1);
        Assert.Equal(ResearchState.Available, StateOf("offensivescouting"));
        Assert.Equal(ResearchState.Locked, StateOf("offensivetrooptraining"));

        game.Click("offensivescouting");
        game.Click("doResearchButton");
        game.Run(0.5f);
        Assert.Equal("Research: Scouting", game.Text("windowTitle"));
        game.Click("confirmButton");
        game.Run(0.5f);

        Assert.StartsWith("/research/upgrade?research_subtype=offensivescouting", Assert.Single(game.Server.Sent));
        // The research is under way before the server has answered.
        Assert.Equal(ResearchState.Learning, StateOf("offensivescouting"));
        Assert.Equal("Scouting 1", game.Text("bottomPanelProgress/targetLabel"));

        game.Server.Reply();
        // The cast cuts off the fraction of a second, and the 1 makes up for it, so the wait
        // surely reaches the end.
        game.Wait((int)ResearchUtils.GetCurrentResearch()!.GetUpgradeTimeRemaining() + 1);
        Assert.Equal("1/10", game.Text("offensivescouting/level"));
        // Level 1 of Scouting was all that this one lacked; it was Locked at the start.
        Assert.Equal(ResearchState.Available, StateOf("offensivetrooptraining"));
        Assert.True(game.IsShown("bottomPanelProgress/idleText"));
    }

    [Fact]
    public void Scientists_who_know_everything_wait_for_nothing()
    {
        foreach (ResearchMold one in MoldManager.Get()!.GetMolds<ResearchMold>()!)
        {
            // Works on a clone, so the mold that others read keeps its level. Each research is
            // raised to its own maximum, which leaves nothing to be learned.
            var research = (Research)MoldManager.Get()!.CloneMold<ResearchMold>(one.subtype)!;
            research.Level = research.GetMaxLevel();
            game.Player.research.Add(research);
        }

        OpenTree(1);
        // Nobody is researching in either case, but the panel must tell a player who is done from
        // one who could begin something.
        Assert.True(game.IsShown("bottomPanelProgress/completeText"));
        Assert.False(game.IsShown("bottomPanelProgress/idleText"));
    }

    [Fact]
    public void A_research_that_the_server_refuses_can_be_begun_again()
    {
        OpenTree(1);
        Assert.True(new UpgradeResearchTask("offensivescouting").Execute());
        game.Run(0.5f);
        Assert.Equal(ResearchState.Learning, StateOf("offensivescouting"));

        // The refusal must undo the start, so that the button offers the research again.
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);

        Assert.Equal(ResearchState.Available, StateOf("offensivescouting"));
    }

    [Fact]
    public void What_is_missing_is_named_and_an_arrow_leads_to_it()
    {
        OpenTree(1);
        game.Click("offensivetrooptraining");
        Assert.Equal("Requires Scouting level 1", game.Text("selectedResearchRequirement"));

        game.Click("doResearchButton");
        game.Run(0.5f);
        // The confirm window opens even for a locked research, but confirming sends nothing. The
        // arrow then changes the window to the research that is missing.
        game.Click("confirmButton");
        Assert.Empty(game.Server.Sent);
        game.Click("goToRequirementButton");
        game.Run(0.5f);

        Assert.Equal("Research: Scouting", game.Text("windowTitle"));
        game.Click("confirmButton");
        Assert.StartsWith("/research/upgrade?research_subtype=offensivescouting", Assert.Single(game.Server.Sent));
        game.Run(0.5f);
        // After the missing research is begun, the tree with the one first wanted is on show
        // again.
        Assert.True(game.IsShown("offensivetrooptraining"));
    }

    [Fact]
    public void Busy_researchers_can_be_sped_up_and_a_second_team_begins_at_once()
    {
        Assert.True(new UpgradeResearchTask("operationsconstruction", instantUpgrade: true).Execute());
        // The first research is finished at once, while this one goes on and keeps the only team
        // busy.
        Assert.True(new UpgradeResearchTask("operationsresearch").Execute());
        bool isMissingTold = false;
        game.Session.Events.InsufficientCostEvent.Add((_, _) => isMissingTold = true);
        // Now both a free team and the goods are missing. The busy team has to come first:
        // confirming leads to speeding up, and nobody may be told of missing goods.
        SetGoods(0);
        OpenTree(3);
        game.Click("operationsconstruction");
        game.Click("doResearchButton");
        game.Run(0.5f);
        Assert.Equal("The lab is busy: speed up", game.Text("confirmText"));
        game.Click("confirmButton");
        game.Run(0.5f);
        // The window names the research that is going on, not the one that was just chosen.
        Assert.Equal("Research Methods", game.Text("nameString"));
        Assert.False(isMissingTold);

        SetGoods(1_000_000);
        // Raises the number of researchers by one for good, so a second research can run beside
        // the first.
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("researchers", BuffSourceType.Item, 1, 0, 0, permanent: true), 1);
        game.Click("SpeedUpPanel/closeButton");
        OpenTree(3);
        game.Click("operationsconstruction");
        game.Click("doResearchButton");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.Equal(ResearchState.Learning, StateOf("operationsconstruction"));
        Assert.Equal(ResearchState.Learning, StateOf("operationsresearch"));
    }

    [Fact]
    public void What_cannot_be_paid_can_still_be_had_at_once()
    {
        game.Player.CurrencySet.SetCurrency("currency4", 0, default);
        OpenTree(1);
        // Locked stands for a requirement that is not met, Unavailable for goods that are missing.
        // The window still opens here, but the usual button sends nothing.
        Assert.Equal(ResearchState.Unavailable, StateOf("offensivescouting"));
        game.Click("offensivescouting");
        game.Click("doResearchButton");
        game.Run(0.5f);
        game.Click("confirmButton");
        Assert.Empty(game.Server.Sent);

        long shards = game.Player.CurrencySet.Quantity("currency1");
        // Without shards the instant way fails as well. The voice warns, and after the message is
        // answered the player must still have nothing of this research.
        game.Player.CurrencySet.SetCurrency("currency1", 0, default);
        game.Click("BaseConfirmPanel/instantButton");
        game.Run(0.5f);
        Assert.Contains("vo_shards_insufficient", game.Sounds);
        game.Click("NotificationBoxButton[1]/button");
        game.Run(0.5f);
        Assert.Null(game.Player.research.Get("offensivescouting"));

        game.Player.CurrencySet.SetCurrency("currency1", shards, default);
        // The same window serves for the second try, now that the shards are back.
        game.Click("BaseConfirmPanel/instantButton");
        game.Run(0.5f);
        Assert.Contains("premium", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        // Level 1 is reached without waiting and before the server's reply.
        Assert.Equal(1, ResearchUtils.GetLevel("offensivescouting"));
    }

    [Fact]
    public void A_laboratory_that_has_grown_opens_what_waited_for_it()
    {
        // Finishes both earlier researches, so that only the laboratory's level stands in the way.
        foreach (string known in new[] { "offensivescouting", "offensivetrooptraining" })
            Assert.True(new UpgradeResearchTask(known, instantUpgrade: true).Execute());
        OpenTree(1);
        Assert.Equal(ResearchState.Locked, StateOf("offensiveautomatedfactories"));
        game.Click("offensiveautomatedfactories");
        Assert.Equal("Requires Research Lab level 4", game.Text("selectedResearchRequirement"));

        // Goes from level 3 to 4. The test raises no event and does not open the tree again, so
        // the open panel has to notice by itself.
        game.Home().GetStructureByBuildingSubtype("researchlab")!.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.2f);
        Assert.NotEqual(ResearchState.Locked, StateOf("offensiveautomatedfactories"));
        Assert.False(game.IsShown("selectedResearchRequirement"));
    }

    [Fact]
    public void Specialists_are_introduced_once_whichever_way_the_player_comes()
    {
        // The first way in jumps straight to one research, the second goes through the overview.
        // Once the message has been answered on the first, the second must stay quiet.
        UIController.Window<ResearchPanel>()!.GoTo("specializedmechattack");
        game.Run(0.5f);
        Assert.Equal(LanguageContext.GetText("specialists_intro_message"), game.Text("NotificationBox/messageText"));
        game.Click("NotificationBoxButton[1]/button");
        game.Run(0.5f);
        OpenTree(6);
        Assert.False(game.IsShown("NotificationBox"));
    }

    [Fact]
    public void A_table_of_levels_names_what_it_is_about()
    {
        OpenTree(1);
        game.Click("offensivescouting");
        game.Click("extendedInfoButton");
        Assert.Equal("Details: Scouting", game.Text("headerPanelLabel"));
        Assert.StartsWith("<color=#C3CEE6>[Scouting]</color> ", game.Text("aboutText"));
    }

    [Fact]
    public void Levels_tell_what_they_bring_in_one_column_and_in_words()
    {
        (string Research, string Heading, string Cell)[] cases =
        [
            ("offensivetrooptraining", "Infantry training speed", "+ 3%"),
            ("offensivescouting", "Scouting level", ResearchLevelDescriptionsScouting.GetLevelDescription(1)),
            ("specialbarracksefficiency1", "Cost of tier 1 infantry", "- 2%"),
            ("specialprototypeefficiency4", "Cost of tier 4 prototypes", "- 1%"),
            ("specializedprototypespeed", "Prototype Speed", "+ 2%"),
            ("dronepowercell1", "Drone recharge time", "- 5m"),
            ("dronescanners1", "Successful collections", "+ 2%"),
            ("operationsunlockdeploymentslot1", "Marches", "1"),
            // Buildings lower it as well, so nobody may read what would be left without them.
            ("specialtradetaxreduction", "Trade tax", "- 1%"),
        ];
        // Single demands exactly one heading and one cell, and the first row is level 1. The sign
        // belongs to the cell: costs and recharge times go down, speeds go up. Assert.All goes
        // through all cases even if one fails, and then names those that did.
        Assert.All(cases, one =>
        {
            LevelGrid grid = ResearchLevelGrids.Of(one.Research);
            Assert.Equal((one.Heading, one.Cell), (Assert.Single(grid.Headings), Assert.Single(grid.Rows[0].Cells)));
        });
    }

    /// <summary>
    /// Sets the amounts instead of adding to them, so 0 really leaves none of the four goods. The
    /// shards in currency1 stay as they are.
    /// </summary>
    private void SetGoods(long quantity)
    {
        foreach (string goods in new[] { "currency3", "currency4", "currency5", "currency6" })
            game.Player.CurrencySet.SetCurrency(goods, quantity, default);
    }

    /// <summary>
    /// The window must have a button for the subtype, so OpenTree comes first. Without one this
    /// ends in a null reference.
    /// </summary>
    private static ResearchState StateOf(string subtype) => UIController.Window<ResearchPanel>()!.GetButton(subtype)!.State;

    /// <summary>
    /// The number is the one in the button's name: 1 leads to the offensive researches, 3 to the
    /// operations and 6 to the specialists.
    /// </summary>
    private void OpenTree(int category)
    {
        ActivityManager.Show(UIController.Window<ResearchOverviewPanel>()!, false);
        game.Run(0.5f);
        game.Click($"openButton[{category}]");
        game.Run(0.5f);
    }
}
