namespace Solvane.Engine;

/// <summary>Places children of one size in rows and columns.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Wired] public Vector2 CellSize { get; set; } = new(100);

    [Wired] public Vector2 Spacing { get; set; }

    /// <summary>Columns of a grid that grows downwards, or rows of one that grows across; 0 takes what fits.</summary>
    [Wired] public int Count { get; set; }

    [Wired] public Axis StartAxis { get; set; }

    /// <summary>A corner of the grid: where the first child stands.</summary>
    [Wired] public Alignment StartCorner { get; set; }
}
