/*
 * Shows who holds the capital and feeds the list of titles, for the windows that derive from it.
 * They call ShowHolder, which stores the realm and the capital; later title, name and landmark
 * events redraw from those two. The alliance is read from the capital itself, but the leader is
 * known only once playerTitlesPanel has its reply, so the two can appear at different times.
 */
namespace Solvane.Game.Realms;

/// <summary>The capital in the hands of an alliance, whose leader rules the realm and grants its titles.</summary>
public abstract class WonderHeldPanel : WindowPanel
{
    [Wired] private WonderPlayerTitlesPanel playerTitlesPanel = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label allianceTag = null!;
    [Wired] private Label playerName = null!;
    [Wired] private SceneObject playerNameSpinner = null!;
    [Wired] private Button profileButton = null!;

    private Player? leader;
    private long realm;

    protected WonderHeldPanel()
    {
        this.Follow(hub => hub.TitleEvent, ShowTitles);
        this.WhenNamesChange(ShowTitles);
        this.Follow(hub => hub.SecurableEvent, FollowHolder);
        this.FollowLandmarks(showsMarches: true);
    }

    public override bool BlockInput => true;

    protected Location? Mothership { get; private set; }

    protected long RealmUid => realm;

    protected abstract CapitalCityStatusType State { get; }

    /// <summary>Names who holds the capital, and asks who has which title.</summary>
    protected void ShowHolder(long realmUid, Location mothership)
    {
        (realm, Mothership) = (realmUid, mothership);
        ShowAlliance();
        ShowLeader(null, isKnown: false);
        playerTitlesPanel.Begin();
        ShowTitles();
    }

    /// <summary>Another alliance may hold it by now, or the same one under another name.</summary>
    private void FollowHolder()
    {
        // While the landmark is unknown or has no alliance in control, the capital stored before
        // is kept and drawn again.
        if (SecurableController.Get(realm)?.GetCapitalLandmark() is { allianceControl.Count: > 0 } held)
            Mothership = held;
        ShowAlliance();
    }

    private void ShowAlliance()
    {
        if (Mothership is { allianceControl.Count: > 0 } held)
            WonderUtils.UpdateLeadingAllianceInfo(held, allianceName, allianceTag);
        else
            allianceName.Text = allianceTag.Text = "";
    }

    private void ShowTitles()
    {
        // The events are followed from construction on, so one can come before ShowHolder has
        // stored a capital.
        if (Mothership != null)
            playerTitlesPanel.Load(realm, Mothership, found => ShowLeader(found, isKnown: true));
    }

    private void ShowLeader(Player? found, bool isKnown)
    {
        leader = found;
        playerNameSpinner.SetActive(!isKnown);
        // Blank beside the spinner while the answer is awaited, a dash when no leader was found,
        // otherwise the name.
        playerName.Text = found == null ? isKnown ? "-" : "" : PlayerTexts.GetName(found);
        profileButton.Interactable = found != null;
    }

    /// <summary>
    /// ShowLeader leaves the button off while leader is null, which the ! relies on.
    /// </summary>
    private void OnProfileClick() => PlayerProfileCompact.Open(leader!);

    private void OnAllianceClick()
    {
        if (Mothership?.allianceControl.At(0) is { } holder)
            AllianceJoinPanel.Open(holder.Alliance);
    }

    private void OnStateInfoClick() => WonderStateInfoPanel.Explain(State);

    private void OnDefenderInfoClick() => WonderDefenderInfoPanel.Explain(showBackground: true);
}
