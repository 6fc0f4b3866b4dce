namespace Solvane.ClientCore.Data;

/// <summary>A player as the core of the client sees it.</summary>
public interface IPlayer : IUniqueId
{
    AllianceRank? AllianceRank { get; }

    CorePlayerController? Controller { get; }

    long GetAllianceUid();

    int GetHomeLevel();

    long GetHomeRealmUid();
}
