namespace Solvane.Game.Tutorials;

/// <summary>Explains the world map, and leads to the camp beside the city that the first troops can beat.</summary>
public sealed class TutorialCombatPanel : TutorialLeadingPanel
{
    private const string FirstCamp = "scavengers_sector_1";

    protected override void Lead()
    {
        if (SubstepTable.FindNearest(FirstCamp) is { } camp)
            MapJump.To(camp.X, camp.Y, () => SubstepTable.Select(camp.X, camp.Y));
    }
}
