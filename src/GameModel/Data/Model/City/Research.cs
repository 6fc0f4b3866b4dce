namespace Solvane.GameModel.Data;

/// <summary>A technology of the player.</summary>
public partial class Research : Upgradeable<ResearchLevel>
{
    [From] public ResearchMold? mold;

    public Research(ResearchMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        levels = LevelTable<ResearchLevel>.From(mold.levels);
    }

    [From("category")] public ResearchCategory? Category { get; set; }

    /// <summary>The server second from which the level's buffs can be activated again.</summary>
    [From("cooldown_ts")] public long CooldownTime { get; set; }

    public ResearchLevel? GetPreviousLevel() => GetLevelAt(Level - 1);

    public override UpgradeType GetUpgradeType() => UpgradeType.Research;

    public override BoostType GetBoostType() => BoostType.Research;

    public override long GetHelpTime(int level) => SharedResearchDefines.GetHelpBandTime(level);

    public override void SetUpgradeTimer(UpgradeTimer? timer)
    {
        base.SetUpgradeTimer(timer);
        ResearchCache? running = Player.GetCurrentPlayer()?.Controller?.ResearchCache;
        if (timer == null)
            running?.RemoveResearch(this);
        else
            running?.AddResearch(this);
    }

    /// <summary>Nothing comes with a level but its reward, which the player's controller grants.</summary>
    public override void GrantReward(int upgradeLevel)
    {
    }

    public override void LevelUp(bool wasInstant, bool upgrading)
    {
        Level++;
        if (GetCurrentLevel() is { } current && GetPreviousLevel() is { } previous)
            Player.GetCurrentPlayer()?.AddChallengePoints(ChallengePoint.GainPowerResearch, current.PowerGain - previous.PowerGain);
        else
            LogUtils.LogError(
                $"Current or previous level was null, current: {GetCurrentLevel()}, previous: {GetPreviousLevel()} level: {Level}");
        SharedPlayerUtils.Raise(hub => hub.InvokeResearchEvent(
            new ResearchUpgradeEventArgs(this, ResearchEventType.ResearchCompleted, wasInstant, Level, null, 0)));
        ClearAllianceHelpRequest();
    }

    /// <summary>Goes on with what was being researched when the player left.</summary>
    public void Resume()
    {
        if (UpgradeTime <= 0)
            return;
        SharedPlayerUtils.Raise(hub => hub.InvokeResearchEvent(new ResearchEventArgs(this, ResearchEventType.ResearchResumed)));
        ResumeUpgrade();
    }

    /// <summary>Switches the level's buffs on, all for as long as the first one lasts; false when it has none.</summary>
    public bool Activate()
    {
        if (GetCurrentLevel() is not { } level || Player.GetCurrentPlayer() is not { } player)
        {
            LogUtils.LogError($"{subtype} has no level {Level} to activate");
            return false;
        }
        CooldownTime = TimerManager.GetServerTimeSeconds() + level.Cooldown;
        foreach (Buff buff in level.buffs)
        {
            int duration = level.buffs[0].Duration;
            player.BuffManager.AddBuff(
                Buff.CreateBuff(buff.subtype, buff.Source, buff.Value, buff.Modifier, duration, buff.Permanent), 1);
        }
        return level.buffs.Count > 0;
    }
}
