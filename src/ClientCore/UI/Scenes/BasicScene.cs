namespace Solvane.ClientCore.UI;

/// <summary>The root component of a scene. It tells the scene manager what becomes of its scene.</summary>
public abstract class BasicScene : Component, IScene
{
    public event SceneEvent? SceneAwakeEvent;

    public event SceneEvent? SceneStartEvent;

    public event SceneEvent? SceneDestroyEvent;

    public abstract SceneState GetState();

    public virtual int GetSceneIndex() => Scenes.Active.Index;

    /// <summary>The scene is built and registered.</summary>
    protected virtual void SceneAwake()
    {
    }

    /// <summary>The scene's first frame.</summary>
    protected virtual void SceneStart()
    {
    }

    protected virtual void SceneDestroy()
    {
    }

    // The first scene is built before the game manager that the boot component in it makes.
    protected override void HandleCreated() => GameClient.OnManagerInit(manager =>
    {
        manager.GetSceneManager().SetScene(this);
        SceneAwakeEvent?.Invoke(this);
        SceneAwake();
    });

    protected override void HandleStarted()
    {
        SceneStartEvent?.Invoke(this);
        SceneStart();
    }

    protected override void HandleDestroyed()
    {
        SceneDestroyEvent?.Invoke(this);
        SceneDestroy();
        SceneAwakeEvent = SceneStartEvent = SceneDestroyEvent = null;
    }
}
