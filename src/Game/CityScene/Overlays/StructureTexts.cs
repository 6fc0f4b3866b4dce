namespace Solvane.Game.CityScene;

/// <summary>What the city says of its structures.</summary>
public static class StructureTexts
{
    /// <summary>"Level 3", or that it is being built.</summary>
    public static string LevelOf(Structure structure) => structure.Level < 1
        ? LanguageContext.GetText("constructing")
        : TextUtils.Level(structure.Level);
}
