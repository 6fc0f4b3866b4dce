namespace Solvane.Engine;

/// <summary>Places children from top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override Axis Along => Axis.Vertical;
}
