namespace Solvane.GameModel.Tasks;

/// <summary>Researches the next level, or finishes a running research for premium currency.</summary>
public sealed class UpgradeResearchTask : UpgradeTask
{
    private readonly string researchSubtype;
    private readonly ActionLocation location;
    private readonly bool skipTime;
    private readonly long timeRemaining;
    private Research? research;
    private long premiumCost;
    private int currentLevel;

    /// <param name="researchSubtype">What is researched, known to the player or not.</param>
    /// <param name="instantUpgrade">Whether premium currency pays and it is done at once.</param>
    /// <param name="location">Where the player ordered it.</param>
    /// <param name="skipTime">Whether premium currency pays for missing resources alone, while the time runs.</param>
    /// <param name="timeRemaining">The rest of the running research that is to be finished; -1 begins a new one.</param>
    public UpgradeResearchTask(
        string researchSubtype,
        bool instantUpgrade = false,
        ActionLocation location = ActionLocation.Research,
        bool skipTime = false,
        long timeRemaining = NotStarted)
        : base(instantUpgrade) =>
        (this.researchSubtype, this.location, this.skipTime, this.timeRemaining) = (researchSubtype, location, skipTime, timeRemaining);

    public override bool Validate() =>
        Player.GetCurrentPlayer() != null
        && SharedResearchUtils.ValidateUpgrade(researchSubtype, instantUpgrade, playSounds: false, isBoosting: false, skipTime)
            == ResearchValidationResult.Success;

    protected override IUpgradeable? Work => research;

    protected override string GetInterface() => CommandInterface.Research;

    /// <summary>Only what begins makes a new research known.</summary>
    protected override bool OnExecute()
    {
        research = FindOrCreate(researchSubtype);
        return research != null && base.OnExecute();
    }

    protected override bool StartUpgradeTask()
    {
        currentLevel = research!.Level;
        long rest = GetRestToFinish(research, skipTime, timeRemaining);
        if (instantUpgrade && rest != NotStarted)
        {
            premiumCost = SharedUpgradeUtils.GetRestPrice(Player.GetCurrentPlayer(), rest);
            SharedUpgradeUtils.FinishOnGoingUpgrade(research, rest, premiumCost);
            return true;
        }

        if (instantUpgrade)
            premiumCost = SharedUpgradeUtils.GetPremiumCurrencyResearch(researchSubtype, currentLevel + 1);
        long time = SharedUpgradeUtils.GetUpgradeTimeSeconds(research, useStats: true);
        List<Cost> costs = SharedUpgradeUtils.BeginUpgrade(
            research, instantUpgrade, allowAllianceHelp: true, location, skipTime, upgrading: false);
        bool isDone = instantUpgrade && !skipTime;
        SharedPlayerUtils.Raise(hub => hub.InvokeResearchEvent(new ResearchUpgradeEventArgs(
            research,
            isDone ? ResearchEventType.ResearchInstantCompleted : ResearchEventType.ResearchStarted,
            isDone,
            currentLevel + 1,
            costs,
            time)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(GetCommandString())
        .Add(WireWords.ResearchSubtype, researchSubtype)
        .Optional(WireWords.PremiumCost, premiumCost, instantUpgrade && SendsPremiumCost)
        .Flag(WireWords.SkipTime, skipTime)
        .Optional(WireWords.CurrentLevel, currentLevel, SendsLevel)
        .Build(research);

    private static Research? FindOrCreate(string researchSubtype)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return null;
        if (player.research.Get(researchSubtype) is { } known)
            return known;
        var added = (Research?)MoldManager.Get()?.CloneMold<ResearchMold>(researchSubtype);
        if (added != null)
            player.research.Add(added);
        return added;
    }
}
