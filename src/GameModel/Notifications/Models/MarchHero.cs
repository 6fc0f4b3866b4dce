namespace Solvane.GameModel.Notifications;

/// <summary>What a report tells of a hero.</summary>
/// <param name="uid">The hero's id.</param>
/// <param name="name">The hero's name.</param>
/// <param name="heroXp">The experience, from which the level follows.</param>
/// <param name="icon">The number of the portrait.</param>
/// <param name="ownerUid">-1 when the report does not tell.</param>
/// <param name="ownerName">Null when the report does not tell.</param>
public sealed record MarchHero(long uid, string? name, long heroXp, int icon, long ownerUid = -1, string? ownerName = null)
{
    public readonly int level = SharedHeroUtils.CalculateLevel(heroXp);

    private HeroLevelMold? Level => MoldManager.Get()?.GetMold<HeroMold>(Hero.DefaultHeroSubtype)?.levels.At(level);

    /// <summary>What the hero is worth at its level.</summary>
    public long GetPower() => Level?.power ?? 0;

    /// <summary>The health of an unhurt hero of this level.</summary>
    public int GetMaxHealth() => Level?.GetHealth() ?? 0;

    /// <summary>Makes up for a hero whom the player's model does not hold.</summary>
    /// <param name="warn">Whether it should have held the hero.</param>
    public Hero? CreateHero(bool warn)
    {
        if (warn)
            LogUtils.LogWarning("Unable to find hero, creating a hero from notification");
        if (MoldManager.Get()?.CloneMold<HeroMold>(Hero.DefaultHeroSubtype) is not { } mold)
            return null;
        (mold.xp, mold.icon, mold.name) = (heroXp, icon, name);
        if (ownerUid > 0)
            mold.ownerUid = ownerUid;
        mold._owner_name = ownerName ?? mold._owner_name;
        var hero = new Hero(mold);
        hero.UniqueIdObject.SetUniqueId(uid);
        return hero;
    }
}
