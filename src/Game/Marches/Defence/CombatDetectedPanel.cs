namespace Solvane.Game.Marches;

/// <summary>Tells of a battle or of a march that comes, and leads there. It waits until the player has closed other windows.</summary>
[LanguageKeys]
public sealed class CombatDetectedPanel : WindowPanel
{
    private const string EnemiesText = "notification_incoming_march_enemy_title";
    private const string EngagedDeploymentText = "engaged_deployment_text";
    private const string IncomingDeploymentText = "incoming_deployment_text";
    private const string ViewCombatText = "view_combat_text";
    private const string ViewDeploymentText = "view_deploymet_text";
    private const string ArrivesText = "arrival_time_text";

    /// <summary>Seconds between two notices of marches whose window still waits.</summary>
    private const float Reminder = 10;

    [Wired] private Label buttonText = null!;
    [Wired] private Label informationText = null!;
    [Wired] private Label arrivalText = null!;

    private readonly Countdown countdown;

    /// <summary>The marches that come, and how the player was told of each. Windows open one after the other.</summary>
    private readonly OrderedDictionary<MarchNotification, Told> coming = [];

    /// <summary>An enemy may come with several armies at once, and the first is not always the one to fear.</summary>
    private readonly EnemyPace pace = new(most: 3, mostOfAll: 5);

    private MarchNotification? marchNotification;
    private Routine? reminding;
    private bool isWarning;

    /// <summary>The last one of a march, which may still wait for its turn.</summary>
    private (GenericToastPanel? Toast, MarchNotification? March) notice;

    public CombatDetectedPanel() => countdown = new Countdown(this) { Format = TellArrival };

    /// <summary>What is happening.</summary>
    public enum AttackType
    {
        offensive_attack = 0,
        incoming_warning = 1,
        defensive_attack = 2,
    }

    private enum Told
    {
        Nothing,
        Notice,
        Window,
    }

    public override bool BlockInput => true;

    public void ShowCombatDetectedPanel(AttackType type, MarchNotification march)
    {
        coming[march] = Told.Nothing;
        if (type == AttackType.defensive_attack)
        {
            WorldMapController.HoldWindows(march.destinationX, march.destinationY);
            if (Player.GetCurrentHome() is { } home && (home.X, home.Y) == (march.destinationX, march.destinationY))
                CityAttackController.GetCityAttackController()?.StartAttack();
        }

        // There may be little time left once the player has closed the other window, or has stopped writing in the chat.
        if (Offer(type, march) || type != AttackType.incoming_warning)
            return;
        bool isReminding = reminding?.IsRunning == true;
        if (!isReminding || !pace.IsTooFast(march))
            Announce(march);
        if (!isReminding)
            reminding = Routiner.Start(Remind());
    }

    /// <summary>The march has come, so there is nothing to warn of any more.</summary>
    public void Withdraw(MarchNotification arrived)
    {
        Array.ForEach([.. coming.Keys.Where(IsSame)], one => coming.Remove(one));
        if (IsSame(notice.March))
            TakeBackNotice();
        if (isWarning && IsSame(marchNotification))
            ActivityManager.Remove(typeof(CombatDetectedPanel), false);

        bool IsSame(MarchNotification? told) => (told?.ownerUid, told?.marchId) == (arrived.ownerUid, arrived.marchId);
    }

    public void Init(AttackType type, MarchNotification march)
    {
        marchNotification = march;
        isWarning = type == AttackType.incoming_warning;
        // Of several alarms, each has to tell whose it is, and which of the player's places needs help.
        informationText.Text = $"{LanguageContext.GetText(isWarning ? IncomingDeploymentText : EngagedDeploymentText)}\n{TellEnemy(march)}";
        buttonText.Text = LanguageContext.GetText(isWarning ? ViewDeploymentText : ViewCombatText);
        long? arrival = isWarning ? GetArrival(march) : null;
        arrivalText.Object.SetActive(arrival != null);
        if (arrival is { } moment)
            countdown.Until(() => moment, arrivalText);
        else
            countdown.Stop();
    }

