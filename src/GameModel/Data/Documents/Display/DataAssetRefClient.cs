/*
 * Refers to a data asset by its guid on the client.
 */
namespace Solvane.GameModel.Data;

[Document("data_asset_ref", Client = true)]
public partial class DataAssetRefClient : ClientGameMold
{
    [Key] public string? guid;
}
