/*
 * Gathers buffs under one translated display name and sprite for the client.
 */
namespace Solvane.GameModel.Data;

[Document("buff_group", Client = true)]
public partial class BuffGroupClient : ClientGameMold
{
    [Key] public TranslateEntryClient? display_name;
    [Key] public SpriteRefClient? sprite;
    [Key] public BuffClient[]? buffs;
}
