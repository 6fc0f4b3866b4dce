namespace Solvane.Game.WorldMap;

/// <summary>Something that terrain files name, and what it looks like.</summary>
public sealed class Scenery
{
    [Wired] public string Id { get; set; } = "";

    [Wired] public SpriteRenderer Template { get; set; } = null!;
}
