/*
 * Maps a style of purchase to the PageInfo from which FullScreenSalePanel fills its page. The
 * layouts are built by copying: list is the root, the other bases change a flag or two of it, and
 * the dictionary mostly adds just the picture. Because the bonus flag comes from list and nothing
 * here resets it, every layout lists bonus shards on a line of their own. Get falls back to list
 * for a style that has no entry. Static fields are initialised from top to bottom, so a base has
 * to stand above whatever copies it; otherwise it is still null and the type fails to load.
 */
using static Solvane.Widgets.Localization.PurchaseStyle;

namespace Solvane.Game.Store;

/// <summary>How <see cref="FullScreenSalePanel"/> shows each style of purchase: which picture, and what of the goods stands out.</summary>
internal static class SaleLayouts
{
    /// <summary>All goods in a list, beside what they are worth.</summary>
    private static readonly PageInfo list = new()
    {
        colourOfSaleName = TextUtils.mainColor, isYellowStickerLeft = true, isBonusListed = true,
    };

    /// <summary>
    /// No layout here turns on the right sticker, so dropping the left one leaves no yellow sticker
    /// at all.
    /// </summary>
    private static readonly PageInfo quiet = list with { isYellowStickerLeft = false };
    private static readonly PageInfo oneUnit = list with { isSingleUnitSale = true };
    /// <summary>
    /// Differs from festive only in the yellow sticker, which is missing here and tells the extra
    /// value there.
    /// </summary>
    private static readonly PageInfo twoUnits = quiet with { isDoubleUnitSale = true };
    private static readonly PageInfo festive = list with { isDoubleUnitSale = true };
    /// <summary>
    /// Two is an upper limit: a pack with a single chest fills one slot.
    /// </summary>
    private static readonly PageInfo chests = list with { LootBoxes = 2 };
    /// <summary>
    /// Both flags are needed. Without the first the black sticker stays hidden; without the second
    /// it tells the extra value, and the purchase handler gets no label in which to write the
    /// saving.
    /// </summary>
    private static readonly PageInfo cheaper = quiet with { isDisplayBlackPercentStickerBeingSet = true, isSaleDiscounted = true };
    /// <summary>
    /// Gathers the whole chain: bonus listed and main colour from list, no yellow sticker from
    /// quiet, the black one from cheaper, and one slot for troops.
    /// </summary>
    private static readonly PageInfo cheaperUnit = cheaper with { isSingleUnitSale = true };

    /// <summary>
    /// An entry that names no picture keeps the default of PageInfo, as Mega does, which changes
    /// only the colour of the name. The index form lets a repeated key silently replace the earlier
    /// entry instead of throwing, so look for an existing one before adding a style.
    /// </summary>
    private static readonly Dictionary<PurchaseStyle, PageInfo> layouts = new()
    {
        [Mini] = list with { backgroundSpriteName = "sale_bg_femhero1" },
        [Mega] = list with { colourOfSaleName = TextUtils.orangeColor },
        [Trickle] = quiet with { backgroundSpriteName = "sale_bg_tricklepack", isBoosterSale = true },
        [Mech] = twoUnits with { backgroundSpriteName = "sale_bg_halloween" },
        [BlackFriday] = quiet with { backgroundSpriteName = "sale_bg_blackfriday" },
        [MegaAlt] = list with { backgroundSpriteName = "sale_bg_megapack" },
        [Prototype] = twoUnits with { backgroundSpriteName = "sale_bg_prototype" },
        [HeavyMech] = twoUnits with { backgroundSpriteName = "sale_bg_heavymech" },
        [Squadron] = list with { backgroundSpriteName = "sale_bg_blackfriday" },
        [AdvancedPrototype] = twoUnits with { backgroundSpriteName = "sale_bg_advprototype" },
        [NonConverter] = quiet with { backgroundSpriteName = "sale_bg_converter" },
        [AlienInfiltrator] = oneUnit with { backgroundSpriteName = "sale_bg_controlledalien" },
        [AlienBattleDisc] = oneUnit with { backgroundSpriteName = "sale_bg_controlledbattledisc" },
        [Discounted] = cheaper with { backgroundSpriteName = "sale_bg_megapack" },
        [Halloween] = festive with { backgroundSpriteName = "sale_bg_halloween2" },
        [Christmas] = festive with { backgroundSpriteName = "sale_bg_christmas" },
        [BoxingDay] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [ArmorySupplies] = chests with { backgroundSpriteName = "sale_bg_armorysupplies" },
        [Rover] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_rover" },
        [Cannon] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [CovertAgent] = oneUnit with { backgroundSpriteName = "sale_bg_covert_agent" },
        [CovertAgentDiscounted] = cheaperUnit with { backgroundSpriteName = "sale_bg_covert_agent" },
        [Behemoth] = oneUnit with { backgroundSpriteName = "sale_bg_units_behemoth" },
        [Hornet] = oneUnit with { backgroundSpriteName = "sale_bg_units_hornet" },
        [Scorpion] = oneUnit with { backgroundSpriteName = "sale_bg_units_scorpion" },
        [Firefly] = oneUnit with { backgroundSpriteName = "sale_bg_units_firefly" },
        [Falcon] = oneUnit with { backgroundSpriteName = "sale_bg_units_falcon" },
        [HornetDiscounted] = cheaperUnit with { backgroundSpriteName = "sale_bg_units_hornet" },
        [Invader] = chests with { backgroundSpriteName = "sale_bg_invader" },
        [DiscountBlackFriday] = cheaper with { backgroundSpriteName = "sale_bg_blackfriday" },
        [MegaDiscount] = cheaper with { backgroundSpriteName = "sale_bg_megapack" },
        [Indomitable] = list with { backgroundSpriteName = "sale_bg_indomitable" },
        [Recovery] = list with { backgroundSpriteName = "sale_bg_healing", colourOfSaleName = TextUtils.greenHealColour },
        [Launcher] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [Renegade] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [Interceptor] = oneUnit with { backgroundSpriteName = "sale_bg_christmas_tank" },
        [TechAccelerator] = list with { backgroundSpriteName = "sale_bg_megapack" },
    };

    /// <summary>Styles without a layout of their own share one.</summary>
    public static PageInfo Get(PurchaseStyle style) => layouts.GetValueOrDefault(style, list);
}
