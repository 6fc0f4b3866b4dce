/*
 * Lists a palette's colours as texts; single entries may be null.
 */
namespace Solvane.GameModel.Data;

[Document("alliance_palette", Client = true)]
public partial class AlliancePaletteClient : ClientGameMold
{
    [Key] public string?[]? colours;
}
