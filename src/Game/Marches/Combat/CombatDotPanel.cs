namespace Solvane.Game.Marches;

/// <summary>
/// The battlefield: both armies as dots that shoot at each other. It knows nothing of the battle; whoever tells the battle reports each
/// loss, and the field shows how it happened.
/// </summary>
public sealed partial class CombatDotPanel : Component
{
    private const int LossSoundLimit = 4;
    private const float LossMaxDelay = 0.6f;
    private const int HighestMissileTier = 3;

    [Wired] private CombatDots attackers = null!;
    [Wired] private CombatDots defenders = null!;
    [Wired] private CombatLook own = null!;
    [Wired] private CombatLook enemy = null!;
    [Wired] private CombatLook alien = null!;
    [Wired] private CombatLook blackOps = null!;

    private bool isCurrentPlayerAttacker;
    private string? locationSubtype;
    private bool doGunfire;

    private bool IsAlienPlace => locationSubtype != null && (locationSubtype.Contains("invasion", StringComparison.Ordinal)
        || locationSubtype.Contains("crashed", StringComparison.Ordinal));

    public void Hide()
    {
        Object.SetActive(false);
        attackers.Hide();
        defenders.Hide();
    }

    internal void Init(bool doesPlayerAttack, ReplaySide attacker, ReplaySide defender, CombatDisplayData fight)
    {
        isCurrentPlayerAttacker = doesPlayerAttack;
        attackers.Prepare(attacker, defender.TotalUnits);
        defenders.Prepare(defender, attacker.TotalUnits);
        defenders.SetCity(CombatSideLook.GetCityModel(fight));
    }

    /// <summary>Lets both armies come.</summary>
    /// <param name="location">The attacked place of the world; null for players.</param>
    /// <returns>How many seconds that takes.</returns>
    public float Show(string? location)
    {
        locationSubtype = location;
        Object.SetActive(true);
        attackers.Advance(isCurrentPlayerAttacker ? own : enemy);
        defenders.Advance(IsAlienPlace ? alien : location != null ? blackOps : isCurrentPlayerAttacker ? enemy : own);
        StartGunfireRoutine(CombatDots.DotAdvanceTime + CombatDots.RetreatMaxDelay);
        return CombatDots.DotAdvanceTime;
    }

    /// <param name="isAttacker">Whose troops fell.</param>
    /// <param name="damage">How many.</param>
    /// <param name="opposingTier">The tier of those whom they faced.</param>
    public void SetLosses(bool isAttacker, long damage, float opposingTier)
    {
        CombatDots shooters = isAttacker ? defenders : attackers;
        IReadOnlyList<Image> fallen = (isAttacker ? attackers : defenders).Lose(damage);
        // Of the lowest tier are only things that cannot shoot.
        bool doDotsShoot = shooters.Standing > 0 && (!isAttacker || opposingTier > 0);
        bool doMissiles = !doDotsShoot || DoMissileAttack(opposingTier);
        // The last one falls first told of, as the list does.
        for (int i = 0; i < fallen.Count; i++)
        {
            Image? shooter = doDotsShoot ? shooters.PickDot() : shooters.HasHero ? shooters.HeroDot : shooters.City;
            if (shooter == null)
            {
                CombatDots.Fall(fallen[i]);
                continue;
            }

            bool isHeard = i < LossSoundLimit;
            float delay = isHeard ? LossMaxDelay / LossSoundLimit * i : Chance.Range(0, LossMaxDelay);
            Shoot(new Shot(shooter, fallen[i], isAttacker, DoesFall: true, isHeard), doMissiles, delay);
        }
    }

    /// <param name="isAttacker">Whose hero was hurt.</param>
    /// <param name="isDead">Whether the hero fell.</param>
    /// <param name="opposingTier">The tier of those whom the hero faced.</param>
    public void SetHeroDamage(bool isAttacker, bool isDead, float opposingTier)
    {
        CombatDots hurt = isAttacker ? attackers : defenders;
        CombatDots shooters = isAttacker ? defenders : attackers;
        hurt.HasHero = !isDead;
        bool doMissiles = isAttacker ? DoMissileAttack(opposingTier) : opposingTier <= HighestMissileTier;
        StrikeAt(hurt.HeroDot, isAttacker, shooters, isDead, doMissiles);
    }

    /// <param name="isDestroyed">Whether nothing is left of the city.</param>
    /// <param name="opposingTier">The tier of those who attack it.</param>
    public void SetCityDamage(bool isDestroyed, float opposingTier)
    {
        if (defenders.City is { } city)
            StrikeAt(city, isAttacker: false, attackers, isDestroyed, opposingTier <= HighestMissileTier);
    }

    public void RetreatDots(bool isAttacker)
    {
        CombatDots side = isAttacker ? attackers : defenders;
        SceneObject.Clone(retreatEffectTemplate, effects).Point(side.HeroDot.UIRect!.AnchoredPosition, isAttacker);
        side.Retreat();
        StopGunfireRoutine();
    }

    /// <summary>Aliens fight with light; of players only the higher tiers do.</summary>
    private bool DoMissileAttack(float opposingTier) => locationSubtype != null ? !IsAlienPlace : opposingTier <= HighestMissileTier;

    private void StrikeAt(Image target, bool isAttacker, CombatDots shooters, bool doesFall, bool doMissiles)
    {
        Image? dot = shooters.PickDot();
        Image? shooter = dot ?? (shooters.HasHero ? shooters.HeroDot : shooters.City);
        if (shooter != null)
            Shoot(new Shot(shooter, target, isAttacker, doesFall, IsHeard: true), dot != null && doMissiles, 0);
        else if (doesFall)
            CombatDots.Fall(target);
    }
}
