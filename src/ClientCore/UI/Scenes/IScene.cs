namespace Solvane.ClientCore.UI;

public delegate void SceneEvent(IScene scene);

/// <summary>The root of a scene, as the rest of the client sees it.</summary>
public interface IScene
{
    event SceneEvent? SceneAwakeEvent;

    event SceneEvent? SceneStartEvent;

    event SceneEvent? SceneDestroyEvent;

    SceneState GetState();

    /// <summary>The scene's number in the list of scenes; -1 when it is not listed.</summary>
    int GetSceneIndex();
}
