namespace Solvane.Game.Tutorials;

/// <summary>Explains the world map, and leads to the camp beside the city that the first troops can beat.</summary>
public sealed class TutorialCombatPanel : TutorialLeadingPanel
{
    private const string FirstCamp = "scavengers_sector_1";

    protected override void Lead() =>
        Surroundings.GoTo(places => places.FirstOrDefault(place => place.subtype.StartsWith(FirstCamp, StringComparison.Ordinal)));
}
