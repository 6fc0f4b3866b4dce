namespace Solvane.ClientCore.UI;

/// <summary>Where a window stands; later ones lie over earlier ones.</summary>
public enum SceneCanvasGroupLayer
{
    Default = 0,
    Window = 1,
    Tutorial = 2,
    Critical = 3,
}
