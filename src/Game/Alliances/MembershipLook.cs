/*
 * Gives the name and icon for each way of joining, and fills a dropdown with the names.
 */
namespace Solvane.Game.Alliances;

/// <summary>How windows say who may join an alliance.</summary>
[LanguageKeys]
internal static class MembershipLook
{
    private const string Closed = "alliance_membership_closed";
    private const string InviteOnly = "alliance_membership_invite_only";
    private const string Open = "alliance_membership_open";

    /// <summary>Offers all of them.</summary>
    public static void Fill(Dropdown dropdown, AllianceStatus chosen)
    {
        dropdown.Options = [.. Enum.GetValues<AllianceStatus>().Select(status => new Option(Of(status).Text))];
        // The status doubles as the index, which holds as long as the enum's values run from 0
        // without gaps.
        dropdown.Index = (int)chosen;
        dropdown.ShowCaption();
    }

    /// <summary>
    /// Any status besides the two named reads as open.
    /// </summary>
    public static (string Text, string Icon) Of(AllianceStatus status) => status switch
    {
        AllianceStatus.Closed => (LanguageContext.GetText(Closed), "glyph_lock"),
        AllianceStatus.InviteOnly => (LanguageContext.GetText(InviteOnly), "glyph_send"),
        _ => (LanguageContext.GetText(Open), "glyph_unlock"),
    };
}
