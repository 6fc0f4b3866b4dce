/*
 * Holds one content string with its language, as listed by MessageMold.translations.
 */
namespace Solvane.GameModel.Data;

[Document("translation", Runtime = typeof(Translation))]
public partial class TranslationMold : JsonGameMold
{
    [Key] public string? content;
    [Key] public string? language;
}
