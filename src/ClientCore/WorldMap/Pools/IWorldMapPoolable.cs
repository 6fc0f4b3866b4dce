namespace Solvane.ClientCore.WorldMap;

/// <summary>Something that stands on a tile of the map and is used again for another tile when that one is out of view.</summary>
public interface IWorldMapPoolable
{
    bool IsDestroyed { get; }

    int GetX();

    int GetY();

    /// <summary>Notes which tile it stands for; whoever takes it from the pool also moves it there.</summary>
    void SetPosition(int x, int y);

    SceneObject GetSceneObject();

    /// <summary>Stays where it is when its tile is out of view.</summary>
    bool IgnoreCameraBounds();

    void Activate();

    void Deactivate();

    /// <summary>Called once a second while it stands for a city.</summary>
    void UpdateTick();
}
