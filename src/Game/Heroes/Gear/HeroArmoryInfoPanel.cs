namespace Solvane.Game.Heroes;

/// <summary>Tells how gear is made and worn.</summary>
public sealed class HeroArmoryInfoPanel : WindowPanel
{
    public override bool BlockInput => true;
}
