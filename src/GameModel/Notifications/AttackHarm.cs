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
        if (attack.ParseInt(CityDamage) > 0 || attack[DefenderHeroHealth] == "0" || attack[CapturedPrefix + HeroUid] != null)
            return AttackHarm.More;
        var harm = AttackHarm.None;
        for (int i = 0; i < attack.Count; i++)
        {
            string key = attack[i];
            bool isOfFallen = key.StartsWithFast(DeadDefenderUnitPrefix) || key.StartsWithFast(DeadStationedUnitPrefix);
            if (key.StartsWithFast(RescuedHeroNamePrefix) || (isOfFallen && attack[key] != "0"))
                return AttackHarm.More;
            if (key.StartsWithFast(CurrencyPrefix))
                harm = AttackHarm.Goods;
        }

        return harm;
    }
}
