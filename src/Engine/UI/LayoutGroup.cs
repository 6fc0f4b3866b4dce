namespace Solvane.Engine;

/// <summary>Places the children of its object.</summary>
public abstract class LayoutGroup : Component, ILayoutInput, ILayoutControl
{
    /// <summary>Left, bottom, right and top.</summary>
    [Wired] public Vector4 Padding { get; set; }

    [Wired] public Alignment Alignment { get; set; }

    public virtual int LayoutPriority => 0;

    public virtual void CalculateLayoutInput(Axis axis)
    {
    }

    public virtual float MinSize(Axis axis) => -1;

    public virtual float PreferredSize(Axis axis) => -1;

    public virtual float FlexibleSize(Axis axis) => -1;

    public virtual void SetLayout(Axis axis)
    {
    }
}
