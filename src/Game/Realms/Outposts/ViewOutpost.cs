/*
 * Shows an ally's outpost with its health, level and troops, and leads on to the upgrade window.
 * SetRealmCity has to come before enabling, for HandleEnabled draws nothing without a city.
 * HandleEnabled fills in what it draws once, then calls RefreshData, which runs again whenever the
 * city or names change and after an upgrade. The troops come later from a lookup of the owner, and
 * askedLevel keeps that lookup to one for each level reached.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>The outpost of an ally. Whoever wants to can pay for its next level.</summary>
public sealed class ViewOutpost : WindowPanel, IWorldTargetPanel
{
    [Wired] private Label playerNamesOutpost = null!;
    [Wired] private Image outpostIcon = null!;
    [Wired] private Label outpostName = null!;
    [Wired] private Label outpostLocation = null!;
    [Wired] private Slider outpostHealth = null!;
    [Wired] private Label outpostLevel = null!;
    [Wired] private Label troopsStationedValue = null!;
    [Wired] private Button upgradeButton = null!;

    private RealmCity? realmCity;

    /// <summary>The level at which the room for troops was asked for; null before that.</summary>
    private int? askedLevel;

    public ViewOutpost()
    {
        this.FollowTarget(() => realmCity is { Latest: null }, RefreshData);
        this.WhenNamesChange(RefreshData);
        this.CloseWithoutAlly(() => realmCity?.player);
    }

    public override bool BlockInput => true;

    private Structure? Outpost => realmCity?.city.GetOutpostStructure();

    void IWorldTargetPanel.SetTarget(WorldTarget target) => SetRealmCity(target.City);

    public void SetRealmCity(RealmCity? shown) => realmCity = shown;

    /// <summary>Shows what an upgrade or a battle may have changed.</summary>
    public void RefreshData()
    {
        // Without a newer record the last one stays, so the window keeps its content.
        realmCity = realmCity?.Latest ?? realmCity;
        if (realmCity?.city is not { } city || Outpost is not { } core)
            return;
        playerNamesOutpost.Text =
            $"{PlayerTexts.GetName(realmCity.player)} - {LanguageContextHelper.GetStructureNameFromMold(core.subtype)}";
        // Health of 750 out of 1000 gives 0.75. A maximum of zero gives an empty bar instead of a
        // division by zero.
        outpostHealth.SetSilently(city.MaxHealth > 0 ? (float)city.GetDisplayHealth() / city.MaxHealth : 0);
        outpostLevel.Text = OutpostTexts.LevelOf(core);
        upgradeButton.Object.SetActive(!city.IsDemolishing() && core.Level < core.GetMaxLevel());
        if (core.Level != askedLevel)
            ShowTroops(realmCity.player, city.GetUniqueId(), core.Level);
    }

    protected override void HandleEnabled()
    {
        if (realmCity?.city is not { } city || Outpost is not { } core)
            return;
        outpostIcon.Sprite = StructurePictures.Find(core);
        outpostName.Text = OutpostTexts.NameOf(city);
        outpostLocation.Text = OutpostTexts.PlaceOf(city);
        // Null differs from every level, so the refresh below looks up the troops anew at each
        // opening.
        askedLevel = null;
        RefreshData();
    }

    /// <summary>The map does not tell how many troops are there, but their owner's profile does.</summary>
    private void ShowTroops(Player owner, long cityUid, int level)
    {
        // Noted before the answer is there, so that refreshes in the meantime do not ask again. If
        // the owner has no container, the dots stay until the level changes or the window is
        // enabled again.
        askedLevel = level;
        troopsStationedValue.Text = "…";
        if (Player.GetContainer(owner.UniqueId) is not { } known)
            return;
        known.ForcePlayerLookup();
        this.AwaitLatest(known.Player, found => troopsStationedValue.Text = found?.GetCity(cityUid) is { } fresh
            ? $"{TextUtils.DisplayShortenedValue(fresh._station_unit_count)} / {TextUtils.DisplayShortenedValue(fresh._station_capacity)}"
            : GetText("unknown_text"));
    }

    private void UpgradeOnClick()
    {
        // Takes the latest record first, so that the upgrade window starts from the present core
        // and city.
        RefreshData();
        if (Outpost is not { } core)
            return;
        UIController.Show<UpgradeOutpost>(window => window.SetOutpostAndCity(core, realmCity), PanelType.Popup);
    }

    private void ExtendedInfoOnClick()
    {
        if (Outpost is { } core)
            OutpostTexts.ShowLevels(core);
    }
}
