/*
 * Holds a title with its stats, who granted it and when.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("title", Runtime = typeof(Title))]
public partial class TitleMold : JsonGameMold, INameable
{
    [Key] public string? name;
    /// <summary>
    /// Both granter fields start at -1, which keeps an untouched one distinct from 0.
    /// </summary>
    [Key(Lenient | Quiet)] public long granted_by_alliance = -1;
    [Key(Lenient | Quiet)] public long granted_by_player = -1;
    [Key(Lenient | Quiet)] public long granted_ts;
    [Key] public StatMold[]? stats;

    public string? GetName() => name;
}
