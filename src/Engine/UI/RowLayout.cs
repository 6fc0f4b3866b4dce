namespace Solvane.Engine;

/// <summary>Places children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override Axis Along => Axis.Horizontal;
}
