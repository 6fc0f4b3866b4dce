namespace Solvane.GameModel.Rules;

/// <content>What the controller keeps of the player's work and alliance.</content>
public partial class CorePlayerController
{
    private (long AllianceUid, AllianceRallyCache Cache)? rallies;
    private Rally[] left = [];

    public ResearchCache ResearchCache { get; } = new();

    /// <summary>The rallies of the player's alliance; null without one.</summary>
    public AllianceRallyCache? GetRallyCache()
    {
        if (player?.HasAlliance() != true)
            return null;
        if (rallies?.AllianceUid != player.GetAllianceUid())
            rallies = (player.GetAllianceUid(), new AllianceRallyCache(player.GetAllianceUid()));
        return rallies.Value.Cache;
    }

    /// <summary>Rallies that march on with the player's troops, although the player has left their alliance.</summary>
    public IEnumerable<Rally> LeftRallies => left.Where(rally => player != null && rally.IsTakingAlong(player));

    /// <summary>The player has left the alliance whose rallies these are.</summary>
    public void DropRallyCache()
    {
        left = [.. LeftRallies, .. rallies?.Cache.GetRallies() ?? []];
        rallies = null;
    }
}
