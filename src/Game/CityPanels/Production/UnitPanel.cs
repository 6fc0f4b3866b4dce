namespace Solvane.Game.CityPanels;

/// <summary>Troops of one kind in a production window: how many the player has, and what is missing to make them.</summary>
public sealed class UnitPanel : Component
{
    private const float LockedAlpha = 0.4f;

    [Wired] private Label unitName = null!;
    [Wired] private Image unitIcon = null!;
    [Wired] private UIRect padlock = null!;
    [Wired] private Label requirements = null!;
    [Wired] private UIRect productionIndicator = null!;
    [Wired] private UIRect facilityTroopsContainer = null!;
    [Wired] private Label facilityTroops = null!;
    [Wired] private UIRect deployedTroopsContainer = null!;
    [Wired] private Label deployedTroops = null!;
    [Wired] private Button unlearnTroopInfoButton = null!;

    private Action<Unit> onSelect = null!;
    private Action<UIRect> onExplain = null!;
    private RollingNumber? atHome;

    public Unit Unit { get; private set; } = null!;

    /// <param name="shown">The kind.</param>
    /// <param name="selected">Called when the player wants to order some.</param>
    /// <param name="explain">Says beside the given place why the player has troops that cannot be ordered.</param>
    public void Init(Unit shown, Action<Unit> selected, Action<UIRect> explain)
    {
        (Unit, onSelect, onExplain) = (shown, selected, explain);
        unitName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetTroopPicture(shown.subtype, unitIcon);
        Refresh(isRolling: false);
    }

    /// <summary>Troops that have come since are counted up before the player's eyes.</summary>
    public void Refresh() => Refresh(isRolling: true);

    private void Refresh(bool isRolling)
    {
        Requirement? missing = UnitNeeds.FindMissing(Unit);
        bool isTrainable = missing == null;
        unitIcon.Colour = Colour.White.WithAlpha(isTrainable ? 1 : LockedAlpha);
        unitName.Colour = isTrainable ? TextUtils.mainColor : TextUtils.inactiveColor;
        padlock.Object.SetActive(!isTrainable);
        requirements.Text = missing == null ? "" : UnitNeeds.Describe(missing);
        productionIndicator.Object.SetActive(Player.GetCurrentHome()?.GetProductionQueue(Unit)?.ContainsUnit(Unit.subtype) == true);
        long here = SharedUnitUtils.GetFacilityTroops(Unit.subtype) + SharedUnitUtils.GetBunkeredTroops(Unit.subtype);
        facilityTroopsContainer.Object.SetActive(here > 0);
        atHome ??= new RollingNumber(facilityTroops, number => TextUtils.DisplayShortenedValue(number));
        atHome.Show(here, isRolling);
        Count(SharedUnitUtils.GetDeployedTroops(Unit.subtype), deployedTroops, deployedTroopsContainer);
        unlearnTroopInfoButton.Object.SetActive(
            !isTrainable && (facilityTroopsContainer.Object.ActiveSelf || deployedTroopsContainer.Object.ActiveSelf));
    }

    private static void Count(long troops, Label label, UIRect container)
    {
        container.Object.SetActive(troops > 0);
        label.Text = TextUtils.DisplayShortenedValue(troops);
    }

    private void OnSelect() => onSelect(Unit);

    private void OnUnavailableTroopsClick() => onExplain(unlearnTroopInfoButton.UIRect!);
}
