/*
 * Describes how a stat is shown, with a value and modifier kept apart from those of StatMold.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("display_stat", Client = true)]
public partial class DisplayStatClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key(Lenient)] public double visual_value;
    [Key(Lenient)] public double visual_modifier;

    /// <summary>
    /// Gives the translation tag, not readable text; null without a name entry.
    /// </summary>
    public string? GetName() => name?.tag;
}
