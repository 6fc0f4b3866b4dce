namespace Solvane.Engine;

/// <summary>
/// Changes the picture of the camera on the same object. On a canvas without a camera it changes all that lies over the cameras.
/// </summary>
public abstract class ImageEffect : Component
{
    internal void Run(Texture source, RenderTarget target) => Apply(source, target);

    protected abstract void Apply(Texture source, RenderTarget target);
}
