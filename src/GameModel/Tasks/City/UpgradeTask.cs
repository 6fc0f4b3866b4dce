namespace Solvane.GameModel.Tasks;

/// <summary>Raises something of the player by one level, in its time or at once for premium currency.</summary>
public abstract class UpgradeTask(bool instantUpgrade) : BaseTask
{
    /// <summary>The time remaining of an upgrade that has not begun.</summary>
    protected const long NotStarted = -1;

    private const string VersionWithoutLevels = "v10.0.0";
    private const string Duration = "upgrading_for";

    protected readonly bool instantUpgrade = instantUpgrade;
    private UpgradeTimer? timer;
    private long lastDuration;

    /// <summary>Live servers work out the price by themselves.</summary>
    protected static bool SendsPremiumCost =>
        GameClient.GetManager()?.GetGameInformationProvider()?.GetServerEnvironment().GetServerType() != ServerType.Live;

    /// <summary>Whether the server compares levels, so that an upgrade that it has done already is not done twice.</summary>
    protected static bool SendsLevel =>
        SharedUpgradeDefines.SyncUpgradeLevels
        && GameClient.GetManager()?.GetGameInformationProvider()?.GetServerVersion() is { } version && version != VersionWithoutLevels;

    /// <summary>Servers that look when something was ordered also look at the price that the player has read.</summary>
    protected static bool SendsAgreedPrice => ServerConfigKeys.OrderMoments.Value;

    /// <summary>The first half of the command's path.</summary>
    protected abstract string GetInterface();

    /// <summary>The local change.</summary>
    protected abstract bool StartUpgradeTask();

    /// <summary>What takes its time.</summary>
    protected virtual IUpgradeable? Work => null;

    /// <summary>The answer of the server: how long it takes.</summary>
    public JsonData TellDuration() => new() { [Duration] = timer?.GetDuration() ?? 0 };

    protected override bool OnExecute()
    {
        lastDuration = Work?.UpgradeDuration ?? 0;
        if (!StartUpgradeTask())
            return false;
        timer = Work?.GetUpgradeTimer();
        return true;
    }

    /// <summary>
    /// What makes the player's people faster may have ended or begun while the order was on its way, or the server has begun later.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        JsonData? told = request.Answer.Get(Duration);
        // The upgrade had ended by itself there, and cost nothing.
        if (instantUpgrade && told == null)
            Reconciler.Current?.Expect();
        long duration = told.GetLong(warn: false);
        if (duration < 1 || timer?.IsCompleted() != false || (duration == timer.GetDuration() && Delay == 0))
            return;
        timer.Adjust(timer.GetCompletionTime() + Delay + duration - timer.GetDuration(), duration);
        if (timer.IsCompleted())
            return;
        Work!.SetUpgradeTimer(timer);
        Work.UpgradeDuration = duration;
    }

    /// <summary>A raid may have taken what it costs. The goods are put right with the next look at what the server has.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // A structure that was refused itself has gone, with its upgrades.
        if (request.IsDesynced || Work is not { } work || work is Structure { uniqueId.IsRefused: true })
            return;
        UseBoostItemTask.Withdraw(work);
        // What the player has ended by now is put right with the next look, too.
        if (timer == null || work.GetUpgradeTimer() != timer || timer.IsCompleted())
            return;
        TimerManager.RemoveTimer(timer);
        work.SetUpgradeTimer(null);
        work.UpgradeDuration = lastDuration;
        if (work is Structure structure)
            SharedPlayerUtils.Raise(
                hub => hub.InvokeStructureEvent(new StructureEventArgs(structure, StructureEventType.StructureUpgradeTakenBack)));
        else if (work is Research research)
            SharedPlayerUtils.Raise(hub => hub.InvokeResearchEvent(new ResearchEventArgs(research, ResearchEventType.ResearchTakenBack)));
    }

    protected string GetCommandString() => GetInterface() + (instantUpgrade ? WireWords.InstantUpgrade : WireWords.Upgrade);

    /// <summary>The rest that premium currency ends: what is rising already does not rise twice, whoever names no rest.</summary>
    protected long GetRestToFinish(IUpgradeable upgradeable, bool skipTime, long timeRemaining) =>
        timeRemaining == NotStarted && instantUpgrade && !skipTime && upgradeable.GetUpgradeTimer() != null
            ? upgradeable.GetUpgradeTimeRemaining()
            : timeRemaining;

    /// <summary>Counts an outpost's upgrade.</summary>
    protected static void CountOutpostUpgrade(Structure structure)
    {
        string? counter = structure.IsHarvestOutpost() ? "upgraded_harvest_outposts"
            : structure.IsStrategicOutpost() ? "upgraded_strategic_outposts"
            : null;
        if (counter != null)
            Player.GetCurrentPlayer()?.AdjustCounter(counter, 1);
    }
}
