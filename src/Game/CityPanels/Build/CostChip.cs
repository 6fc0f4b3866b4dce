namespace Solvane.Game.CityPanels;

/// <summary>A cost in a small space: picture and amount, red when the player has too little.</summary>
public sealed class CostChip : Component
{
    [Wired] private Image icon = null!;
    [Wired] private Label amount = null!;

    public void SetCost(Cost cost)
    {
        SpriteResourceUtils.SetCostSprite(cost, icon);
        amount.Text = TextUtils.DisplayShortenedValue(cost.Quantity);
        amount.Colour = SharedCostUtils.CanAffordCost(cost) ? TextUtils.mainColor : TextUtils.problemColor;
    }
}
