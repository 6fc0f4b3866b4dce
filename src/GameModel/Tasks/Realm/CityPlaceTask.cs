/*
 * Asks the server for a place and applies the whole answer in OnRequestReceived: private
 * locations, coordinates, shield and realm. Validate admits only a player with a home and no realm
 * id yet, and EnterRealm sets that id.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Lets the server find a place in a realm for the home of a player who has none yet.</summary>
public sealed class CityPlaceTask : AnsweredTask
{
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && !player.realmUID.HasUniqueId() && player.GetHome() != null;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.City(WireWords.Place).Add(WireWords.CityUid, Player.GetCurrentHome()!.GetUniqueId()).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home
            || request.Answer is not { IsObject: true } data)
            return;
        if (this.GetList<PrivateLocation, PrivateLocationMold>(data.Get("private_locations")) is { } privateLocations)
            player.privateLocations = privateLocations;
        long realmUid = data.Get(WireWords.RealmUid).GetLong(warn: false);
        // A negative id ends the handling before the home is moved; private locations from the
        // answer have been taken over by then.
        if (realmUid < 0)
        {
            LogUtils.LogError("Failed to receive realm event");
            return;
        }

        SharedRealmUtils.MarkPlayerVisitedRealm();
        (home.X, home.Y) = (data.Get(WireWords.X).GetInt(), data.Get(WireWords.Y).GetInt());
        Shield(home, data.Get("shield_until_ts").GetLong(warn: false));
        // Must be read before HomeRealm is overwritten: 0 means a first realm, 7 a later one, for
        // which the welcome gift is expected.
        bool isFirstRealm = player.HomeRealm < 1;
        if (!isFirstRealm)
            WelcomeGift.Expect();
        player.HomeRealm = realmUid;
        EnterRealm(player, realmUid, data.Get("realm"));
        SharedPlayerUtils.Raise(hub => hub.InvokeCityEvent(new CityEventArgs(home, CityEventType.CityPlacedInRealm, isFirstRealm)));
        new PlayerReloadChallengesTask().Execute();
    }

    /// <summary>
    /// Only ever lengthens the shield: with an expiry of 500, an answer of 400 changes nothing and
    /// 600 is stored.
    /// </summary>
    private static void Shield(City home, long until)
    {
        if (until <= 0 || until <= home.ShieldExpireTime)
            return;
        // Asked before the new expiry is set, which could make a fresh shield look like an
        // extended one.
        CityBuffEventType change = home.HasShield() ? CityBuffEventType.AddDuration : CityBuffEventType.Add;
        home.ShieldExpireTime = until;
        SharedPlayerUtils.Raise(hub => hub.InvokeCityBuffEvent(new CityBuffEventArgs(home, CityBuffType.Shield, change)));
    }

    private static void EnterRealm(Player player, long realmUid, JsonData? document)
    {
        if (MoldManager.Get() is { } registry && document.ParseBaseObject<RealmMold>(registry) is { } realm)
            SharedPlayerUtils.GetRealmController()?.GetRealmCache(realmUid, autoRequestRealm: false).SetRealm((Realm)realm);
        // The id is set even if the realm document could not be parsed and nothing was cached.
        player.realmUID.SetUniqueId(realmUid);
        player.UpdateCachedRealms();
    }
}
