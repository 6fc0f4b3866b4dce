namespace Solvane.Game.WorldMap;

/// <summary>Tells of the owner of a city or march: the alliance in the colour of how it stands to the player, and the power.</summary>
public sealed class OwnerLines : Component
{
    [Wired] private Image divider = null!;
    [Wired] private Label allianceTag = null!;
    [Wired] private Label power = null!;

    public static Sprite? DividerOf(PlayerAlignmentType alignment)
    {
        MarchResources looks = ResourceManager.GetMarchResources();
        return alignment switch
        {
            PlayerAlignmentType.Friendly => looks.dropShipDividerFriendly,
            PlayerAlignmentType.NonAggression => looks.dropShipDividerNap,
            _ => looks.dropShipDividerUnfriendly,
        };
    }

    public void Set(Player owner)
    {
        Player? player = Player.GetCurrentPlayer();
        string? tag = owner.NetworkAlliance?.Tag ?? owner.AllianceTag;
        PlayerAlignmentType alignment = player?.GetAlignmentWith(owner) ?? PlayerAlignmentType.Enemy;
        divider.Sprite = DividerOf(alignment);
        allianceTag.Colour = AllianceUtils.ColorOf(alignment);
        allianceTag.Text = $"[ {Label.Escape(tag ?? "")} ]";
        allianceTag.Object.SetActive(owner.HasAlliance() && !string.IsNullOrEmpty(tag));
        power.Text = TextUtils.DisplayShortenedValue(PlayerTexts.KnownPower(owner));
    }
}
