namespace Solvane.ClientCore.WorldMap;

/// <summary>What the tiles of a terrain look like. All answers may come at once or later.</summary>
public abstract class WorldMapTileSet : DataAsset
{
    /// <param name="tileId">As the terrain names it.</param>
    /// <param name="onSuccess">Gets the template; null for the common one.</param>
    /// <param name="onFail">The common one serves, too.</param>
    /// <param name="priority">Of what has to be loaded for it.</param>
    public abstract void GetTileTemplate(int tileId, Action<WorldMap3DTile?> onSuccess, Action onFail, int priority);

    /// <summary>For tiles that have no template of their own.</summary>
    public abstract void GetDefaultTile(Action<WorldMap3DTile> onSuccess, int priority);

    /// <summary>Nothing is there.</summary>
    public abstract bool IsEmptyTile(int tileId);

    /// <summary>An object covers the ground there.</summary>
    public abstract bool IsCustomTile(int tileId);
}
