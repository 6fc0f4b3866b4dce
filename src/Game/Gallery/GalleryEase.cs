/*
 * Moves a dot endlessly between the two ends of its parent with a given ease, once Init is called.
 */
namespace Solvane.Game.Gallery;

/// <summary>A dot that goes to and fro with one ease.</summary>
public sealed class GalleryEase : Component
{
    [Wired] private Label easeName = null!;
    [Wired] private UIRect dot = null!;

    public void Init(Ease ease)
    {
        easeName.Text = ease.ToString();
        new Sequence()
            .Append(MoveTo(1).Eased(ease)).Interval(0.5f)
            .Append(MoveTo(0).Eased(ease)).Interval(0.5f)
            .Loops(-1);
    }

    private Tween MoveTo(float share) => Tween.To(() => dot.AnchorLow.X, SetShare, share, 1.5f);

    /// <summary>
    /// The pivot moves with the anchors, so at 0 and at 1 the dot stays within its parent.
    /// </summary>
    private void SetShare(float share) => dot.AnchorLow = dot.AnchorHigh = dot.Pivot = new Vector2(share, 0.5f);
}
