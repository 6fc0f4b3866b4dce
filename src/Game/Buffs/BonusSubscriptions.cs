namespace Solvane.Game.Buffs;

internal static class BonusSubscriptions
{
    /// <summary>
    /// Hears while the component is shown that a boost or VIP time has begun or ended: times, prices and incomes are others then. Declared once,
    /// in the constructor.
    /// <code>this.WhenBonusesChange(Refresh);</code>
    /// </summary>
    public static void WhenBonusesChange(this Component component, Action refresh)
    {
        component.Listen(() => Player.GetCurrentPlayer()?.BuffManager.BuffEvent, (_, _) => refresh());
        component.Listen(hub => hub.VipEvent, (_, _) => refresh());
    }
}
