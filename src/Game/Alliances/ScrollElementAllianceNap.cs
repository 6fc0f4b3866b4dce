/*
 * Shows a pact with another alliance, with buttons to view that alliance or end the pact. Init
 * decides first whether the alliance still exists and switches the parts of the row to match, then
 * fills them in for one that does. The age is written there and again each minute.
 */
namespace Solvane.Game.Alliances;

/// <summary>A pact with another alliance, which may be no more.</summary>
[LanguageKeys]
public sealed class ScrollElementAllianceNap : Component
{
    private const string AddedTimeAgo = "added_time_ago";

    [Wired] private Image allianceImage = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label pactTime = null!;
    [Wired] private Button viewButton = null!;
    [Wired] private Button removeButton = null!;
    [Wired] private RealmNameLabel region = null!;
    [Wired] private SceneObject disbandedAllianceLabel = null!;

    private NapAlliance napAlliance = null!;

    public ScrollElementAllianceNap() => this.EachMinute(ShowAge);

    public void Init(bool mayRemove, NapAlliance pact)
    {
        napAlliance = pact;
        // An empty name or an empty tag is enough to count as disbanded.
        bool isDisbanded = string.IsNullOrEmpty(pact.Name) || string.IsNullOrEmpty(pact.Tag);
        disbandedAllianceLabel.SetActive(isDisbanded);
        // Not tied to isDisbanded, so the button to remove is there for a dead pact too.
        removeButton.Object.SetActive(mayRemove);
        foreach (Component part in (Component[])[allianceImage, allianceName, pactTime, viewButton])
            part.Object.SetActive(!isDisbanded);
        // The realm's name is shown only for alliances outside the player's home realm.
        bool isElsewhere = !isDisbanded && pact.RealmUid != Player.GetCurrentPlayer()?.GetHomeRealmUid();
        region.Object.SetActive(isElsewhere);
        if (isDisbanded)
            return;
        SpriteResourceUtils.SetAllianceEmblemSprite(pact.Icon, allianceImage);
        allianceName.Text = Label.Escape($"{pact.Name} [{pact.Tag}]");
        ShowAge();
        if (isElsewhere)
            region.Show(pact.RealmUid);
    }

    private void ShowAge() => pactTime.Text = AgeText.Exactly(napAlliance.AddedTime, AddedTimeAgo);

    private void OnViewAllianceClick() => AllianceJoinPanel.Open(napAlliance.Alliance);

    private void OnRemoveAllianceClick() => this.Try(new AllianceNapRemoveTask(napAlliance.Alliance));
}
