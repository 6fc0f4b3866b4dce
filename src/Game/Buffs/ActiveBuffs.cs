using static Solvane.Widgets.Localization.BuffType;

namespace Solvane.Game.Buffs;

/// <summary>
/// What works for a player. The protections of the city count as buffs, and a boost of all troops, which the server keeps as one buff for
/// each kind of troops, is a single one to the player.
/// </summary>
[LanguageKeys]
internal static class ActiveBuffs
{
    private const string AttackName = "ui_dummy_buff_attack_name";
    private const string AttackDescription = "ui_dummy_buff_attack_description";
    private const string DefenseName = "ui_dummy_buff_defense_name";
    private const string DefenseDescription = "ui_dummy_buff_defense_description";
    private const string ShieldName = "ui_dummy_buff_shield_name";
    private const string ShieldDescription = "ui_dummy_buff_shield_description";
    private const string AntiScoutName = "ui_dummy_buff_anti_scout_name";
    private const string AntiScoutDescription = "ui_dummy_buff_anti_scout_description";
    private const string FakeArmyName = "ui_dummy_buff_fake_army_name";
    private const string FakeArmyDescription = "ui_dummy_buff_fake_army_description";
    private const string FalloutName = "ui_debuff_nuclearfallout";
    private const string FalloutDescription = "ui_debuff_nuclearfallout_description";

    /// <summary>All attack boosts of troops; the first one tells the time of the whole.</summary>
    private static readonly BuffType[] attackBoosts = [.. Range(AttackStructure, AlienAirVehicleAttack), HeroAttack, MechAircraftAttack];

    /// <summary>The same for defense.</summary>
    private static readonly BuffType[] defenseBoosts =
    [
        DefenseLightInfantry, DefenseHeavyInfantry, DefenseVehicle, DefenseAir,
        .. Range(DefenseBasicDefense, AlienAirVehicleDefense), HeroDefense,
        MechAircraftDefense,
    ];

    private static readonly BuffType[] fallout =
        [ResourceGenerationAlloy, ResourceGenerationFood, ResourceGenerationOil, ResourceGenerationTech];

    /// <summary>In the order in which they are shown.</summary>
    public static List<ActiveBuff> Of(Player player)
    {
        List<ActiveBuff> lines = GetProtections(player.GetHome());
        // What a missile has left behind is no boost, so the number on the button leaves it out.
        List<Buff> left = [.. player.BuffManager.GetValidItemBuffs(), .. player.BuffManager.GetValidBuffsBySource(BuffSourceType.Nuke)];
        if (TakeFallout(left) is { } harm)
            lines.Add(harm);
        if (TakeFamily(left, attackBoosts) is { } attack)
            lines.Add(Line(AttackName, AttackDescription, "item_large_shop_attackboost", attack.ExpireTime, attack.Duration));
        if (TakeFamily(left, defenseBoosts) is { } defense)
            lines.Add(Line(DefenseName, DefenseDescription, "item_large_shop_defenseboost", defense.ExpireTime, defense.Duration));
        lines.AddRange(left.Select(Line));
        return lines;
    }

    /// <summary>The number on the button of the HUD.</summary>
    public static int Count(Player player)
    {
        List<Buff> left = player.BuffManager.GetValidItemBuffs();
        int families = new[] { attackBoosts, defenseBoosts }.Count(family => TakeFamily(left, family) != null);
        return left.Count + families + GetProtections(player.GetHome()).Count;
    }

    private static IEnumerable<BuffType> Range(BuffType first, BuffType last) =>
        Enumerable.Range((int)first, last - first + 1).Select(number => (BuffType)number);

    private static List<ActiveBuff> GetProtections(City? home)
    {
        List<ActiveBuff> lines = [];
        if (home?.HasShield() == true)
            lines.Add(Line(ShieldName, ShieldDescription, "item_large_shop_peaceshield", home.ShieldExpireTime));
        if (home?.HasAntiScout() == true)
            lines.Add(Line(AntiScoutName, AntiScoutDescription, "item_large_shop_antiscout", home.AntiScoutExpireTime));
        if (home?.HasFakeArmy() == true)
            lines.Add(Line(FakeArmyName, FakeArmyDescription, "item_large_shop_fakearmy", home.FakeArmyExpireTime));
        return lines;
    }

    /// <summary>A missile harms the production of everything at once.</summary>
    private static ActiveBuff? TakeFallout(List<Buff> left)
    {
        List<Buff> harmful = left.FindAll(buff => buff.Modifier < 0 && fallout.Contains(TypeOf(buff)));
        if (harmful.Count != fallout.Length)
            return null;
        left.RemoveAll(harmful.Contains);
        return Line(FalloutName, FalloutDescription, "icon_nuke", harmful[0].ExpireTime, harmful[0].Duration) with { IsHarmful = true };
    }

    /// <summary>Takes one buff of each kind out of the list, if all are there, and gives the first.</summary>
    private static Buff? TakeFamily(List<Buff> left, BuffType[] family)
    {
        List<Buff?> members = [.. family.Select(type => left.Find(buff => TypeOf(buff) == type))];
        if (members.Contains(null))
            return null;
        left.RemoveAll(members.Contains);
        return members[0];
    }

    private static BuffType TypeOf(Buff buff) => EnumUtils.GetBuffType(buff.subtype);

    private static ActiveBuff Line(Buff buff) =>
        new(
            GameScene.GetBuffName(TypeOf(buff)) ?? "",
            GameScene.GetBuffDescription(TypeOf(buff)) ?? "",
            SpriteUtils.GetBuffSpriteName(TypeOf(buff)),
            buff.Permanent ? 0 : buff.ExpireTime,
            buff.Duration)
        {
            IsHarmful = buff.Modifier < 0,
        };

    private static ActiveBuff Line(string nameKey, string descriptionKey, string picture, long expireTime, long duration = 0) =>
        new(LanguageContext.GetText(nameKey), LanguageContext.GetText(descriptionKey), picture, expireTime, duration);
}
