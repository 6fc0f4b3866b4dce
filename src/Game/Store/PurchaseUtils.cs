/*
 * Tells seasonal and featured styles apart by looking them up in two fixed sets. The sets share no
 * style, so at most one of the two tests is true, and a style in neither set fails both.
 */
using static Solvane.Widgets.Localization.PurchaseStyle;

namespace Solvane.Game.Store;

/// <summary>Which purchases stand out in the shop.</summary>
public static class PurchaseUtils
{
    private static readonly HashSet<PurchaseStyle> seasonalPurchases = [BlackFriday, DiscountBlackFriday, MegaDiscount, Indomitable];

    private static readonly HashSet<PurchaseStyle> featuredPurchases =
    [
        Mech, Prototype, HeavyMech, Squadron, AdvancedPrototype, AlienBattleDisc, AlienInfiltrator, Behemoth, Cannon, CovertAgent, Falcon,
        Firefly, Hornet, HornetDiscounted, Rover, Scorpion,
    ];

    public static bool IsSeasonalStyle(PurchaseStyle style) => seasonalPurchases.Contains(style);

    public static bool IsFeaturedStyle(PurchaseStyle style) => featuredPurchases.Contains(style);
}
