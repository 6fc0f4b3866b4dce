/*
 * Keeps the banner inactive beyond the left edge until the base class's timers call Animate, which
 * slides it in or back out.
 */
namespace Solvane.Game.Missions;

/// <summary>The recommendation of the HUD, which slides in from the side.</summary>
public sealed class MissionsHUDRecommendedSlider : RecommendedMissionBase
{
    private const float SlideTime = 0.35f;

    [Wired] private UIRect banner = null!;

    protected override void HandleEnabled()
    {
        banner.AnchoredPosition = GetPlace(shown: false);
        banner.Object.SetActive(false);
        base.HandleEnabled();
    }

    protected override void Animate(bool shown)
    {
        // Activated before the slide so it can be seen moving; the end reads IsShown afresh, so a
        // slide overtaken by its opposite cannot leave the wrong state.
        banner.Object.SetActive(true);
        banner.AnchoredTo(GetPlace(shown), SlideTime).Eased(shown ? Ease.OutCubic : Ease.InCubic)
            .OnComplete(() => banner.Object.SetActive(IsShown));
    }

    private Vector2 GetPlace(bool shown) => shown ? Vector2.Zero : new Vector2(-banner.Rect.Size.X - 48, 0);
}
