/*
 * Runs the two tasks of the program: making sounds and measuring finished ones. Make gathers a job
 * for each recipe and spoken line, drops those not asked for and runs the rest in parallel, each
 * ending in Save. Measure decodes the files under the output folder and prints a row for each.
 * Both pick sounds by the beginning of their names, with case counting, and take all when no name
 * is given.
 */
using System.Globalization;

namespace Solvane.Sounds;

/// <summary>Makes the game's sounds from the recipes beside this file.</summary>
public sealed class Studio(string root)
{
    private readonly string recipes = Path.Combine(root, "tools", "Sounds", "recipes");
    private readonly string output = Path.Combine(root, "content", "sounds");

    public static string FindRoot()
    {
        // Climbs from the folder of the built program until one holds the solution file.
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Solvane.slnx")))
                return folder.FullName;
        }

        throw new RecipeException("This program belongs into the game's source folder.");
    }

    /// <summary>Makes what is asked for and returns the program's exit code.</summary>
    public int Make(string[] names)
    {
        // The jobs only hold what to do, so no sound is made before all three files are read and
        // the names are sifted.
        var work = new List<(string Name, Action Make)>();
        // The loudness in a recipe is an offset: effects lie 2 dB above the usual level, music 7
        // dB below it and voices at it. Effects are judged by moments of 0.1 s, the others by 0.4
        // s.
        foreach (var recipe in Recipe.ReadAll(Path.Combine(recipes, "effects.txt")))
            work.Add(
                (recipe.Name, () => Save("effects", recipe.Name, EffectMaker.Make(recipe), recipe.Number("loudness", 0) + 2, 0.1f, 5)));
        foreach (var recipe in Recipe.ReadAll(Path.Combine(recipes, "music.txt")))
            work.Add(
                (recipe.Name, () => Save("music", recipe.Name, new Composer(recipe).Play(), recipe.Number("loudness", 0) - 7, 0.4f, 3)));
        foreach (var (name, text) in VoiceMaker.ReadLines(Path.Combine(recipes, "voices.txt")))
            work.Add((name, () => Save("voices", name, VoiceMaker.Speak(text), 0, 0.4f, 3)));

        work.RemoveAll(one => names.Length > 0 && !names.Any(name => one.Name.StartsWith(name, StringComparison.Ordinal)));
        if (work.Count == 0)
            throw new RecipeException("No recipe in tools/Sounds/recipes has a name that begins so: " + string.Join(' ', names));
        // Each job fills its own recording, so the order does not matter. A fault in a job arrives
        // wrapped in an AggregateException, which is why Program looks at the base exception.
        work.AsParallel().WithDegreeOfParallelism(4).ForAll(one => one.Make());
        Console.WriteLine($"{work.Count} sounds made");
        return 0;
    }

    /// <summary>Tells of the finished sounds what the ear would.</summary>
    public int Measure(string[] names)
    {
        // For sounds with a loop the click is measured from the end to the start, for the others
        // against silence.
        var repeated = new[] { "effects.txt", "music.txt" }.SelectMany(file => Recipe.ReadAll(Path.Combine(recipes, file)))
            .Where(recipe => recipe.Number("loop", 0) > 0).Select(recipe => recipe.Name).ToHashSet();
        Console.WriteLine("name                                     seconds    peak  loudness  sharpness   click");
        foreach (var file in Directory.GetFiles(output, "*.ogg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (names.Length > 0 && !names.Any(one => name.StartsWith(one, StringComparison.Ordinal)))
                continue;
            // The folder decides how many channels are decoded: two for music, one for the rest.
            var isMusic = Path.GetFileName(Path.GetDirectoryName(file)) == "music";
            var measures = Meter.Measure(Sox.Decode(file, isMusic ? 2 : 1), repeats: repeated.Contains(name));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name,-40} {measures.Seconds,7:0.00} {measures.Peak,7:0.0} {measures.Loudness,9:0.0} {measures.Sharpness,10:0.0} {measures.Click,7:0.000}"));
        }

        return 0;
    }

    private void Save(string folder, string name, Recording sound, float loudness, float moment, int quality)
    {
        // Changes the samples in place, and throws for a silent sound before any file is written.
        sound.Level(loudness, moment);
        // Does nothing when the folder is there, so several jobs may call it.
        Directory.CreateDirectory(Path.Combine(output, folder));
        Sox.Write(sound, Path.Combine(output, folder, name + ".ogg"), quality);
    }
}
