/*
 * Parses the language file in the given folder and returns its keys without their texts; a missing
 * file throws.
 */
namespace Solvane.DesignData.Checks;

/// <summary>The keys that the server's language file holds.</summary>
public static class ServerTexts
{
    private const string File = "en-US.json";

    public static IReadOnlySet<string> Read(string folder)
    {
        var texts = new LanguageFile();
        LanguageFileParser.ParseFile(texts, System.IO.File.ReadAllText(Path.Combine(folder, File)));
        return texts.Entries.Keys.ToHashSet();
    }
}
