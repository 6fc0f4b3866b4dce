namespace Solvane.Game.Analytics;

/// <summary>Ties what the game measures to the session that runs. A newer one takes the place of the one before.</summary>
public sealed class GlobalEventManager : SystemEventManager
{
    private static GlobalEventManager? instance;

    protected override void HandleCreated()
    {
        if (instance is { IsDestroyed: false } earlier)
        {
            // At the end of the frame it would take along what the new one has begun to hear.
            earlier.End();
            SceneObject.Destroy(earlier.Object);
        }

        instance = this;
        Object.KeepAcrossScenes();
        base.HandleCreated();
    }

    protected override void CreateDefaultListeners()
    {
        Add(new AnalyticsGlobalListener(this));
        Add(new SceneGlobalListener(this));
    }
}
