namespace Solvane.Game.Heroes;

/// <summary>Keeps what a window has put below it, so that all of it can go at once.</summary>
public sealed class ListKeeper : Component
{
    public readonly List<SceneObject> spawnedTemplates = [];

    /// <summary>A copy of the template at the end of the list.</summary>
    public T Add<T>(T template)
        where T : Component
    {
        T copy = EngineUtils.InstantiateFromTemplate(template, Transform);
        spawnedTemplates.Add(copy.Object);
        return copy;
    }

    public void ClearList() => EngineUtils.ClearSceneObjectList(spawnedTemplates);
}
