namespace Solvane.GameModel.Rules;

/// <content>What the controller keeps of the player's work and alliance.</content>
public partial class CorePlayerController
{
    private (long AllianceUid, AllianceRallyCache Cache)? rallies;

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

    /// <summary>The player has left the alliance whose rallies these are.</summary>
    public void DropRallyCache() => rallies = null;
}
