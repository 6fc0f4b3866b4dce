namespace Solvane.Game.Marches;

/// <summary>One thing that a battle has won or cost. It falls into place with a flash; a tap tells more about it.</summary>
public sealed class ComponentCombatAquiredLost : Component
{
    private const float FadeInTime = 0.3f;
    private const float CurrencyZoomScale = 20;
    private const float CurrencyZoomScaleTime = 0.5f;
    private const float CurrencyZoomGapTime = 0.25f;
    private const float CurrencyPunchScale = 1.01f;
    private const float CurrencyPunchScaleTime = 0.3f;
    private const float GlowTime = 0.25f;

    [Wired] private CanvasGroup card = null!;
    [Wired] private Image icon = null!;
    [Wired] private Image shine = null!;
    [Wired] private Label value = null!;
    [Wired] private Button detailsButton = null!;

    private RewardLine line = null!;

    public void Init(RewardLine shown)
    {
        line = shown;
        SpriteResourceUtils.SetBundleSprite(shown.SpriteName, icon);
        value.Text = shown.ShortQuantity;
        value.Colour = TextUtils.mainColor;
        detailsButton.Enabled = shown.Details != null;
    }

    /// <summary>Adds its fall to a sequence.</summary>
    /// <param name="stage">What is played.</param>
    /// <param name="start">When the first of the rows falls.</param>
    /// <param name="index">Its place among them.</param>
    /// <param name="shineColour">Of the light that it strikes; null lets it fall without a flash and a sound.</param>
    public void Stage(Sequence stage, float start, int index, Colour? shineColour)
    {
        float at = start + (CurrencyZoomGapTime * index);
        (icon.Colour, value.Colour) = (Colour.White.WithAlpha(0), value.Colour.WithAlpha(0));
        icon.Transform.LocalScale = new Vector3(CurrencyZoomScale);
        (shine.Colour, card.Alpha) = (Colour.Clear, 0);
        stage.Insert(at, icon.Transform.ScaleTo(1, CurrencyZoomScaleTime))
            .Insert(at, icon.AlphaTo(1, CurrencyZoomScaleTime))
            .Insert(at, card.AlphaTo(1, FadeInTime))
            .Insert(at + CurrencyZoomScaleTime, value.AlphaTo(1, FadeInTime));
        if (shineColour is { } light)
            stage.CallAt(at + CurrencyZoomScaleTime, () => Strike(light));
    }

    private void Strike(Colour shineColour)
    {
        shine.Colour = shineColour;
        shine.Transform.LocalAngles = new Vector3(0, 0, Chance.Range(0, 360));
        shine.AlphaTo(0, 1);
        icon.Transform.PunchScale(new Vector3(CurrencyPunchScale - 1), CurrencyPunchScaleTime, vibrato: 0, elasticity: 0.5f);
        Material glow = icon.OwnMaterial();
        new Sequence().Append(glow.FloatTo("_Sat", 0.3f, GlowTime)).Join(glow.FloatTo("_Val", 3, GlowTime))
            .Append(glow.FloatTo("_Sat", 1, GlowTime)).Join(glow.FloatTo("_Val", 1, GlowTime)).BindTo(Object);
        PlayUIImpactSound();
    }

    private void PlayUIImpactSound()
    {
        if (line.Kind == RewardKind.Currency)
            SoundManager.instance?.PlayCollectResourcesSFX();
        else if (line.Kind != RewardKind.Unit)
            SoundManager.instance?.PlayCollectRewardSFX();
    }

    private void OnDetailsClick() => line.Details?.Invoke();
}
