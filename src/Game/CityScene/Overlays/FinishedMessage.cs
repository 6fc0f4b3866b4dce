namespace Solvane.Game.CityScene;

/// <summary>Names what has just been built or has grown: it rises, fades and goes.</summary>
public sealed class FinishedMessage : Component, ICityOverlay
{
    private const float FadeTime = 0.3f;
    private const float Rise = 48;

    [Wired] private UIRect container = null!;
    [Wired] private CanvasGroup look = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Label levelText = null!;

    public OverlayRank Rank => OverlayRank.Message;

    /// <summary>With its whole way up.</summary>
    public Vector2 Extent => UIRect!.Rect.Size + new Vector2(0, Rise);

    public void Animate(Structure structure, int level, float seconds)
    {
        nameText.Text = LanguageContext.GetServerLanguageEntry(structure.Name) ?? "";
        levelText.Text = LanguageContext.GetText("city_building_status_level_text", level);
        look.Alpha = 0;
        new Sequence()
            .Append(look.AlphaTo(1, FadeTime))
            .Insert(0, container.AnchoredYTo(container.AnchoredPosition.Y + Rise, seconds).Eased(Ease.OutQuad))
            .Insert(seconds - FadeTime, look.AlphaTo(0, FadeTime))
            .BindTo(Object);
        SceneObject.Destroy(Object, seconds);
    }
}
