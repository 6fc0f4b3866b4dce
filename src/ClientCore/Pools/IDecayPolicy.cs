namespace Solvane.ClientCore.Pools;

/// <summary>Decides which free objects of a pool are given up in time.</summary>
public interface IDecayPolicy
{
    void OnObjectAllocate();

    void OnObjectRelease();

    void Tick(float deltaTime, List<SceneObject> free);
}

/// <summary>All of them stay.</summary>
public sealed class NoDecay : IDecayPolicy
{
    public static readonly NoDecay Instance = new();

    public void OnObjectAllocate()
    {
    }

    public void OnObjectRelease()
    {
    }

    public void Tick(float deltaTime, List<SceneObject> free)
    {
    }
}
