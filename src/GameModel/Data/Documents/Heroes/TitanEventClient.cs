/*
 * Describes a titan event for the client, linking its locations, challenge and compass sprite.
 * Titans are listed as strings, not as TitanClient references, and entries may be null.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_event", Client = true)]
public partial class TitanEventClient : ClientGameMold
{
    [Key] public LocationClient? titan_location;
    [Key] public string? world_map_battle_location;
    [Key] public ChallengeClient? challenge;
    [Key] public string? event_type;
    [Key] public SpriteRefClient? compass_sprite;
    [Key] public LocationClient[]? other_locations;
    [Key] public string?[]? titans;
    [Key(Lenient | Quiet)] public string? event_tutorial;
}
