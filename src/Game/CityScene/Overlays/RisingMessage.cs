namespace Solvane.Game.CityScene;

/// <summary>A sign over a place in the city that rises, fades and goes.</summary>
public abstract class RisingMessage : Component, ICityOverlay
{
    [Wired] protected UIRect container = null!;
    [Wired] protected CanvasGroup look = null!;

    public virtual OverlayRank Rank => OverlayRank.Message;

    /// <summary>With its whole way up.</summary>
    public Vector2 Extent => UIRect!.Rect.Size + new Vector2(0, Rise);

    protected abstract float Rise { get; }

    protected void RiseAndGo(float duration, float moveTime, float fadeTime)
    {
        look.Alpha = 0;
        new Sequence()
            .Append(look.AlphaTo(1, fadeTime))
            .Insert(0, container.AnchoredYTo(container.AnchoredPosition.Y + Rise, moveTime).Eased(Ease.OutQuad))
            .Insert(duration - fadeTime, look.AlphaTo(0, fadeTime))
            .BindTo(Object);
        SceneObject.Destroy(Object, duration);
    }
}
