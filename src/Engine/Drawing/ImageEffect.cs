namespace Solvane.Engine;

/// <summary>Changes the picture of the camera on the same object.</summary>
public abstract class ImageEffect : Component
{
    internal void Run(Texture source, RenderTarget target) => Apply(source, target);

    protected abstract void Apply(Texture source, RenderTarget target);
}
