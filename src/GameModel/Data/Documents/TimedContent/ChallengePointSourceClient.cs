/*
 * Describes one source of points with two integer modifiers, a translated description and the tab
 * to show it in.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_point_source", Client = true)]
public partial class ChallengePointSourceClient : ClientGameMold
{
    [Key] public int points_key;
    [Key] public int point_modifier;
    [Key] public int mega_point_modifier;
    [Key] public TranslateEntryClient? description;
    [Key] public int display_tab;
}