    /// <summary>Opens the window now, or when the screen is free, unless the enemy has just opened it with another march.</summary>
    private bool Offer(AttackType type, MarchNotification march) =>
        ActivityQueue.ShowActivityQueued(march, ActivityDuplicateBehaviour.Ignore, () =>
        {
            if (!IsWaiting(march) || (type == AttackType.incoming_warning && pace.IsTooFast(march)))
                return false;
            coming[march] = Told.Window;
            pace.Note(march);
            Init(type, march);
            ActivityManager.NewActivity(this, true);
            return true;
        });

    /// <summary>
    /// The notice leaves after a moment, and nothing else tells of danger as long as a window covers the HUD. So another one comes, but not
    /// one for each march, which would pile up when many are on their way.
    /// </summary>
    private IEnumerator<Wait> Remind()
    {
        yield return Wait.Seconds(Reminder);
        while (!IsDestroyed && FindNext() is { } next)
        {
            if (!Offer(AttackType.incoming_warning, next))
                Announce(next);
            yield return Wait.Seconds(Reminder);
        }
    }

    /// <summary>The largest march that was not told of yet, as single men may come before an army, or else whoever arrives first.</summary>
    private IncomingMarchMarchNotification? FindNext()
    {
        IncomingMarchMarchNotification[] waiting = [.. ListComing().Where(IsWaiting)];
        return waiting.Where(one => coming[one] == Told.Nothing).MaxBy(EnemyPace.CountTroops)
            ?? waiting.MinBy(one => one.ArrivalTime ?? long.MaxValue);
    }

    /// <summary>
    /// Only one notice waits at a time, of whoever arrives first: when dozens set out together, the last ones would tell of marches that
    /// have come minutes ago.
    /// </summary>
    private void Announce(MarchNotification march)
    {
        if (TakeBackNotice() && notice.March is { } other && IsWaiting(other))
        {
            coming[other] = Told.Nothing;
            if (GetArrival(other) < GetArrival(march))
                march = other;
        }

        coming[march] = Told.Notice;
        long left = (GetArrival(march) ?? 0) - TimerManager.GetServerTimeSeconds();
        string enemy = TellEnemy(march);
        string title = LanguageContext.GetText(EnemiesText);
        notice = (GenericToastPanel.ShowToast(
            // Those from next door are here before each has had its turn.
            ListComing().Count() is > 1 and var all ? TextUtils.Named(title, all) : title,
            left > 0 ? $"{enemy} {TellArrival(left)}" : enemy,
            ToastStyle.Alert), march);
    }

    private IEnumerable<IncomingMarchMarchNotification> ListComing() =>
        coming.Keys.OfType<IncomingMarchMarchNotification>().Where(one => !one.IsOver);

    private bool IsWaiting(MarchNotification march) => coming.GetValueOrDefault(march, Told.Window) != Told.Window;

    /// <returns>Whether it was still waiting for its turn.</returns>
    private bool TakeBackNotice()
    {
        if (!ToastAreaPanel.Remove(notice.Toast))
            return false;
        SceneObject.Destroy(notice.Toast!.Object);
        return true;
    }

    private static long? GetArrival(MarchNotification? march) => (march as IncomingMarchMarchNotification)?.ArrivalTime;

    private static string TellArrival(long left) =>
        TextUtils.Named(LanguageContext.GetText(ArrivesText), TextUtils.Highlight(TimeUtils.GetTimeDurationText(left)));

    private static string TellEnemy(MarchNotification march) => march is IncomingMarchMarchNotification news
        ? IncomingMarchTexts.TellEnemy(news)
        : InboxTexts.NameAndTag(march.ownerName, march.allianceTag, isFriend: false).Text;

    private void OnViewButtonClick()
    {
        switch (marchNotification)
        {
            case CombatMarchNotification fight:
                CombatPanel.Watch(CombatDisplayData.Of(fight));
                break;
            case { } march:
                MapJump.To(march.startX, march.startY);
                break;
        }
    }
}
