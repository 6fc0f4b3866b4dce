using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>What an attack has cost the player, the least first.</summary>
public enum AttackHarm
{
    None,

    /// <summary>Nobody has fallen, but something was taken.</summary>
    Goods,

    /// <summary>Troops, health of the city, the hero or a prisoner.</summary>
    More,
}

public static class AttackHarmExtensions
{
    /// <summary>
    /// Read from the keys of a defender's report, or of an ally's who has sent troops. Hundreds of them may be looked through for each new
    /// one.
    /// </summary>
    public static AttackHarm GetHarm(this Notification attack)
    {
        if (attack.ParseInt(CityDamage) > 0 || HasCostHero(attack))
            return AttackHarm.More;
        var harm = AttackHarm.None;
        for (int i = 0; i < attack.Count; i++)
        {
            string key = attack[i];
            if (key.StartsWithFast(RescuedHeroNamePrefix) || (IsOfFallen(key) && attack[key] != "0"))
                return AttackHarm.More;
            if (key.StartsWithFast(CurrencyPrefix))
                harm = AttackHarm.Goods;
        }

        return harm;
    }

    /// <summary>How much it was, where it was more than goods: the fallen and the city's health, and above all the hero.</summary>
    public static long CountLosses(this Notification attack)
    {
        if (HasCostHero(attack))
            return int.MaxValue;
        long lost = attack.ParseInt(CityDamage);
        for (int i = 0; i < attack.Count; i++)
            lost += IsOfFallen(attack[i]) ? attack.ParseInt(attack[i]) : 0;
        return lost;
    }

    private static bool HasCostHero(Notification attack) =>
        attack[DefenderHeroHealth] == "0" || attack[CapturedPrefix + HeroUid] != null;

    private static bool IsOfFallen(string key) => key.StartsWithFast(DeadDefenderUnitPrefix) || key.StartsWithFast(DeadStationedUnitPrefix);
}
