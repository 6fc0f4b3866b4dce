namespace Solvane.Game.Hud;

/// <summary>Leads from one large view to another: the old one dims, the new one is wiped over it and clears up.</summary>
public sealed class ScreenSwitch : Component
{
    private const float FadeInTime = 0.15f;
    private const float SwipeTime = 0.3f;
    private const float FadeOutTime = 0.15f;

    /// <summary>The old view.</summary>
    [Wired] private Image bgImage1 = null!;

    /// <summary>The new view, filled from one side to the other.</summary>
    [Wired] private Image bgImage2 = null!;

    private readonly List<ScreenCapture> pictures = [];
    private Sequence? fadeSequence;
    private Action? change;
    private Action? ended;

    /// <summary>Plays the transition. A second one that comes meanwhile starts anew, and the change of the first is skipped.</summary>
    /// <param name="changeView">Called when the old view is covered.</param>
    /// <param name="onEnd">Called when the new view can be seen.</param>
    public void Play(Action changeView, Action onEnd)
    {
        fadeSequence?.Kill();
        CleanUp();
        (change, ended) = (changeView, onEnd);
        Transform.SetLast();
        Object.SetActive(true);
        bgImage2.Colour = PanelBackgroundBlur.ClearWhite;
        Show(bgImage1, "FadeInBlur");
        bgImage1.Colour = PanelBackgroundBlur.ClearWhite;
        fadeSequence = new Sequence()
            .Append(bgImage1.ColourTo(PanelBackgroundBlur.DimColor, FadeInTime).Eased(Ease.OutQuad))
            .OnComplete(FadeOut)
            .BindTo(Object);
    }

    /// <summary>The view has changed without a transition: the one that runs only clears up.</summary>
    public void SkipChange() => change = null;

    protected override void HandleDestroyed() => CleanUp();

    private void FadeOut()
    {
        change?.Invoke();
        change = null;
        Show(bgImage2, "FadeOutBlur");
        bgImage2.Colour = PanelBackgroundBlur.DimColor;
        bgImage2.FillAmount = 0;
        fadeSequence = new Sequence()
            .Append(bgImage2.FillTo(1, SwipeTime).Eased(Ease.InOutQuad))
            .Call(() => bgImage1.Colour = PanelBackgroundBlur.ClearWhite)
            .Append(bgImage2.ColourTo(PanelBackgroundBlur.ClearWhite, FadeOutTime).Eased(Ease.InQuad))
            .OnComplete(End)
            .BindTo(Object);
    }

    private void End()
    {
        Object.SetActive(false);
        CleanUp();
        ended?.Invoke();
        ended = null;
    }

    private void Show(Image image, string name)
    {
        if (ScreenCapture.Take() is not { } picture)
            return;
        pictures.Add(picture);
        image.Sprite = picture.ToSprite(name);
    }

    private void CleanUp()
    {
        (bgImage1.Sprite, bgImage2.Sprite) = (null, null);
        pictures.ForEach(static picture => picture.Dispose());
        pictures.Clear();
    }
}
