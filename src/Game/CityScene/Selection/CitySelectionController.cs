namespace Solvane.Game.CityScene;

/// <summary>Selects plots and structures, and shows what can be done with them.</summary>
public sealed class CitySelectionController : SelectionController
{
    private const float LongestTap = 1;

    /// <summary>A finger that came down beside a structure may still mean it, if it is quick.</summary>
    private const float LongestMiss = 0.25f;

    private static readonly SingleComponent<CitySelectionController> single = new();

    private readonly CitySelection selection = new();
    private SlotSelectionPanel? selectionPanel;
    private SceneObject? buttonDownObject;
    private double lastButtonDownTime;
    private int buildingsLayer;
    private int allMask;

    public CitySelectionController()
    {
        selection.SelectionChanged += OnSelectionChanged;
        this.Listen(() => ActivityManager.GetActivityManager().FirstActivityStarted, (_, _) => SetPanel(shown: false));
        this.Listen(() => ActivityManager.GetActivityManager().LastActivityEnded, (_, _) => ShowPanelAgain());
    }

    /// <summary>Null outside the game scene.</summary>
    public static CitySelectionController? GetSelectionController() => single.Instance;

    public override CitySelection GetCurrentSelection() => selection;

    public void Deselect()
    {
        if (selection.HasSelection())
            selection.Deselect();
    }

    protected override void HandleCreated()
    {
        single.Take(this);
        base.HandleCreated();
        buildingsLayer = Layers.Index("City");
        allMask = Layers.Mask("City", "CityObjects", "Collectables", "ResourceBubbles");
    }

    protected override void HandleStarted()
    {
        base.HandleStarted();
        selectionPanel = UIController.Part<SlotSelectionPanel>();
    }

    protected override void HandleEnabled() => selection.Deselect();

    protected override void HandleFocus(bool focused)
    {
        if (!focused && !UIController.IsTutorialInProgress())
            selection.Deselect();
    }

    protected override void OnFireButtonDown() => (buttonDownObject, lastButtonDownTime) = (Pick(allMask), Clock.Time);

    protected override void OnFireButtonUp()
    {
        double length = Clock.Time - lastButtonDownTime;
        if (length > LongestTap)
            return;
        SceneObject? hit = Pick(allMask);
        if (hit == null)
        {
            selection.Deselect();
            return;
        }

        // A bubble or prop in front has taken the tap.
        if (hit.Layer != buildingsLayer)
            return;
        if (buttonDownObject == null ? length > LongestMiss : buttonDownObject != hit)
            return;
        // A sign stands for the building below it, and opens what it tells of; of a building site that is the bar itself. A building stands
        // for its plot, by which others select it.
        StructureWorldPanel? sign = hit.GetInParents<StructureWorldPanel>();
        SlotInstance? plot = sign?.GetSlot() ?? hit.GetInParents<CitySelectable>()?.GetSlotInstance() as SlotInstance;
        hit = plot?.Object ?? hit;
        // A window in which the player chooses here has to hear of every tap.
        bool isChoosing = ActivityManager.HasActivity();
        if (isChoosing || hit != selection.GetSelectedObject())
        {
            selection.SetSelectedObject(hit, isChoosing);
            selection.PokeBuilding();
            if (sign is not (null or BuildingProgressPanel) && !isChoosing)
                selectionPanel?.OpenPurpose();
        }
        else
        {
            selection.Deselect();
        }
    }

    private bool IsPanelShown => selectionPanel is { Object.ActiveSelf: true };

    private void OnSelectionChanged(ICurrentSelection changed)
    {
        if (IsDestroyed || selectionPanel.IsGone())
            return;
        if (selection.HasSlotSelection())
        {
            // It comes once the last window has closed.
            if (HudStateManager.GetHudState() != HudState.PlayerBase || ActivityManager.HasActivity())
                return;
            selectionPanel.Init((SlotInstance)selection.GetSlotInstance()!);
            SetPanel(shown: true);
        }
        else
        {
            SetPanel(shown: false);
        }
    }

    private void ShowPanelAgain()
    {
        if (!IsPanelShown)
            OnSelectionChanged(selection);
    }

    private void SetPanel(bool shown) => selectionPanel?.Object.SetActive(shown);
}
