namespace Solvane.GameModel.Data;

public partial class Titan : GameData, INameable
{
    public Titan(TitanMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        UpdateLevel(onInit: true);
    }

    [From("name")] public string Name { get; set; } = "";
    [From("xp")] public long Xp { get; set; }
    [From("stamina")] public long Stamina { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("damage_types")] public readonly List<TitanDamageType> damageTypes = [];
    [From("levels")] public readonly List<TitanLevel> levels = [];
    [From("synergies")] public readonly List<TitanSynergy> synergies = [];
    public int Level { get; set; }

    public string? GetName() => Name;

    /// <summary>The highest level whose experience is reached.</summary>
    public int CalculateLevel() => levels.HighestLevel(one => one.XpRequired <= Xp);

    /// <summary>Unlike a hero, a titan gets nothing for a new level, at whatever time it is reached.</summary>
    public void UpdateLevel(bool onInit) => Level = CalculateLevel();

    public ILevel? GetLevelAt(int index) => levels.At(index);
}
