namespace Solvane.Game.CityScene;

/// <summary>
/// Heights above the city's ground. The camera looks straight down, so height only decides what covers what.
/// </summary>
public static class CityHeights
{
    /// <summary>Of rings and panels that lie over all structures.</summary>
    public const float Overlays = 940;

    private const float SceneTerminus = 500;

    /// <summary>What stands farther down on the screen covers what is behind it.</summary>
    public static float Of(Vector3 place) => SceneTerminus - place.Z;

    /// <summary>Gives something the height that belongs to its place.</summary>
    public static void Settle(Transform thing) => thing.Position = thing.Position with { Y = Of(thing.Position) };
}
