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
        using var source = new StringReader(FileUtils.ReadTextFile(Path.Combine(Application.ContentFolder, "data", "WorldMapFix.txt")) ?? "");
        (int width, int height) = (ReadNumber(source), ReadNumber(source));
        using (var target = new StreamWriter(Path.Combine(Application.DataFolder, "WorldMapFixed.txt")))
        {
            target.WriteLine(width);
            target.WriteLine(height);
            for (int i = 0; i < width * height; i++)
                target.WriteLine(ReadNumber(source) - 1);
        }

        LogUtils.Log("Saved to : " + Application.DataFolder);
    }

    private static int ReadNumber(StringReader source) => int.Parse(source.ReadLine() ?? throw new EndOfStreamException(), CultureInfo.InvariantCulture);
}
