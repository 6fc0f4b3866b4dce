namespace Solvane.ClientCore.Rules;

/// <content>What the controller keeps of the player's work and alliance.</content>
public partial class CorePlayerController
{
    public ResearchCache ResearchCache { get; } = new();

    /// <summary>The rallies of the player's alliance; null without one.</summary>
    public AllianceRallyCache? GetRallyCache() => throw new NotImplementedException();
}
