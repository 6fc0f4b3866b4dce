/*
 * Adds nothing to its base class but the blocking of input.
 */
namespace Solvane.Game.Realms;

/// <summary>Explains outposts.</summary>
public sealed class OutpostInformationPanel : WindowPanel
{
    public override bool BlockInput => true;
}
