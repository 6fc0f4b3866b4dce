/*
 * Shows one gain as a picture with a text and animates its entrance. Init fills the tile; PopIn
 * then hides it and adds its steps to a sequence that belongs to the caller,
 * HeadquartersUpgradePanel, which does so for the first few tiles only.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Something that the headquarters' new level brings. It pops in with a sound and a flash.</summary>
public sealed class HeadquartersUpgradeAllowanceComponent : Component
{
    private const float PopSeconds = 0.4f;
    private const float GlowInSeconds = 0.3f;
    private const float GlowOutSeconds = 0.6f;

    private static readonly Vector3 zoomedScale = new(3);

    [Wired] private CanvasGroup container = null!;
    [Wired] private Image structureIcon = null!;
    [Wired] private Label quantity = null!;
    [Wired] private Image glowImage = null!;

    public void Init(LevelGain gain)
    {
        SpriteResourceUtils.SetBundleSprite(gain.SpriteName, structureIcon);
        quantity.Text = gain.Text;
    }

    /// <summary>Hides the tile until its time in the sequence has come.</summary>
    public void PopIn(Sequence sequence, float at)
    {
        // Set at once and not as a step of the sequence, so the tile is already invisible while
        // the sequence runs towards its time.
        container.Alpha = 0;
        container.Transform.LocalScale = zoomedScale;
        sequence.CallAt(at, () => SoundManager.instance?.PlaySlam2SFX());
        sequence.Insert(at, container.Transform.ScaleTo(1, PopSeconds).Eased(Ease.OutCirc));
        sequence.Insert(at, container.AlphaTo(1, PopSeconds).Eased(Ease.OutCirc));
        // The glow starts when the tile has landed. With at = 2.4 it lands at 2.8, glows fully at
        // 3.1 and has faded by 3.7.
        sequence.CallAt(at + PopSeconds, () => SoundManager.instance?.PlayCollectRewardSFX());
        sequence.Insert(at + PopSeconds, glowImage.AlphaTo(1, GlowInSeconds).Eased(Ease.OutQuad));
        sequence.Insert(at + PopSeconds + GlowInSeconds, glowImage.AlphaTo(0, GlowOutSeconds).Eased(Ease.InQuad));
    }
}
