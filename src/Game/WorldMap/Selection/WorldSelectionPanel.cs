namespace Solvane.Game.WorldMap;

/// <summary>The bar with everything that can be done with the selected tile or march, in the order of its buttons.</summary>
public sealed class WorldSelectionPanel : Component
{
    private readonly List<WorldActionButton> buttons = [];

    [Wired] private UIRect bar = null!;

    private WorldTarget? target;

    public WorldSelectionPanel()
    {
        this.Listen(hub => hub.MarchEvent, (_, args) => OnMarchEvent(args.march));
        this.Follow(hub => hub.IncomingMarchEvent, UpdateUI);
        // Troops, structures, the player's rank, allies who call and silos that are told of late: each makes something possible.
        this.WhenTroopsChange(UpdateUI);
        this.WhenBonusesChange(UpdateUI);
        this.Follow(hub => hub.AllianceEvent, UpdateUI);
        this.Follow(hub => hub.RallyEvent, UpdateUI);
        this.Follow(hub => hub.SecurableEvent, UpdateUI);
        this.WhenLanguageChanges(UpdateUI);
    }

    /// <param name="selection">A march that has arrived counts for the tile that it is on.</param>
    /// <param name="realmUid">The realm that is viewed.</param>
    public void Init(WorldMapSelection selection, long realmUid)
    {
        March? march = selection.GetSelectedMarch();
        target = march is { Stage: MarchStage.Interacting }
            ? new WorldTarget(realmUid, new RealmVector(march.DestinationX, march.DestinationY), march)
            : selection.GetSelection() is { } tile ? new WorldTarget(realmUid, tile, march)
            : null;
        if (Object.ActiveInHierarchy)
            UpdateUI();
    }

    public void OnClick(WorldActionType action)
    {
        if (target != null)
            WorldActions.Run(action, target);
    }

    /// <summary>Looks anew at what can be done.</summary>
    public void UpdateUI()
    {
        if (target == null)
            return;
        IReadOnlySet<WorldActionType> available = WorldActionRules.GetActions(target);
        bool hasAny = false;
        foreach (WorldActionButton button in buttons)
        {
            bool isOffered = available.Contains(button.actionType) && WorldActions.CanDo(button.actionType, target);
            button.Object.SetActive(isOffered);
            hasAny |= isOffered;
        }

        bar.Object.SetActive(hasAny);
    }

    protected override void HandleCreated()
    {
        Object.GetAll(buttons, inactive: true);
        foreach (WorldActionButton one in buttons)
            one.Button.Clicked.Add(() => OnClick(one.actionType));
    }

    protected override void HandleEnabled()
    {
        UpdateUI();
        // Nobody tells when another player's shield ends.
        this.EachSecond(nameof(UpdateUI), UpdateUI);
    }

    protected override void HandleDisabled() => Cancel(nameof(UpdateUI));

    /// <summary>What flies is where it is, and not where it goes to, until it has arrived.</summary>
    private void OnMarchEvent(March march)
    {
        if (target != null && march == target.March && march.Stage == MarchStage.Interacting)
            target = target with { Position = new RealmVector(march.DestinationX, march.DestinationY) };
    }
}
