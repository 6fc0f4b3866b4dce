using System.Text.RegularExpressions;

namespace Solvane.GameModel.Rules;

/// <content>What using an item does on the client.</content>
public static partial class SharedItemUtils
{
    /// <summary>By the item's name without its amount; false when the use had no effect.</summary>
    private static readonly Dictionary<string, Func<Use, bool>> effects = new(StringComparer.Ordinal)
    {
        ["vip_time"] = AddVipTime,
        ["vip_points"] = AddVipPoints,
        ["currency"] = AddCurrency,
        ["high_spin"] = EnableHighSpin,
        ["hero_xp_boost"] = use => AddItemBuff(use, Hero.XpModifier, 0.25),
        ["boost_currency"] = use => AddItemBuff(use, NumberedCurrency().Match(use.Subtype).Value + Currency.GenerateModifier, 0.5),
        ["march_gather_boost"] = use => AddItemBuff(use, MarchExtensions.GatherStat, 0.5),
    };

    public static UseItemValidateResult StandardItemTaskValidate(string itemSubtype, int quantity)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return UseItemValidateResult.NoCurrentPlayer;
        if (!player.Inventory.HasItem(itemSubtype, (long)Math.Max(quantity, 1)))
            return UseItemValidateResult.ItemMissing;
        bool isRandom = MoldManager.Get()?.GetMold<ItemMold>(itemSubtype)?.contains_random is { Length: > 0 };
        return isRandom && quantity > SharedPlayerUtils.GetRandomRewardItemLimit()
            ? UseItemValidateResult.RandomRewardLimitReached
            : UseItemValidateResult.Valid;
    }

    /// <summary>Does on the client what using so many of the item does.</summary>
    public static bool PerformItemUseActions(Player player, string itemSubtype, int itemQuantity)
    {
        // A chest that always holds the same is opened at once; the server draws the others.
        bool granted = false;
        if (MoldManager.Get()?.GetMold<ItemMold>(itemSubtype)?.contains_random is [{ chance: 1.0, reward: { } reward }])
        {
            player.Controller?.GrantReward((Reward)reward, RewardSource.BuyItem, itemQuantity, 1);
            granted = true;
        }
        string target = TrimItemSubtype(itemSubtype, out string? value);
        string name = ChopValue(target);
        if (effects.TryGetValue(name, out Func<Use, bool>? effect))
            return effect(new Use(player, itemSubtype, itemQuantity, target, value));
        if (!granted)
            LogUtils.LogWarning("Use Item Not Working Currently!: " + name);
        return granted;
    }

    /// <summary>Starts a buff that lasts as long as so many items say.</summary>
    public static bool AddBuff(
        Player player,
        int itemQuantity,
        string buffSubtype,
        BuffSourceType buffSourceType,
        long value,
        double modifier,
        string? durationText,
        bool permanent = false)
    {
        if (durationText == null)
            return false;
        int duration = GameMath.ToInt((long)itemQuantity * GetSecondsFromValueString(durationText));
        player.BuffManager.AddBuff(Buff.CreateBuff(buffSubtype, buffSourceType, value, modifier, duration, permanent), 1);
        return true;
    }

    [GeneratedRegex("currency[0-9]+")]
    private static partial Regex NumberedCurrency();

    private static bool AddItemBuff(Use use, string buffSubtype, double modifier) =>
        AddBuff(use.Player, use.Quantity, buffSubtype, BuffSourceType.Item, 0, modifier, use.Value);

    private static bool AddVipTime(Use use)
    {
        if (use.Value == null)
            return false;
        use.Player.AddVipTime((long)use.Quantity * GetSecondsFromValueString(use.Value));
        return true;
    }

    private static bool AddVipPoints(Use use)
    {
        if (use.Value == null)
            return false;
        use.Player.AddVipPoints(GetQuantityFromString(use.Subtype) * use.Quantity);
        return true;
    }

    private static bool AddCurrency(Use use)
    {
        if (use.Value == null)
            return false;
        long amount = GetQuantityFromString(use.Subtype) * use.Quantity;
        SharedChallengeUtils.AddCurrencyPoints(use.Player, use.Target, amount);
        use.Player.CurrencySet.Add(use.Target, amount, RewardSource.Item);
        return true;
    }

    private static bool EnableHighSpin(Use use)
    {
        if (use.Player.HighSpinEnabled)
        {
            LogUtils.LogError("This player has already enabled high spins");
            return false;
        }
        return use.Player.HighSpinEnabled = true;
    }

    /// <param name="Player">Who uses the items.</param>
    /// <param name="Subtype">The item's whole name.</param>
    /// <param name="Quantity">How many are used.</param>
    /// <param name="Target">The name without its amount.</param>
    /// <param name="Value">The amount in the name.</param>
    private sealed record Use(Player Player, string Subtype, int Quantity, string Target, string? Value);
}
