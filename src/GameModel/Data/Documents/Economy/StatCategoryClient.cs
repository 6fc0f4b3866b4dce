/*
 * Groups stats and stat groups under a translated name, whose tag GetName returns.
 */
namespace Solvane.GameModel.Data;

[Document("stat_category", Client = true)]
public partial class StatCategoryClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public StatClient[]? stats;
    [Key] public StatGroupClient[]? stat_group;

    public string? GetName() => name?.tag;
}
