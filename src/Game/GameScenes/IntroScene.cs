namespace Solvane.Game.GameScenes;

/// <summary>Stands before the first scene of the game and leads there at once: this game has nothing to play before it.</summary>
public sealed class IntroScene : SolvaneScene
{
    /// <summary>The scene that follows.</summary>
    [Wired] private string levelName = "";

    /// <summary>Null while another scene is shown.</summary>
    public static IntroScene? Get() => Current as IntroScene;

    public override SceneState GetState() => SceneState.Intro;

    protected override void SceneStart() => Scenes.Load(levelName);
}
