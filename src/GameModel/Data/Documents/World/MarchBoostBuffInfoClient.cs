/*
 * Names a buff by subtype and numeric type, for use in MarchBoostCategoryClient.
 */
namespace Solvane.GameModel.Data;

[Document("march_boost_buff_info", Client = true)]
public partial class MarchBoostBuffInfoClient : ClientGameMold
{
    [Key] public string? buff_subtype;
    [Key] public int buff_type;
}
