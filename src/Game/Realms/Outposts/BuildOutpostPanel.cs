using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Founds an outpost on a tile of the world map, with a vehicle that the player has or buys here.</summary>
public sealed class BuildOutpostPanel : WindowPanel, IWorldTargetPanel
{
    private const float Height = 792;

    /// <summary>Nothing has to be bought.</summary>
    private const float HeightWithVehicle = 560;

    [Wired] private UIRect frame = null!;
    [Wired] private Label headerTitle = null!;
    [Wired] private Label headerText = null!;
    [Wired] private Label locationCoords = null!;
    [Wired] private Label distanceFromFacility = null!;
    [Wired] private Image destinationIcon = null!;
    [Wired] private Button useButton = null!;

    private long realmUid;
    private RealmVector destination = new(0, 0);
    private string? field;

    public BuildOutpostPanel()
    {
        this.WhenItemsChange(Refresh);
        this.Follow(hub => hub.MarchEvent, Refresh);
        this.FollowTarget(IsTaken, Refresh);
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>The price of a vehicle; 0 where it is not for sale in this currency.</summary>
    public static long GetCost(CurrencyType currency) => GetPrices().ElementAtOrDefault(GetCostIndex(currency))?.costs[0].Quantity ?? 0;

    /// <summary>Which of the vehicle's prices is paid in this currency; -1 for none.</summary>
    public static int GetCostIndex(CurrencyType currency)
    {
        string subtype = CurrencyTypeConverter.Get(currency);
        return GetPrices().ToList()
            .FindIndex(option => option.costs.At(0) is { } cost && cost.IsCurrency() && cost.TargetSubtype == subtype);
    }

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.RealmUid, target.Position, target.Location);

    /// <param name="realm">The realm of the tile.</param>
    /// <param name="tile">Where the outpost is to stand.</param>
    /// <param name="location">What is there already: only a field of neutronium leaves room.</param>
    public void Init(long realm, RealmVector tile, Location? location)
    {
        (realmUid, destination, field) = (realm, tile, location?.subtype);
        bool isField = location?.IsHarvestTile() == true;
        MarchResources pictures = ResourceManager.GetMarchResources();
        destinationIcon.Sprite = isField ? pictures.iconOutpostHarvest : pictures.iconOutpostStrategic;
        headerTitle.Text = GetText(isField ? "build_neutronium_outpost_header_title" : "build_strategic_outpost_header_title");
        headerText.Text = GetText(
            isField ? "build_resource_outpost_header_description_mov" : "build_strategic_outpost_header_description_mov");
        locationCoords.Text = TextUtils.Tile(tile.x, tile.y);
        float distance = Player.GetCurrentHome() is { } home ? SharedMarchUtils.GetDistance(tile, home) : 0;
        distanceFromFacility.Text = TextUtils.FromHome(distance);
        Refresh();
    }

    private static IReadOnlyList<ItemCosts> GetPrices() => Item.CreateItem(SharedItemDefines.MobileOutpostVehicleItem)?.ItemCosts ?? [];

    /// <summary>Others can settle there, and new places turn up, while the player looks for a vehicle.</summary>
    private bool IsTaken() => new WorldTarget(realmUid, destination, March: null) is { Grid: not null } now
        && (now.City != null || now.Location?.subtype != field);

    private void Refresh()
    {
        useButton.Interactable = OutpostVehicleOffer.Owned > 0;
        frame.SetSize(Axis.Vertical, OutpostVehicleOffer.Owned > 0 ? HeightWithVehicle : Height);
    }

    private void OnUseButton() =>
        MarchUIUtils.OpenMarchUI(new StagingMarch(realmUid, destination, MarchIntent.Build, (Player?)null), animate: false);
}
