using Solvane.CheckContent;

// Tells all that is wrong with scenes, templates, data files and texts. With --mark it first marks the texts that nothing shows.
string content = args.FirstOrDefault(one => one != "--mark") ?? "content";
if (!Directory.Exists(Path.Combine(content, "templates")))
{
    Console.Error.WriteLine(
        $"There is no content in {Path.GetFullPath(content)}. Run this at the root of the project, or name the folder.");
    return 2;
}

if (args.Contains("--mark"))
    new TextMarks(content).Write();

string[] faults = [.. ContentFaults.Find(content), .. AskedTexts.Faults(content),
    .. TextFiles.Faults(content), .. new TextMarks(content).Faults()];
foreach (string fault in faults)
    Console.WriteLine(fault);
Console.WriteLine(faults.Length == 0 ? "The content fits the code, and every text is translated." : $"{faults.Length} faults");
return faults.Length == 0 ? 0 : 1;
