using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// What an inbox entry says, mostly about a march: pairs of key and value. Their order counts, so what describes one carrier stays
/// together, and players are named after their troops.
/// </summary>
/// <example><code>
/// Report report = Report.About(player, march).Add(StageStartTime, now);
/// </code></example>
internal sealed class Report
{
    private const string TargetPrefix = "target_";
    private const string TypeInfix = "type_";

    private readonly List<(string Key, string Value)> pairs = [];
    private (JsonData Goods, RewardSource Source)? reward;

    /// <summary>Whose march it is, where it goes, and who and what is on it.</summary>
    public static Report About(Player owner, March march) => From(owner, march)
        .AddHero("", march.Hero)
        .AddCurrencies(CurrencyPrefix, march.GetOwnCurrencies())
        .AddUnits(UnitPrefix, march.Intent == MarchIntent.Rally ? march.GetUnitGroup(owner.UniqueId)?.units ?? [] : march.units)
        .AddCarriers(CarrierPrefix, march, withId: true);

    /// <summary>What everybody may know: whose march it is, and where it goes.</summary>
    public static Report From(Player owner, March march) => new Report()
        .Add(Subtype, march.DestinationSubtype)
        .Add(Id, march.Id)
        .AddPlayer("", owner)
        .Add(Intent, (int)march.Intent)
        .Add(StartX, march.StartX)
        .Add(StartY, march.StartY)
        .Add(DestinationX, march.DestinationX)
        .Add(DestinationY, march.DestinationY);

    /// <summary>Something that a player has done; more is to be added.</summary>
    public static Report By(Player player) => new Report().AddActor(player);

    /// <inheritdoc cref="By(Player)"/>
    /// <param name="player">Their document; nobody needs to be visited.</param>
    public static Report By(JsonData player) => new Report()
        .Add(PlayerUid, (long)player[WireWords.Uid]).Add(PlayerName, (string)player["name"]).Add(PlayerIcon, player.GetPortrait());

    /// <summary>A number as one sees it from afar: only its first digit is right.</summary>
    public static long Estimate(long count)
    {
        long unit = 1;
        while (count / unit >= 10)
            unit *= 10;
        return (count + (unit / 2)) / unit * unit;
    }

    /// <summary>The same words for one of several readers, to whom more can be told.</summary>
    public Report Copy()
    {
        var copy = new Report { reward = reward };
        copy.pairs.AddRange(pairs);
        return copy;
    }

    public Report Add(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            pairs.Add((key, value));
        return this;
    }

    public Report Add(string key, long value) => Add(key, value.ToString(CultureInfo.InvariantCulture));

    public Report Add(string key, double value) => Add(key, value.ToString(CultureInfo.InvariantCulture));

    public Report Add(string key, bool value) => Add(key, value ? "1" : "0");

    /// <summary>Where the march comes from, if its player lives in another realm by now.</summary>
    /// <param name="player">Whose march it is.</param>
    /// <param name="realm">Where it sets out; 0 if that is not known.</param>
    public Report AddRealmLeft(Player player, long realm) =>
        realm > 0 && realm != player.GetRealmUid() ? Add(DestinationRealmUid, realm) : this;

    /// <summary>The player whom the march has to do with.</summary>
    public Report AddTarget(Player player) => AddPlayer(TargetPrefix, player);

    /// <param name="prefix">Which of the heroes it is; nothing for the march's own.</param>
    /// <param name="hero">The hero; null for none.</param>
    public Report AddHero(string prefix, Hero? hero) => hero == null ? this
        : Add(prefix + HeroUid, hero.UniqueIdObject.GetUniqueId())
            .Add(prefix + HeroName, hero.Name)
            .Add(prefix + HeroXp, hero.Xp)
            .Add(prefix + HeroIcon, hero.Icon);

    /// <summary>A prisoner whom the battle has freed.</summary>
    public Report AddFreed(Hero hero)
    {
        long uid = hero.UniqueIdObject.GetUniqueId();
        return Add(RescuedHeroNamePrefix + uid, hero.Name)
            .Add(RescuedHeroXpPrefix + uid, hero.Xp)
            .Add(RescuedHeroIconPrefix + uid, hero.Icon)
            .Add(RescuedHeroOwnerUidPrefix + uid, hero.OwnerUniqueId)
            .Add(RescuedHeroOwnerNamePrefix + uid, hero.NetworkOwnerName);
    }

    /// <summary>Adds the player who has done it, as alliances are told.</summary>
    public Report AddActor(Player player) =>
        Add(PlayerUid, player.UniqueId).Add(PlayerName, player.Name).Add(PlayerIcon, player.PlayerIcon);

    /// <summary>When the march's stage has begun and will end. Others do not know how fast its owner's marches are.</summary>
    public Report AddTimes(March march) => Add(StageStartTime, march.StageStartTime).Add(StageCompleteTime, march.StageCompleteTime);

    public Report AddCaptor(Player captor) => Add(CaptorUid, captor.UniqueId).Add(CaptorName, captor.Name);

    /// <summary>How many troops there are of each kind, whoever they belong to: of two equal keys, only the first one counts.</summary>
    public Report AddUnits(string prefix, IEnumerable<Unit> units)
    {
        foreach (IGrouping<string, Unit> kind in units.GroupBy(unit => unit.subtype))
            Add(prefix + kind.Key, kind.Sum(unit => unit.Quantity));
        return this;
    }

