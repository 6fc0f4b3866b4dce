using static Solvane.Widgets.Localization.ShopCategoryType;

namespace Solvane.Game.Items;

/// <summary>What the use button of an item does.</summary>
[LanguageKeys]
public static class ItemUtils
{
    private const string SeveralOf = "loot_box_open_header";
    private const string EachBrings = "used_each_text";
    private const string CityMoved = "ui_city_moved";

    /// <summary>The items that are spent on the player as a whole.</summary>
    private static readonly Dictionary<ShopCategoryType, ActionType> playerItems = new()
    {
        [HeroXpBoosts] = ActionType.Default,
        [ShopCategoryType.Currency] = ActionType.AddCurrency,
        [CurrencyBoosts] = ActionType.Buff,
        [VipTime] = ActionType.AddVipTime,
        [VipPoints] = ActionType.AddVipPoints,
        [QuestResets] = ActionType.Default,
        [CombatBoosts] = ActionType.Buff,
        [GatheringBuffs] = ActionType.Buff,
        [Chests] = ActionType.OpenChest,
        [Highspin] = ActionType.CasinoHighSpin,
    };

    private static readonly HashSet<ShopCategoryType> usedInQuantity =
    [
        HospitalSpeedUp, Speedup, HeroXp, HeroXpBoosts, ShopCategoryType.Currency, CurrencyBoosts, VipTime, VipPoints, Radar, FakeArmy,
        CombatBoosts, GatheringBuffs, HeroEnergy,
    ];

    /// <summary>What covers the city shows only on the map.</summary>
    private static readonly Dictionary<ShopCategoryType, string> protections = new()
    {
        [Shields] = "ui_shield_raised",
        [Radar] = "ui_dummy_buff_anti_scout_description",
        [FakeArmy] = "ui_dummy_buff_fake_army_description",
    };

    /// <summary>What these change lies behind windows that offer items of all kinds.</summary>
    private static readonly HashSet<ShopCategoryType> hiddenByWindows =
    [
        HeroXp, HeroXpBoosts, HeroEnergy, Reset, VipTime, VipPoints, CurrencyBoosts, CombatBoosts, GatheringBuffs, QuestResets, Highspin,
    ];

    /// <summary>Tells what the use of an item has brought, as far as nothing else on the screen does.</summary>
    /// <param name="item">What was used.</param>
    /// <param name="count">How many at once.</param>
    /// <param name="isShown">The window around the item shows what it changes.</param>
    public static void TellUsed(Item item, int count, bool isShown)
    {
        ShopCategoryType category = GetCategory(item) ?? Misc;
        string? effect = protections.TryGetValue(category, out string? protection) ? LanguageContext.GetText(protection)
            : category == Teleports && Player.GetCurrentHome() is { } home ? LanguageContext.GetText(CityMoved, TileOf(home))
            : !isShown && hiddenByWindows.Contains(category) ? DescribeEach(item, count)
            : null;
        if (effect == null)
        {
            BundleOpenedToastPanel.Tell(item, count);
            return;
        }

        string name = LanguageContext.GetServerLanguageEntry(item.Name) ?? "";
        GenericToastPanel.ShowToast(
            count > 1 ? LanguageContext.GetText(SeveralOf, $"{count}x", name) : name, effect, ToastStyle.Success, isActionResponse: true);
    }

    /// <summary>Whether the player may use several at once. What is drawn by chance is opened one by one.</summary>
    public static bool CanUseMultipleItems(Item item) =>
        GetCategory(item) is { } category
        && (category == Chests ? item.containsRandom is not { Length: > 0 } : usedInQuantity.Contains(category));

    public static bool HasItemUseTask(Item item) => IdentifyItemTaskType(item, ActionLocation.Default, 1) != null;

    /// <summary>
    /// The task that uses the item, to be executed by the caller; null for items that are used elsewhere, which
    /// <see cref="ItemPlaces"/> knows.
    /// </summary>
    public static BaseTask? IdentifyItemTaskType(Item item, ActionLocation location, int quantity)
    {
        Player? player = Player.GetCurrentPlayer();
        return GetCategory(item) switch
        {
            HeroXp when player?.GetHeroAlive() is { } hero => new UseHeroXpItemTask(item, hero, location, quantity),
            HeroEnergy when player?.GetHeroAlive() is { } hero => new UseHeroEnergyItemTask(item, hero, location, quantity),
            Reset when player?.GetHero() is { } hero && HasLearned(hero, item) =>
                new HeroItemUseTask(item.subtype, hero, ActionType.Default, location),
            Shields => new UseShieldItemTaskSLV(item, location),
            Radar => new UseAntiScoutItemTask(item, location, quantity),
            FakeArmy => new UseFakeArmyItemTask(item, location, quantity),
            // On the way to the map a new city gets its first place, for nothing.
            Teleports when item.subtype == UseRandomTeleportTask.ItemSubtype
                && player?.GetHome() is { } home && !RealmUIStateController.CanPlace() =>
                new UseRandomTeleportTask(home),
            Highspin or VipPoints or QuestResets when HasAllOf(item) => null,
            // Nobody else can go on these missions.
            QuestResets when item.subtype == SharedItemDefines.NewAllianceMissionsItem && player?.HasAlliance() != true => null,
            { } category when playerItems.TryGetValue(category, out ActionType action) =>
                new UsePlayerItemTaskSLV(item, action, location, quantity),
            _ => null,
        };
    }

    /// <summary>
    /// The tables that the item opens are open already, no level is left to reach with it, or all missions that it would replace have
    /// been started. Nobody should pay for another one.
    /// </summary>
    internal static bool HasAllOf(Item item) => Player.GetCurrentPlayer() is { } player && GetCategory(item) switch
    {
        Highspin => player.HighSpinEnabled,
        VipPoints => player.IsAtMaxVipLevel(),
        QuestResets => SharedItemDefines.GetNewMissions(item.subtype) is { } category && !MissionController.HasRoomForNew(player, category),
        _ => false,
    };

    /// <summary>Components are made into other things; they are not used, but found and asked for.</summary>
    internal static bool IsComponent(Item item) => GetCategory(item) is CoreUpgrades or Crafting;

    /// <summary>Whether the item would give any points back.</summary>
    private static bool HasLearned(Hero hero, Item item) => hero.CalculateSkillPointsSpent(
        item.subtype == HeroItemUseTask.vanquishSkillResetSubtype ? HeroSkillCategoryType.Vanquish : HeroSkillCategoryType.General) > 0;

    internal static ShopCategoryType? GetCategory(Item item) => item.Category == null
        ? null
        : EnumUtils.GetShopCategoryType(item.Category.subtype);

    /// <summary>The item's own words, which tell of one: five boosts of a day last for five days.</summary>
    private static string? DescribeEach(Item item, int count)
    {
        string? one = ItemDetailsPanel.Describe(item);
        return one != null && count > 1 ? LanguageContext.GetText(EachBrings, one) : one;
    }

    /// <summary>Where the city stands, or will in a moment.</summary>
    private static string TileOf(City city) => TextUtils.Highlight(city.Teleporting
        ? TextUtils.Tile(city.TeleportX, city.TeleportY)
        : TextUtils.Tile(city.X, city.Y));
}
