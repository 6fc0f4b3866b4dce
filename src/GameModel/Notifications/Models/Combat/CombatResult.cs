using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Both sides of a battle, player by player.</summary>
public sealed class CombatResult
{
    private const string PowerLost = "power_lost";

    public readonly MarchArmy attacker;
    public readonly MarchArmy defender;

    /// <summary>How many fallen allies can be healed at their own homes; null where the report does not tell.</summary>
    public long? savedAllies { get; private set; }

    /// <summary>How many of the reader's earlier wounded have lost their beds to those of this battle, and died.</summary>
    public long lostBeds { get; private set; }

    private CombatResult(MarchArmy attacker, MarchArmy defender) => (this.attacker, this.defender) = (attacker, defender);

    /// <summary>The battle in the report of somebody who took part.</summary>
    public static CombatResult ParseNotification(Notification notification)
    {
        var result = new CombatResult(
            new MarchArmy(notification.ParseHeroAllowNull("", notification.ParseLong(OwnerUid), notification.GetData(OwnerName))),
            new MarchArmy(notification.ParseHeroAllowNull(DefenderPrefix)));
        foreach (Unit unit in notification.ParseUnits(SavedAttackerUnitPrefix, notification.ParseLong(OwnerUid)).Locked())
            result.attacker.AddSavedUnit(unit);
        foreach (Unit unit in notification.ParseUnits(SavedDefenderUnitPrefix, notification.ParseLong(TargetOwnerUid)).Locked())
            result.defender.AddSavedUnit(unit);
        result.ParseResult(notification);
        return result;
    }

    /// <summary>The battle in the report to an alliance, which tells neither of the leader nor of whom the hospitals took.</summary>
    public static CombatResult ParseAllianceNotification(Notification notification)
    {
        var result = new CombatResult(new MarchArmy(), new MarchArmy(notification.ParseHeroAllowNull(DefenderPrefix)));
        result.ParseResult(notification);
        return result;
    }

    private void ParseResult(Notification notification)
    {
        savedAllies = notification.ParseLongAllowNull(SavedAllies);
        lostBeds = notification.ParseLong(LostBeds);
        attacker.SetCarriers(notification.ParseAttackerMarchCarriers());
        defender.SetCarriers(notification.ParseDefenderMarchCarriers());
        attacker.SetHeroHealth(notification.ParseInt(AttackerHeroHealth), notification.ParseIntAllowNull(AttackerHeroMaxHealth));
        defender.SetHeroHealth(notification.ParseInt(DefenderHeroHealth), notification.ParseIntAllowNull(DefenderHeroMaxHealth));
        AddUnits(notification, AttackerUnitPrefix, attacker.AddUnit);
        AddUnits(notification, DeadAttackerUnitPrefix, attacker.AddDeadUnit);
        AddUnits(notification, DefenderUnitPrefix, defender.AddUnit);
        AddUnits(notification, DeadDefenderUnitPrefix, defender.AddDeadUnit);
        foreach (MarchTroopCombatData troops in attacker.troopData.Concat(defender.troopData))
        {
            string player = PlayerPrefix + troops.playerUid;
            troops.playerName = notification.GetData(player + PlayerNameSuffix);
            troops.playerIcon = notification.ParseInt(player + PlayerIconSuffix);
        }
    }

    private static void AddUnits(Notification notification, string prefix, Action<Unit> add)
    {
        foreach (var (name, value) in notification.ParseGroup(prefix))
        {
            // The only key that begins like a count and is none.
            if (name == PowerLost)
                continue;
            var (subtype, owner) = SplitOwner(name);
            if (Unit.Create(subtype, owner, long.Parse(value, CultureInfo.InvariantCulture)) is { } unit)
                add(unit);
            else
                LogUtils.LogError($"Unable to parse unit from key: {prefix}{name} with prefix: {prefix}");
        }
    }

    // The owner's id follows the subtype, which may end in a number itself.
    private static (string Subtype, long Owner) SplitOwner(string name)
    {
        int split = name.LastIndexOf('_');
        return split > 0
            && long.TryParse(name.AsSpan(split + 1), NumberStyles.None, CultureInfo.InvariantCulture, out long owner)
            && MoldManager.Get()?.HasMold<UnitMold>(name[..split]) == true
            ? (name[..split], owner)
            : (name, -1);
    }
}
