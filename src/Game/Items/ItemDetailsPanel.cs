/*
 * Fills a popup with a name, a description and, for items, the list of their contents. Callers
 * pass Open an action that runs one of the Handle methods on the panel, and these lead to Show,
 * which writes the texts and sizes the frame to fit them. Knows decides which game data
 * HandleContents accepts, and Describe finds the words by type.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Items;

/// <summary>Names and describes anything that a player can hold or get, and lists what is in it.</summary>
public sealed class ItemDetailsPanel : WindowPanel
{
    /// <summary>What the frame takes above and below the description.</summary>
    private const float FrameHeight = 168;
    private const float RowHeight = 80;
    private const int MostRows = 5;

    [Wired] private UIRect frame = null!;
    [Wired] private Label itemName = null!;
    [Wired] private Label itemDescription = null!;
    [Wired] private UIRect bundleContents = null!;
    [Wired] private ScrollView bundleScrollView = null!;
    [Wired] private UIRect contentsList = null!;
    [Wired] private RewardItemPanel chestContentsComponent = null!;

    private readonly RowList<RewardItemPanel, RewardLine> scrollElements = new();

    public override bool BlockInput => true;

    /// <param name="handle">One of the operations below, which tell what is shown.</param>
    public static void Open(Action<ItemDetailsPanel> handle) => UIController.Show<ItemDetailsPanel>(handle, PanelType.Popup);

    /// <summary>Whether there is something to say about goods of this kind.</summary>
    public static bool Knows(GameData? data) =>
        data is Currency or Unit or Cache or Item || (data is Stat stat && GameScene.HasStatDescription(stat.subtype));

    /// <summary>
    /// Does nothing for data that Knows rejects. Only an Item can bring contents; for other data
    /// the list is hidden.
    /// </summary>
    public void HandleContents(GameData data)
    {
        if (Knows(data))
            Show(GetServerLanguageEntry(((INameable)data).GetName()), Describe(data), (data as Item)?.contains);
    }

    public void HandleHeroXP() => Show(GetText("details_panel_heroxp"), GetText("details_panel_heroxp_description"));

    public void HandlePower() => Show(GetText("details_panel_power"), GetText("details_panel_power_description"));

    public void HandleStructure(StructureType type) =>
        Show(LanguageContextHelper.GetStructureNameFromMold(type), GameScene.GetStructureDescription(type));

    /// <summary>
    /// A Unit whose subtype is not in UnitVocabulary matches no arm but the last, and Show turns
    /// that null into an empty text. The call with an Item binds to the public overload, so it does
    /// not come back here.
    /// </summary>
    private static string? Describe(GameData data) => data switch
    {
        Currency currency => GameScene.GetCurrencyDescription(CurrencyTypeConverter.Get(currency.subtype)),
        Stat stat => GameScene.GetStatDescription(stat.subtype),
        Unit unit when UnitVocabulary.Units.GetValueOrDefault(unit.subtype) is { } known => GameScene.GetUnitDescription(known.Kind),
        Cache => GetText("alliance_cache_description"),
        Item item => Describe(item) + ItemSources.Describe(item),
        _ => null,
    };

    /// <summary>An item without words of its own is described as what it is.</summary>
    public static string? Describe(Item item) =>
        (EnumUtils.Items.TryGet(item.subtype, out ItemType type) ? GameScene.GetItemDescription(type) : null)
        ?? (item.Category == null ? null : GameScene.GetItemCategoryDescription(EnumUtils.GetShopCategoryType(item.Category.subtype)));

    private void Show(string? name, string? description, List<Item>? contents = null)
    {
        (itemName.Text, itemDescription.Text) = (name ?? "", description ?? "");
        int count = contents?.Count ?? 0;
        bundleContents.Object.SetActive(count > 0);
        // Three entries take 3 * 80 = 240; eight are cut to 5 * 80 = 400, and the rest is reached
        // by scrolling.
        float listHeight = Math.Min(count, MostRows) * RowHeight;
        bundleContents.SetSize(Axis.Vertical, listHeight);
        // PreferredHeight depends on the text, so the description has to be set before this. A
        // description 60 high with three entries gives 168 + 60 + 240 = 468.
        frame.SetSize(Axis.Vertical, FrameHeight + itemDescription.PreferredHeight + listHeight);
        scrollElements.Fill(
            contentsList, chestContentsComponent, RewardLines.Of(Reward.Create(null, contents)),
            (row, line) => row.Init(line.SpriteName, line.NameAndQuantity));
        bundleScrollView.VerticalNormalizedPosition = 1;
    }
}
