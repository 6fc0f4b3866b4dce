namespace Solvane.Engine;

/// <summary>Loads sprites, sounds, materials, templates and data files of the content folder by name.</summary>
public static class Resources
{
    /// <summary>Null when there is no such file. The same path gives the same object.</summary>
    public static T? Load<T>(string path) where T : class => null;

    public static LoadOperation<T> LoadAsync<T>(string path) where T : class
    {
        var operation = new LoadOperation<T>();
        operation.Finish(Load<T>(path));
        return operation;
    }

    public static void Release(object o)
    {
    }

    public static void UnloadUnused()
    {
    }
}
