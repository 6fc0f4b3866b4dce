using System.Text.RegularExpressions;
using Solvane.Game.Hud;

namespace Solvane.CheckContent;

/// <summary>What the game could not use in its scenes, templates and data files.</summary>
public static partial class ContentFaults
{
    /// <returns>One line for each fault, with file, line and column.</returns>
    public static IReadOnlyList<string> Find(string content)
    {
        // The check takes the engine to itself, as a host does.
        using var host = HeadlessHost.Start();
        return [.. ContentCheck.Run(content, TextFiles.WindowKeys(content)), .. FindNamelessWindows(content)];
    }

    /// <summary>
    /// Windows are made from the template with the name of their class, and places of the HUD name the window that they open.
    /// </summary>
    private static IEnumerable<string> FindNamelessWindows(string content)
    {
        string[] files = Directory.GetFiles(Path.Combine(content, "templates"), "*.xml", SearchOption.AllDirectories);
        HashSet<string> names = [.. files.Select(file => Path.GetFileNameWithoutExtension(file))];
        Type[] windows = [.. typeof(GameUI).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(WindowPanel)) && !type.IsAbstract)];
        foreach (Type window in windows.Where(one => !names.Contains(one.Name) && !Array.Exists(windows, other => other.BaseType == one)))
            yield return $"There is no template for the window {window.Name}.";
        foreach (string file in files)
        {
            foreach (Match place in PlaceOfWindow().Matches(File.ReadAllText(file)))
            {
                if (!Array.Exists(windows, window => window.Name == place.Groups[1].Value))
                    yield return $"{Path.GetRelativePath(content, file)}: There is no window {place.Groups[1].Value}.";
            }
        }
    }

    [GeneratedRegex("HudPlace\\.window=\"([^\"]+)\"")]
    private static partial Regex PlaceOfWindow();
}
