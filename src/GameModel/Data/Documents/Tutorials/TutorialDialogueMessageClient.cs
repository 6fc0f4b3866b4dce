/*
 * Wraps one translatable line of dialogue, shared by the dialogue, tooltip and several carrier
 * substeps.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_dialogue_message", Client = true)]
public partial class TutorialDialogueMessageClient : ClientGameMold
{
    [Key] public TranslateEntryClient? dialogue;
}
