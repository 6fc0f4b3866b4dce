/*
 * Numbers the looks from Mini as 1 to AlienBreacherPack as 42; none has the value 0, so an unset
 * value matches no look.
 */
namespace Solvane.Game.Localization;

/// <summary>The looks of purchases in the shop.</summary>
public enum PurchaseStyle
{
    Mini = 1, Mega, Trickle, Mech, BlackFriday, MegaAlt, Prototype, HeavyMech, Squadron,
    /// <summary>
    /// Each row starts at a fixed ten and fills it up to the next. A look added after Squadron,
    /// which is 9, would share 10 with AdvancedPrototype.
    /// </summary>
    AdvancedPrototype = 10, NonConverter, AlienInfiltrator, AlienBattleDisc, Discounted, Halloween, Christmas, BoxingDay, ArmorySupplies, Rover,
    Cannon = 20, CovertAgent, CovertAgentDiscounted, Behemoth, Hornet, Scorpion, Firefly, Falcon, HornetDiscounted, DailyOffer,
    Invader = 30, DiscountBlackFriday, ChristmasDiscount, MegaDiscount, Indomitable, Recovery, Launcher, Renegade, Interceptor, TechAccelerator,
    MechTrooperPack = 40, ObsidianHawkPack, AlienBreacherPack,
}
