namespace Solvane.Game.Missions;

/// <content>How many rewards wait.</content>
public static partial class MissionUtils
{
    /// <param name="player">Whose missions.</param>
    /// <param name="category">Counts only these; null counts all.</param>
    public static int CountClaimableMissions(Player player, MissionCategoryType? category = null) =>
        player.missions.Count(mission => (category == null || GetCategory(mission) == category) && IsOpen(player, GetCategory(mission))
            && (mission.IsCompleted() || mission.CanInstantFinish(player)));

    /// <summary>Without an alliance its missions are not even listed.</summary>
    public static bool IsOpen(Player player, MissionCategoryType category) =>
        category != MissionCategoryType.Alliance || player.HasAlliance();

    public static int CountClaimableTrials(Player player) => player.dailyTrials.Count(one => one is { IsComplete: true, Claimed: false });
}
