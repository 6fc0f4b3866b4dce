/*
 * Finds where an item without a task of its own can be put to use, and takes the player there.
 * Lead tries a running timer to speed up, then a window, then the map, and falls back to a note
 * with the text of GetHint. CanLead asks the same finders without opening anything. The tables at
 * the top tie categories to hints, and subtypes to windows and to what these require.
 */
using static Solvane.Widgets.Localization.ShopCategoryType;

namespace Solvane.Game.Items;

/// <summary>Where items are used that need something to be used on. Their use button leads there, or says where it is.</summary>
[LanguageKeys]
public static class ItemPlaces
{
    private const string Title = "item_place_title";
    private const string City = "item_place_city";
    private const string Region = "item_place_region";
    private const string First = "item_place_first";
    private const string NothingLearned = "item_place_nothing_learned";
    private const string AllStarted = "item_place_missions_started";

    /// <summary>
    /// GetHint looks here last, after its special cases; a category without an entry gets the City
    /// text. Categories in one list share a key.
    /// </summary>
    private static readonly TextKeys<ShopCategoryType> hints = new()
    {
        { Speedup, "item_place_speedup" },
        { HospitalSpeedUp, "item_place_healing" },
        { [MarchItems, Recall, RallyItems], "item_place_march" },
        { [HeroXp, HeroEnergy, Reset, HeroRename, Icon], "item_place_no_hero" },
        { Teleports, "item_place_map" },
        { Rename, "item_place_alliance" },
        { Gear, "item_place_gear" },
        { VipPoints, "item_place_vip" },
        { QuestResets, "alliance_required_error" },
    };

    /// <summary>
    /// Item subtypes to window names, which Lead hands to UIController.Window. A subtype that also
    /// stands in needs leads there only while its condition holds; the others ask just for a
    /// current player.
    /// </summary>
    private static readonly Dictionary<string, string> windows = new()
    {
        ["player_rename"] = nameof(PlayerRenamePanel),
        [AllianceRename] = nameof(AllianceRenamePanel),
        ["hero_rename"] = nameof(HeroEditPanel),
        ["hero_icon"] = nameof(HeroEditPanel),
        [MoveStructureItemTask.ItemSubtype] = nameof(MoveStructurePanel),
        ["carrier_change"] = nameof(HangerBayPanel),
        ["high_spin"] = nameof(CasinoPanel),
        [SharedItemDefines.MobileOutpostVehicleItem] = nameof(MOVAvailablePanel),
    };

    /// <summary>What the player needs before such an item can be used at all.</summary>
    private static readonly Dictionary<string, Func<Player, bool>> needs = new()
    {
        [AllianceRename] = player => Alliance.CheckPermission(player, Alliance.EditPermission),
        ["hero_rename"] = player => player.GetHeroAlive() != null,
        ["hero_icon"] = player => player.GetHeroAlive() != null,
        ["carrier_change"] = player => player.GetHome().GetStructureByBuildingType(StructureType.Airstrip) is { Level: > 0 },
    };

    private static string AllianceRename => "alliance_rename";

    private static string Marches => nameof(DeploymentPanel);

    /// <summary>Whether a touch leads somewhere now.</summary>
    public static bool CanLead(Item item) => FindWork(item) != null || FindWindow(item) != null || IsForMap(item);

    /// <summary>Leads to where the item is used; where there is no such place now, tells the player of it.</summary>
    /// <param name="item">One that has no task of its own.</param>
    /// <param name="owner">The row that was touched.</param>
    public static void Lead(Item item, Component owner)
    {
        // FindWork gives null for whatever is no speed-up or has nothing to act on, and the steps
        // below run when Open returns false.
        if (SpeedUpPanel.Open(FindWork(item)))
            return;
        // Comes before the general lookup because this panel has its own way to open. Its entry in
        // windows still matters, since CanLead finds it there.
        if (item.subtype == MoveStructureItemTask.ItemSubtype)
            MoveStructurePanel.Open();
        else if (FindWindow(item) is { } name && UIController.Window(name) is { } window)
            ActivityManager.Show(window, true);
        else if (IsForMap(item) && Player.GetCurrentHome() is { } home)
            MapJump.To(home, () => TellPlace(item));
        else
            FrameNotes.Of(owner)?.Show(LanguageContext.GetText(Title), GetHint(item));
    }

    /// <summary>
    /// The order counts: relocation and random teleport items are told by subtype before any
    /// category is looked at. A Reset item with a hero gets NothingLearned, without one the no-hero
    /// hint from the table.
    /// </summary>
    public static string GetHint(Item item) => LanguageContext.GetText(
        Item.RelocateItems.Contains(item.subtype) ? Region
        : item.subtype == UseRandomTeleportTask.ItemSubtype ? First
        : ItemUtils.GetCategory(item) == Reset && Player.GetCurrentHero() != null ? NothingLearned
        : ItemUtils.GetCategory(item) == QuestResets && ItemUtils.HasAllOf(item) ? AllStarted
        : ItemUtils.GetCategory(item) is { } category ? hints.Key(category) ?? City
        : City);

    private static void TellPlace(Item item) => GenericToastPanel.ShowToast(
        LanguageContext.GetServerLanguageEntry(item.Name) ?? "", GetHint(item), ToastStyle.Neutral, isActionResponse: true);

    /// <summary>The player chooses the place there.</summary>
    private static bool IsForMap(Item item) => ItemUtils.GetCategory(item) == Teleports && !Item.RelocateItems.Contains(item.subtype);

    private static string? FindWindow(Item item)
    {
        // Items for marches need at least one march of the player; with none, or without a player,
        // the result is null and the windows table is not asked.
        if (ItemUtils.GetCategory(item) is MarchItems or Recall or RallyItems)
            return Player.GetCurrentPlayer()?.marches.Count > 0 ? Marches : null;
        return windows.TryGetValue(item.subtype, out string? name) && Player.GetCurrentPlayer() is { } player
            && (!needs.TryGetValue(item.subtype, out var isMet) || isMet(player)) ? name : null;
    }

    /// <summary>Of all that the item could speed up, what takes longest.</summary>
    private static IBoost? FindWork(Item item) => ItemUtils.GetCategory(item) is var category and (Speedup or HospitalSpeedUp)
        ? TimerLists.GetRunning().Where(timer => timer.IsBoostingAllowed()).Select(GameTimerUtils.GetBoostable)
            .LastOrDefault(work => work != null && (category == Speedup || (work as ProductionQueue)?.IsHospital() == true))
        : null;
}