    /// <summary>The player's fallen whom the hospitals will take, and how many others lose their beds to them.</summary>
    public Report AddSaved(string prefix, Player player, List<Unit> saved)
    {
        long displaced = player.GetHome()?.CountDisplaced(saved) ?? 0;
        return displaced > 0 ? AddUnits(prefix, saved).Add(LostBeds, displaced) : AddUnits(prefix, saved);
    }

    /// <summary>How many troops there are of each type.</summary>
    public Report AddTypes(string prefix, IEnumerable<Unit> units)
    {
        foreach (IGrouping<string, Unit> type in units.Where(unit => unit.UnitType != null).GroupBy(unit => unit.UnitType!.subtype))
            Add($"{prefix}{TypeInfix}{type.Key}", type.Sum(unit => unit.Quantity));
        return this;
    }

    public Report AddCurrencies(string prefix, IEnumerable<Currency> currencies)
    {
        foreach (Currency currency in currencies.Where(one => one.Quantity > 0))
            Add(prefix + currency.subtype, currency.Quantity);
        return this;
    }

    /// <summary>The battle as both sides hear of it: from the attacker's view.</summary>
    /// <param name="result">How it has ended.</param>
    /// <param name="players">Whose troops took part.</param>
    public Report AddBattle(BattleResult result, params IEnumerable<Player> players)
    {
        Add(Outcome, (int)result.Outcome);
        AddHealth(AttackerHeroHealth, AttackerHeroMaxHealth, result.Attacker);
        AddHealth(DefenderHeroHealth, DefenderHeroMaxHealth, result.Defender);
        AddTroops(AttackerUnitPrefix, DeadAttackerUnitPrefix, result.Attacker);
        AddTroops(DefenderUnitPrefix, DeadDefenderUnitPrefix, result.Defender);
        foreach (Player player in players)
        {
            string prefix = PlayerPrefix + player.UniqueId;
            Add(prefix + PlayerNameSuffix, player.Name).Add(prefix + PlayerIconSuffix, player.PlayerIcon);
        }

        return this;
    }

    /// <summary>A reward that was found by luck, under the prefix of its kind.</summary>
    public Report AddReward(string prefix, RandomReward? found) =>
        found == null ? this : Add(prefix + Subtype, found.subtype).Add(prefix + Quantity, found.quantity);

    public Report AddCarriers(string prefix, March march, bool withId = false)
    {
        for (int i = 0; i < march.carriers.Count; i++)
        {
            AssignedCarrier carrier = march.carriers[i];
            if (withId)
                Add($"{prefix}{i}{CarrierIDSuffix}", carrier.id);
            Add($"{prefix}{i}{CarrierSubtypeSuffix}", carrier.carrierSubtype)
                .Add($"{prefix}{i}{CarrierLevelSuffix}", carrier.carrierLevel)
                .Add($"{prefix}{i}{CarrierRankSuffix}", carrier.carrierRank);
        }

        return this;
    }

    /// <summary>Puts something into the entry, to be taken out by the client.</summary>
    public Report Give(JsonData goods, RewardSource source)
    {
        reward = (goods, source);
        return this;
    }

    /// <summary>The entry as clients read it.</summary>
    public JsonData Write(NotificationType type, NotificationSource source, long id, long time)
    {
        var entry = new JsonData
        {
            ["subtype"] = NotificationTypeConverter.Get(type),
            ["sent_ts"] = time,
            ["read"] = false,
            ["id"] = id,
            ["data"] = JsonData.NewArray(pairs.Prepend((Source, NotificationSourceConverter.Get(source)))
                .Select(pair => new JsonData { ["key"] = pair.Item1, ["value"] = pair.Item2 })),
        };
        if (reward is { } given)
            (entry["reward"], entry["reward_source"]) = (given.Goods, (int)given.Source);
        return entry;
    }

    private Report AddPlayer(string prefix, Player player)
    {
        Add(prefix + OwnerUid, player.UniqueId)
            .Add(prefix + OwnerName, player.Name)
            .Add(prefix + OwnerIcon, player.PlayerIcon)
            .Add(prefix + OwnerHomeRealmUid, player.GetHomeRealmUid());
        return !player.HasAlliance() ? this
            : Add(prefix + AllianceUid, player.GetAllianceUid())
                .Add(prefix + AllianceName, player.allianceName)
                .Add(prefix + AllianceTag, player.AllianceTag)
                .Add(prefix + AllianceFaction, player.allianceFaction);
    }

    private void AddHealth(string health, string maxHealth, ArmyResult army)
    {
        // A hero whose health is not told counts as fallen.
        if (army.HeroMaxHealth > 0)
            Add(health, army.HeroHealth).Add(maxHealth, army.HeroMaxHealth);
    }

    private void AddTroops(string all, string dead, ArmyResult army)
    {
        foreach (Casualties one in army.Troops)
        {
            string troops = $"{one.Fighters.Subtype}_{one.Fighters.Owner}";
            Add(all + troops, one.Fighters.Count);
            if (one.Dead > 0)
                Add(dead + troops, one.Dead);
        }
    }
}
