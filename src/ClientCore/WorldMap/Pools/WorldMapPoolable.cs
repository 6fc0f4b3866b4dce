/*
 * Base for pooled map objects: it keeps the tile given to SetPosition and switches the scene
 * object on and off, so a subclass overriding Activate or Deactivate must call the base to change
 * visibility.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>Knows its tile, and is shown and hidden.</summary>
public abstract class WorldMapPoolable : Component, IWorldMapPoolable
{
    private int x;
    private int y;

    public int GetX() => x;

    public int GetY() => y;

    public void SetPosition(int tileX, int tileY) => (x, y) = (tileX, tileY);

    public SceneObject GetSceneObject() => Object;

    public virtual bool IgnoreCameraBounds() => false;

    public virtual void Activate() => Object.SetActive(true);

    public virtual void Deactivate() => Object.SetActive(false);

    public virtual void UpdateTick()
    {
    }
}
