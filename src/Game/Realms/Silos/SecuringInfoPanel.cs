namespace Solvane.Game.Realms;

/// <summary>Explains how alliances win a silo.</summary>
public sealed class SecuringInfoPanel : WindowPanel
{
    public override bool BlockInput => true;
}
