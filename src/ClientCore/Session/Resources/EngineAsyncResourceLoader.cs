namespace Solvane.ClientCore.Session;

/// <summary>Loads content of the program a few pieces at a time, spread over frames.</summary>
public sealed class EngineAsyncResourceLoader : Component
{
    /// <summary>Calls back on the main thread with the content, or with null when there is none of that name.</summary>
    public void LoadResourceAsync<T>(string fileName, Action<T?>? loaded)
        where T : class => StartRoutine(Load(fileName, loaded));

    private static IEnumerator<Wait> Load<T>(string fileName, Action<T?>? loaded)
        where T : class
    {
        LoadOperation<T> load = Resources.LoadAsync<T>(fileName);
        yield return Wait.For(load);
        loaded?.Invoke(load.Result);
    }
}
