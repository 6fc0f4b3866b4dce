namespace Solvane.ClientCore.Session;

/// <summary>Loads content of the program a few pieces at a time, spread over frames.</summary>
public sealed class EngineAsyncResourceLoader : Component
{
    private static IEnumerator<Wait> Load<T>(string fileName, Action<T?>? loaded)
        where T : class
    {
        LoadOperation<T> load = Resources.LoadAsync<T>(fileName);
        yield return Wait.For(load);
        loaded?.Invoke(load.Result);
    }
}
