namespace Solvane.Engine;

/// <summary>Places children one after the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    [Wired] public float Spacing { get; set; }
}
