/*
 * Finds the page settings, background, picture and shelf of a purchase, mostly in static tables
 * keyed by style or subtype. GetBackground prefers the table by subtype to the page of the style.
 * GetPicture tries the daily offers, then the season pass, then for style 0 a heap of shards by
 * tier, and last the sprite of the subtype; tier 25 reaches 10 and 20, which gives shop_shards_3.
 * Static fields are initialised from top to bottom, so a base page must stand above the pages that
 * copy it.
 */
using static Solvane.Widgets.Localization.PurchaseStyle;
using static Solvane.Game.Store.FullScreenSaleParticleColour;

namespace Solvane.Game.Store;

/// <summary>What each style of purchase looks like, in the shop and on a page of its own.</summary>
public static class PurchaseLooks
{
    /// <summary>
    /// GetPicture returns this before it looks at the style, so a season pass of style 0 gets no
    /// heap of shards.
    /// </summary>
    public const string SeasonPass = "shop_season_pass";

    /// <summary>From these tiers on the heap of shards is a larger one.</summary>
    private static readonly int[] heaps = [10, 20, 50, 100];

    /// <summary>
    /// Keyed by subtype and asked first in GetPicture, so an entry here wins over the season pass
    /// and the heaps.
    /// </summary>
    private static readonly Dictionary<string, string> dailyPictures = new()
    {
        ["daily_offer_tier1_bundle"] = "daily_offer_bronze",
        ["daily_offer_tier2_bundle"] = "daily_offer_iron",
        ["daily_offer_tier3_bundle"] = "daily_offer_gold",
    };

    /// <summary>Packs that share a style would otherwise look the same beside each other.</summary>
    private static readonly Dictionary<string, string> packBackgrounds = new()
    {
        ["mini_trainer_pack"] = "sale_bg_malehero2",
        ["mini_pathfinder_pack"] = "sale_bg_malehero1",
        ["mega_builder_pack"] = "sale_bg_builder",
        ["mega_general_pack"] = "sale_bg_femhero3",
        ["mega_veteran_pack"] = "sale_bg_malehero3",
        ["mega_engineer_pack"] = "sale_bg_femhero1",
        ["mech_pack"] = "sale_bg_mechtrooper",
    };

    /// <summary>
    /// The root of the pages below, and what GetPage returns for a style that the table lacks. A
    /// change here reaches every page that doesn't set the same value itself.
    /// </summary>
    private static readonly PageInfo plain = new();
    private static readonly PageInfo white = plain with { colourOfSaleName = TextUtils.mainColor };
    /// <summary>
    /// Takes the name colour from white. The sticker sits on the right here, while the unit pages
    /// below have it on the left.
    /// </summary>
    private static readonly PageInfo valuable = white with { isYellowStickerRight = true, particleColour = Blue };

    /// <summary>
    /// Differs from twoUnits only in the flag for a single unit, so a change meant for both has to
    /// be made twice.
    /// </summary>
    private static readonly PageInfo oneUnit = white with
    {
        particleColour = Green, isYellowStickerLeft = true, isDisplaySmallCurencyIcon = true, isSingleUnitSale = true,
    };

    private static readonly PageInfo twoUnits = white with
    {
        particleColour = Green, isYellowStickerLeft = true, isDisplaySmallCurencyIcon = true, isDoubleUnitSale = true,
    };

    /// <summary>
    /// Starts from plain, not from white, because it brings its own colour for the name.
    /// </summary>
    private static readonly PageInfo special = plain with
    {
        colourOfSaleName = TextUtils.redOrangeColor, particleColour = Blue, isDisplayBlackPercentStickerBeingSet = true,
    };

    /// <summary>
    /// Keeps the red-orange name, the blue particles and the black percent sticker of special.
    /// Discounted offers of one unit build on this and not on oneUnit, so they repeat the small
    /// currency icon and the single unit flag.
    /// </summary>
    private static readonly PageInfo cheaper = special with { isSaleDiscounted = true };

