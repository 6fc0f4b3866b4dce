/*
 * Describes a profile vanity item that can serve as a reward and counts as a single item.
 */
namespace Solvane.GameModel.Data;

[Document("profile_vanity", Runtime = typeof(ProfileVanity))]
public partial class ProfileVanityMold : ServerGameMold, IRewardable
{
    [Key] public string? name;
    [Key] public string? category;
    [Key] public int id;

    public long GetQuantity() => 1;

    /// <summary>
    /// Discards the value, since GetQuantity is constant.
    /// </summary>
    public void SetQuantity(long value)
    {
    }

    public string? GetName() => name;
}
