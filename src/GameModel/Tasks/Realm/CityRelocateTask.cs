namespace Solvane.GameModel.Tasks;

/// <summary>Moves the home to another realm.</summary>
/// <param name="itemSubtype">The regular item, or the newcomers' one, which has limits of its own.</param>
/// <param name="x">The tile's column.</param>
/// <param name="y">The tile's row.</param>
/// <param name="realmUid">The realm to move to.</param>
/// <param name="realmSubtype">What kind of realm it is.</param>
public class CityRelocateTask(string itemSubtype, int x, int y, long realmUid, string? realmSubtype)
    : MoveCityTask(itemSubtype, ActionType.CityRelocate)
{
    private const float HealthLeft = 0.1f;

    private static IItemService? Items => SharedPlayerUtils.GetServiceNoErrors<IItemService>();

    /// <summary>The city is on its way; tells the item that was spent.</summary>
    public EventSlot<string> OnCityRelocated { get; } = new();

    /// <summary>More than half of the beds are taken, and newcomers cannot take so many along.</summary>
    public bool HasTooManyWounded => itemSubtype == Items?.GetNewbieRelocateItemSubtype()
        && Player.GetCurrentPlayer() is { } player && player.GetHome() is { } home
        && SharedRealmUtils.IsOverHospitalCapLimit(
            SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetHospitalStructure(home), player);

    /// <summary>The move with the item that the player can spend on it; null without one.</summary>
    public static CityRelocateTask? Create(int x, int y, long realmUid, string? realmSubtype) =>
        ValidateCreate(realmUid, out string? item) ? new CityRelocateTask(item!, x, y, realmUid, realmSubtype) : null;

    public static bool ValidateCreate(long realmUid, out string? itemSubtype)
    {
        itemSubtype = null;
        if (Player.GetCurrentPlayer() is not { } player || !player.realmUID.HasUniqueId() || player.GetRealmUid() == realmUid)
            return false;
        itemSubtype = GetItemSubtype(player, player.GetRealmUid(), realmUid);
        return itemSubtype != null;
    }

    /// <summary>The item for a move between two realms, as far as the player has it and may use it.</summary>
    public static string? GetItemSubtype(Player player, long currentRealmUid, long targetRealmUid)
    {
        if (Items is not { } items)
            return null;
        if (player.Inventory.HasItem(items.GetRelocateItemSubtype()) && GetRealm(currentRealmUid)?.CanRelocateTo(targetRealmUid) == true)
            return items.GetRelocateItemSubtype();
        return CanUseNewbieTeleport(player, items) ? items.GetNewbieRelocateItemSubtype() : null;
    }

    public static bool CanUseNewbieTeleport(Player player, IItemService items) =>
        player.Inventory.HasItem(items.GetNewbieRelocateItemSubtype()) && player.GetHome() is { } home
        && SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetHQStructure(home) is { } headquarters
        && headquarters.Level < Realm.GetMaxCrossRealmLevel();

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || !CanSetOut(player, itemSubtype)
            || SharedPlayerUtils.GetRealmController() == null
            || player.HasRallyInProgress() || player.HasRalliedUnits()
            || !player.realmUID.HasUniqueId() || player.GetRealmUid() == realmUid
            || !CustomValidate(player) || Items is not { } items)
            return false;
        return itemSubtype == items.GetNewbieRelocateItemSubtype()
            ? MayComeAsNewcomer(player)
            : itemSubtype == items.GetRelocateItemSubtype() && GetRealm(player.GetRealmUid())?.CanRelocateTo(realmUid) == true;
    }

    /// <summary>Whether the city may stand there.</summary>
    protected virtual bool CustomValidate(Player player) => MeetsZone(player, realmSubtype, x, y);

    protected override NetCommand CreateNetCommand() => CommandTo(x, y).Add(WireWords.RealmUid, realmUid).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { Controller: { } controller } player || Items is not { } items)
            return;
        TakeItems(player);
        if (itemSubtype == items.GetNewbieRelocateItemSubtype())
        {
            LeaveAsNewcomer(player, items);
        }
        else
        {
            Reward(controller);
            WelcomeGift.Expect();
        }

        SetOut(player, x, y, realmUid);
        OnCityRelocated.Post(itemSubtype, itemSubtype);
    }

    private static Realm? GetRealm(long uid) => SharedPlayerUtils.GetRealmController()?.GetRealmCache(uid, autoRequestRealm: true).Realm;

    private static void Reward(CorePlayerController controller)
    {
        if (SharedPlayerUtils.GetRelocateReward() is not { } reward)
            LogUtils.LogError("Missing relocate reward: ");
        else if (MoldManager.Get()?.FindMold<RewardMold>(reward) is not { } template)
            LogUtils.LogError("Missing relocate reward mold: " + reward);
        else
            controller.GrantReward((Reward)template, RewardSource.CityRelocate);
    }

    private static void LeaveAsNewcomer(Player player, IItemService items)
    {
        player.Inventory.TakeAllItems(items.GetRelocateItemSubtype());
        if (player.GetHome() is not { } home)
            return;
        home.Health = Math.Min(home.Health, (int)GameMath.Floor(home.MaxHealth * HealthLeft));
        home.LastDamagedTime = TimerManager.GetServerTimeSeconds();
        home.CancelShield();
    }

    private bool MayComeAsNewcomer(Player player)
    {
        int mostPower = Realm.GetMaxCrossRealmPowerLimit();
        return GetRealm(realmUid) is { Maintenance: false }
            && player.GetHome() is { } home
            && SharedPlayerUtils.GetServiceNoErrors<ICityService>() is { } cities
            && !(cities.GetHQStructure(home)?.Level >= Realm.GetMaxCrossRealmLevel())
            && (mostPower < 1 || player.Power <= mostPower)
            && !HasTooManyWounded;
    }
}
