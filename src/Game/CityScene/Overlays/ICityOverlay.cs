namespace Solvane.Game.CityScene;

/// <summary>Floats over the city, with the middle of its lower edge at the place that it belongs to.</summary>
public interface ICityOverlay
{
    OverlayRank Rank { get; }

    /// <summary>How wide and high it is now, in its own units.</summary>
    Vector2 Extent { get; }
}
