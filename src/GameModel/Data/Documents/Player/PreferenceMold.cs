/*
 * Holds one preference value as a string, leaving its interpretation to the reader.
 */
namespace Solvane.GameModel.Data;

[Document("preference", Runtime = typeof(Preference))]
public partial class PreferenceMold : JsonGameMold
{
    [Key] public string? value;
}
