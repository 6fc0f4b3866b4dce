namespace Solvane.GameModel.Tasks;

/// <summary>Fetches a ranking. Only who lives in a realm has a place in one.</summary>
public abstract class BaseFetchRankingsTask : QueryTask<LeaderboardEventArgs>
{
    public override bool Validate() => Player.GetCurrentPlayer()?.realmUID.HasUniqueId() == true;
}
