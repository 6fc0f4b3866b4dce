/*
 * Switches a building's panel between two faces: name, time and slider while it works, a sign
 * while it does not. Enabling the panel, giving an active one a structure, or changing the
 * language leads through RefreshWork to the subclass's Refresh, which reports back through
 * ShowWork or ShowIdle.
 */
namespace Solvane.Game.CityScene;

/// <summary>What a building works on and for how much longer; a bright border when it waits for the player.</summary>
public abstract class WorkWorldPanel : StructureWorldPanel
{
    [Wired] public Image icon = null!;
    [Wired] private Label structureStatus = null!;
    [Wired] private Label timerText = null!;
    [Wired] private Slider progressSlider = null!;
    [Wired] private Image productionIcon = null!;
    [Wired] private UIRect sign = null!;
    [Wired] public UIRect border = null!;
    [Wired] private UIRect timerPanel = null!;

    private readonly Countdown countdown;

    protected WorkWorldPanel()
    {
        countdown = new Countdown(this);
        this.WhenLanguageChanges(RefreshWork);
    }

    public override OverlayRank Rank => sign.Object.ActiveSelf ? OverlayRank.Pin : OverlayRank.Plate;

    public override Vector2 Extent => (sign.Object.ActiveSelf ? sign : timerPanel).Rect.Size;

    /// <summary>Looks at what the building does now.</summary>
    protected abstract void Refresh();

    protected void ShowWork(string? name, Func<long> remaining, Func<long> duration)
    {
        structureStatus.Text = name ?? "";
        SetWorking(true);
        countdown.Start(remaining, duration, timerText, progressSlider, ShowIdle);
    }

    protected void ShowIdle()
    {
        countdown.Stop();
        SetWorking(false);
    }

    protected override void HandleEnabled() => RefreshWork();

    public override void SetStructure(Structure? newStructure)
    {
        base.SetStructure(newStructure);
        // An inactive panel is not refreshed here, since HandleEnabled does it when the panel
        // comes on.
        if (IsActiveAndEnabled)
            RefreshWork();
    }

    private void RefreshWork()
    {
        if (HasStructure())
            Refresh();
    }

    private void SetWorking(bool working)
    {
        // The sprite is taken over at this moment, so a subclass has to set icon before it calls
        // ShowWork or ShowIdle.
        productionIcon.Sprite = icon.Sprite;
        timerPanel.Object.SetActive(working);
        // Rank and Extent read this state, so exactly one of the two parts is switched on.
        sign.Object.SetActive(!working);
    }
}
