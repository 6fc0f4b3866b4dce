namespace Solvane.Game.Alliances;

/// <summary>Explains what the alliance gains from the caches of its members.</summary>
public sealed class AllianceCacheLevelHelpPanel : WindowPanel
{
    public override bool BlockInput => true;
}
