/*
 * Describes a profile decoration that can be given as a reward, with a quantity fixed at 1.
 */
namespace Solvane.GameModel.Data;

public partial class ProfileVanity : GameData, IRewardable, ICloneable
{
    public ProfileVanity()
        : this("profile_vanity", "profile_vanity")
    {
    }

    public ProfileVanity(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("name")] public string Name { get; set; } = "";
    [From("category")] public string Category { get; set; } = "";
    [From("id")] public int Id { get; set; }

    public string? GetName() => Name;

    public long GetQuantity() => 1;

    /// <summary>A decoration is owned or not, never several times.</summary>
    public void SetQuantity(long value)
    {
    }

    /// <summary>
    /// Copies by hand, so a property added to this class has to be added here or clones will lack
    /// it.
    /// </summary>
    public object Clone() => new ProfileVanity(type, subtype) { Name = Name, Category = Category, Id = Id };
}
