namespace Solvane.Widgets;

/// <summary>Gives a part of the HUD all that a screen is higher than usual, so that its upper edge stands where the template has it.</summary>
public sealed class GrowsWithScreen : Component
{
    private float usualHeight;

    protected override void HandleCreated() => usualHeight = UIRect!.SizeDelta.Y;

    protected override void HandleEnabled()
    {
        if (Object.GetInParents<Canvas>() is { } screen)
            UIRect!.SetSize(Axis.Vertical, usualHeight + screen.Size.Y - screen.ReferenceSize.Y);
    }
}
