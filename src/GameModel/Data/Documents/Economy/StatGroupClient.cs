/*
 * Gathers stats under one translated display name and sprite for the client.
 */
namespace Solvane.GameModel.Data;

[Document("stat_group", Client = true)]
public partial class StatGroupClient : ClientGameMold
{
    [Key] public TranslateEntryClient? display_name;
    [Key] public SpriteRefClient? sprite;
    [Key] public StatClient[]? stats;
}
