namespace Solvane.Widgets;

/// <summary>The light behind something that the player has won: the prize springs forward, and rays open behind it.</summary>
public sealed class PrizeLight : Component
{
    private const float SpringSeconds = 0.22f;
    private const float RestSeconds = 0.14f;
    private const float RaysSeconds = 0.5f;
    private const float Overshoot = 1.12f;

    [Wired] private UIRect prize = null!;
    [Wired] private UIRect rays = null!;

    private Sequence? motion;

    protected override void HandleEnabled()
    {
        motion?.Kill();
        prize.LocalScale = new Vector3(0.4f);
        rays.LocalScale = new Vector3(0.2f);
        motion = new Sequence()
            .Append(prize.ScaleTo(Overshoot, SpringSeconds).Eased(Ease.OutCubic))
            .Append(prize.ScaleTo(1, RestSeconds).Eased(Ease.InOutSine))
            .Insert(0, rays.ScaleTo(1, RaysSeconds).Eased(Ease.OutCubic))
            .BindTo(Object);
    }
}
