namespace Solvane.GameModel.Notifications;

/// <summary>One side of a battle.</summary>
public sealed class MarchArmy(MarchHero? hero = null)
{
    /// <summary>One entry for each player, in the order in which the report names them.</summary>
    public readonly List<MarchTroopCombatData> troopData = [];

    public readonly MarchHero? hero = hero;

    public List<MarchCarrier> carriers { get; private set; } = [];

    public int heroHealth { get; private set; }

    /// <summary>-1 when the report does not tell.</summary>
    public int heroMaxHealth { get; private set; } = -1;

    public void SetCarriers(List<MarchCarrier> newCarriers) => carriers = newCarriers;

    public void SetHeroHealth(int health, int? maxHealth) => (heroHealth, heroMaxHealth) = (health, maxHealth ?? -1);

    public MarchTroopCombatData? GetByOwner(long playerUid) => troopData.Find(troops => troops.playerUid == playerUid);

    /// <summary>A player's troops; there is an entry from now on.</summary>
    public MarchTroopCombatData GetTroops(long playerUid)
    {
        if (GetByOwner(playerUid) is { } known)
            return known;
        var troops = new MarchTroopCombatData(playerUid);
        troopData.Add(troops);
        return troops;
    }

    public void AddUnit(Unit unit) => GetTroops(unit.Owner).units.Add(unit);

    public void AddDeadUnit(Unit unit) => GetTroops(unit.Owner).deadUnits.Add(unit);

    public void AddSavedUnit(Unit unit) => GetTroops(unit.Owner).savedUnits.Add(unit);

    /// <summary>A hero whose health is not told of counts as dead.</summary>
    public bool IsHeroDead() => hero != null && heroHealth < 1;

    public bool ContainsPlayer(long playerUid) => GetByOwner(playerUid) != null || hero?.ownerUid == playerUid;

    public long GetTotalUnits() => troopData.Sum(troops => troops.GetTotalUnits());

    /// <summary>Everyone who went into the battle, those included who were saved after it. The dead are some of these.</summary>
    public long GetInitialUnits() => troopData.Sum(troops => troops.units.GetTotalCount());

    public long GetDeaths(Unit unit) => troopData.Sum(troops => troops.GetDeaths(unit.subtype));

    public long GetTotalDeaths() => troopData.Sum(troops => troops.GetTotalDeaths());

    /// <inheritdoc cref="MarchTroopCombatData.GetLosses"/>
    public long GetLosses() => troopData.Sum(troops => troops.GetLosses());

    public long GetChampionPower() => hero?.GetPower() ?? 0;

    /// <summary>What a player has lost, together with what the side's hero and carriers have.</summary>
    /// <param name="playerUid">The player whose troops count.</param>
    /// <param name="heroPercentageLoss">How much of the hero's power is lost.</param>
    public long GetPowerLoss(long playerUid, float heroPercentageLoss = 0) =>
        (GetByOwner(playerUid)?.GetPowerLoss() ?? 0)
        + (heroPercentageLoss > 0 ? (long)(GetChampionPower() * heroPercentageLoss / 100) : 0)
        + GetCarrierPowerLoss();

    /// <summary>What the whole side has lost.</summary>
    /// <param name="calculateCombatPowerLoss">Whether the hurt of hero and carriers counts too.</param>
    public long GetTotalPowerLoss(bool calculateCombatPowerLoss)
    {
        long troops = troopData.Sum(one => one.GetPowerLoss());
        return calculateCombatPowerLoss ? troops + GetHeroPowerLoss() + GetCarrierPowerLoss() : troops;
    }

    private long GetHeroPowerLoss() => hero == null ? 0 : LostShare(heroHealth, hero.GetMaxHealth(), hero.GetPower());

    private long GetCarrierPowerLoss() =>
        carriers.Where(one => one.carrierMaxHealth > 0).Sum(one => LostShare(one.carrierHealth, one.carrierMaxHealth, one.GetPower()));

    private static long LostShare(int health, int maxHealth, long power) =>
        health < 1 ? power : (long)(Math.Max(0, 1 - GameMath.Share((float)health, (float)maxHealth, 1)) * power);
}
