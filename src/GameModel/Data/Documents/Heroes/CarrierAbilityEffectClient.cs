/*
 * Holds the client texts and sprite of a carrier ability effect. Descriptions come in two parallel
 * sets, one for effects and one for status effects, both split by the same five recipients:
 * target, self, all allies, ally team and enemy team.
 */
namespace Solvane.GameModel.Data;

[Document("carrier_ability_effect", Client = true)]
public partial class CarrierAbilityEffectClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public TranslateEntryClient? description;
    [Key] public TranslateEntryClient? popup_text;
    [Key] public AbilityEffectDescriptionClient? effect_description_target;
    [Key] public AbilityEffectDescriptionClient? effect_description_self;
    [Key] public AbilityEffectDescriptionClient? effect_description_all_allies;
    [Key] public AbilityEffectDescriptionClient? effect_description_ally_team;
    [Key] public AbilityEffectDescriptionClient? effect_description_enemy_team;
    [Key] public AbilityEffectDescriptionClient? status_effect_description_target;
    [Key] public AbilityEffectDescriptionClient? status_effect_description_self;
    [Key] public AbilityEffectDescriptionClient? status_effect_description_all_allies;
    [Key] public AbilityEffectDescriptionClient? status_effect_description_ally_team;
    [Key] public AbilityEffectDescriptionClient? status_effect_description_enemy_team;
    [Key] public SpriteRefClient? sprite;

    /// <summary>
    /// Yields the translation entry's tag, not translated text, and null when name is unset.
    /// </summary>
    public string? GetName() => name?.tag;
}
