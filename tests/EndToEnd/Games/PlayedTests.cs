namespace Solvane.Tests.EndToEnd;

/// <summary>Tests that are each played in a game of their own, some of them with a second player.</summary>
public abstract class PlayedTests : IAsyncLifetime
{
    private protected RunningGame game = null!;

    /// <summary>The second player's game, from when a test has started it.</summary>
    private protected SecondGame other = null!;

    private protected static Player Player => Player.GetCurrentPlayer()!;

    private protected static City Home => Player.GetHome()!;

    /// <summary>Most begin in the sample player's city.</summary>
    public virtual async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
    }

    public virtual async Task DisposeAsync()
    {
        other?.Dispose();
        await game.DisposeAsync();
    }

    /// <summary>Whether a short notice with this line is on the screen.</summary>
    internal static bool IsTold(string line)
    {
        List<Label> labels = [];
        ToastAreaPanel.GetPanel()?.Object.GetAll(labels);
        return labels.Exists(one => one.Object.ActiveInHierarchy && one.Text == line);
    }

    /// <summary>Goods and troops come, something is learned, and a minute goes by.</summary>
    private protected void GoOn()
    {
        Player.CurrencySet.Add("currency4", 1000, RewardSource.Unknown);
        new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, "tier_1_light_infantry", 10, instant: true).Execute();
        new BuyItemTask("march_recall", 0, ActionLocation.March, ActionType.Buy).Execute();
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(Home.structures[0], StructureEventType.StructureConstructionCompleted)));
        SharedPlayerUtils.Raise(
            hub => hub.InvokeResearchEvent(new ResearchEventArgs(Player.research[0], ResearchEventType.ResearchResumed)));
        game.Settle();
        game.Pass(60);
    }

    /// <summary>The second player comes and settles on the same server.</summary>
    private protected void StartOther()
    {
        other = new SecondGame(game.Server.Address);
        other.Do("settle");
    }
}
