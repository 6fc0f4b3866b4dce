/*
 * Describes one hero level: the xp it requires, skill points, reward, attributes and stats. Named
 * getters such as GetAttack go through GetAttributeValue with a fixed attribute key.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("hero_level", Runtime = typeof(HeroLevel))]
public partial class HeroLevelMold : JsonGameMold
{
    [Key(Lenient)] public long xp_required;
    [Key] public int skill_points;
    [Key] public int monster_skill_points;
    [Key] public int tier;
    [Key] public int power;
    [Key] public int revive_seconds;
    [Key] public RewardMold? reward;
    [Key] public AttributeMold[]? attributes;
    [Key] public StatMold[]? stats;

    /// <summary>
    /// Falls back to 0 when no matching mold is found, so a missing attribute and one stored as 0
    /// look the same to callers.
    /// </summary>
    public int GetAttributeValue(string attribute) => attributes.GetMold(attribute)?.value ?? 0;

    public int GetAttack() => GetAttributeValue("attack");

    public int GetDefense() => GetAttributeValue("defense");

    public int GetHealth() => GetAttributeValue("health");

    public int GetSpeed() => GetAttributeValue("speed");

    public int GetMonsterAttack() => GetAttributeValue("monster_attack");
}
