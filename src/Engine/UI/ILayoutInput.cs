namespace Solvane.Engine;

/// <summary>Tells a layout group how large its object wants to be. A value of -1 says nothing.</summary>
public interface ILayoutInput
{
    /// <summary>The highest one on an object that says something counts.</summary>
    int LayoutPriority { get; }

    /// <summary>Called before the sizes of that direction are read.</summary>
    void CalculateLayoutInput(Axis axis);

    float MinSize(Axis axis);

    float PreferredSize(Axis axis);

    float FlexibleSize(Axis axis);
}
