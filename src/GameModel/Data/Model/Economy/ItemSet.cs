namespace Solvane.GameModel.Data;

public partial class ItemSet : GameData
{
    [From("bonuses")] public readonly List<ItemSetBonus> bonuses = [];

    /// <summary>The bonus for so many pieces worn.</summary>
    public ItemSetBonus? GetItemSetBonus(int quantity) => bonuses.At(quantity);
}
