/*
 * Fills a list with the running timers and lets it unfold to a height that fits them, within
 * limits.
 */
namespace Solvane.Game.Hud;

/// <summary>All timers with their buttons, in a list that unfolds where it stands.</summary>
public sealed class StandaloneTimerPanel : Component
{
    public const float CollapsedHeight = 380;
    public const float ExpandedHeight = 840;
    private const float Border = 42;

    [Wired] private ExpandedTimerComponentPanel timerPanelTemplate = null!;
    [Wired] private UIRect parent = null!;
    [Wired] private Image expandArrow = null!;
    [Wired] private Image background = null!;
    [Wired] private Sprite? expandibleBackground;
    [Wired] private Sprite? defaultBackground;

    private readonly RowList<ExpandedTimerComponentPanel, GameTimer> timerPanels = new();
    private bool isCollapsed = true;

    public StandaloneTimerPanel() => TimerLists.Follow(this, Rebuild);

    /// <summary>
    /// Rows plus a border above and below: three rows of 100 give 300 + 84 = 384, just enough to
    /// unfold, while two give 284 and are not.
    /// </summary>
    private float ContentHeight => (timerPanels.Rows.Count * ((UIRect)timerPanelTemplate.Transform).Rect.Height) + (2 * Border);

    /// <summary>
    /// Eight rows of 100 would need 884 and are held at 840.
    /// </summary>
    public float CalculatePanelSize() => Math.Clamp(ContentHeight, CollapsedHeight, ExpandedHeight);

    public bool CanExpand() => ContentHeight >= CollapsedHeight;

    public void ToggleTimerPanel()
    {
        // Flipped first, since the arrow and the height below both follow the new value.
        isCollapsed = !isCollapsed;
        expandArrow.Transform.LocalAngles = new Vector3(0, 0, isCollapsed ? 90 : 270);
        UIRect!.SetSize(Axis.Vertical, isCollapsed ? CollapsedHeight : CalculatePanelSize());
    }

    private void Rebuild()
    {
        // The rows must be filled first, because `CanExpand` counts them for the arrow and the
        // background.
        timerPanels.Fill(parent, timerPanelTemplate, TimerLists.GetRunning(), (row, timer) => row.Init(timer));
        expandArrow.Object.SetActive(CanExpand());
        background.Sprite = CanExpand() ? expandibleBackground : defaultBackground;
    }
}
