namespace Solvane.Game.Pictures;

/// <summary>Pictures that the game knows by their position in a data file.</summary>
public sealed class SpriteMap : DataAsset
{
    [Wired] private List<Sprite> sprites = [];

    public int Count => sprites.Count;

    /// <param name="name">Of the data file.</param>
    public static SpriteMap? Get(string name) => Resources.Load<SpriteMap>(name);

    /// <summary>The first or last one for a position outside; null when the file is empty.</summary>
    public Sprite? GetByIndex(int index) => Count == 0 ? null : sprites[Math.Clamp(index, 0, Count - 1)];
}
