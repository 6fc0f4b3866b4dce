namespace Solvane.ClientCore.Data;

/// <content>What the hero's level gives.</content>
public partial class Hero : IStatContainer, IPowerContributor
{
    /// <summary>How long an imprisoned hero stays with the enemy: two days.</summary>
    public const long HeroCaptureTime = 172_800;

    public HeroLevel? GetLevelAt(int index) => levels.At(index);

    public HeroLevel? GetCurrentLevel() => GetLevelAt(Level);

    public Stat? GetStat(string? subtype) => GetCurrentLevel()?.stats.Get(subtype);

    public void QueryStats(IStatQuery query)
    {
        if (GetCurrentLevel() is { } level)
            query.HandleStats(level.stats);
    }

    public long GetCurrentPower() => GetCurrentLevel()?.Power ?? 0;

    public long CalculateReviveSeconds() => GetCurrentLevel()?.ReviveTimeSeconds ?? 0;
}
