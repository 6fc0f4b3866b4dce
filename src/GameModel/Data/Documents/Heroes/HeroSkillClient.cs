/*
 * Supplies the description text and sprite of a hero skill.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill", Client = true)]
public partial class HeroSkillClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
}
