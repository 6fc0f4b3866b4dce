namespace Solvane.Engine;

/// <summary>An archive of content that came from elsewhere.</summary>
public sealed class Bundle
{
    private Bundle()
    {
    }

    public IReadOnlyList<string> Names => [];

    public static LoadOperation<Bundle> OpenAsync(string file)
    {
        var operation = new LoadOperation<Bundle>();
        operation.Finish(null);
        return operation;
    }

    public LoadOperation<T> LoadAsync<T>(string name) where T : class
    {
        var operation = new LoadOperation<T>();
        operation.Finish(null);
        return operation;
    }

    /// <param name="keepLoaded">What was loaded from it stays usable.</param>
    public void Close(bool keepLoaded)
    {
    }
}
