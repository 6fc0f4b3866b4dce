namespace Solvane.Game.Boot;

/// <summary>The scene in which the player's city and the world are.</summary>
public sealed partial class GameScene : BasicScene
{
    /// <summary>Null while another scene is shown.</summary>
    public static GameScene? Get() => (GameClient.GetManager() as GameManager)?.GetSceneManager().GetScene() as GameScene;

    public override SceneState GetState() => SceneState.Game;
}
