namespace Solvane.Widgets;

/// <summary>The root of the scene that is played in: the city, the world map and their HUD.</summary>
public sealed partial class GameScene : SolvaneScene
{
    private const int FramesOfLoading = 3;

    /// <summary>What stands on the world map.</summary>
    [Wired] public SceneObject? worldPlane;

    /// <summary>Holds marches, marks and effects of the world map.</summary>
    [Wired] public SceneObject? worldObjectGroup;

    /// <summary>Sees the world map, and selects what is on it.</summary>
    [Wired] public SceneObject? worldCamera;

    /// <summary>The map of all regions.</summary>
    [Wired] public SceneObject? regionPlane;

    /// <summary>Null while another scene is shown.</summary>
    public static GameScene? Get() => Current as GameScene;

    public override SceneState GetState() => SceneState.Game;

    protected override void SceneStart()
    {
        StartRoutine(CatchUp());
        StartRoutine(ReturnMemoryOfLoading());
    }

    protected override void SceneDestroy() => ActivityManager.GetActivityManager().ClearListeners();

    // What the player has built comes with the next messages. Without them the first picture would show, and read, a city of empty plots.
    private static IEnumerator<Wait> CatchUp()
    {
        yield return Wait.EndOfFrame;
        MessageHandler.Instance().ProcessQueue();
    }

    // Once the first pictures of the city are drawn, which takes so long that nobody sees this.
    private static IEnumerator<Wait> ReturnMemoryOfLoading()
    {
        for (var frame = 0; frame < FramesOfLoading; frame++)
            yield return Wait.Frame;
        Application.ReturnMemory();
    }
}
