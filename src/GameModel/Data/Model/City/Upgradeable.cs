namespace Solvane.GameModel.Data;

/// <summary>What a player raises level by level, each one taking its time: structures and research.</summary>
public abstract class Upgradeable<TLevel>(string type, string subtype)
    : GameData(type, subtype), IUpgradeable, IStatContainer, IPowerContributor
    where TLevel : GameData, IUpgradeLevel
{
    public LevelTable<TLevel> levels = LevelTable<TLevel>.Empty;
    public UpgradeTimer? upgradeTimer;

    [From("name")] public string Name { get; set; } = "";

    [From("ally_upgrade")] public bool AllowAllyUpgrade { get; set; }

    [From("help_request_allowed")] public bool HelpRequestAllowed { get; set; }

    /// <summary>The open request for the alliance's help; -1 without one.</summary>
    [From("help_request_id")] public long HelpRequestId { get; set; } = -1;

    [From("level")] public int Level { get; set; }

    /// <summary>The server second in which the running upgrade ends; 0 without one.</summary>
    [From("upgrade_ts")] public long UpgradeTime { get; set; }

    [From("upgrading_for")] public long UpgradeDuration { get; set; }

    public string? GetName() => Name;

    public int GetLevel() => Level;

    public void SetLevel(int value) => Level = value;

    public int GetMaxLevel() => levels.Max;

    public bool IsUpgradedToMax() => Level >= GetMaxLevel();

    public TLevel? GetLevelAt(int index) => levels.At(index);

    public TLevel? GetCurrentLevel() => levels.At(Level);

    public TLevel? GetNextLevel() => levels.At(Level + 1);

    ILevel? ILevelable.GetLevelAt(int index) => GetLevelAt(index);

    ILevel? ILevelable.GetCurrentLevel() => GetCurrentLevel();

    ILevel? ILevelable.GetNextLevel() => GetNextLevel();

    public abstract void LevelUp(bool wasInstant, bool upgrading);

    public bool IsUpgrading() => upgradeTimer != null;

    public UpgradeTimer? GetUpgradeTimer() => upgradeTimer;

    public GameTimer? GetTimer() => upgradeTimer;

    public long GetUpgradeTimeRemaining() => upgradeTimer?.GetTimeRemaining() ?? 0;

    /// <summary>The length of the running upgrade, as its timer has it.</summary>
    public long GetUpgradeDuration() => upgradeTimer?.GetDuration() ?? 0;

    /// <summary>Starts to wait for the timer, or ends the upgrade without one.</summary>
    public virtual void SetUpgradeTimer(UpgradeTimer? timer)
    {
        upgradeTimer = timer;
        // An upgrade that is over must not be resumed when the scene starts anew.
        UpgradeTime = timer?.GetCompletionTime() ?? 0;
    }

    public void Boost(long seconds)
    {
        if (!this.TryBoost(seconds, Name + " is not currently upgrading so cannot be boosted.", Name + " cannot be boosted."))
            return;
        UpgradeTime = upgradeTimer?.GetCompletionTime() ?? 0;
    }

    /// <summary>Has from now on the level of another one, and is raised further if that one is.</summary>
    /// <param name="known">The same work on the server; null if it has never begun there.</param>
    /// <returns>Whether it has another level now, or has stopped or begun to rise.</returns>
    public bool Follow(Upgradeable<TLevel>? known)
    {
        (int level, long end) = (known?.Level ?? 0, known?.UpgradeTime ?? 0);
        if (level == Level && end == UpgradeTime)
            return false;
        if (level == Level && end > 0 && upgradeTimer != null)
        {
            upgradeTimer.Adjust(end, upgradeTimer.GetDuration());
            // It may have ended with that.
            UpgradeTime = upgradeTimer?.GetCompletionTime() ?? 0;
            return false;
        }

        if (upgradeTimer != null)
            TimerManager.RemoveTimer(upgradeTimer);
        (Level, UpgradeDuration, HelpRequestId) = (level, known?.UpgradeDuration ?? 0, known?.HelpRequestId ?? -1);
        if (end > 0)
            SharedUpgradeUtils.ResumeUpgrade(this, end, BoostableWork.MayAskForHelp(HelpRequestAllowed, HelpRequestId));
        else
            SetUpgradeTimer(null);
        return true;
    }

    public void ApplyHelp() => SharedUpgradeUtils.ApplyHelp(this);

    /// <summary>The seconds that one ally's help takes off at a level.</summary>
    public abstract long GetHelpTime(int level);

    public void ClearAllianceHelpRequest() => this.ClearHelpRequest(Player.GetCurrentPlayer());

    public abstract UpgradeType GetUpgradeType();

    public abstract BoostType GetBoostType();

    public abstract void GrantReward(int upgradeLevel);

    public Stat? GetStat(string? subtype) => GetCurrentLevel()?.GetStat(subtype);

    public void QueryStats(IStatQuery query) => GetCurrentLevel()?.QueryStats(query);

    /// <summary>What the level is worth, without anybody who may be inside.</summary>
    public long GetLevelPower() => GetCurrentLevel()?.GetPowerGain() ?? 0;

    public virtual long GetCurrentPower() => GetLevelPower();

    /// <summary>Goes on with the upgrade that the server told of, or ends it when its time has passed.</summary>
    protected void ResumeUpgrade() =>
        SharedUpgradeUtils.ResumeUpgrade(this, UpgradeTime, BoostableWork.MayAskForHelp(HelpRequestAllowed, HelpRequestId));
}
