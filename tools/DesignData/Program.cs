string root = args.Length > 0 ? args[0] : "content";
try
{
    Design design = DesignBuilder.Build(Path.Combine(root, "design"));
    string target = Path.Combine(root, "data");
    Directory.CreateDirectory(target);
    foreach ((string name, string text) in DesignBuilder.Write(design))
    {
        File.WriteAllText(Path.Combine(target, name), text);
        Console.WriteLine($"{name}: {text.Length:N0} characters");
    }
    return 0;
}
catch (DesignException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
