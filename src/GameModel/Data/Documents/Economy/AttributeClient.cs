/*
 * Gives the client an attribute's name, description and sprite; AttributeMold holds the value.
 */
namespace Solvane.GameModel.Data;

[Document("attribute", Client = true)]
public partial class AttributeClient : ClientGameMold
{
    [Key] public TranslateEntryClient? attribute_name;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
}
