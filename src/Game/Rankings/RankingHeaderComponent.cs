/*
 * Shows the player's own standing or, for a region that is foreign or closing, the region. Init
 * packs its arguments into the refresh closure and runs it; each power change runs it again, so
 * the values are read anew while position and list entry stay those of the last Init. Show picks
 * the container and then the alliance or the player text. For alliance power, a sum over the
 * members later replaces the listed value. Hide drops the closure, which keeps power changes from
 * bringing a container back.
 */
namespace Solvane.Game.Rankings;

/// <summary>Where the player or their alliance stands in a ranking; in another region, its name.</summary>
[LanguageKeys]
public sealed class RankingHeaderComponent : Component
{
    private const string UnrankedAlliance = "unranked_alliance_tag";
    private const string YourRank = "your_leaderboard_rank_text";
    private const string ShuttingDown = "region_merge_shutting_down";

    [Wired] private SceneObject positionContainer = null!;
    [Wired] private SceneObject regionContainer = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Label powerValue = null!;
    [Wired] private SceneObject powerIcon = null!;
    [Wired] private RealmNameLabel regionNameLabel = null!;
    [Wired] private Label closingLabel = null!;

    /// <summary>
    /// Null before the first Init and after Hide; a power change then does nothing.
    /// </summary>
    private Action? refresh;
    private bool isNew;

    public RankingHeaderComponent() => this.WhenPowerChanges(() => refresh?.Invoke());

    /// <param name="position">From 0; below 0 for none.</param>
    /// <param name="type">The ranking.</param>
    /// <param name="realmUid">Whose ranking it is.</param>
    /// <param name="listed">The player's alliance as the ranking knows it; null when it has no place.</param>
    public void Init(int position, RealmTopListType type, long realmUid, Alliance? listed)
    {
        // Has to be set before refresh runs, since ShowStrength reads it to decide whether to ask
        // for the members.
        isNew = true;
        refresh = () => Show(position, type, realmUid, listed);
        refresh();
    }

    public void Hide()
    {
        refresh = null;
        positionContainer.SetActive(false);
        regionContainer.SetActive(false);
    }

    private void Show(int position, RealmTopListType type, long realmUid, Alliance? listed)
    {
        Player player = Player.GetCurrentPlayer()!;
        bool isClosing = RealmCache.Get(realmUid)?.Realm?.Shutdown == true;
        // A closing region never counts as the player's own, even when they live there: they see
        // the closing text in place of their rank.
        bool isOwn = !isClosing && realmUid == player.GetRealmUid();
        positionContainer.SetActive(isOwn);
        regionContainer.SetActive(!isOwn);
        closingLabel.Text = isClosing ? LanguageContext.GetText(ShuttingDown) : "";
        regionNameLabel.Object.SetActive(!isClosing);
        if (!isOwn)
            regionNameLabel.Show(realmUid);
        else if (RealmFetchRankingTask.IsOfAlliances(type))
            ShowAlliance(player, Math.Max(0, position + 1), type, listed);
        else
            Show(LanguageContext.GetText(YourRank), Math.Max(0, position + 1), RankingValues.OfOwn(player, type), type);
    }

    private void ShowAlliance(Player player, int rank, RealmTopListType type, Alliance? listed)
    {
        // Membership and the alliance object are both needed; if either is missing, the unranked
        // text stands and the power of an earlier alliance is wiped.
        if (!player.HasAlliance() || player.NetworkAlliance is not { } alliance)
        {
            nameText.Text = LanguageContext.GetText(UnrankedAlliance);
            nameText.Colour = TextUtils.inactiveColor;
            powerValue.Text = "";
            powerIcon.SetActive(false);
            return;
        }

        // Nobody is told when their alliance wins ground, or when its members grow.
        Alliance latest = listed ?? alliance;
        // Name and id come from the player's own alliance, but the figures come from the list
        // entry if there is one, so that header and row agree.
        long value = type == RealmTopListType.AllianceTerritory ? latest.Territory : latest.NetworkPower;
        Show(TextUtils.Heading(Label.Escape(alliance.Name)), rank, RankingValues.Write(value, type), type);
        // The value written just before stays in view until the members arrive, or for good if no
        // container is found.
        if (type == RealmTopListType.AlliancePower && SharedAllianceUtils.GetAllianceContainer(alliance.GetUniqueId()) is { } known)
            ShowStrength(known);
    }

    /// <summary>The members are asked for once with each list. From then on the player's own power counts as it is.</summary>
    private void ShowStrength(AllianceContainer known)
    {
        // Only Init sets isNew, so redraws after a power change reuse the members and do not force
        // another refresh each time.
        if (isNew)
            known.ForceMemberRefresh();
        isNew = false;
        this.AwaitLatest(known.Members, members =>
        {
            // The answer can come late: null members or a hidden name leave the text as it is.
            if (members != null && nameText.Object.ActiveInHierarchy)
                powerValue.Text = RankingValues.Write(SharedAllianceUtils.GetPower(members), RealmTopListType.AlliancePower);
        });
    }

    private void Show(string name, int rank, string value, RealmTopListType type)
    {
        // The rank arrives counted from 1: position 4 becomes 5, and a position below 0 is raised
        // to 0 by the callers.
        nameText.Text = $"{name} <b>{TextUtils.ColorTag(SharedCostUtils.LargeValueFormat(rank), TextUtils.orangeHex)}</b>";
        nameText.Colour = Colour.White;
        powerValue.Text = value;
        powerIcon.SetActive(RankingValues.IsOfPower(type));
    }
}
