using System.Globalization;

namespace Solvane.Game.Developer;

/// <summary>
/// For developers: counts the tiles of an exported map from 0 instead of 1. It reads "WorldMapFix.txt", whose first lines are width and
/// height, as soon as it is in a scene.
/// </summary>
public sealed class WorldMapExportFixer : Component
{
    protected override void HandleCreated()
    {
        using var source = new StringReader(
            FileUtils.ReadTextFile(Path.Combine(Application.ContentFolder, "data", "WorldMapFix.txt")) ?? "");
        (int width, int height) = (ReadNumber(source), ReadNumber(source));
        int[] tiles = [.. Enumerable.Range(0, width * height).Select(_ => ReadNumber(source) - 1)];
        Directory.CreateDirectory(Application.DataFolder);
        File.WriteAllLines(
            Path.Combine(Application.DataFolder, "WorldMapFixed.txt"),
            new[] { width, height }.Concat(tiles).Select(static number => number.ToString(CultureInfo.InvariantCulture)));
        LogUtils.Log("Saved to : " + Application.DataFolder);
    }

    private static int ReadNumber(StringReader source) =>
        int.Parse(source.ReadLine() ?? throw new EndOfStreamException(), CultureInfo.InvariantCulture);
}
