/*
 * Gives windows one static entry point to the texts of buildings, items, buffs, research and other
 * game values. Each call goes on to the table object for its kind, and the answer comes back
 * unchanged, so callers have to be ready for null where the return type allows it. The landmark of
 * a tile is the one text that is worked out here: the silo at the coordinates is tried first, and
 * only when it has no text is the capital's ground checked and its name looked up.
 */
namespace Solvane.Widgets;

/// <summary>Texts for the game's own enumerations, in one place for all windows. They need no scene.</summary>
public sealed partial class GameScene
{
    /// <summary>
    /// The tables are static, so they are created once, shared by all callers, and usable while no
    /// GameScene exists.
    /// </summary>
    private static readonly BuildingDescriptions buildingDescription = new();
    private static readonly ResearchDescriptions researchDescription = new();
    private static readonly SiloDescriptions siloDescription = new();
    private static readonly BuffNames buffName = new();
    private static readonly BuffDescriptions buffDescription = new();
    private static readonly ItemDescriptions itemDescription = new();
    private static readonly DropshipDescriptions dropshipDescription = new();
    private static readonly ItemCategoryDescriptions itemCategoryDescription = new();
    private static readonly CurrencyDescriptions currencyDescription = new();
    private static readonly DisplayDescriptions displayDescription = new();
    private static readonly AttributeNames attributeNames = new();
    private static readonly AllianceDescriptions allianceDescription = new();
    private static readonly UnitDescriptions unitDescription = new();
    private static readonly StatDescriptions statDescription = new();
    private static readonly TitleDescriptions titleDescription = new();

    /// <summary>
    /// The short and the long text of a structure come from the same table, so a new structure
    /// needs both there.
    /// </summary>
    public static string? GetStructureDescription(StructureType structure) => buildingDescription.GetShortDescription(structure);

    public static string? GetStructureLongDescription(StructureType structure) => buildingDescription.GetLongDescription(structure);

    public static string? GetBuffName(BuffType buff) => buffName.Get(buff);

    public static string? GetBuffDescription(BuffType buff) => buffDescription.Get(buff);

    public static string? GetItemDescription(ItemType item) => itemDescription.Get(item);

    public static string? GetDropshipDescription(CarrierType dropship) => dropshipDescription.Get(dropship);

    public static string? GetResearchDescription(ResearchType research) => researchDescription.Get(research);

    public static string? GetDisplayDescription(PlayerDisplayStatsType stat) => displayDescription.Get(stat);

    public static string? GetAttributeNames(AttributeNameTypes attribute) => attributeNames.Get(attribute);

    /// <summary>
    /// Hero texts, for skills as well as ranks, come from the shared instance of HeroDescriptions
    /// and not from a field of this class.
    /// </summary>
    public static string? GetHeroDescription(HeroSkillType skill) => HeroDescriptions.Instance.Get(skill);

    public static string? GetHeroRank(HeroRankType rank) => HeroDescriptions.Instance.GetHeroRank(rank);

    public static string? GetCurrencyDescription(CurrencyType currency) => currencyDescription.Get(currency);

    public static string? GetItemCategoryDescription(ShopCategoryType category) => itemCategoryDescription.GetItemCategory(category);

    /// <summary>
    /// Stats are looked up by string, not by enum, so the compiler does not catch a misspelt key.
    /// This tells whether the table knows one before its text is asked for.
    /// </summary>
    public static bool HasStatDescription(string stat) => statDescription.Knows(stat);

    public static string? GetStatDescription(string stat) => statDescription.Get(stat);

    public static string? GetUnitDescription(UnitSpecificType unit) => unitDescription.Get(unit);

    /// <summary>
    /// Settings and statuses share one table; the type of the argument chooses the overload, here
    /// and in the table.
    /// </summary>
    public static string? GetAllianceDescription(AllianceSetting setting) => allianceDescription.Get(setting);

    public static string? GetAllianceDescription(AllianceStatus status) => allianceDescription.Get(status);

    public static string? GetTitleDescription(TitleType title) => titleDescription.Get(title);

    /// <summary>
    /// GetLandmarkOfGround calls this too and takes null as a sign that no silo holds the tile. A
    /// text for a silo value that means none would keep it from getting to the capital.
    /// </summary>
    public static string? GetSiloDescription(SiloType silo) => siloDescription.Get(silo);

    /// <summary>The silo or the capital for which the ground on a tile is held; null for open land.</summary>
    public static string? GetLandmarkOfGround(int x, int y) => GetSiloDescription(siloDescription.GetStaticSiloNameFromCoords(x, y))
        ?? (AllianceUtils.IsGroundOfCapital(x, y)
            ? LanguageContext.GetServerLanguageEntry(
                MoldManager.Get()?.FindMold<LocationMold>(SharedRealmDefines.CapitalLandmarkSubtype!)?.name)
            : null);
}
