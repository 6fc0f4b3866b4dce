namespace Solvane.Game.Support;

/// <summary>How the game is played, in a few words on each thing.</summary>
public sealed class HelpPanel : WindowPanel
{
    public override bool BlockInput => true;
}
