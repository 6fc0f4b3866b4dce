namespace Solvane.Engine;

/// <summary>Something that ends when its scene object is destroyed.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}
