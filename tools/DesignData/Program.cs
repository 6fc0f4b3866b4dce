// dotnet run --project tools/DesignData -- [pace] [FOLDER]
// Writes the design documents of the content folder from its tables, unless they have faults. With pace it shows how
// fast a model player grows instead.
bool showPace = args.Contains("pace");
string root = args.FirstOrDefault(one => one != "pace") ?? "content";
try
{
    Design design = DesignBuilder.Build(Path.Combine(root, "design"));
    IReadOnlyList<string> faults = DesignCheck.FindFaults(
        design.Molds, ConfigurationBuilder.Build(design), ServerTexts.Read(Path.Combine(root, "languages")));
    if (faults.Count > 0)
    {
        Console.Error.WriteLine(string.Join('\n', faults));
        return 1;
    }
    if (showPace)
    {
        Console.WriteLine(PaceTable.Write(design));
        return 0;
    }
    string target = Path.Combine(root, "data");
    Directory.CreateDirectory(target);
    foreach ((string name, byte[] bytes) in DesignBuilder.Write(design))
    {
        File.WriteAllBytes(Path.Combine(target, name), bytes);
        Console.WriteLine($"{name}: {bytes.Length:N0} bytes");
    }
    return 0;
}
catch (DesignException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
