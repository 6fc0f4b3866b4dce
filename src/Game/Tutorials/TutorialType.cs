namespace Solvane.Game.Tutorials;

/// <summary>How much of the first session a player is led through.</summary>
public enum TutorialType
{
    Normal = 0,

    /// <summary>Ends with the headquarters' second level.</summary>
    Short = 1,
    Disabled = 2,
}
