/*
 * Shows an alliance's emblem, name, power and size, and keeps its id so that a tap can open the
 * full view.
 */
namespace Solvane.Game.Alliances;

/// <summary>An alliance in a list. A tap shows all of it.</summary>
public sealed class ScrollElementAlliance : Component
{
    private const string Nothing = "-";

    [Wired] private Image allianceImage = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label alliancePower = null!;
    [Wired] private Label allianceNumMembers = null!;

    private long allianceUid;

    public void SetAlliance(Alliance alliance)
    {
        allianceUid = alliance.GetUniqueId();
        SpriteResourceUtils.SetAllianceEmblemSprite(alliance.Icon, allianceImage);
        allianceName.Text = Label.Escape(alliance.Name);
        // A power below 1 shows as a dash instead of 0.
        alliancePower.Text = alliance.NetworkPower < 1 ? Nothing : TextUtils.DisplayShortenedValue(alliance.NetworkPower);
        // With 12 of 50 members this reads 12/50; with none counted, a dash.
        allianceNumMembers.Text = alliance.NetworkMemberCount < 1
            ? Nothing
            : $"{alliance.NetworkMemberCount}/{alliance.NetworkMaxMemberCount}";
    }

    private void OnViewButtonClick() => AllianceJoinPanel.Open(allianceUid);
}
