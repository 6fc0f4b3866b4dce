/*
 * Holds a hero with its owner, xp, energy, skills, level table and equipment. Underscore-prefixed
 * fields carry details of the owner and alliance next to the hero's own values.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("hero", Runtime = typeof(Hero))]
public partial class HeroMold : JsonGameMold, INameable
{
    [Key(Lenient, Sets = nameof(hasUid))] public long uid;
    /// <summary>
    /// Carries no Key of its own; the uid key names it through Sets.
    /// </summary>
    public bool hasUid;
    [Key("owner", Lenient)] public long ownerUid;
    [Key] public int icon;
    [Key] public string? name;
    [Key(Lenient)] public long xp;
    [Key(Lenient | Quiet)] public long return_ts;
    [Key] public int energy;
    [Key] public HeroSkillMold[]? skills;
    [Key] public StatMold[]? stats;
    [Key] public HeroLevelMold[]? levels;
    [Key] public ItemMold[]? equipped;
    [Key] public SlotMold[]? slots;
    [Key(OrNull)] public string? _owner_name;
    [Key(Lenient | Quiet)] public int _owner_icon;
    /// <summary>
    /// Starts at -1, as does the faction below, so that an untouched value differs from 0.
    /// </summary>
    [Key(Lenient | Quiet)] public long _alliance = -1;
    [Key(Lenient | Quiet)] public int _alliance_faction = -1;
    [Key(OrNull)] public string? _alliance_tag;

    public string? GetName() => name;
}
