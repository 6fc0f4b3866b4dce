namespace Solvane.Game.Profile;

/// <summary>A window about a player, who may be oneself.</summary>
public abstract class PlayerProfileBase : WindowPanel, IPlayerPanel, IReusedPanel
{
    [Wired] private PlayerProfileTitleEditButton? titleEditButton;

    /// <summary>What the server has told of the player whose card this is or was.</summary>
    private Player? told;

    protected PlayerProfileBase()
    {
        this.WhenPowerChanges(RefreshOwn);
        this.WhenTroopsChange(RefreshOwn);
        this.WhenBonusesChange(RefreshOwn);
        this.WhenNamesChange(RefreshOwn);
        // The city may move.
        this.Follow(hub => hub.CityEvent, RefreshOwn);
        // Whoever rules the realm from now on may grant titles to others.
        this.Follow(hub => hub.TitleEvent, Refresh);
        // Nobody tells of others' power and portraits.
        this.EachMinute(() =>
        {
            RefreshOwn();
            LookAgain();
        });
    }

    public override bool BlockInput => true;

    /// <summary>As much of the player as is known.</summary>
    public Player? TargetPlayer { get; protected set; }

    public PlayerProfileType ProfileType { get; protected set; }

    public static PlayerProfileType GetProfileType(Player target, Player current)
    {
        if (target.UniqueId == current.UniqueId)
            return PlayerProfileType.Self;
        if (target.HasAlliance())
            return current.IsFriendlyWith(target) ? PlayerProfileType.Ally : PlayerProfileType.Enemy;
        return current.NetworkAlliance is { } alliance && alliance.Status != AllianceStatus.Closed
            && Alliance.CheckPermission(current, Alliance.InvitePermission)
            ? PlayerProfileType.NeutralCanInvite
            : PlayerProfileType.NeutralCannotInvite;
    }

    /// <summary>Call it before the window is shown. A record of a list or of the map is enough.</summary>
    public void Init(Player player)
    {
        (TargetPlayer, ProfileType) = (player, GetProfileType(player, Player.GetCurrentPlayer()!));
        // The window is open already when the player goes from one profile to the next.
        if (IsActiveAndEnabled)
            Refresh();
    }

    void IPlayerPanel.SetPlayer(Player player) => Init(player);

    public virtual Action KeepSubject()
    {
        Player? shown = TargetPlayer;
        return () =>
        {
            if (shown != null)
                Init(shown);
        };
    }

    protected override void HandleEnabled() => Refresh();

    /// <summary>Shows what is known and asks for the rest.</summary>
    protected void Refresh()
    {
        if (TargetPlayer is not { } player)
            return;
        if (ProfileType == PlayerProfileType.Self)
        {
            PlayerLoaded(Player.GetCurrentPlayer()!);
            return;
        }

        if (Player.GetContainer(player.UniqueId) is not { } known)
            return;
        if ((known.Player.Value ?? (player == told ? player : null)) is { } remembered)
            PlayerLoaded(remembered);
        else
            ShowWaiting(player);
        LookAgain();
    }

    /// <summary>
    /// The player may have moved, grown or changed sides since. What is shown stays until the answer comes, also when a newer list of
    /// members has made it old.
    /// </summary>
    private void LookAgain()
    {
        if (ProfileType == PlayerProfileType.Self || TargetPlayer is not { } player
            || Player.GetContainer(player.UniqueId) is not { } known)
            return;
        known.ForcePlayerLookup();
        this.AwaitLatest(known.Player, found =>
        {
            // The window may show the player's own card by now, for which nobody is asked.
            if (TargetPlayer?.UniqueId != player.UniqueId)
                return;
            if (found != null)
                PlayerLoaded(found);
            else
                ShowMissing(player);
        });
    }

    private void RefreshOwn()
    {
        if (ProfileType == PlayerProfileType.Self)
            Refresh();
    }

    /// <summary>Until the server has answered.</summary>
    protected abstract void ShowWaiting(Player player);

    /// <summary>There is no such player any more.</summary>
    protected abstract void ShowMissing(Player player);

    protected virtual void PlayerLoaded(Player player)
    {
        (TargetPlayer, told, ProfileType) = (player, player, GetProfileType(player, Player.GetCurrentPlayer()!));
        titleEditButton?.Show(player);
    }
}
