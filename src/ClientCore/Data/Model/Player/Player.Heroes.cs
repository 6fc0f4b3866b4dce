namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("private_locations")] public List<PrivateLocation>? privateLocations;
    [From("caches")] public readonly List<Cache> caches = [];
    [From("_heroes")] public List<CapturedHeroes>? NetworkCapturedHeroes { get; set; }
}
