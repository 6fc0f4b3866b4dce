/*
 * Describes a dialogue to show: its speaker, style, position and text, and whether the background
 * is darkened.
 */
namespace Solvane.GameModel.Data;

[Document("client_action", Client = true)]
public partial class DisplayDialogueClientAction : ClientActionClient
{
    [Key] public string? style;
    [Key] public string? character;
    [Key] public string? character_type;
    [Key] public string? position;
    [Key] public TranslateEntryContainerClient? dialogue;
    [Key("darken_background")] public bool darkenBackground;
}
