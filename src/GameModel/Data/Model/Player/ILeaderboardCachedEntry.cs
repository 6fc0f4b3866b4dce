namespace Solvane.GameModel.Data;

/// <summary>An entry of a ranking that carries its own score.</summary>
public interface ILeaderboardCachedEntry
{
    long GetCachedPoints();

    int GetCachedPosition();

    bool IsCachedEntry(IPlayer player);
}
