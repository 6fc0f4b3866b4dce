/*
 * Identifies one vanity item of a profile by name, category and id.
 */
namespace Solvane.ClientCore.Data;

public partial class ProfileVanity : GameData
{
    [From("name")] public string Name { get; set; } = "";
    [From("category")] public string Category { get; set; } = "";
    [From("id")] public int Id { get; set; }
}
