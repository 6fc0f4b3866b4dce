namespace Solvane.Widgets;

/// <summary>
/// While windows are open, a still, greyer picture of the scene behind them. It keeps touches from the scene, and a tap on it closes the
/// windows.
/// </summary>
public sealed class PanelBackgroundBlur : Component
{
    private const float DurationIn = 0.3f;
    private const float DurationOut = 0.3f;
    private const float SaturationValue = 0.5f;

    public static readonly Colour ClearWhite = new(1, 1, 1, 0);
    public static readonly Colour DimColor = new(0.54f, 0.6f, 0.67f);
    private static readonly Colour darkColor = new(0.25f, 0.28f, 0.33f);
    private static readonly Colour plainColor = new(0, 0, 0, 0.85f);

    [Wired] private RawImage image = null!;
    [Wired] private bool isEnabled = true;
    [Wired] private bool fadeEnabled = true;

    private readonly List<HudElementParentData> lifted = [];
    private Material material = null!;
    private ScreenCapture? picture;
    private Sequence? fade;
    private BlurState state;
    private Colour hideColor;
    private Vector2 screen;
    private long offFrame = -1;

    private enum BlurState
    {
        Off,
        In,
        On,
        Out,
    }

    // Whatever was open last may be gone already, as a message is that a window has covered. Then no panel says that it closes.
    public PanelBackgroundBlur() => this.Listen(() => ActivityManager.GetActivityManager().LastActivityEnded, (_, _) =>
    {
        if (state is BlurState.In or BlurState.On && !ActivityManager.HasActivity())
            Disable();
    });

    /// <summary>Covers the scene, and lifts the parts of the HUD that the panel wants to keep in sight.</summary>
    public void Enable(Panel panel, bool darker, bool doAnimation)
    {
        if (state == BlurState.Out)
            PutBack();
        // A message over a window leaves in sight what the window shows; any other frame would cover it half.
        if (panel is not AbstractNotificationBox)
            Lift((panel as WindowPanel)?.GetMainHudBGOverlapObjects() ?? []);
        if (state == BlurState.On)
            return;
        Object.SetActive(true);
        if (state == BlurState.Off)
            Capture();
        AnimateIn(darker, doAnimation);
    }

    public void Disable()
    {
        if (IsDestroyed)
            return;
        fade?.Kill();
        image.CatchesTouches = false;
        if (!fadeEnabled || state == BlurState.Off)
        {
            SwitchOff();
            return;
        }

        // What was lifted stays until the rest of the HUD is in sight again, or it would flicker.
        state = BlurState.Out;
        fade = FadeTo(ClearWhite, 1, DurationOut).OnComplete(SwitchOff);
    }

    public void DisableNoAnimate()
    {
        if (IsDestroyed)
            return;
        fade?.Kill();
        SwitchOff();
    }

    /// <summary>Lets the player see the scene for a while, to judge a setting.</summary>
    public void HideOut()
    {
        hideColor = material.GetColour("_Color");
        fade?.Kill();
        fade = FadeTo(ClearWhite, 1, DurationOut);
    }

    public void HideIn()
    {
        // The windows may have closed meanwhile.
        if (state is BlurState.Off or BlurState.Out)
            return;
        Capture();
        fade?.Kill();
        fade = FadeTo(hideColor, SaturationValue, DurationIn);
    }

    protected override void HandleCreated() => PrepareMaterial();

    /// <summary>In a window of another shape the picture would be stretched.</summary>
    protected override void HandleLateFrame()
    {
        if (picture != null && screen != Application.ScreenSize)
            Capture();
    }

    protected override void HandleDestroyed() => picture?.Dispose();

    private void OnButtonClick()
    {
        if (ActivityManager.GetCurrentPanel() is not { PreventManualClose: false } top)
            return;
        if (top is not WindowPanel window || (window.ClosesFromOutside && window.GetAnimationState() == PanelAnimState.Idle))
            ActivityManager.Close(true);
    }

    private void Capture()
    {
        picture?.Dispose();
        screen = Application.ScreenSize;
        picture = isEnabled ? ScreenCapture.Take() : null;
        image.Texture = picture?.Texture;
        image.Colour = picture == null ? plainColor : Colour.White;
    }

    private void AnimateIn(bool darker, bool doAnimation)
    {
        fade?.Kill();
        image.CatchesTouches = true;
        Colour target = darker ? darkColor : DimColor;
        // Behind a window that takes the place of another one the scene would flash up.
        if (fadeEnabled && doAnimation && offFrame != Clock.Frame)
        {
            state = BlurState.In;
            fade = FadeTo(target, SaturationValue, DurationIn).OnComplete(() => state = BlurState.On);
            return;
        }

        state = BlurState.On;
        material.SetColour("_Color", target);
        material.SetFloat("_Sat", SaturationValue);
    }

    private Sequence FadeTo(Colour colour, float saturation, float seconds) =>
        new Sequence().Append(material.ColourTo("_Color", colour, seconds))
            .Join(material.FloatTo("_Sat", saturation, seconds)).BindTo(Object);

    private void SwitchOff()
    {
        (state, offFrame) = (BlurState.Off, Clock.Frame);
        PutBack();
        Object.SetActive(false);
        image.Texture = null;
        picture?.Dispose();
        picture = null;
        PrepareMaterial();
    }

    private void PrepareMaterial()
    {
        material = image.OwnMaterial();
        material.SetColour("_Color", ClearWhite);
        material.SetFloat("_Sat", 1);
    }

    private void Lift(IReadOnlyList<SceneObject> objects)
    {
        PutBack();
        foreach (SceneObject o in objects)
        {
            lifted.Add(new HudElementParentData(o, o.Transform.Parent, o.Transform.SiblingIndex));
            o.Transform.SetParent(Transform.Parent, keepWorld: true);
            o.Transform.SiblingIndex = Transform.SiblingIndex + 1;
        }
    }

    private void PutBack()
    {
        // The last one first, so that neighbours find their places as they left them.
        foreach (var (o, parent, siblingIndex) in Enumerable.Reverse(lifted))
        {
            o.Transform.SetParent(parent, keepWorld: true);
            o.Transform.SiblingIndex = siblingIndex;
        }

        lifted.Clear();
    }

    /// <summary>Where a lifted part of the HUD belongs.</summary>
    private sealed record HudElementParentData(SceneObject Object, Transform? Parent, int SiblingIndex);
}
