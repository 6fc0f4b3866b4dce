namespace Solvane.Game.CityPanels;

/// <summary>How the overview writes a stat.</summary>
public enum FacilityOverviewStatDisplayType
{
    /// <summary>Less is better.</summary>
    Invert = 0,
    Time = 1,

    /// <summary>Only what is more than usual.</summary>
    RemoveBase = 2,

    /// <summary>What is left of the whole.</summary>
    NeutralReverse = 3,
    PerMinute = 4,
    Default = 5,
}
