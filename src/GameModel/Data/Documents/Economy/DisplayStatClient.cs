/*
 * Holds a stat made only for display, with its own name, value and modifier; structure and item
 * levels list them.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("display_stat", Client = true)]
public partial class DisplayStatClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key(Lenient)] public double visual_value;
    [Key(Lenient)] public double visual_modifier;

    public string? GetName() => name?.tag;
}
