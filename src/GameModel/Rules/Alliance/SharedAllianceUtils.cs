using System.Globalization;

namespace Solvane.GameModel.Rules;

/// <summary>What holds for alliances: limits, prices, texts and the order of members.</summary>
public static partial class SharedAllianceUtils
{
    private const int NameMinLength = 3;
    private const int NameMaxLength = 16;

    // Rarities as the configuration names them; gear calls the last one otherwise.
    private static readonly string[] rarities = ["core", "uncommon", "rare", "epic", "augmented", "eternal"];

    public static int GetAllianceInviteLimit() => ServerConfigKeys.InviteLimit.Value;

    public static int GetAllianceInviteTimeout() => ServerConfigKeys.AllianceInviteTimeout.Value;

    public static int GetAllianceCreateCost(int defaultValue = 1000) => ServerConfigKeys.AllianceCreateCost.Or(defaultValue);

    public static int GetCreateCoreLevel() => ServerConfigKeys.AllianceCreateCoreLevel.Value;

    public static string? GetHelpCurrency() => ServerConfigKeys.HelpCurrency.Value;

    public static int GetHelpCurrencyQuantity() => ServerConfigKeys.HelpCurrencyQuantity.Value;

    public static bool IsLeader(Player player) => player.AllianceRank?.subtype == AllianceRank.GetLeaderRankSubtype();

    /// <summary>Whether a player who moves to a realm stays in their alliance, which lives in one realm only.</summary>
    public static bool MayStayIn(Alliance? alliance, Player player, long realmUid) =>
        alliance == null || realmUid == player.GetRealmUid() || realmUid == alliance.RealmUid;

    /// <summary>Pays the current player for helping allies, and answers with what was paid.</summary>
    public static Reward? GiveHelpRewards(int numHelps)
    {
        if (GetHelpCurrency() is not { } subtype || Player.GetCurrentPlayer() is not { } player)
        {
            LogUtils.LogError("No currency is named for helping allies");
            return null;
        }
        long amount = (long)numHelps * GetHelpCurrencyQuantity();
        player.CurrencySet.Add(subtype, amount, RewardSource.AllianceHelp);
        var paid = (Currency?)MoldManager.Get()?.GetMold<CurrencyMold>(subtype);
        if (paid == null)
            return null;
        paid.Quantity = amount;
        return Reward.Create([paid]);
    }

    public static int GetMaxDonate(Item item) => GetMaxDonate(item.Rarity);

    /// <summary>How many items of a rarity one member may give for one request.</summary>
    public static int GetMaxDonate(int rarity)
    {
        if (rarities.At(rarity) == null)
            LogUtils.LogError("Rarity not assigned correctly for item donation: " + rarity);
        return ServerConfigKeys.DonationsPerHelper[rarities.At(rarity) ?? rarities[^1]];
    }

    public static int GetMaxRequest(ItemMold itemMold) => GetMaxRequest(itemMold.subtype, itemMold.rarity);

    /// <summary>How many items of a rarity a member may ask for at once.</summary>
    public static int GetMaxRequest(string itemSubtype, int rarity)
    {
        if (rarities.At(rarity) == null)
            LogUtils.LogError($"Rarity not assigned correctly for item transfer [itemSubtype={itemSubtype}, rarity={rarity}]");
        return ServerConfigKeys.DonationsPerRequest[rarities.At(rarity) ?? rarities[0]];
    }

    /// <summary>The power of members together; of others only what the server has told is known.</summary>
    public static long GetPower(IReadOnlyList<Player?>? players) => (players ?? []).OfType<Player>().Sum(player => player.GetPower());

    public static bool IsValidName(string? value) =>
        IsPlainText(value)
        && new StringInfo(value!).LengthInTextElements is >= NameMinLength and <= NameMaxLength
        && SharedPlayerUtils.GetService<IAllianceService>()?.DoesMatchNameFormat(value!) == true;

    public static bool IsValidTag(string? value) =>
        IsPlainText(value) && SharedPlayerUtils.GetService<IAllianceService>()?.DoesMatchTagFormat(value!) == true;

    public static bool IsValidDescription(string? value) =>
        HasValidLength(value, "description")
        && SharedPlayerUtils.GetService<IAllianceService>()?.DoesMatchDescriptionFormat(value!) == true;

    public static bool IsValidDiscordLink(string? value) => HasValidLength(value, "discord");

    /// <summary>The highest rank first, then the most powerful; members without a rank come last.</summary>
    public static int SortPlayerByRankAndPower(Player a, Player b)
    {
        int order = (b.AllianceRank?.Position ?? int.MinValue).CompareTo(a.AllianceRank?.Position ?? int.MinValue);
        if (order == 0)
            order = b.GetPower().CompareTo(a.GetPower());
        // The list is sorted anew each minute, and nobody may change places in it without a reason.
        return order != 0 ? order : a.UniqueId.CompareTo(b.UniqueId);
    }

    public static string GetHQNodeSubtype() => "headquarters";

    public static TerritoryNode? GetHQNode(Alliance? alliance) => alliance?.nodes.Get(GetHQNodeSubtype());

    /// <summary>Whether a text is plain and as long as the server allows in that field of an alliance.</summary>
    internal static bool HasValidLength(string? value, string field) =>
        IsPlainText(value)
        && Alliance.GetConstraint(field) is { } constraint
        && constraint.minLength <= value!.Length
        && value.Length <= constraint.maxLength;

    private static bool IsPlainText(string? value) => !string.IsNullOrEmpty(value) && !StringUtils.ContainsControlCharacters(value);
}
