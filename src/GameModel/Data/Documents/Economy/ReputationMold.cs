/*
 * Holds a reputation's points and their cap, with the shop items offered for it. It derives from
 * ServerGameMold.
 */
namespace Solvane.GameModel.Data;

[Document("reputation", Runtime = typeof(Reputation))]
public partial class ReputationMold : ServerGameMold, INameable
{
    [Key] public string? name;
    [Key] public int points;
    [Key] public int point_cap;
    [Key] public ReputationShopItemMold[]? shop_items;

    public string? GetName() => name;
}
