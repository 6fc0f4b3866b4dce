/*
 * Shows one row for each Ease value from the start, and plays a punch, a shake, typed text or
 * confetti whenever the matching handler is called.
 */
namespace Solvane.Game.Gallery;

/// <summary>Everything that moves: eases, swings, an animation file and particles.</summary>
public sealed class GalleryMotion : Component
{
    private const string Words = "Commander, <color=#50D8FF>our scouts</color> are back.";

    [Wired] private UIRect eases = null!;
    [Wired] private GalleryEase easeRow = null!;
    [Wired] private Graphic sign = null!;
    [Wired] private Label spoken = null!;
    [Wired] private ParticleEffect confetti = null!;

    protected override void HandleCreated()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            SceneObject.Clone(easeRow, eases).Init(ease);
    }

    private void OnPunch() => sign.Transform.PunchScale(new Vector3(0.3f), 0.6f, 8, 0.5f);

    private void OnShake() => sign.Transform.ShakePosition(new Vector3(24, 24, 0), 0.5f, 20);

    private void OnType()
    {
        // Stops a typing that is still under way, or two tweens would write to the same label when
        // this is called again within 1.5 seconds.
        Tween.KillTarget(spoken);
        spoken.TypeTo(Words, 1.5f);
    }

    private void OnConfetti() => confetti.Play();
}
