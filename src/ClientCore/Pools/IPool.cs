namespace Solvane.ClientCore.Pools;

/// <summary>Keeps scene objects of one kind, so that steady work makes none anew.</summary>
public interface IPool
{
    bool IsDestroyed { get; }

    /// <summary>Hands out an object, in the middle of its new parent.</summary>
    SceneObject Alloc(Transform parent);

    void Free(SceneObject sceneObject);

    /// <summary>Takes all of them back, and empties the list.</summary>
    void Free(List<SceneObject> sceneObjects);

    void Tick(float deltaTime);

    void Destroy();
}
