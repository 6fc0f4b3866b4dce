namespace Solvane.GameModel.Data;

/// <content>What protects the city, and what harms it.</content>
public partial class City : IDamageable
{
    /// <summary>How much less a city produces after a missile, and for how long.</summary>
    public const double NukeProductionModifier = -0.6f;
    public const int NukeProductionSeconds = 14_400;

    /// <summary>The part that a missile leaves.</summary>
    public const float HealthAfterNuke = 0.4f;

    private static readonly string[] nukedCurrencies = ["currency3", "currency4", "currency5", "currency6"];

    [From("shield_until_ts")] public long ShieldExpireTime { get; set; }

    /// <summary>Until when a server may refuse a new shield to whoever was hostile. The local one never does.</summary>
    [From("next_shield_ts")] public long HostileShieldTimeStamp { get; set; }

    [From("antiscout_until_ts")] public long AntiScoutExpireTime { get; set; }

    [From("fake_army_until_ts")] public long FakeArmyExpireTime { get; set; }

    [From("life")] public int Health { get; set; }

    [From("max_life")] public int MaxHealth { get; set; }

    [From("last_damaged_ts")] public long LastDamagedTime { get; set; }

    /// <summary>Above 0 while the city is being demolished.</summary>
    [From("demolition_ts")] public long DemolitionCompleteTime { get; set; }

    [From("demolition_time")] public int DemolitionDuration { get; set; }

    private static long Now => TimerManager.GetServerTimeSeconds();

    public static int GetCityRegenCooldownSeconds() => ServerConfigKeys.CityRegenCooldown.Value * CommonTimeUtils.SecondsPerMinute;

    /// <summary>Health for each minute.</summary>
    public static int GetCityRegenRate() => ServerConfigKeys.CityRegenRate.Value;

    public static int GetCityNukeCooldownSeconds() => ServerConfigKeys.CityNukeCooldown.Value * CommonTimeUtils.SecondsPerMinute;

    public static int GetRandomTeleportShieldDuration() => ServerConfigKeys.RandomTeleportShield.Value;

    public bool HasShield() => Now < ShieldExpireTime;

    public bool HasAntiScout() => Now < AntiScoutExpireTime;

    public bool HasFakeArmy() => Now < FakeArmyExpireTime;

    public void ApplyShield(int duration)
    {
        if (duration < 1)
            LogUtils.LogError("Failed to apply shield with duration: " + duration);
        else
            ShieldExpireTime = Extend(ShieldExpireTime, duration, CityBuffType.Shield);
    }

    public void ApplyFakeArmy(int duration)
    {
        if (duration < 1)
            LogUtils.LogError("Failed to apply fake army with duration: " + duration);
        else
            FakeArmyExpireTime = Extend(FakeArmyExpireTime, duration, CityBuffType.FakeArmy);
    }

    public void ApplyAntiScout(int duration)
    {
        if (duration < 0)
            LogUtils.LogError("Failed to apply anti scout with duration: " + duration);
        else
            AntiScoutExpireTime = Extend(AntiScoutExpireTime, duration, CityBuffType.AntiScout);
    }

    /// <summary>How often something has ended the shield since the game began.</summary>
    public int ShieldEnds { get; private set; }

    /// <summary>How often it was an order that counts before the server has answered it.</summary>
    public int EarlyShieldEnds { get; private set; }

    /// <summary>Ends the shield and notes until when a new one may be refused; false when there was none.</summary>
    /// <param name="isEarly">The server has not answered the order yet that ends it.</param>
    public bool CancelShield(bool isEarly = false)
    {
        ShieldEnds++;
        if (isEarly)
            EarlyShieldEnds++;
        bool wasShielded = HasShield();
        ShieldExpireTime = Now - 1;
        long cooldown = SharedCityUtils.GetHostileShieldCooldown();
        if (cooldown > 0)
            HostileShieldTimeStamp = Now + cooldown;
        if (wasShielded)
            RaiseBuffEvent(CityBuffType.Shield, CityBuffEventType.Remove);
        return wasShielded;
    }

    /// <summary>Takes back that a shield was ended, with its end and the time until which a new one may be refused.</summary>
    public void RestoreShield(long end, long next)
    {
        (ShieldExpireTime, HostileShieldTimeStamp) = (end, next);
        if (HasShield())
            RaiseBuffEvent(CityBuffType.Shield, CityBuffEventType.Add);
    }

    public void CancelAntiScout()
    {
        bool wasHidden = HasAntiScout();
        AntiScoutExpireTime = Now - 1;
        if (wasHidden)
            RaiseBuffEvent(CityBuffType.AntiScout, CityBuffEventType.Remove);
    }

    /// <summary>Hides the city and its army from spies for as long as another record of it does.</summary>
    public void FollowHiding(City known)
    {
        AntiScoutExpireTime = Follow(AntiScoutExpireTime, known.AntiScoutExpireTime, CityBuffType.AntiScout);
        FakeArmyExpireTime = Follow(FakeArmyExpireTime, known.FakeArmyExpireTime, CityBuffType.FakeArmy);

        long Follow(long end, long knownEnd, CityBuffType buff)
        {
            if (knownEnd != end && knownEnd > Now)
                RaiseBuffEvent(buff, CityBuffEventType.Add);
            return knownEnd;
        }
    }

    public void AdjustHealth(int change)
    {
        if (change == 0)
            return;
        Health = change > 0 ? Math.Min(Health + change, MaxHealth) : Math.Max(Health + change, 0);
        if (change < 0)
            LastDamagedTime = Now;
        RaiseEvent(change < 0 ? CityEventType.Damaged : CityEventType.Healed);
    }

