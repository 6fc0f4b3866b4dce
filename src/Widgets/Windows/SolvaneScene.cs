namespace Solvane.Widgets;

/// <summary>The root of this game's scenes.</summary>
public abstract class SolvaneScene : CoreCanvasScene, IPictureScene
{
    [Wired] public ResourceManager? resourceManager;
    [Wired] public UIController? uiController;

    public ResourceManager? Pictures => resourceManager;
}
