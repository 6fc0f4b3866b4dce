namespace Solvane.Game.Alliances;

/// <summary>Explains what a pact is.</summary>
public sealed class AllianceNapInfoPanel : WindowPanel
{
    public override bool BlockInput => true;
}