    /// <summary>Takes over how the server has counted damage and mending.</summary>
    public void FollowHealth(City known)
    {
        if ((known.Health, known.LastDamagedTime) == (Health, LastDamagedTime))
            return;
        (Health, LastDamagedTime) = (known.Health, known.LastDamagedTime);
        RaiseEvent(CityEventType.Healed);
    }

    public void Regenerate(int minutes)
    {
        if (Health < MaxHealth)
            AdjustHealth(minutes * GetCityRegenRate());
    }

    /// <summary>The health after so many minutes, which the city takes on if asked to. Nobody is told.</summary>
    public int RegenerateHealth(int minutesPassed, bool apply)
    {
        if (minutesPassed <= 0)
            return Health;
        int health = (int)Math.Min(MaxHealth, Health + ((long)minutesPassed * GetCityRegenRate()));
        if (apply)
            Health = health;
        return health;
    }

    /// <summary>The health to show. What the server told of another player's city goes back to when that player was last there.</summary>
    public int GetDisplayHealth()
    {
        if (Health >= MaxHealth || Owner == null || Owner == Player.GetCurrentPlayer())
            return Health;
        long lastSeen = Owner.LastAccessedTime;
        if (lastSeen <= 0 || lastSeen >= Now)
            return Health;
        long minutes = (Now - lastSeen) / CommonTimeUtils.SecondsPerMinute;
        if (LastDamagedTime >= 1)
        {
            long cooldown = LastDamagedTime + GetCityRegenCooldownSeconds() - (Now - (minutes * CommonTimeUtils.SecondsPerMinute));
            if (cooldown > 0)
                minutes -= GameMath.Ceiling(cooldown / (float)CommonTimeUtils.SecondsPerMinute);
        }
        return RegenerateHealth((int)minutes, apply: false);
    }

    public void Nuke()
    {
        if (IsHome() && Owner != null && Owner == Player.GetCurrentPlayer())
        {
            foreach (string currency in nukedCurrencies)
            {
                string stat = currency + Currency.GenerateModifier;
                Buff buff = Buff.CreateBuff(stat, BuffSourceType.Nuke, 0, NukeProductionModifier, NukeProductionSeconds, permanent: false);
                Owner.BuffManager.AddBuff(buff, 1);
            }
        }
        Health = (int)GameMath.Ceiling(Health * HealthAfterNuke);
        RaiseEvent(CityEventType.Damaged);
        // Healing starts again when the longer of the two times has passed.
        LastDamagedTime = Now + GetCityNukeCooldownSeconds() - GetCityRegenCooldownSeconds();
    }

    public void StartDemolish(long completionTime)
    {
        DemolitionCompleteTime = completionTime;
        if (completionTime >= 1 && Owner != null && Owner == Player.GetCurrentPlayer())
            RaiseEvent(CityEventType.DemolishStart);
    }

    public bool IsDemolishing() => DemolitionCompleteTime > 0;

    public bool IsDemolished() => IsDemolishing() && DemolitionCompleteTime <= Now;

    /// <summary>What the city adds to all attributes of those who fight for it.</summary>
    public double GetCombatStatModifier()
    {
        if (Owner == null)
            return 0;
        double modifier = Owner.GetStatValue(IsOutpost() ? "outpost_combat_modifier" : "city_combat_modifier");
        return Capturable == null ? modifier : modifier + Owner.GetStatValue("capturable_combat_modifier");
    }

    /// <summary>What the hero in the city adds to one attribute of its troops.</summary>
    public double GetUnitStatModifier(string attributeType) =>
        Owner != null && GetDeployableHero() != null ? Owner.GetStatValue($"hero_city_unit_{attributeType}_modifier") : 0;

    /// <summary>Takes what an enemy stole from the structures that make it, each giving a like share as far as it has that much.</summary>
    /// <returns>What they did not have any more.</returns>
    public long StealResources(Currency stolenCurrency)
    {
        long left = stolenCurrency.Quantity;
        if (left < 1)
            return 0;
        string stolen = stolenCurrency.subtype;
        List<Structure> producers = structures.FindAll(structure => structure.GetResourceProduction()?.subtype == stolen);
        if (producers.Count == 0)
        {
            LogUtils.LogError("No structure produces the currency that is supposed to be stolen: " + stolen);
            return 0;
        }
        producers.RemoveAll(structure => structure.CurrencySet.Quantity(stolen) == 0);
        long behind = producers.Sum(structure => structure.CurrencySet.Quantity(stolen));
        for (int i = 0; i < producers.Count && left >= 1; i++)
        {
            int others = producers.Count - i;
            long held = producers[i].CurrencySet.Quantity(stolen);
            behind -= held;
            // What those behind cannot give must not be asked of the player's stock.
            long share = Math.Min(held, Math.Max((left + others - 1) / others, left - behind));
            producers[i].CurrencySet.Subtract(stolen, share, RewardSource.Unknown);
            left -= share;
        }

        return left;
    }

    private long Extend(long expireTime, int duration, CityBuffType buff)
    {
        bool isActive = Now < expireTime;
        RaiseBuffEvent(buff, isActive ? CityBuffEventType.AddDuration : CityBuffEventType.Add);
        return (isActive ? expireTime : Now) + duration;
    }

    private void RaiseEvent(CityEventType type) => SharedPlayerUtils.Raise(hub => hub.InvokeCityEvent(new CityEventArgs(this, type)));

    private void RaiseBuffEvent(CityBuffType buff, CityBuffEventType type) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeCityBuffEvent(new CityBuffEventArgs(this, buff, type)));
}
