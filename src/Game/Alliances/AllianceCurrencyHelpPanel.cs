namespace Solvane.Game.Alliances;

/// <summary>Explains how alliance credits are earned and what they buy.</summary>
public sealed class AllianceCurrencyHelpPanel : WindowPanel
{
    public override bool BlockInput => true;
}
