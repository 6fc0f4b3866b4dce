namespace Solvane.GameModel.Data;

/// <content>What the alliance has reached with its caches, and what that gives its members.</content>
public partial class Alliance : IStatContainer
{
    /// <summary>The stat that tells how many members an alliance can have. Its levels add some.</summary>
    public const string MaximumMembers = "alliance_max_members";

    /// <summary>How many more members than others it can have.</summary>
    private int AddedPlaces => (int)(GetStat(MaximumMembers)?.Value ?? 0);

    /// <summary>The last level before the first one that asks for more.</summary>
    public int GetAllianceCacheLevel()
    {
        int reached = 0;
        while (reached < cacheLevels.Count && cacheLevels[reached].XpRequired <= CacheXp)
            reached++;
        return Math.Max(0, reached - 1);
    }

    public AllianceCacheLevel? GetCurrentAllianceCacheLevel() => cacheLevels.At(GetAllianceCacheLevel());

    /// <summary>The first level that asks for more than there is; null at the top.</summary>
    public AllianceCacheLevel? GetNextAllianceCacheLevel() => cacheLevels.FirstOrDefault(one => one.XpRequired > CacheXp);

    public Stat? GetStat(string? subtype) => GetCurrentAllianceCacheLevel()?.GetStat(subtype);

    public void QueryStats(IStatQuery query) => GetCurrentAllianceCacheLevel()?.QueryStats(query);
}
