/*
 * Client-side document that gives a realm position reward tier its translatable title.
 */
namespace Solvane.GameModel.Data;

[Document("realm_position_reward_tier", Client = true)]
public partial class RealmPositionRewardTierClient : ClientGameMold
{
    [Key] public TranslateEntryClient? title;
}
