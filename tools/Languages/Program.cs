using Solvane.Languages;

// Lists the texts that a language lacks, with the English ones to translate.
string content = args.FirstOrDefault() ?? "content";
IReadOnlyDictionary<string, string> needed = TextFiles.Needed(content);
int missing = 0;
foreach (string language in TextFiles.Translations(content))
{
    IReadOnlyDictionary<string, string> texts = TextFiles.Read(content, language);
    string[] lacking = needed.Keys.Where(key => !texts.ContainsKey(key)).ToArray();
    Console.WriteLine($"{language}: {lacking.Length} missing of {needed.Count}");
    foreach (string key in lacking)
        Console.WriteLine($"  \"{key}\": \"{needed[key]}\"");
    missing += lacking.Length;
}

return missing == 0 ? 0 : 1;
