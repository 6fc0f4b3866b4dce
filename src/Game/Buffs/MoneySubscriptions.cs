namespace Solvane.Game.Buffs;

internal static class MoneySubscriptions
{
    /// <summary>
    /// Hears while the component is shown that the player has got resources, such as from a march that comes home: what was too dear may be
    /// within reach. What is spent tells of itself. Declared once, in the constructor.
    /// <code>this.WhenMoneyComes(ShowCost);</code>
    /// </summary>
    public static void WhenMoneyComes(this Component component, Action refresh) =>
        component.Listen(() => Player.GetCurrentPlayer()?.CurrencySet.CurrencyChanged, (_, args) =>
        {
            // Several kinds come at once, and one look does for them all.
            if (args.change > 0)
                component.Schedule(nameof(WhenMoneyComes), 0, refresh);
        });
}
