namespace Solvane.Game.WorldMap;

/// <summary>What a kind of location looks like, from its lowest to its highest level.</summary>
public sealed class PlacePictures
{
    /// <summary>The beginning of the subtypes of the kind.</summary>
    [Wired] public string subtype = "";
    [Wired] public List<Sprite> sprites = [];
}
