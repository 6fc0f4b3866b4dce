/*
 * Keeps the player's vanity items and reputations; AddProfileVanity looks an item up by subtype
 * first, so a second one of the same subtype is left out with a warning.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    [From("profile_vanity")] public readonly List<ProfileVanity> profileVanity = [];
    [From("reputations")] public readonly List<Reputation> reputations = [];

    public void AddProfileVanity(ProfileVanity newProfileVanity)
    {
        if (OwnsProfileVanity(newProfileVanity.subtype))
            LogUtils.LogWarning($"Attempted to add {newProfileVanity.subtype} but is already owned");
        else
            profileVanity.Add(newProfileVanity);
    }

    public bool OwnsProfileVanity(string vanitySubtype) => profileVanity.Get(vanitySubtype) != null;
}
