namespace Solvane.ClientCore.UI;

public delegate void LoadCompleteEvent(object? source);

/// <summary>Fetches what content needs before it can be shown.</summary>
public interface IContentLoader
{
    bool RequiresLoading();

    /// <summary>Calls back exactly once, also after a failure, and not at all once it was reset.</summary>
    void Load(object source, LoadCompleteEvent onComplete);

    /// <summary>What stands in for the content meanwhile.</summary>
    SceneObject? InstantiateLoadingPanel(ContentPanel contentPanel);

    void ResetLoader();
}
