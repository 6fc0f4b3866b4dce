namespace Solvane.ClientCore.WorldMap;

/// <summary>One march that the map knows of. It is put into the scene when it first comes into view.</summary>
public abstract class AbstractWorldMapMarch(Player player, March march) : IWorldMapSelectable
{
    protected MarchWorldObject? marchObject;
    protected bool selected;

    /// <summary>Its owner, as the server has told of them last.</summary>
    public Player player { get; private set; } = player;

    public March March => march;

    /// <summary>Whether its fight has been shown.</summary>
    public bool HasFought { get; set; }

    /// <summary>Sets the owner, whose name or alliance may have changed since the march set out.</summary>
    public void SetOwner(Player owner)
    {
        player = owner;
        march.owner = owner;
    }

    public virtual void SetSelected(bool isSelected) => selected = isSelected;

    public MarchWorldObject GetWorldObject() => marchObject ??= SpawnWorldObject();

    public ClientWorldMarchState? GetClientState() => marchObject?.ClientState;

    public abstract bool HasWorldObject();

    /// <param name="forceInit">Draws it anew instead of only moving it on.</param>
    public abstract void UpdateWorldObject(bool forceInit);

    /// <returns>Whether it has left the scene.</returns>
    public abstract bool Destroy(bool immediate);

    /// <summary>Where it is now, in tiles.</summary>
    public Vector2 GetWorldMarchPosition() => SharedWorldMapUtils.CurrentMarchPosition(march);

    protected abstract MarchWorldObject SpawnWorldObject();
}
