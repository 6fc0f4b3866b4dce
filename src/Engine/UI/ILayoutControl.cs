namespace Solvane.Engine;

/// <summary>Sets sizes and places during a layout pass, first across, then along.</summary>
public interface ILayoutControl
{
    void SetLayout(Axis axis);
}
