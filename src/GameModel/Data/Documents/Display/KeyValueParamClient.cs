/*
 * Holds one key and its value, both as text.
 */
namespace Solvane.GameModel.Data;

[Document("key_value_param", Client = true)]
public partial class KeyValueParamClient : ClientGameMold
{
    [Key] public string? key;
    [Key] public string? value;
}
