/*
 * Reads the news of rallies that have fought a player, on top of what AllianceMarchNotification
 * reads of any march. RallyCombatNotification holds what both kinds of fight share, namely the
 * target's owner, city and goods. Its two subclasses add what only an attack on a city or only one
 * on a march has. The inherited owner fields stand for the march, and those that begin with target
 * for the other side.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A rally has fought a player.</summary>
public abstract class RallyCombatNotification(Notification notification) : AllianceMarchNotification(notification)
{
    public readonly long targetOwnerUid = notification.ParseLong(TargetOwnerUid);
    public readonly string? targetOwnerName = notification.GetData(TargetOwnerName);
    public readonly int targetOwnerIcon = notification.ParseInt(TargetOwnerIcon);
    public readonly long? targetOwnerHomeRealmUID = notification.ParseLongAllowNull(TargetOwnerHomeRealmUid);
    /// <summary>
    /// The tag and the faction are read here, but the uid and the name of the same alliance are in
    /// the march class.
    /// </summary>
    public readonly string? targetAllianceTag = notification.GetData(TargetAllianceTag);
    public readonly int targetAllianceFaction = notification.ParseInt(TargetAllianceFaction);
    public readonly long cityUid = notification.ParseLong(CityUid);
    public readonly string? citySubtype = notification.GetData(CitySubtype);
    /// <summary>
    /// The nullable values of the city keep a missing number apart from a real 0.
    /// </summary>
    public readonly double? cityAttack = notification.ParseDoubleAllowNull(CityAttack);
    public readonly double? cityRangedAttack = notification.ParseDoubleAllowNull(CityRangedAttack);
    public readonly double? cityRangedDamage = notification.ParseDoubleAllowNull(CityRangedDamage);
    public readonly int? cityDamage = notification.ParseIntAllowNull(CityDamage);
    /// <summary>
    /// Take care with null: cityLifeRemaining &lt;= 0 is false when there is no value, while
    /// (cityLifeRemaining ?? 0) &lt;= 0 would be true and report a city without life that the entry
    /// says nothing about.
    /// </summary>
    public readonly int? cityLifeRemaining = notification.ParseIntAllowNull(CityLifeRemaining);
    public readonly string? cityCoreSubtype = notification.GetData(CityCoreSubtype);
    public readonly int cityCoreLevel = notification.ParseInt(CityCoreLevel);
    public readonly string? equippedCitySkinSubtype = notification.GetData(CityEquippedSubtype);
    public readonly int equippedCitySkinLevel = notification.ParseInt(CityEquippedLevel);
    public readonly List<MarchHero> rescuedHeroes = notification.ParseRescuedHeroes();
    /// <summary>
    /// Goods are split by prefix into those of the player and those of structures; an attack on a
    /// city has a third list in currencies.
    /// </summary>
    public readonly List<Currency> playerCurrencies = notification.ParseCurrencies(PlayerCurrencyPrefix);
    public readonly List<Currency> structureCurrencies = notification.ParseCurrencies(StructureCurrencyPrefix);
}

/// <summary>A rally has attacked a city.</summary>
public sealed class InteractRallyAllianceNotification(Notification notification) : RallyCombatNotification(notification)
{
    public readonly long realmUid = notification.ParseLong(RealmUid);
    public readonly long heroUid = notification.ParseLong(HeroUid);
    public readonly string? heroName = notification.GetData(HeroName);
    public readonly long heroXp = notification.ParseLong(HeroXp);
    public readonly int heroIcon = notification.ParseInt(HeroIcon);
    /// <summary>
    /// The key is put together from a prefix and the same word that heroUid uses alone. Without the
    /// prefix these fields would repeat the hero above.
    /// </summary>
    public readonly long defenderHeroUid = notification.ParseLong(DefenderPrefix + HeroUid);
    public readonly string? defenderHeroName = notification.GetData(DefenderPrefix + HeroName);
    public readonly long defenderHeroXp = notification.ParseLong(DefenderPrefix + HeroXp);
    public readonly int defenderHeroIcon = notification.ParseInt(DefenderPrefix + HeroIcon);
    /// <summary>
    /// Health has whole words as keys, with no prefix to add.
    /// </summary>
    public readonly int defenderHeroHealth = notification.ParseInt(DefenderHeroHealth);
    public readonly int defenderHeroMaxHealth = notification.ParseInt(DefenderHeroMaxHealth);
    public readonly List<Currency> currencies = notification.ParseCurrencies(CurrencyPrefix);
}

/// <summary>A rally has attacked a march.</summary>
public sealed class InteractRallyMarchAllianceNotification(Notification notification) : RallyCombatNotification(notification)
{
    public readonly int targetMarchId = notification.ParseInt(TargetMarchId);
    /// <summary>
    /// Kept as a bare number, while the inherited intent is cast to MarchIntent.
    /// </summary>
    public readonly int originalIntent = notification.ParseInt(OriginalIntent);
    /// <summary>
    /// Like the defender's hero of a city fight, found by a prefix before the common hero words.
    /// </summary>
    public readonly long capturedHeroUid = notification.ParseLong(CapturedPrefix + HeroUid);
    public readonly string? capturedHeroName = notification.GetData(CapturedPrefix + HeroName);
    public readonly long capturedHeroXp = notification.ParseLong(CapturedPrefix + HeroXp);
    public readonly int capturedHeroIcon = notification.ParseInt(CapturedPrefix + HeroIcon);
    public readonly int capturedHeroCityX = notification.ParseInt(CapturedHeroCityX);
    public readonly int capturedHeroCityY = notification.ParseInt(CapturedHeroCityY);
    /// <summary>
    /// The times of the march that was attacked; stageStartTime and stageCompleteTime of the base
    /// class are read from other keys and belong to the march of the entry itself.
    /// </summary>
    public readonly long targetStageStartTs = notification.ParseLong(TargetStageStartTime);
    public readonly long targetStageCompleteTs = notification.ParseLong(TargetStageCompleteTime);
}
