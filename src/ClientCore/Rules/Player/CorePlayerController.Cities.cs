/*
 * Collects what the controller does when a city changes its place or is lost, and what goes with
 * that: marches, prisoners and the shield. Places are given as x and y, and moves between realms
 * also name the target realm by its uid. Teleporting and going home have Begin methods of their
 * own, apart from TeleportCity and RelocateCity.
 */
namespace Solvane.ClientCore.Rules;

/// <content>Cities that move or disappear.</content>
public partial class CorePlayerController
{
    public void BeginTeleportCity(City city, int x, int y, string? capturable) => throw new NotImplementedException();

    public void BeginReturnToHomeRealm(City city, int x, int y, long targetRealmUid) => throw new NotImplementedException();

    public void TeleportCity(City city, int x, int y) => throw new NotImplementedException();

    public void RelocateCity(City city, int x, int y, long targetRealmUid, string? targetRealmSubtype, bool invading) =>
        throw new NotImplementedException();

    public void DemolishCity(City city, bool destroyedByEnemy) => throw new NotImplementedException();

    public void HideAllMarches() => throw new NotImplementedException();

    /// <summary>
    /// The marches are chosen by a place and not by a city, so a caller that moves a city needs the
    /// coordinates meant here at hand.
    /// </summary>
    public void RecallMarchesOriginatingFrom(int x, int y) => throw new NotImplementedException();

    public void RecallIncomingOutgoingMarches(int x, int y) => throw new NotImplementedException();

    public void ReleasePrisoners() => throw new NotImplementedException();

    /// <summary>
    /// The city may be null here, unlike in the methods above that take one.
    /// </summary>
    public void CancelShield(City? city) => throw new NotImplementedException();
}
