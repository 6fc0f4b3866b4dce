namespace Solvane.Widgets;

/// <summary>Lets a part of the UI come in with a small movement each time it is shown.</summary>
public sealed class Appear : Component
{
    [Wired] private float seconds = 0.15f;

    /// <summary>The size it grows from.</summary>
    [Wired] private float from = 0.95f;

    private Sequence? motion;

    protected override void HandleEnabled()
    {
        motion?.Kill();
        CanvasGroup? group = Object.Get<CanvasGroup>();
        // A window that takes the place of another one stands there at once, or the scene behind both would flash up.
        // One that comes back with something new to say is seen to do so.
        if (Object.GetInParents<WindowPanel>()?.TakesPlaceOfOther == true)
        {
            Transform.LocalScale = Vector3.One;
            group?.Alpha = 1;
            return;
        }

        Transform.LocalScale = new Vector3(from);
        motion = new Sequence().Append(Transform.ScaleTo(1, seconds).Eased(Ease.OutCubic));
        if (group == null)
            return;
        group.Alpha = 0;
        motion.Join(group.AlphaTo(1, seconds).Eased(Ease.OutQuad));
    }
}
