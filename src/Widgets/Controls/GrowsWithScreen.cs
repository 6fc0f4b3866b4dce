namespace Solvane.Widgets;

/// <summary>Makes a part of the HUD higher where the screen is, so that its upper edge stays where the template has it.</summary>
public sealed class GrowsWithScreen : Component
{
    protected override void HandleCreated()
    {
        float usualHeight = UIRect!.SizeDelta.Y;
        if (Object.GetInParents<Canvas>() is not { } screen)
            return;
        Fit();
        LayoutChangeEventComponent.Follow(screen.Object, Fit);

        void Fit() => UIRect.SetSize(Axis.Vertical, usualHeight + screen.Size.Y - screen.ReferenceSize.Y);
    }
}
