/*
 * Lets the player choose how many times the hero strikes an invader, shows the cost, damage and
 * loot of that choice, and composes the march. SetTarget or Init supplies the location;
 * RefreshPanel then works out what depends on hero, energy and bonuses, and ends in ShowHits,
 * which draws what depends on the slider. The slider holds the current count and proposedHits the
 * panel's own last suggestion, and comparing them tells whether the player has chosen. Events can
 * call RefreshPanel before there is a location or a player, so it returns early in that case.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The hunt for an invader: how often the hero strikes, what that costs in energy, and what it does.</summary>
[LanguageKeys]
public sealed class InvaderAttackPanel : WindowPanel, IWorldTargetPanel
{
    private const string Chain = "invader_chain";
    private const string SetAttackIntensity = "invader_set_attack_intensity";
    private const string NotEnoughEnergy = "invader_not_enough_energy";
    private const string HeroUnavailable = "invader_hero_unavailable";
    private const string MarchTime = "invader_march_time";
    private const string Falls = "invader_falls";
    private const string Survives = "invader_survives";
    private const string EnergyWindow = nameof(HeroAddEnergyPanel);

    [Wired] private Image invaderImage = null!;
    [Wired] private Label locationName = null!;
    [Wired] private Label locationLevel = null!;
    [Wired] private Label locationHealthLabel = null!;
    [Wired] private Slider healthSlider = null!;
    [Wired] private UIRect lootList = null!;
    [Wired] private RewardItemPanel lootTemplate = null!;
    [Wired] private HeroPlacePanel heroContainer = null!;
    [Wired] private Label energyAvailableLabel = null!;
    [Wired] private Slider energySlider = null!;
    [Wired] private Button addEnergyButton = null!;
    [Wired] private Label attackIntensityLabel = null!;
    [Wired] private Slider attackIntensitySlider = null!;
    [Wired] private Label hitsCount = null!;
    [Wired] private Label energyCost = null!;
    [Wired] private Label totalDamageValue = null!;
    [Wired] private Button addMaxHitsButton = null!;
    [Wired] private Button deployHeroButton = null!;

    private readonly RowList<RewardItemPanel, RewardLine> loot = new();
    private WorldTarget? target;
    private Location? location;
    /// <summary>
    /// The count the panel itself last put on the slider. While Hits equals it, RefreshPanel may
    /// propose another; a different count is the player's own and no new proposal replaces it.
    /// </summary>
    private int proposedHits;

    public InvaderAttackPanel()
    {
        this.Follow(hub => hub.HeroEnergyChangedEvent, RefreshPanel);
        this.Follow(hub => hub.MarchEvent, RefreshPanel);
        this.Follow(hub => hub.CityEvent, RefreshPanel);
        this.WhenBonusesChange(RefreshPanel);
        this.CloseWhenHeroChanges();
        this.FollowTarget(() => target is { Grid: not null, Location: null }, () =>
        {
            if (target?.Location is not { } invader)
                return;
            // The map has got a new record of it.
            location = invader;
            // RefreshPanel does not draw the health, so it is drawn here as well.
            ShowHealth(invader);
            RefreshPanel();
        });
    }

    private static Player? Player => Player.GetCurrentPlayer();

    /// <summary>Whole hits.</summary>
    private int Hits => (int)attackIntensitySlider.Value;

    public void Init(Location invader)
    {
        location = invader;
        // As the player has just seen it on the map.
        invaderImage.Sprite = ResourceManager.GetTileInfoPanelResources().GetPicture(invader)
            ?? SpriteResourceUtils.GetBundleSprite(LocationUtils.GetInvaderLocationSpriteName(invader));
        locationName.Text = GetServerLanguageEntry(invader.Name) ?? "";
        locationLevel.Text = $"{GetText("level_generic_text")} <b>{TextUtils.ColorTag($"{invader.Level}", TextUtils.highlightedHex)}</b>";
        ShowHealth(invader);
        // One hit is a starting value. It makes Hits equal to proposedHits, so the RefreshPanel
        // below takes the count as not chosen and proposes a fitting one.
        proposedHits = 1;
        attackIntensitySlider.SetSilently(proposedHits);
        RefreshPanel();
    }

    public void SetTarget(WorldTarget newTarget)
    {
        target = newTarget;
        if (newTarget.Location is { } invader)
            Init(invader);
    }

    /// <summary>
    /// Moving the slider changes neither hero nor energy, so ShowHits is enough and the limits are
    /// not worked out again.
    /// </summary>
    protected override void HandleCreated() => attackIntensitySlider.Changed.Add(_ => ShowHits());

    protected override void HandleEnabled() => RefreshPanel();

    /// <summary>As many as bring it down; a single one where the hero cannot do that in one go.</summary>
    private void ProposeHits(Player player, Location invader)
    {
        // Tries 1, 2, 3 and so on up to the slider's Max and takes the first count whose damage
        // reaches the invader's health. If the damages were 300, 600, 900 and 1200 against a
        // health of 1000, it would take 4; with a Max of 3 none is enough and the fallback is 1.
        // RefreshPanel therefore has to set Max before it calls this.
        proposedHits = player.GetHero() is not { } hero ? 1 : Enumerable.Range(1, (int)attackIntensitySlider.Max)
            .FirstOrDefault(hits => SharedHuntUtils.GetDamage(player, hero, hits) >= invader.MonsterHealth, 1);
        attackIntensitySlider.SetSilently(proposedHits);
    }

    /// <summary>Others hunt it too.</summary>
    private void ShowHealth(Location invader)
    {
        int most = invader.GetMaxMonsterHealth();
        locationHealthLabel.Text = $"{SharedCostUtils.LargeValueFormat(invader.MonsterHealth)} / {SharedCostUtils.LargeValueFormat(most)}";
        healthSlider.SetSilently(GameMath.Share((float)invader.MonsterHealth, most));
    }

    /// <summary>What is found counts for each strike, what its death brings only once.</summary>
    private void ShowLoot(Location invader, int strikes)
    {
        // Either list may be null and then counts as empty. The strikes multiply these finds
        // alone; the reward for its death is put in front of them below, once.
        IEnumerable<RewardLine> finds = (invader.RandomRewards ?? []).Concat(invader.HeroRewards ?? [])
            .SelectMany(one => RewardLines.Of(one.Reward).Times(strikes));
        loot.Fill(lootList, lootTemplate, RewardLines.Of(invader.Reward).Concat(finds), (row, line) => row.Init(line));
    }

    /// <summary>The hero is somewhere else, or has more or less energy.</summary>
    private void RefreshPanel()
    {
        if (location == null || Player is not { } player)
            return;
        City? home = player.GetHeroCity();
        // True means that a deployable hero stands in home, so home cannot be null inside this
        // block.
        if (heroContainer.Show(player, home))
        {
            // Made to ask how long the way takes, and not kept by this method. The hero is set
            // before the duration is asked for, so that the calculation can take it into account.
            March preview = March.Create(home, player, location.X, location.Y, MarchIntent.Hunt);
            preview.Hero = home!.GetDeployableHero();
            heroContainer.ShowNote($"{GetText(MarchTime)} {TimeUtils.GetTimeDurationText(preview.CalculateMarchDuration())}");
        }

        Hero? hero = player.GetHero();
        energyAvailableLabel.Text = hero == null
            ? "-- / --"
            : $"{SharedCostUtils.LargeValueFormat(hero.Energy)} / {SharedCostUtils.LargeValueFormat(hero.GetMaxEnergy())}";
        // Energy may exceed the maximum, so the bar is capped at full; without a hero it is empty.
        energySlider.SetSilently(hero == null ? 0 : Math.Min(1, GameMath.Share((float)hero.Energy, hero.GetMaxEnergy())));
        addEnergyButton.Interactable = home != null;

        // Read before Max changes below, because a slider that pulls its value down to a lower Max
        // would make the panel's own proposal look like a choice. With a proposal of 4, a slider
        // still at 4 gets a new proposal, while one moved to 2 is kept.
        bool hasChosen = Hits != proposedHits;
        int cost = SharedHuntUtils.GetEnergyCost(player, location, 1);
        // Whole hits that the energy pays for: 50 energy at 12 a hit gives 4. It is 0 without a
        // city or a hero, and also for a cost below 1, which keeps the division from meeting a
        // zero.
        int affordable = home == null || hero == null || cost < 1 ? 0 : hero.Energy / cost;
        // The lower of the hero's chain limit and what is affordable, but at least 1 so that the
        // slider keeps a valid range. With a limit of 5 and 4 affordable, Max is 4. With none
        // affordable Max is still 1, which is why canHunt looks at affordable and not at Max.
        attackIntensitySlider.Max = Math.Max(1, Math.Min((int)player.GetStatValue("hero_hunting_chain"), affordable));
        bool canHunt = affordable >= 1;
        attackIntensitySlider.Interactable = canHunt && attackIntensitySlider.Max > 1;
        // A missing city is named before missing energy, since affordable is 0 in both cases and
        // would not tell them apart.
        attackIntensityLabel.Text = GetText(canHunt ? SetAttackIntensity : home == null ? HeroUnavailable : NotEnoughEnergy);
        attackIntensityLabel.Colour = canHunt ? TextUtils.orangeColor : TextUtils.inactiveColor;
        ButtonUtils.ChangeButtonType(canHunt ? ButtonType.GreenActive : ButtonType.Disabled, deployHeroButton);
        // A hero who has just come home, or has got more energy, can do more.
        if (!hasChosen)
            ProposeHits(player, location);
        // The proposal is set silently and a kept choice does not move the slider, so the texts
        // for hits, cost and damage have to be redrawn directly.
        ShowHits();
    }

    /// <summary>
    /// Draws from the slider as it stands. It needs a current player and a location, which
    /// RefreshPanel has checked before calling it.
    /// </summary>
    private void ShowHits()
    {
        Player player = Player!;
        Hero? hero = player.GetHero();
        long damage = hero == null ? 0 : SharedHuntUtils.GetDamage(player, hero, Hits);
        bool isEnough = damage >= location!.MonsterHealth;
        // Damage below 1, as without a hero, gives no forecast at all. Otherwise damage that
        // exactly equals the remaining health counts as enough.
        string outlook = damage < 1
            ? ""
            : TextUtils.ColorTag(GetText(isEnough ? Falls : Survives), isEnough ? TextUtils.successHex : TextUtils.orangeHex);
        hitsCount.Text = $"{GetText(Chain)} {Hits}  {outlook}";
        energyCost.Text = SharedCostUtils.LargeValueFormat(SharedHuntUtils.GetEnergyCost(player, location, Hits));
        totalDamageValue.Text = SharedCostUtils.LargeValueFormat(damage);
        bool hasMore = attackIntensitySlider.Interactable && attackIntensitySlider.Value < attackIntensitySlider.Max;
        ButtonUtils.ChangeButtonType(hasMore ? ButtonType.PrimaryActiveSmall : ButtonType.DisabledSmall, addMaxHitsButton);
        // The strikes come from CountHits, which also gets the invader, and not straight from the
        // slider. Without a hero one strike is assumed, so the finds are still listed once.
        ShowLoot(location, hero == null ? 1 : SharedHuntUtils.CountHits(player, hero, location, Hits));
    }

    /// <summary>
    /// Assigned openly and not through SetSilently, so that the Changed handler runs ShowHits for
    /// the new count.
    /// </summary>
    private void OnAddMaxHitsClick() => attackIntensitySlider.Value = attackIntensitySlider.Max;

    private void OnDeployHeroClick()
    {
        // The hero's city is looked up again at the click, as the hero may have left since the
        // last refresh; then nothing is composed.
        if (Player is not { } player || player.GetHeroCity() is not { } origin)
            return;
        var composed = new StagingMarch(player.GetRealmUid(), new RealmVector(location!.X, location.Y), MarchIntent.Hunt, (Player?)null);
        // Origin and chain are set before CreateMarch, so they are in place when the march is
        // made. The hero goes onto the march that CreateMarch returns, and the next step receives
        // the whole composition.
        composed.SetOrigin(origin);
        composed.SetChainAttacks(Hits);
        composed.CreateMarch()!.Hero = origin.GetDeployableHero();
        MarchSteps.ChooseDropship(composed);
    }

    private void OnAddEnergyClick()
    {
        if (UIController.Window(EnergyWindow) is { } window)
            ActivityManager.Show(window, false);
    }

    private void OnInfoClick()
    {
        if (GlobalWindowFactory.Instance?.GetTooltipWindow() is not { } tooltip)
            return;
        tooltip.SetTooltip(GetText("march_intent_hunt"), GetText("invader_help"));
        ActivityManager.Show(tooltip, PanelType.Popup, false);
    }
}
