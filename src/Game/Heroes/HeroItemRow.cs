namespace Solvane.Game.Heroes;

/// <summary>An item that the hero's windows spend: how many there are, and a button that uses one or buys one.</summary>
[LanguageKeys]
public sealed class HeroItemRow : Component
{
    private const string UseText = "use_text";

    [Wired] private string subtype = "";
    [Wired] private Label itemHaveValue = null!;
    [Wired] private PriceButton button = null!;

    /// <summary>Uses what is bought at once, where the player has come for nothing else.</summary>
    [Wired] private bool usesAtOnce;

    private Action? use;

    public HeroItemRow() => this.WhenItemsChange(UpdateState);

    public Button Button => button.Button;

    /// <summary>Whether the button uses one; else it buys one.</summary>
    public bool HasItem => Player.GetCurrentPlayer()?.Inventory.HasItem(subtype) == true;

    /// <param name="onUse">Spends one.</param>
    /// <param name="item">Where it is not always the same.</param>
    public void Init(Action onUse, string? item = null)
    {
        (use, subtype) = (onUse, item ?? subtype);
        UpdateState();
    }

    private void UpdateState()
    {
        if (use == null)
            return;
        int count = Player.GetCurrentPlayer()?.Inventory.Quantity(subtype) ?? 0;
        itemHaveValue.Text = TextUtils.Owned(subtype, count);
        if (count > 0)
            button.ShowOwned(LanguageContext.GetText(UseText), use);
        else
            button.Show(Item.Create(subtype, 1)?.GetCosts(0) ?? [], Buy);
    }

    private void Buy()
    {
        if (this.Try(new BuyItemTask(subtype, 1, 0, usesAtOnce ? ActionLocation.HeroSkills : ActionLocation.Hero, ActionType.Buy))
            && usesAtOnce)
            use!();
    }
}
