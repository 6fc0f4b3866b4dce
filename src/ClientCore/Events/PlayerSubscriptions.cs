namespace Solvane.ClientCore.Events;

/// <summary>
/// Keeps what windows show of the player true, also when it has changed while they were hidden. Each is declared once, in the constructor.
/// <code>this.WhenTroopsChange(Refresh);</code>
/// </summary>
public static class PlayerSubscriptions
{
    /// <summary>
    /// The player has got resources, as from a march that comes home, or lost some, as in a raid: then what is missing costs more.
    /// </summary>
    public static void WhenMoneyChanges(this Component component, Action refresh) =>
        component.Follow(() => Player.GetCurrentPlayer()?.CurrencySet.CurrencyChanged, refresh);

    /// <summary>
    /// Something that gives bonuses has begun, grown or ended, be it a boost, VIP time, a research or the hero's freedom: times, prices,
    /// incomes and limits are others then.
    /// </summary>
    public static void WhenBonusesChange(this Component component, Action refresh)
    {
        component.Follow(() => Player.GetCurrentPlayer()?.BuffManager.BuffEvent, refresh);
        component.Follow(hub => hub.VipEvent, refresh);
        component.Follow(hub => hub.HeroEvent, refresh);
        component.Follow(hub => hub.HeroSkillEvent, refresh);
        component.Follow(hub => hub.HeroEquipEvent, refresh);
        component.Follow(hub => hub.TitleEvent, refresh);
        component.Follow(() => CorePlayerEvents.Get()?.AllianceEvent, refresh, args => args.EventType
            is AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked or AllianceEventType.CacheXpChanged);
        component.WhenRequirementsChange(refresh);
    }

    /// <summary>The player has joined or founded an alliance, has left it or was sent away.</summary>
    public static void WhenMembershipChanges(this Component component, Action refresh) => component.Follow(
        () => CorePlayerEvents.Get()?.AllianceEvent,
        refresh,
        args =>
            args.EventType is AllianceEventType.Join or AllianceEventType.Create or AllianceEventType.Leave or AllianceEventType.Kicked);

    /// <summary>Somebody belongs to the player's alliance who did not, or the other way round.</summary>
    public static void WhenAlliesChange(this Component component, Action refresh)
    {
        component.WhenMembershipChanges(refresh);
        component.Follow(() => CorePlayerEvents.Get()?.AllianceEvent, refresh, args =>
            args.EventType is AllianceEventType.MemberJoin or AllianceEventType.MemberLeave or AllianceEventType.MemberKicked);
    }

    /// <summary>The player, an ally or the whole alliance has another name.</summary>
    public static void WhenNamesChange(this Component component, Action refresh)
    {
        component.Follow(() => CorePlayerEvents.Get()?.ItemEvent, refresh, args => args is PlayerRenameEventArgs);
        component.Follow(() => CorePlayerEvents.Get()?.AllianceEvent, refresh, args => args.EventType == AllianceEventType.NameChanged);
    }

    /// <summary>The player has got, used or sold items.</summary>
    public static void WhenItemsChange(this Component component, Action refresh) =>
        component.Follow(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, refresh);

    /// <summary>Troops were trained, lost, healed, sheltered or dismissed, or have left or come home.</summary>
    public static void WhenTroopsChange(this Component component, Action refresh)
    {
        component.Follow(hub => hub.UnitEvent, refresh);
        component.Follow(hub => hub.UnitProductionEvent, refresh);
        component.Follow(hub => hub.HospitalEvent, refresh);
        component.Follow(hub => hub.MarchEvent, refresh);
        // Troops that die because the hospital is full raise no event of their own.
        component.Follow(hub => hub.CombatResultEvent, refresh);
    }

    /// <summary>A structure or research has been begun or finished: what had to wait for it may be open now.</summary>
    public static void WhenRequirementsChange(this Component component, Action refresh)
    {
        component.Follow(hub => hub.StructureEvent, refresh);
        component.Follow(hub => hub.ResearchEvent, refresh);
    }

    /// <summary>On the part of the world that is looked at, a place, city or march of anybody has come, changed or gone.</summary>
    public static void WhenMapChanges(this Component component, Action refresh)
    {
        component.Follow(() => CoreGameSession.Current?.NetworkEventHandler.RealmEvents, refresh);
        // What happens while the link is lost is only seen when the map is fetched anew.
        component.Follow(() => (RealmController.Get() as RealmController)?.RealmGridUpdateEvent, refresh);
    }

    /// <summary>
    /// Calls with each second of the server's clock, for everybody in the same frame: two timers of the same work never differ.
    /// Whoever asks for it cancels the call.
    /// </summary>
    /// <param name="component">Who wants to know.</param>
    /// <param name="call">Its name, to cancel it.</param>
    /// <param name="run">What changes with the seconds.</param>
    /// <param name="beginsNow">Whether the first call comes in this frame, and not with the next second.</param>
    public static void EachSecond(this Component component, string call, Action run, bool beginsNow = false)
    {
        long seen = beginsNow ? -1 : TimerManager.GetServerTimeSeconds();
        component.Repeat(call, 0, 0, () =>
        {
            if (TimerManager.GetServerTimeSeconds() is var second && second == seen)
                return;
            seen = second;
            run();
        });
    }

    /// <summary>What grows or heals tells nobody of each step, so the component looks again every minute.</summary>
    public static void EachMinute(this Component component, Action refresh)
    {
        const string Call = nameof(EachMinute);
        long seen = 0;
        component.WhileEnabled(
            () =>
            {
                seen = Minute();
                component.EachSecond(Call, () =>
                {
                    if (Minute() == seen)
                        return;
                    seen = Minute();
                    refresh();
                });
            },
            () => component.Cancel(Call));

        // A minute's production comes a moment after it has begun. Without one, the server's clock tells, which
        // goes on while the computer sleeps.
        static long Minute() => GameClient.Session?.GetResourceProducer() is { LastMinute: > 0 } producer
            ? producer.LastMinute
            : TimerManager.GetServerTimeSeconds() / CommonTimeUtils.SecondsPerMinute;
    }

    /// <summary>The player's power has risen or fallen.</summary>
    public static void WhenPowerChanges(this Component component, Action refresh) =>
        component.Follow(hub => hub.PowerChangedEvent, refresh);
}
