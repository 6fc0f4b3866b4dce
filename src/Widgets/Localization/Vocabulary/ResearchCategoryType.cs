namespace Solvane.Widgets.Localization;

/// <summary>The branches of the research lab.</summary>
public enum ResearchCategoryType
{
    Offensive, Defensive, Operations, Drone, Special, Specialized,
}
