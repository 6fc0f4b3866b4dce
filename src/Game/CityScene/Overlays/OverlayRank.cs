namespace Solvane.Game.CityScene;

/// <summary>The order in which signs over the city get room: each makes way for those before it.</summary>
public enum OverlayRank
{
    /// <summary>Tells for a moment what has just been finished.</summary>
    News,

    /// <summary>Its tip points at its building.</summary>
    Pin,

    /// <summary>Names what the player has selected.</summary>
    Selected,

    /// <summary>Tells of work.</summary>
    Plate,

    /// <summary>Comes and goes by itself.</summary>
    Message,
}
