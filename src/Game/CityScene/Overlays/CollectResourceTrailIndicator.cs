namespace Solvane.Game.CityScene;

/// <summary>Flies from where something was collected to its counter on the HUD.</summary>
public sealed class CollectResourceTrailIndicator : Component
{
    private const float GrowSeconds = 0.3f;
    private const float SettleSeconds = 0.55f;
    private const float FadeSeconds = 0.15f;

    /// <summary>When it has reached the counter, into which it fades.</summary>
    public const float Arrival = GrowSeconds + SettleSeconds;

    public const float Seconds = Arrival + FadeSeconds;

    [Wired] private Image resourceIcon = null!;

    /// <param name="structureSubtype">What has produced it.</param>
    /// <inheritdoc cref="Fly"/>
    public void Animate(string structureSubtype, Vector2 from, Vector3 to, float scale, float delay) =>
        Fly(EnumUtils.GetCurrencySpriteNameFromResourceName(structureSubtype), from, to, scale, delay);

    /// <param name="sprite">Its picture.</param>
    /// <param name="from">On the canvas, from its middle.</param>
    /// <param name="to">In the world, where the counter is.</param>
    /// <param name="scale">Its size on the way.</param>
    /// <param name="delay">Seconds until it starts.</param>
    public void Fly(string? sprite, Vector2 from, Vector3 to, float scale, float delay)
    {
        SpriteResourceUtils.SetBundleSprite(sprite, resourceIcon);
        resourceIcon.Colour = Colour.White.WithAlpha(0);
        UIRect!.AnchoredPosition = from;
        Transform.LocalScale = Vector3.Zero;
        new Sequence()
            .Append(Transform.ScaleTo(2 * scale, GrowSeconds))
            .Join(resourceIcon.AlphaTo(1, GrowSeconds))
            .Append(Transform.ScaleTo(scale, SettleSeconds))
            .Append(resourceIcon.AlphaTo(0, FadeSeconds))
            .Insert(0, Transform.MoveTo(to, Seconds).Eased(Ease.InOutCubic))
            .Delay(delay)
            .BindTo(Object);
        SceneObject.Destroy(Object, delay + Seconds);
    }
}
