/*
 * Holds a nullable string pair; NotificationMold carries an array of these.
 */
namespace Solvane.GameModel.Data;

[Document("data", Runtime = typeof(Data))]
public partial class DataMold : JsonGameMold
{
    [Key] public string? key;
    [Key] public string? value;
}
