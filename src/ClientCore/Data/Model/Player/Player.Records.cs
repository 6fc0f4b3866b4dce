/*
 * Stores the player's profile vanity entries and reputations in two lists that start empty and
 * stay the same list objects.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("profile_vanity")] public readonly List<ProfileVanity> profileVanity = [];
    [From("reputations")] public readonly List<Reputation> reputations = [];

    public void AddProfileVanity(ProfileVanity newProfileVanity) => throw new NotImplementedException();

    public bool OwnsProfileVanity(string vanitySubtype) => throw new NotImplementedException();
}
