namespace Solvane.Game.Challenges;

/// <summary>Laurels, filled with the colour of a place's band. Places that earn nothing leave them empty.</summary>
public sealed class RankMedal : Component
{
    [Wired] private Image bandColour = null!;

    public void Show(Challenge challenge, int position) => Show(ChallengeUIUtils.GetRankColour(challenge, position));

    public void Show(Colour? band)
    {
        bandColour.Enabled = band != null;
        bandColour.Colour = band ?? Colour.White;
    }
}
