namespace Solvane.Game.GameScenes;

/// <summary>
/// The root of the scene that is played in: the city, the world map and their HUD. The fields of each area stand in a file of their own;
/// whoever writes a controller gives its field the controller's class.
/// </summary>
public sealed partial class GameScene : SolvaneScene
{
    private const int FramesOfLoading = 3;

    /// <summary>What stands in the city.</summary>
    [Wired] public SceneObject? cityPlane;

    /// <summary>What stands on the world map.</summary>
    [Wired] public SceneObject? worldPlane;

    /// <summary>Null while another scene is shown.</summary>
    public static GameScene? Get() => Current as GameScene;

    public override SceneState GetState() => SceneState.Game;

    protected override void SceneStart() => StartRoutine(ReturnMemoryOfLoading());

    protected override void SceneDestroy() => ActivityManager.GetActivityManager().ClearListeners();

    // Once the first pictures of the city are drawn, which takes so long that nobody sees this.
    private static IEnumerator<Wait> ReturnMemoryOfLoading()
    {
        for (var frame = 0; frame < FramesOfLoading; frame++)
            yield return Wait.Frame;
        Application.ReturnMemory();
    }
}
