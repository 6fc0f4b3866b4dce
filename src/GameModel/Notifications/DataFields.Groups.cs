using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>What several keys describe together: heroes, rewards, and lists whose keys are a prefix and a subtype.</summary>
public static partial class DataFields
{
    private const string UnitTypes = "type_";

    /// <summary>What follows the prefix in each key that begins with it, and its value, in the order of the data.</summary>
    public static IEnumerable<(string Name, string Value)> ParseGroup(this Notification notification, string prefix)
    {
        for (int i = 0; i < notification.Count; i++)
        {
            string key = notification[i];
            if (key.StartsWithFast(prefix))
                yield return (key[prefix.Length..], notification.GetData(key)!);
        }
    }

    /// <summary>The troops that are counted under a prefix. What has no template is left out.</summary>
    /// <param name="notification">The entry.</param>
    /// <param name="prefix">What stands before the subtypes.</param>
    /// <param name="ownerUid">Whose troops they are.</param>
    /// <param name="tolerant">
    /// Whether a wrong count costs only itself. Where the model follows a report, none is better than a wrong one.
    /// </param>
    public static List<Unit> ParseUnits(this Notification notification, string prefix, long ownerUid, bool tolerant = false) =>
        [.. ParseNumbers<long>(notification, prefix, "unit", tolerant)
            .Select(one => Unit.Create(one.Subtype, ownerUid, one.Number))
            .OfType<Unit>()];

    /// <summary>How many troops of each type are counted under a prefix.</summary>
    /// <inheritdoc cref="ParseUnits"/>
    public static Dictionary<UnitType, long> ParseUnitTypes(this Notification notification, string prefix, bool tolerant = false)
    {
        var types = new Dictionary<UnitType, long>();
        foreach (var (subtype, count) in ParseNumbers<long>(notification, prefix + UnitTypes, "unit type", tolerant))
        {
            if (UnitType.Create(subtype) is { } type)
                types.Add(type, count);
        }

        return types;
    }

    /// <summary>The currencies that are counted under a prefix. What has no template is left out.</summary>
    /// <inheritdoc cref="ParseUnits"/>
    public static List<Currency> ParseCurrencies(this Notification notification, string prefix, bool tolerant = false) =>
        [.. ParseNumbers<long>(notification, prefix, "currency", tolerant)
            .Select(one => Currency.Create(one.Subtype, one.Number))
            .OfType<Currency>()];

    /// <summary>The stats that the entry tells.</summary>
    /// <inheritdoc cref="ParseUnits"/>
    public static List<Stat> ParseStats(this Notification notification, bool tolerant = false) =>
        [.. ParseNumbers<double>(notification, StatPrefix, "stat", tolerant).Select(one => Stat.Create(one.Subtype, one.Number))];

    /// <summary>Marks what others may only copy.</summary>
    public static List<Unit> Locked(this List<Unit> units)
    {
        units.ForEach(unit => unit.SetReadOnly(true));
        return units;
    }

    /// <inheritdoc cref="Locked(List{Unit})"/>
    public static List<Currency> Locked(this List<Currency> currencies)
    {
        currencies.ForEach(currency => currency.SetReadOnly(true));
        return currencies;
    }

    /// <summary>The hero whose keys begin with the prefix.</summary>
    public static MarchHero ParseHero(
        this Notification notification, string prefix = "", long ownerUid = -1, string? ownerName = null) => new(
        notification.ParseLong(prefix + HeroUid),
        notification.GetData(prefix + HeroName),
        notification.ParseLong(prefix + HeroXp),
        notification.ParseInt(prefix + HeroIcon),
        ownerUid,
        ownerName);

    /// <summary>The same; null when nobody is told of.</summary>
    public static MarchHero? ParseHeroAllowNull(
        this Notification notification, string prefix = "", long ownerUid = -1, string? ownerName = null) =>
        string.IsNullOrEmpty(notification.GetData(prefix + HeroUid)) ? null : notification.ParseHero(prefix, ownerUid, ownerName);

    /// <summary>A hero of the signed-in player; null without a player.</summary>
    public static MarchHero? ParseOwnHero(this Notification notification) =>
        Player.GetCurrentPlayer() is { } player ? notification.ParseHero("", player.UniqueId, player.Name) : null;

    /// <summary>Prisoners that a battle has freed.</summary>
    public static List<MarchHero> ParseRescuedHeroes(this Notification notification) =>
        [.. notification.ParseGroup(RescuedHeroNamePrefix).Select(one => new MarchHero(
            long.Parse(one.Name, CultureInfo.InvariantCulture),
            one.Value,
            notification.ParseLong(RescuedHeroXpPrefix + one.Name),
            notification.ParseInt(RescuedHeroIconPrefix + one.Name),
            notification.ParseLong(RescuedHeroOwnerUidPrefix + one.Name),
            notification.GetData(RescuedHeroOwnerNamePrefix + one.Name)))];

    /// <summary>The document of a drawn reward; null when none was drawn or it does not exist.</summary>
    public static RewardMold? ParseRewardMold(this Notification notification, string prefix) =>
        notification.GetData(prefix + Subtype) is { Length: > 0 } subtype
            ? MoldManager.Get()?.GetMold<RandomRewardMold>(subtype)?.reward
            : null;

    /// <summary>A drawn reward, which others may only copy; null when none was drawn or it does not exist.</summary>
    public static Reward? ParseReward(this Notification notification, string prefix)
    {
        var reward = (Reward?)notification.ParseRewardMold(prefix);
        reward?.SetReadOnly(true);
        return reward;
    }

    /// <summary>How often the reward was drawn; 0 when there is none.</summary>
    public static int ParseRewardQuantity(this Notification notification, string prefix) =>
        notification.GetData(prefix + Subtype) is { Length: > 0 } subtype && MoldManager.Get()?.HasMold<RandomRewardMold>(subtype) == true
            ? notification.ParseInt(prefix + Quantity)
            : 0;

    private static IEnumerable<(string Subtype, T Number)> ParseNumbers<T>(
        Notification notification, string prefix, string kind, bool tolerant)
        where T : struct, INumber<T>
    {
        foreach (var (subtype, value) in notification.ParseGroup(prefix))
        {
            // Troops of a type are counted beside those of a kind.
            if (prefix.EndsWithFast(UnitPrefix) && subtype.StartsWithFast(UnitTypes))
                continue;
            if (T.TryParse(value, StyleOf<T>(), CultureInfo.InvariantCulture, out T number))
                yield return (subtype, number);
            else if (tolerant)
                LogUtils.LogError($"Unable to parse {kind} value: {value} for {subtype}");
            else
                throw new FormatException($"Unable to parse {kind} value: {value} for {subtype}");
        }
    }
}
