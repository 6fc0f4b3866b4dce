/*
 * Template of a race, with its name offered through INameable and a flag for NPC-only races.
 */
namespace Solvane.GameModel.Data;

[Document("race", Runtime = typeof(Race))]
public partial class RaceMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public bool npc_only;

    public string? GetName() => name;
}
