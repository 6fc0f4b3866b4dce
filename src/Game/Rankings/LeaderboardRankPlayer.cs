namespace Solvane.Game.Rankings;

/// <summary>A player's place in a ranking. A tap opens their card.</summary>
public sealed class LeaderboardRankPlayer : LeaderboardRank
{
    private Player listPlayer = null!;

    public void Init(int rank, Player player, RealmTopListType type)
    {
        listPlayer = player;
        ShowRank(rank, player.weeklyPositions.Find(one => one.Toplist == (int)type));
        ShowName(PlayerTexts.GetName(player), PlayerTexts.GetAllianceTag(player), player.GetAllianceUid());
        ShowValue(RankingValues.OfListed(player, type), RankingValues.IsOfPower(type));
    }

    /// <summary>In the player's own row: what they have by now, as the head of the list tells it.</summary>
    public void ShowOwnValue(RealmTopListType type) =>
        ShowValue(RankingValues.OfOwn(Player.GetCurrentPlayer()!, type), RankingValues.IsOfPower(type));

    protected override void View() => PlayerProfileCompact.Open(listPlayer);
}
