namespace Solvane.Game.GameScenes;

/// <summary>The root of this game's scenes.</summary>
public abstract class SolvaneScene : CoreCanvasScene
{
    [Wired] public ResourceManager? resourceManager;
}
