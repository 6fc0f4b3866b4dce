namespace Solvane.GameModel.Rules;

/// <summary>
/// What awaits a player whose home has come to a realm. The client books it when the player takes it, without a command; the server has
/// booked it on arrival.
/// </summary>
public static class WelcomeGift
{
    public const string AfterMove = "player_move_pack";
    public const string AfterReturn = "returning_player_pack";
    public const int PremiumQuantity = 1000;

    /// <summary>Notes that the gift is there, but that the player has not taken it.</summary>
    public static void Expect() => Reconciler.Current?.AwaitReward(RewardSource.ReturningPlayer);

    /// <param name="pack">The item beside the premium currency.</param>
    public static Reward Describe(string pack) => Reward.Create(
        [Currency.Create(SharedCurrencyDefines.PremiumCurrencySubtype, PremiumQuantity)!], [Item.Create(pack, 1)!]);

    /// <param name="player">Who is welcomed.</param>
    /// <param name="pack">The item beside the premium currency.</param>
    public static void Give(Player player, string pack)
    {
        Reconciler.Current?.EndAwaiting(RewardSource.ReturningPlayer);
        player.CurrencySet.Add(SharedCurrencyDefines.PremiumCurrencySubtype, PremiumQuantity, RewardSource.CityRelocate);
        player.Inventory.AddItem(pack, 1, ignoreMax: true);
    }
}
