namespace Solvane.Game.WorldMap;

/// <summary>Is shown and hidden, and no more.</summary>
public class SimplePoolableObject : Component, IWorldMapPoolable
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
}
