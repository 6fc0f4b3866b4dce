namespace Solvane.ClientCore.WorldMap;

/// <summary>A node of an alliance on the map.</summary>
public abstract class WorldMapTerritoryNodePoolable : WorldMapPoolable
{
    private TerritoryNode? node;

    public TerritoryNode? GetTerritoryNode() => node;

    /// <summary>Whether it shows this very record.</summary>
    public bool IsTerritoryNode(TerritoryNode other) => node == other;

    public virtual void SetTerritoryNode(TerritoryNode shown) => node = shown;
}
