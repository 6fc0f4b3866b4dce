/*
 * Wraps one translated description so that ability effects can reference it.
 */
namespace Solvane.GameModel.Data;

[Document("ability_effect_description", Client = true)]
public partial class AbilityEffectDescriptionClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
}
