namespace Solvane.Game.Profile;

/// <content>What becomes of alliances and ranks while the card is open.</content>
public sealed partial class PlayerProfileCompact
{
    [Wired] private RankActions allianceOptionsContainer = null!;

    private void SetupAllianceButtons() =>
        panel.SetSize(Axis.Horizontal, allianceOptionsContainer.Show(TargetPlayer!) ? LargePanelWidth : SmallPanelWidth);

    /// <summary>What is kept of players may speak of another rank or alliance.</summary>
    private void OnAllianceEvent(AllianceEventArgs args)
    {
        if (GameClient.Session?.GetPlayerCache() is not { } cache || Player.GetCurrentPlayer() is not { } current)
            return;
        // Allies are told more than strangers.
        if (args.EventType is AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked)
        {
            cache.ClearCache();
            cache.AddPlayer(current);
            if (IsActiveAndEnabled)
                Refresh();
            return;
        }

        if (args is AllianceMemberEventArgs { member: Player ally })
            FollowMember(ally, current);
        else if (ChangesWhatIsOffered(args.EventType) && IsActiveAndEnabled)
            Refresh();
        long changed = args switch
        {
            AllianceMemberEventArgs { EventType: AllianceEventType.MemberMakeLeader, member: { } member } => member.GetUniqueId(),
            AlliancePlayerUidEventArgs { EventType: AllianceEventType.MemberJoin
                or AllianceEventType.MemberKicked or AllianceEventType.MemberLeave } one
                => one.targetPlayerUid,
            _ => 0,
        };
        if (changed == current.UniqueId)
            return;
        cache.Forget(changed);
        if (changed == TargetPlayer?.UniqueId && IsActiveAndEnabled)
            Refresh();
    }

    /// <summary>Another officer may have invited the player, or the player has asked to join.</summary>
    private static bool ChangesWhatIsOffered(AllianceEventType type) => type
        is AllianceEventType.NameChanged or AllianceEventType.NapAdded or AllianceEventType.NapRemoved
        or AllianceEventType.Invite or AllianceEventType.Application;

    /// <summary>Somebody has risen, fallen or taken another name while the card is open. It offers what the ranks allow now.</summary>
    private void FollowMember(Player member, Player current)
    {
        if (!IsActiveAndEnabled || !contentContainer.ActiveSelf || allianceOptionsContainer.IsPending || TargetPlayer is not { } shown)
            return;
        if (member.UniqueId == shown.UniqueId)
            (shown.AllianceRank, shown.Name) = (member.AllianceRank, member.Name);
        else if (member.UniqueId != current.UniqueId)
            return;
        playerNameHeaderText.Text = PlayerTexts.GetName(shown);
        allianceRankLabel.Text = PlayerTexts.GetAllianceRank(shown);
        SetupAllianceButtons();
    }
}
