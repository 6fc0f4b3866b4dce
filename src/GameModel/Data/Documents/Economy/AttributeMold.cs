/*
 * Holds an attribute's whole-number value, such as a level's attack.
 */
namespace Solvane.GameModel.Data;

[Document("attribute", Runtime = typeof(Attribute))]
public partial class AttributeMold : JsonGameMold
{
    [Key] public int value;
}
