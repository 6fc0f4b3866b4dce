/*
 * Numbers the purchase looks from 1 to 42 without gaps. Since counting starts at 1, an unset value
 * of 0 matches no member; the explicit values at 10, 19, 30 and 39 just continue the count.
 */
namespace Solvane.Widgets.Localization;

/// <summary>The looks of purchases in the shop.</summary>
public enum PurchaseStyle
{
    Mini = 1, Mega, Trickle, Mech, BlackFriday, MegaAlt, Prototype, HeavyMech, Squadron,
    AdvancedPrototype = 10, NonConverter, AlienInfiltrator, AlienBattleDisc, Discounted, Halloween, Christmas, BoxingDay, ArmorySupplies,
    Rover = 19, Cannon, CovertAgent, CovertAgentDiscounted, Behemoth, Hornet, Scorpion, Firefly, Falcon, HornetDiscounted, DailyOffer,
    Invader = 30, DiscountBlackFriday, ChristmasDiscount, MegaDiscount, Indomitable, Recovery, Launcher, Renegade, Interceptor,
    TechAccelerator = 39, MechTrooperPack, ObsidianHawkPack, AlienBreacherPack,
}