    /// <summary>
    /// Each entry copies a base and replaces only what it names. Mech takes the left sticker, the
    /// small currency icon and the double unit flag from twoUnits, but turns its green particles
    /// orange. Mega and DailyOffer name no background, so they keep that of their base unless
    /// packBackgrounds has the subtype. For a style that is missing here, GetBackground asks
    /// SaleLayouts while GetPage falls back to plain. A style entered twice raises no error: the
    /// later entry wins.
    /// </summary>
    private static readonly Dictionary<PurchaseStyle, PageInfo> pages = new()
    {
        [Mini] = white with { backgroundSpriteName = "sale_bg_femhero1", isYellowStickerLeft = true },
        [Mega] = plain with { isYellowStickerLeft = true },
        [Trickle] = white with { backgroundSpriteName = "sale_bg_tricklepack", particleColour = Blue, isBoosterSale = true },
        [Mech] = twoUnits with { backgroundSpriteName = "sale_bg_halloween",
            particleColour = Orange, isDisplayYellowStickerNewUnitsSticker = true },
        [BlackFriday] = special with { backgroundSpriteName = "sale_bg_blackfriday", isBlackStickerDisplayingEpicDeal = true },
        [MegaAlt] = valuable with { backgroundSpriteName = "sale_bg_megapack" },
        [Prototype] = twoUnits with { backgroundSpriteName = "sale_bg_prototype", isDisplayYellowStickerNewUnitsSticker = true },
        [HeavyMech] = twoUnits with { backgroundSpriteName = "sale_bg_heavymech", isYellowStickerDisplayingEpicDeal = true },
        [Squadron] = special with { backgroundSpriteName = "sale_bg_blackfriday", isDisplayUnitImagesBeingSet = true },
        [AdvancedPrototype] = twoUnits with { backgroundSpriteName = "sale_bg_advprototype", isDisplayYellowStickerNewUnitsSticker = true },
        [NonConverter] = valuable with
        {
            backgroundSpriteName = "sale_bg_converter", isDisplayUnitImagesBeingSet = true, isYellowStickerDisplayingEpicDeal = true,
        },
        [AlienInfiltrator] = oneUnit with { backgroundSpriteName = "sale_bg_controlledalien" },
        [AlienBattleDisc] = oneUnit with { backgroundSpriteName = "sale_bg_controlledbattledisc" },
        [Discounted] = cheaper with { backgroundSpriteName = "sale_bg_megapack" },
        [ArmorySupplies] = white with { backgroundSpriteName = "sale_bg_armorysupplies", isYellowStickerLeft = true, LootBoxes = 1 },
        [Rover] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_rover" },
        [Cannon] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [CovertAgent] = oneUnit with { backgroundSpriteName = "sale_bg_covert_agent" },
        [CovertAgentDiscounted] = cheaper with { backgroundSpriteName = "sale_bg_covert_agent",
            isDisplaySmallCurencyIcon = true, isSingleUnitSale = true },
        [Behemoth] = oneUnit with { backgroundSpriteName = "sale_bg_units_behemoth" },
        [Hornet] = oneUnit with { backgroundSpriteName = "sale_bg_units_hornet" },
        [Scorpion] = oneUnit with { backgroundSpriteName = "sale_bg_units_scorpion" },
        [Firefly] = oneUnit with { backgroundSpriteName = "sale_bg_units_firefly" },
        [Falcon] = oneUnit with { backgroundSpriteName = "sale_bg_units_falcon" },
        [HornetDiscounted] = cheaper with { backgroundSpriteName = "sale_bg_units_hornet",
            isDisplaySmallCurencyIcon = true, isSingleUnitSale = true },
        [DailyOffer] = white with { isYellowStickerLeft = true },
        [Invader] = white with { backgroundSpriteName = "sale_bg_invader", isYellowStickerLeft = true, LootBoxes = 2 },
        [DiscountBlackFriday] = cheaper with { backgroundSpriteName = "sale_bg_blackfriday" },
        [MegaDiscount] = cheaper with { backgroundSpriteName = "sale_bg_megapack" },
        [Indomitable] = valuable with { backgroundSpriteName = "sale_bg_indomitable" },
        [Recovery] = valuable with { backgroundSpriteName = "sale_bg_healing",
            colourOfSaleName = TextUtils.successColor, particleColour = Green },
        [Launcher] = oneUnit with { backgroundSpriteName = "sale_bg_tactical_launcher" },
        [Renegade] = oneUnit with { backgroundSpriteName = "sale_bg_alien_hunter" },
        [Interceptor] = oneUnit with { backgroundSpriteName = "sale_bg_interceptor" },
        [TechAccelerator] = valuable with { backgroundSpriteName = "sale_bg_techaccelerator" },
        [MechTrooperPack] = valuable with { backgroundSpriteName = "sale_bg_mechtrooper" },
        [ObsidianHawkPack] = valuable with { backgroundSpriteName = "sale_bg_obsidianhawk" },
        [AlienBreacherPack] = valuable with { backgroundSpriteName = "sale_bg_alienbreacher" },
    };

    /// <summary>Styles without a look of their own share one.</summary>
    public static PageInfo GetPage(PurchaseStyle style) => pages.GetValueOrDefault(style, plain);

    /// <summary>
    /// What stands behind the goods in the shop. Packs of festivals have their picture from the pages that are decorated for them.
    /// </summary>
    public static string GetBackground(Purchase purchase) =>
        GetBackground(purchase, pages.GetValueOrDefault(purchase.GetPurchaseStyle()) ?? SaleLayouts.Get(purchase.GetPurchaseStyle()));

    /// <summary>The pack's own picture, or that of its page.</summary>
    public static string GetBackground(Purchase purchase, PageInfo page) =>
        packBackgrounds.GetValueOrDefault(purchase.subtype, page.backgroundSpriteName);

    /// <summary>The goods, without a background.</summary>
    public static string GetPicture(Purchase purchase) =>
        dailyPictures.TryGetValue(purchase.subtype, out string? picture) ? picture
        : purchase.IsSeasonPass() ? SeasonPass
        : purchase.Style == 0 ? $"shop_shards_{1 + heaps.Count(tier => purchase.Tier >= tier)}"
        : EnumUtils.GetPurchaseRewardSpriteByType(purchase.subtype);

    /// <summary>Opens the second track of a season.</summary>
    public static bool IsSeasonPass(this Purchase purchase) => !string.IsNullOrEmpty(purchase.Reward?.GetBattlePassPremium());

    /// <summary>
    /// The cases are tried from top to bottom, so the styles named first keep their shelf even if
    /// their values lie between Mini and AlienBreacherPack. That range compares the numbers behind
    /// the enum: a style inserted between the two lands on the Bundles shelf without being named
    /// here, and one outside falls through to Shards.
    /// </summary>
    public static ShopShelf GetShelf(PurchaseStyle style) => style switch
    {
        DailyOffer => ShopShelf.DailyOffers,
        Trickle or ChristmasDiscount => ShopShelf.Shards,
        >= Mini and <= AlienBreacherPack => ShopShelf.Bundles,
        _ => ShopShelf.Shards,
    };
}
