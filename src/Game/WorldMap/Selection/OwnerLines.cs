namespace Solvane.Game.WorldMap;

/// <summary>Tells of a city or march: the alliance of its owner in the colour of how it stands to the player, and a power.</summary>
public sealed class OwnerLines : Component
{
    [Wired] private Image divider = null!;
    [Wired] private Label allianceTag = null!;
    [Wired] private Image powerIcon = null!;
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

    public void Set(Player owner) => Set(owner, PlayerTexts.KnownPower(owner));

    /// <param name="owner">Whose it is.</param>
    /// <param name="strength">What is told of the power; nothing at 0.</param>
    public void Set(Player owner, long strength)
    {
        Player? player = Player.GetCurrentPlayer();
        string? tag = PlayerTexts.GetAllianceTag(owner);
        PlayerAlignmentType alignment = player?.GetAlignmentWith(owner) ?? PlayerAlignmentType.Enemy;
        divider.Sprite = DividerOf(alignment);
        allianceTag.Colour = AllianceUtils.ColorOf(alignment);
        allianceTag.Text = $"[ {Label.Escape(tag ?? "")} ]";
        allianceTag.Object.SetActive(owner.HasAlliance() && !string.IsNullOrEmpty(tag));
        powerIcon.Object.SetActive(strength > 0);
        power.Object.SetActive(strength > 0);
        power.Text = TextUtils.DisplayShortenedValue(strength);
    }
}
