namespace Solvane.Game.Buffs;

/// <summary>How a title of the realm is shown: the leader's, one that helps, or one that harms.</summary>
internal static class TitleLook
{
    public static (string Sprite, Colour Colour) Of(Title title) =>
        title.subtype == SharedTitleUtils.GetRealmLeaderTitle(null) ? ("icon_title_defender", TextUtils.orangeColor)
        : title.stats is [{ Modifier: <= 0 }, ..] ? ("icon_title_debuff", TextUtils.enemyColor)
        : ("icon_title_buff", TextUtils.friendlyColor);
}
